/*
 * Estimates the height of a point as an average of the town heights, in which near towns count far
 * more than distant ones. Coordinates from the places list are joined with the table by name once,
 * at loading. Each call then runs through all the marks.
 */
import { towns } from "../places.ts";
import type { Point } from "./road.ts";

/** How high the towns lie, in metres. */
// prettier-ignore
const heights: Record<string, number> = {
  İstanbul: 40, Ankara: 890, İzmir: 25, Bursa: 155, Antalya: 40, Konya: 1020, Eskişehir: 790, İzmit: 30,
  Adapazarı: 31, Manisa: 71, Balıkesir: 139, Çanakkale: 10, Tekirdağ: 30, Edirne: 42, Kırklareli: 203, Yalova: 15,
  Bilecik: 500, Kütahya: 969, Afyonkarahisar: 1034, Uşak: 919, Denizli: 354, Aydın: 64, Muğla: 660, Isparta: 1035,
  Burdur: 967, Bolu: 726, Düzce: 146, Zonguldak: 30, Bartın: 25, Karabük: 275, Kastamonu: 775, Çankırı: 751,
  Kırıkkale: 747, Kırşehir: 985, Aksaray: 980, Nevşehir: 1224, Niğde: 1229, Karaman: 1039, Mersin: 10, Adana: 23,
  Kayseri: 1054, Çorum: 801, Yozgat: 1298, Sinop: 25, Samsun: 15, Amasya: 411, Sivas: 1285, Bodrum: 20, Fethiye: 10,
  Alanya: 15, Marmaris: 10, Bergama: 68, Ayvalık: 10, Edremit: 21, Bandırma: 25, İnegöl: 302, Çorlu: 183,
  Lüleburgaz: 46, Keşan: 108, Akhisar: 93, Salihli: 111, Nazilli: 84, Polatlı: 850, Sivrihisar: 1070, Beypazarı: 680,
  Akşehir: 1010, Beyşehir: 1130, Manavgat: 20, Kulu: 1010, Cihanbeyli: 970, Ereğli: 1054, Silifke: 15, Anamur: 10,
  Kaş: 15, Gerede: 1320, Simav: 820, Gediz: 825, Tavşanlı: 860, Dinar: 864, Emirdağ: 980, Adıyaman: 669, Ağrı: 1640,
  Ardahan: 1829, Artvin: 540, Batman: 550, Bayburt: 1550, Bingöl: 1125, Bitlis: 1545, Diyarbakır: 660, Elazığ: 1067,
  Erzincan: 1185, Erzurum: 1890, Gaziantep: 843, Giresun: 20, Gümüşhane: 1153, Hakkâri: 1720, Antakya: 85,
  İskenderun: 10, Iğdır: 858, Kahramanmaraş: 568, Kars: 1768, Kilis: 660, Malatya: 954, Mardin: 1083, Muş: 1350,
  Ordu: 10, Osmaniye: 118, Rize: 10, Siirt: 895, Şanlıurfa: 477, Şırnak: 1400, Tokat: 623, Trabzon: 40, Tunceli: 914,
  Van: 1727,
};

/**
 * A town without an entry under exactly its name has an undefined height, which turns every result
 * into NaN, as each mark enters each sum.
 */
const marks = towns.map(({ name, longitude, latitude }) => ({ longitude, latitude, height: heights[name] }));

/** The height of the land in metres: between towns it goes over from one to the other. */
export function heightAt({ longitude, latitude }: Point): number {
  let sum = 0;
  let weights = 0;
  for (const mark of marks) {
    const east = (mark.longitude - longitude) * 0.78;
    const north = mark.latitude - latitude;
    // The weight falls with the fourth power of the distance, and the small addend prevents a
    // division by zero on a town itself: there it is 1 / 0.0005² = 4,000,000, against about 1 for
    // a town one degree north.
    const weight = 1 / (east * east + north * north + 0.0005) ** 2;
    sum += weight * mark.height;
    weights += weight;
  }
  return sum / weights;
}
