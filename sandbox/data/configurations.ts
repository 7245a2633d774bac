import type { Call } from "../call.ts";
import { configs } from "../operations/system/configs.ts";
import { kinds } from "./kinds.ts";
import type { TypeIds } from "./product-types.ts";
import type { Sample } from "./sample.ts";

/** What devices are told: single values, and the whole files made from a product type's parameters. */

interface Value {
  text: string;
  value: string;
  source: number;
  types: readonly string[];
}

// prettier-ignore
const values: readonly Value[] = [
  { text: 'Rapor aralığı, kontak açık (sn)', value: 'RPT_ON=30', source: 4, types: ['road', 'earth', 'lifting', 'site'] },
  { text: 'Rapor aralığı, kontak kapalı (sn)', value: 'RPT_OFF=3600', source: 4, types: ['road', 'earth', 'lifting', 'site'] },
  { text: 'CAN hızı 250 kbit/s', value: 'CAN_BAUD=250', source: 1, types: ['road', 'earth'] },
  { text: 'CAN hızı 500 kbit/s', value: 'CAN_BAUD=500', source: 1, types: ['lifting'] },
  { text: 'PGN isteği bekleme süresi (ms)', value: 'PGN_WAIT=200', source: 3, types: ['excavator'] },
  { text: 'Uydu süzgeci: en az 4 uydu', value: 'GNSS_MIN=4', source: 5, types: [] },
];

export function addConfigurations(sample: Sample, types: TypeIds): void {
  for (const [index, { text, value, source, types: users }] of values.entries())
    sample.db.create("system", "ConfigData", {
      Explanation: text,
      SendValue: value,
      ParameterSourceId: source,
      StatusId: users.length ? 1 : 2,
      CreatedTime: sample.day(700 - 20 * index),
      ProductTypeToConfigData: users.map((type) => ({ ProductTypeId: types[type] })),
    });

  const files = sample.db.table("system", "GeneratedConfig");
  for (const [index, { key, name }] of kinds.entries()) {
    generate(sample, types[key], `${name.tr} ilk sürüm`, 300 - index);
    if (index % 3) continue;
    // The first file gave way to a second one.
    files.update(files.all().at(-1)!, { StatusId: 2 });
    generate(sample, types[key], `${name.tr} yeni parametreler`, 90 - index);
  }
}

/** The service's own operation writes the file, as if somebody had asked for it that long ago. */
function generate(sample: Sample, type: number, description: string, ago: number): void {
  const session = { userId: 0, unitId: 0, companyId: sample.company };
  const body = { ProductTypeId: type, Description: description };
  const call: Call = { db: sample.db, session, keys: {}, params: {}, body, headers: {}, now: sample.day(ago) };
  configs["POST GeneratedConfigs"](call);
}
