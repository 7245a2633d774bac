/*
 * Fills four small system tables from literal lists, through one helper that adds the status to
 * each row. Variable types bring their own ids, whereas sources and operations leave theirs to the
 * table. Passive and deleted entries are stored beside those in use, so whoever reads these tables
 * has to look at StatusId.
 */
import type { Database, Draft } from "../store.ts";

/** The small lists from which parameter definitions are put together: entries in use and free ones, in every state. */

const PASSIVE = 2;
/**
 * The third state, 1, has no constant: it is the default of the helper in addCatalogues, for
 * entries that give no status.
 */
const DELETED = 3;

/** A source is locked unless administrators may change it. */
// prettier-ignore
const sources: readonly (readonly [name: string, lock: 'locked' | 'open', status?: number])[] = [
  ['CAN Çerçevesi', 'locked'], ['Türetilmiş', 'locked'], ['PGN İsteği', 'locked'], ['Dahili Sensör', 'open'], ['GNSS', 'open'],
  ['Padas', 'locked'], ['Seri Port (eski)', 'open', PASSIVE], ['Bluetooth Sensörü', 'open'], ['Uydu Modemi', 'locked'],
  ['Kızılötesi Okuyucu', 'open', PASSIVE], ['K-Line', 'open', DELETED],
];

// prettier-ignore
const variableTypes: readonly (readonly [id: number, name: string, status?: number])[] = [
  [10, 'Boolean'], [11, 'Byte'], [12, 'Integer'], [13, 'Float'], [14, 'Double', PASSIVE], [15, 'Text'],
  [16, 'Date', PASSIVE], [17, 'BCD', DELETED],
];

/**
 * The number becomes PropertyCount. Where the text has a colon, it lists what is counted: SCALE
 * takes a factor and an offset, so 2, and CURVE three points of two coordinates, so 6.
 */
type Operation = readonly [name: string, text: string | null, values: number, status?: number];

// prettier-ignore
const generatedOperations: readonly Operation[] = [
  ['SUM', 'İki parametrenin toplamı', 0],
  ['DIFFERENCE', 'İki parametrenin farkı', 0],
  ['DAILY', 'Gün başından beri değişim', 1],
  ['RATIO', 'Oran: çarpan, bölen', 2],
  ['PRODUCT', 'İki parametrenin çarpımı', 0],
  ['WEEKLY', 'Hafta başından beri değişim', 1],
  ['MONTHLY', 'Ay başından beri değişim', 1],
  ['MOVING_AVERAGE', 'Son değerlerin ortalaması: kaç değer', 1],
  ['VARIANCE', null, 1],
  ['MINIMUM', 'Son değerlerin en küçüğü: kaç değer', 1],
  ['MAXIMUM', 'Son değerlerin en büyüğü: kaç değer', 1],
  ['SCALE', 'Doğrusal dönüşüm: çarpan, ekleme', 2],
  ['LIMIT', 'Değeri iki sınırın arasında tutar: alt, üst', 2],
  ['ROUND', 'Yuvarlar: ondalık basamak', 1],
  ['ABSOLUTE', 'İşaretsiz değer', 0],
  ['BIT', 'Sayının tek bir biti: sırası', 1],
  ['NOT', 'Açık ile kapalıyı değiştirir', 0],
  ['AND', 'İkisi de açıkken açık', 0],
  ['OR', 'İkisinden biri açıkken açık', 0],
  ['ABOVE', 'Sınırın üstünde açık: sınır', 1],
  ['BELOW', 'Sınırın altında açık: sınır', 1],
  ['BETWEEN', 'İki sınırın arasında açık: alt, üst', 2],
  ['DELAY', 'Değişikliği geciktirir: saniye', 1],
  ['DURATION', 'Açık kaldığı süre (sn)', 0],
  ['COUNT', 'Kaç kez açıldığı', 0],
  ['RATE', 'Değişim hızı: kaç saniyede', 1],
  ['INTEGRAL', 'Zamana göre toplam: kaç saniyede bir', 1],
  ['CURVE', 'Üç noktadan geçen eğri, ara değerler doğrusal; depo şekli düzgün olmayan araçlarda şamandıra geriliminden litreye: x1, y1, x2, y2, x3, y3', 6],
  ['FILTER', 'Yerini MOVING_AVERAGE aldı', 1, PASSIVE],
  ['TEST', 'Deneme', 0, DELETED],
];

// prettier-ignore
const padasSources: readonly Operation[] = [
  ['DIGITAL_INPUT', 'Sayısal giriş: kanal', 1],
  ['ANALOG_INPUT', 'Analog giriş: kanal, süzgeç (ms)', 2],
  ['GNSS_VALUE', 'Uydu alıcısının değeri', 0],
  ['PULSE_INPUT', 'Darbe sayacı: kanal, birim başına darbe', 2],
  ['RS485_PROBE', 'Yakıt çubuğu: adres', 1, PASSIVE],
  ['TEST', null, 0, DELETED],
];

export function addCatalogues(db: Database): void {
  // An entry without a status passes undefined, which brings in the default 1. StatusId follows
  // the spread, so it wins over one in the row.
  const add = (type: string, row: Draft, status = 1): void =>
    void db.table("system", type).insert({ ...row, StatusId: status });
  // The source numbers in configurations.ts match the places in this list, counted from one: 4 is
  // Dahili Sensör and 7 the old serial port. A new source therefore belongs at the end.
  for (const [Name, lock, status] of sources) add("ParameterSource", { Name, isEditable: lock === "open" }, status);
  // The Id is given with the row, so an entry's place in the list has no part in it.
  for (const [Id, Name, status] of variableTypes) add("VariableType", { Id, Name }, status);
  // The keys are the table names, which lets both lists go through one loop.
  for (const [type, operations] of Object.entries({
    GeneratedOperation: generatedOperations,
    PadasSource: padasSources,
  }))
    for (const [Name, Desc, PropertyCount, status] of operations) add(type, { Name, Desc, PropertyCount }, status);
}
