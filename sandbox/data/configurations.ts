/*
 * Stores single settings, each linked to the product types that it is for, and then has one or two
 * configuration files made for each kind. The settings are written as rows directly, whereas the
 * files come from the service's own operation, run with a call put together here. Both parts look
 * up product type ids by name, so the types must be stored first.
 */
import type { Call } from "../call.ts";
import { configs } from "../operations/system/configs.ts";
import { kinds } from "./kinds.ts";
import type { TypeIds } from "./product-types.ts";
import type { Sample } from "./sample.ts";

/** What devices are told: single values, and the whole files made from a product type's parameters. */

interface Value {
  text: string;
  value: string;
  /** Missing where nobody has said yet what the value belongs to. */
  source?: number;
  /**
   * Keys of TypeIds, which may be whole groups such as road or single kinds such as excavator. An
   * empty list links the value to no product type.
   */
  types: readonly string[];
  status?: number;
}

// prettier-ignore
const values: readonly Value[] = [
  { text: 'Rapor aralığı, kontak açık (sn)', value: 'RPT_ON=30', source: 4, types: ['road', 'earth', 'lifting', 'site'] },
  { text: 'Rapor aralığı, kontak kapalı (sn)', value: 'RPT_OFF=3600', source: 4, types: ['road', 'earth', 'lifting', 'site'] },
  { text: 'CAN hızı 250 kbit/s', value: 'CAN_BAUD=250', source: 1, types: ['road', 'earth'] },
  { text: 'CAN hızı 500 kbit/s', value: 'CAN_BAUD=500', source: 1, types: ['lifting'] },
  { text: 'PGN isteği bekleme süresi (ms)', value: 'PGN_WAIT=200', source: 3, types: ['excavator'] },
  { text: 'Uydu süzgeci: en az 4 uydu', value: 'GNSS_MIN=4', source: 5, types: [], status: 2 },
  { text: 'Sunucu adresleri', value: 'APN=iot.example.com\nSERVER_1=gw1.example.com:5020\nSERVER_2=gw2.example.com:5020\nRETRY=3', source: 4, types: [] },
  { text: 'Eski rapor biçimi', value: 'RPT_FORMAT=1', source: 4, types: ['road'], status: 2 },
  { text: 'Anten kazancı (dB)', value: 'ANT_GAIN=3', types: [] },
  { text: '12 V araçlarda düşük akü sınırı (mV)', value: 'BAT_LOW=11800', source: 4, types: [] },
  { text: 'Seri port hızı', value: 'RS232_BAUD=9600', source: 7, types: [] },
  { text: 'Uykuya geçme süresi (sn)', value: 'SLEEP=900', source: 4, types: [] },
  { text: 'Deneme', value: 'TEST=1', source: 4, types: [], status: 3 },
];

export function addConfigurations(sample: Sample, types: TypeIds): void {
  // Dates follow from the place in the list: the first value was made 700 days ago and the last,
  // at index 12, 460. Every third one was changed later, at 200, 170, 140, 110 and 80 days.
  for (const [index, { text, value, source, types: users, status = 1 }] of values.entries())
    sample.db.create("system", "ConfigData", {
      Explanation: text,
      SendValue: value,
      ParameterSourceId: source,
      StatusId: status,
      CreatedTime: sample.day(700 - 20 * index),
      UpdatedTime: index % 3 ? null : sample.day(200 - 10 * index),
      ProductTypeToConfigData: users.map((type) => ({ ProductTypeId: types[type] })),
    });

  const files = sample.db.table("system", "GeneratedConfig");
  for (const [index, { key, name }] of kinds.entries()) {
    generate(sample, types[key], `${name.tr} ilk sürüm`, 300 - index);
    // Kinds at places 0, 3, 6 and so on go on to a second file. As generate returns nothing, the
    // first file is found as the last row of the table, so nothing else may write there in
    // between.
    if (index % 3) continue;
    // The first file gave way to a second one.
    files.update(files.all().at(-1)!, { StatusId: 2 });
    generate(sample, types[key], `${name.tr} yeni parametreler`, 90 - index);
  }
}

/** The service's own operation writes the file, as if somebody had asked for it that long ago. */
function generate(sample: Sample, type: number, description: string, ago: number): void {
  // Nobody is signed in while the sample is filled, so user and unit are 0 and only the company is
  // a real id.
  const session = { userId: 0, unitId: 0, companyId: sample.company };
  const body = { ProductTypeId: type, Description: description };
  const call: Call = { db: sample.db, session, keys: {}, params: {}, body, headers: {}, now: sample.day(ago) };
  configs["POST GeneratedConfigs"](call);
}
