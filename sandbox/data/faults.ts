import { kinds } from "./kinds.ts";
import type { TypeIds } from "./product-types.ts";
import { type Names, type Sample, translations } from "./sample.ts";

/** The faults that devices can report. */

/** What is at fault, by SPN. */
// prettier-ignore
const parts: Record<number, Names> = {
  84: { tr: 'Araç hızı', en: 'Vehicle speed', es: 'Velocidad del vehículo' },
  94: { tr: 'Yakıt besleme basıncı', en: 'Fuel delivery pressure', es: 'Presión de alimentación de combustible' },
  97: { tr: 'Yakıtta su göstergesi', en: 'Water in fuel indicator', es: 'Indicador de agua en el combustible' },
  98: { tr: 'Motor yağ seviyesi', en: 'Engine oil level', es: 'Nivel de aceite del motor' },
  100: { tr: 'Motor yağ basıncı', en: 'Engine oil pressure', es: 'Presión del aceite del motor' },
  102: { tr: 'Turbo basıncı', en: 'Boost pressure', es: 'Presión del turbo' },
  105: { tr: 'Emme manifoldu sıcaklığı', en: 'Intake manifold temperature', es: 'Temperatura del colector de admisión' },
  110: { tr: 'Soğutma suyu sıcaklığı', en: 'Coolant temperature', es: 'Temperatura del refrigerante' },
  111: { tr: 'Soğutma suyu seviyesi', en: 'Coolant level', es: 'Nivel de refrigerante' },
  157: { tr: 'Yakıt rampası basıncı', en: 'Fuel rail pressure', es: 'Presión del raíl de combustible' },
  168: { tr: 'Akü gerilimi', en: 'Battery voltage', es: 'Tensión de la batería' },
  177: { tr: 'Şanzıman yağ sıcaklığı', en: 'Transmission oil temperature', es: 'Temperatura del aceite de la transmisión' },
  190: { tr: 'Motor devri', en: 'Engine speed', es: 'Régimen del motor' },
  520: { tr: 'Hidrolik yağ sıcaklığı', en: 'Hydraulic oil temperature', es: 'Temperatura del aceite hidráulico' },
  639: { tr: 'CAN hattı', en: 'CAN bus', es: 'Bus CAN' },
  651: { tr: '1. enjektör', en: 'Injector 1', es: 'Inyector 1' },
  652: { tr: '2. enjektör', en: 'Injector 2', es: 'Inyector 2' },
  1761: { tr: 'AdBlue seviyesi', en: 'AdBlue level', es: 'Nivel de AdBlue' },
  3251: { tr: 'Partikül filtresi fark basıncı', en: 'Particulate filter differential pressure', es: 'Presión diferencial del filtro de partículas' },
};

/** What is wrong with it, by FMI. */
// prettier-ignore
const failures: Record<number, Names> = {
  0: { tr: 'çok yüksek', en: 'far too high', es: 'valor demasiado alto' },
  1: { tr: 'çok düşük', en: 'far too low', es: 'valor demasiado bajo' },
  2: { tr: 'veri tutarsız', en: 'erratic data', es: 'datos incoherentes' },
  3: { tr: 'gerilim yüksek veya artıya kısa devre', en: 'voltage high or shorted to supply', es: 'tensión alta o cortocircuito a positivo' },
  4: { tr: 'gerilim düşük veya şaseye kısa devre', en: 'voltage low or shorted to ground', es: 'tensión baja o cortocircuito a masa' },
  5: { tr: 'akım düşük veya devre açık', en: 'current low or open circuit', es: 'corriente baja o circuito abierto' },
  9: { tr: 'güncelleme gelmiyor', en: 'no updates', es: 'sin actualización' },
  16: { tr: 'yüksek', en: 'high', es: 'valor alto' },
  18: { tr: 'düşük', en: 'low', es: 'valor bajo' },
};

const engine: readonly (readonly [spn: number, ...fmis: number[]])[] = [
  [94, 1, 18],
  [97, 16],
  [98, 1, 18],
  [100, 1, 3, 4, 18],
  [102, 2, 18],
  [105, 0, 3],
  [110, 0, 3, 4, 16],
  [111, 1],
  [157, 0, 1],
  [168, 0, 18],
  [190, 0, 2],
  [639, 9],
  [651, 5],
  [652, 5],
];
/** Further ones of some kinds or groups. */
const special: Record<string, typeof engine> = {
  road: [[84, 2], [177, 0, 16], [1761, 1, 18], [3251, 0, 16]], // prettier-ignore
  earth: [[520, 0, 16], [1761, 1, 18], [3251, 0, 16]], // prettier-ignore
};

/** Machines without SPN codes show numbers on their own display. */
// prettier-ignore
const displayed: readonly (readonly [type: string, display: number, warning: number, name: Names])[] = [
  ['forklift', 24, 0, { tr: 'Direk kilidi devrede', en: 'Mast lock active', es: 'Bloqueo del mástil activo' }],
  ['crane', 0, 71, { tr: 'Aşırı yük uyarısı', en: 'Overload warning', es: 'Aviso de sobrecarga' }],
  ['generator', 12, 3, { tr: 'Acil durdurma basılı', en: 'Emergency stop pressed', es: 'Parada de emergencia pulsada' }],
];

export function addFaults({ db }: Sample, types: TypeIds): void {
  const groups = [...new Set(kinds.map(({ group }) => group))];
  const add = (spn: number, fmi: number, users: readonly string[], more: Record<string, number>, names?: Names) =>
    db.create("system", "FaultDefinition", {
      Spn: spn,
      Fmi: fmi,
      DisplayCode: 0,
      WarningCode: 0,
      SourceCanId: spn < 0 ? null : "00",
      Description: spn < 0 ? null : `SPN ${spn} FMI ${fmi}`,
      ...more,
      FaultTranslation: names ? translations(names) : [],
      ProductTypeToFaultDefinition: users.map((type) => ({ ProductTypeId: types[type] })),
    });

  const byCode = new Map<string, Set<string>>();
  for (const [users, codes] of [
    [groups, engine],
    ...Object.entries(special).map(([type, codes]) => [[type], codes]),
  ] as [string[], typeof engine][])
    // prettier-ignore
    for (const [spn, ...fmis] of codes)
      for (const fmi of fmis) {
        const key = `${spn}/${fmi}`;
        byCode.set(key, new Set([...(byCode.get(key) ?? []), ...users]));
      }
  for (const [key, users] of byCode) {
    const [spn, fmi] = key.split("/").map(Number);
    const name = (language: keyof Names) => `${parts[spn][language]}: ${failures[fmi][language]}`;
    add(spn, fmi, [...users], {}, { tr: name("tr"), en: name("en"), es: name("es") });
  }
  for (const [type, DisplayCode, WarningCode, name] of displayed)
    add(-1, -1, [type], { DisplayCode, WarningCode }, name);
  // Seen on the bus, but nobody has found out yet what they mean.
  for (const spn of [520_197, 524_031]) add(spn, 31, ["earth"], {});
}
