/*
 * Builds PNG and ICO files in memory, with only checksum and compression left to Node. Coverage
 * values become palette steps packed into rows, and `chunk` frames each part of the PNG. An icon
 * takes finished PNG files unchanged and puts a directory in front.
 */
import { crc32, deflateSync } from "node:zlib";

type Colour = readonly [red: number, green: number, blue: number, alpha: number];

function chunk(name: string, data: Uint8Array): Buffer {
  const body = Buffer.concat([Buffer.from(name), data]);
  // The length counts the data alone, while the checksum covers the name too.
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeUInt32BE(crc32(body), 4);
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
}

/** A square picture of one shape: 16 steps between two colours are enough for smooth edges and take half a byte. */
export function shapePng(coverage: readonly number[], size: number, ground: Colour, ink: Colour): Buffer {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(size, 0);
  header.writeUInt32BE(size, 4);
  header.set([4, 3], 8);
  const steps = Array.from({ length: 16 }, (_, step) =>
    ground.map((from, i) => Math.round(from + ((ink[i] - from) * step) / 15)),
  );
  // Each row begins with a filter byte, left at 0 for no filter.
  const width = 1 + Math.ceil(size / 2);
  const rows = new Uint8Array(width * size);
  coverage.forEach((value, i) => {
    const column = i % size;
    // Even columns take the upper half of a byte: 150 / 17 rounds to 9 and is stored as 0x90. A
    // value above 255 would spill out of its half.
    rows[Math.floor(i / size) * width + 1 + (column >> 1)] |= Math.round(value / 17) << (column % 2 ? 0 : 4);
  });
  return Buffer.concat([
    Buffer.from("\x89PNG\r\n\x1a\n", "latin1"),
    chunk("IHDR", header),
    chunk("PLTE", Uint8Array.from(steps.flatMap((colour) => colour.slice(0, 3)))),
    chunk("tRNS", Uint8Array.from(steps.map((colour) => colour[3]))),
    chunk("IDAT", deflateSync(rows, { level: 9 })),
    chunk("IEND", new Uint8Array()),
  ]);
}

/** A window icon: the same picture in several sizes, each a whole PNG file. */
export function ico(pictures: readonly { size: number; png: Buffer }[]): Buffer {
  const head = Buffer.alloc(6 + 16 * pictures.length);
  head.writeUInt16LE(1, 2);
  head.writeUInt16LE(pictures.length, 4);
  let start = head.length;
  pictures.forEach(({ size, png }, i) => {
    const entry = 6 + 16 * i;
    // A side has one byte, so 256 wraps to 0, which the format reads as 256.
    head.set([size, size, 0, 0, 1, 0, 32, 0], entry);
    head.writeUInt32LE(png.length, entry + 8);
    head.writeUInt32LE(start, entry + 12);
    start += png.length;
  });
  return Buffer.concat([head, ...pictures.map(({ png }) => png)]);
}
