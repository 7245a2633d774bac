/** The name in Turkish, English and Spanish, then where it stands. Capitals as they are to be read. */
export type SeaRow = readonly [tr: string, en: string, es: string, longitude: number, latitude: number];

// prettier-ignore
export const oceans: readonly SeaRow[] = [
  ["ATLAS OKYANUSU", "ATLANTIC OCEAN", "OCÉANO ATLÁNTICO", -40, 30],
  ["ATLAS OKYANUSU", "ATLANTIC OCEAN", "OCÉANO ATLÁNTICO", -16, -24],
  ["BÜYÜK OKYANUS", "PACIFIC OCEAN", "OCÉANO PACÍFICO", -165, 33],
  ["BÜYÜK OKYANUS", "PACIFIC OCEAN", "OCÉANO PACÍFICO", -118, -30],
  ["HİNT OKYANUSU", "INDIAN OCEAN", "OCÉANO ÍNDICO", 78, -22],
  ["KUZEY BUZ DENİZİ", "ARCTIC OCEAN", "OCÉANO ÁRTICO", 5, 82.6],
];

// prettier-ignore
export const seas: readonly SeaRow[] = [
  ["KARADENİZ", "BLACK SEA", "MAR NEGRO", 34.5, 43],
  ["AKDENİZ", "MEDITERRANEAN", "MEDITERRÁNEO", 31.5, 35.6],
  ["HAZAR DENİZİ", "CASPIAN SEA", "MAR CASPIO", 50.6, 42],
  ["KIZILDENİZ", "RED SEA", "MAR ROJO", 37.6, 21.6],
  ["UMMAN DENİZİ", "ARABIAN SEA", "MAR ARÁBIGO", 64, 16],
  ["BENGAL KÖRFEZİ", "BAY OF BENGAL", "GOLFO DE BENGALA", 88, 14],
  ["KUZEY DENİZİ", "NORTH SEA", "MAR DEL NORTE", 3.5, 56.3],
  ["NORVEÇ DENİZİ", "NORWEGIAN SEA", "MAR DE NORUEGA", 2, 67],
  ["BARENTS DENİZİ", "BARENTS SEA", "MAR DE BARENTS", 40, 74],
  ["KARAYİP DENİZİ", "CARIBBEAN SEA", "MAR CARIBE", -74.5, 14.6],
  ["MEKSİKA KÖRFEZİ", "GULF OF MEXICO", "GOLFO DE MÉXICO", -91, 25],
  ["HUDSON KÖRFEZİ", "HUDSON BAY", "BAHÍA DE HUDSON", -85, 59.5],
  ["GÜNEY ÇİN DENİZİ", "SOUTH CHINA SEA", "MAR DE CHINA MERIDIONAL", 113.5, 14],
  ["TASMAN DENİZİ", "TASMAN SEA", "MAR DE TASMANIA", 160, -39],
];

// prettier-ignore
export const smallSeas: readonly SeaRow[] = [
  ["Marmara Denizi", "Sea of Marmara", "Mar de Mármara", 28.1, 40.7],
  ["Ege Denizi", "Aegean Sea", "Mar Egeo", 25.4, 38.9],
  ["Azak Denizi", "Sea of Azov", "Mar de Azov", 36.7, 46.1],
  ["Adriyatik Denizi", "Adriatic Sea", "Mar Adriático", 15.6, 43],
  ["İyon Denizi", "Ionian Sea", "Mar Jónico", 18.8, 38.2],
  ["Tiren Denizi", "Tyrrhenian Sea", "Mar Tirreno", 12, 40],
  ["Baltık Denizi", "Baltic Sea", "Mar Báltico", 19.3, 56.6],
  ["Basra Körfezi", "Persian Gulf", "Golfo Pérsico", 51.3, 27.2],
  ["Aden Körfezi", "Gulf of Aden", "Golfo de Adén", 48.5, 12.6],
];
