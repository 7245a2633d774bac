/*
 * Holds the table of maintenance work and writes it to the database, one definition per entry with
 * a row for each product type or group that needs it. The table is built once when the module
 * loads, from the lists of machines and trucks above it. Only the plain periods are written there;
 * warning, minimum and maximum values are worked out from them on insert, so changing a period
 * moves its limits too.
 */
import { kinds } from "./kinds.ts";
import type { TypeIds } from "./product-types.ts";
import { type Names, type Sample, translations } from "./sample.ts";

/** The maintenance that products need, and after how much work, distance or time. */

interface Maintenance {
  /**
   * Stored as the description, in this one language only, unlike the name.
   */
  text: string;
  name: Names;
  /** Product types, or groups of them, with their periods: working hours, kilometres, days; 0 for none. */
  periods: Readonly<Record<string, readonly [hours: number, km: number, days: number]>>;
}

/**
 * Taken from the kinds, so a new one that works on a site or at a fixed spot gets the 250 and 500
 * hour services by itself. It must stand above the table, which reads it while loading.
 */
const machines = kinds.filter(({ moves }) => moves !== "road").map(({ key }) => key);
/**
 * Listed by hand: a new road vehicle gets no service until it is added here or in the table. Van
 * and car are missing on purpose of the periods: they are due after 15,000 km instead of 40,000
 * and have no brake service.
 */
const trucks = ["tractor-unit", "dump-truck", "tanker", "refrigerated", "bus"];

function each(types: readonly string[], ...period: [number, number, number]): Maintenance["periods"] {
  // Gives every type the same period: van and car with 0, 15_000, 365 become two keys that both
  // hold [0, 15000, 365]. Results can be spread into one object, where a type named twice keeps
  // the later period.
  return Object.fromEntries(types.map((type) => [type, period]));
}

// prettier-ignore
const maintenances: readonly Maintenance[] = [
  { text: 'Motor yağı ve filtresi, gresleme', periods: each(machines, 250, 0, 0), name: { tr: '250 Saat Bakımı', en: '250 hour service', es: 'Servicio de 250 horas' } },
  { text: 'Yakıt ve hava filtreleri', periods: each(machines, 500, 0, 0), name: { tr: '500 Saat Bakımı', en: '500 hour service', es: 'Servicio de 500 horas' } },
  { text: 'Şanzıman ve diferansiyel yağları', periods: each(['excavator', 'wheel-loader', 'bulldozer', 'crane'], 1000, 0, 365), name: { tr: '1000 Saat Bakımı', en: '1000 hour service', es: 'Servicio de 1000 horas' } },
  { text: 'Hidrolik yağı ve süzgeçleri', periods: each(['excavator', 'wheel-loader', 'bulldozer'], 2000, 0, 730), name: { tr: '2000 Saat Bakımı (Hidrolik)', en: '2000 hour service (hydraulics)', es: 'Servicio de 2000 horas (hidráulica)' } },
  { text: 'Yağ ve filtreler', periods: { ...each(trucks, 0, 40_000, 365), ...each(['van', 'car'], 0, 15_000, 365) }, name: { tr: 'Periyodik Bakım', en: 'Regular service', es: 'Servicio periódico' } },
  { text: 'Balata, disk ve hava sistemi', periods: each(trucks, 0, 80_000, 0), name: { tr: 'Fren Bakımı', en: 'Brake service', es: 'Servicio de frenos' } },
  { text: 'Soğutucu ünite çalışma saatine göre', periods: { refrigerated: [1500, 0, 180] }, name: { tr: 'Soğutucu Ünite Bakımı', en: 'Cooling unit service', es: 'Servicio de la unidad de frío' } },
  { text: 'Yetkili kuruluşun periyodik kontrolü', periods: each(['crane', 'forklift', 'earth'], 0, 0, 365), name: { tr: 'Yıllık Periyodik Kontrol', en: 'Yearly inspection', es: 'Inspección anual' } },
  { text: 'Halat aşınması ölçülür, kopuk teller sayılır', periods: { crane: [0, 0, 30] }, name: { tr: 'Halat Kontrolü', en: 'Rope check', es: 'Control de cables' } },
  { text: 'Kanca, mandal ve makaralar', periods: { crane: [0, 0, 90] }, name: { tr: 'Kanca ve Makara Kontrolü', en: 'Hook and pulley check', es: 'Control de gancho y poleas' } },
  { text: 'Bom kızakları ve zincirleri', periods: { crane: [100, 0, 30] }, name: { tr: 'Bom Yağlama', en: 'Boom lubrication', es: 'Lubricación de la pluma' } },
  { text: 'Cıvatalar torkuna göre sıkılır', periods: { crane: [500, 0, 180] }, name: { tr: 'Döner Tabla Bakımı', en: 'Slewing ring service', es: 'Servicio de la corona de giro' } },
  { text: 'Denge ayakları ve pabuçları', periods: { crane: [250, 0, 0] }, name: { tr: 'Denge Ayağı Bakımı', en: 'Outrigger service', es: 'Servicio de estabilizadores' } },
  { text: 'Sınırlayıcılar ve uyarı cihazları', periods: { crane: [0, 0, 180] }, name: { tr: 'Emniyet Donanımı Testi', en: 'Safety device test', es: 'Prueba de dispositivos de seguridad' } },
  { text: 'Beyan yükünün %125 fazlasıyla', periods: { crane: [0, 0, 365] }, name: { tr: 'Yük Testi', en: 'Load test', es: 'Prueba de carga' } },
  { text: 'Yalnız kilometreye göre', periods: { crane: [0, 15_000, 0] }, name: { tr: 'Yürüyüş Takımı Bakımı', en: 'Carrier service', es: 'Servicio del chasis' } },
  { text: 'Henüz hiçbir ürün tipine bağlı değil', periods: {}, name: { tr: 'Kış Lastiği Değişimi', en: 'Winter tire change', es: 'Cambio a neumáticos de invierno' } },
];

/** A limit around a period: null where there is no such period. */
function limit(period: number, share: number): number | null {
  // Zero means no such period, and null keeps it from becoming a limit of 0 that is reached at
  // once. Otherwise the result is a whole number: 250 hours with 0.9 warn at 225, and 365 days
  // with 0.92 at 336, from 335.8. Months come out the same way with 12 / 365: 30 days give 1, 90
  // give 3 and 730 give 24.
  return period ? Math.round(period * share) : null;
}

/**
 * The type ids must be there already, for groups as well as kinds, since the yearly inspection
 * names "earth" beside crane and forklift.
 */
export function addMaintenances({ db }: Sample, types: TypeIds): void {
  // The position in the table becomes the number, starting at 1, both for the definition and for
  // its rows per type. An entry put in the middle renumbers those after it, so new ones belong at
  // the end. An entry without periods is still written, just with no product types.
  for (const [index, { text, name, periods }] of maintenances.entries())
    db.create("system", "Maintenance", {
      Number: index + 1,
      Description: text,
      MaintenanceTranslation: translations(name),
      MaintenanceToProductType: Object.entries(periods).map(([type, [hours, km, days]]) => ({
        ProductTypeId: types[type],
        LocalMaintenanceNo: index + 1,
        WorkingHourPeriod: hours || null,
        KmPeriod: km || null,
        DayPeriod: days || null,
        WarningWorkingHourPeriod: limit(hours, 0.9),
        WarningKmPeriod: limit(km, 0.95),
        WarningDayPeriod: limit(days, 0.92),
        MinWorkingHourPeriod: limit(hours, 0.5),
        MinKmPeriod: limit(km, 0.5),
        MinDayPeriod: limit(days, 0.5),
        MaxWorkingHourPeriod: limit(hours, 2),
        MaxKmPeriod: limit(km, 2),
        MaxDayPeriod: limit(days, 2),
        HourPeriod: hours || null,
        MonthPeriod: limit(days, 12 / 365),
      })),
    });
}
