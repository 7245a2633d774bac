/**
 * The roads between the towns, one a line: two towns, between them the points (longitude, latitude) that keep the road
 * on land and in its valley.
 */
export const roadmap = `
Edirne - Lüleburgaz
Edirne - Kırklareli
Edirne - 26.78 41.40 - 26.76 41.15 - Keşan
Kırklareli - Lüleburgaz
Lüleburgaz - Çorlu
Çorlu - Tekirdağ
Çorlu - 28.25 41.14 - 28.58 41.11 - İstanbul
Tekirdağ - Keşan
Keşan - 26.93 40.63 - 26.84 40.56 - 26.76 40.52 - 26.66 40.47 - 26.65 40.41 - 26.74 40.35 - 26.62 40.22 - Çanakkale
Çanakkale - 26.90 40.18 - 27.24 40.23 - 27.60 40.25 - Bandırma
Çanakkale - 26.33 39.79 - 26.42 39.62 - 26.75 39.62 - Edremit
Edremit - 27.00 39.48 - 26.85 39.37 - Ayvalık
Ayvalık - 26.85 39.25 - Bergama
Bergama - 27.14 38.90 - 27.09 38.62 - 27.22 38.48 - İzmir
Edremit - Balıkesir
Balıkesir - Bandırma
Balıkesir - 28.16 39.91 - 28.41 40.10 - Bursa
Bandırma - 28.38 40.21 - Bursa
Balıkesir - Akhisar
Akhisar - Manisa
Manisa - İzmir
Manisa - 27.70 38.50 - Salihli
Salihli - 28.65 38.55 - Uşak
Uşak - Afyonkarahisar
Uşak - Gediz
Gediz - Simav
Gediz - Kütahya
Simav - 28.40 39.30 - Balıkesir
Kütahya - Tavşanlı
Tavşanlı - 29.61 39.80 - İnegöl
İnegöl - Bursa
İnegöl - Bilecik
Bilecik - Eskişehir
Bilecik - Adapazarı
Kütahya - Eskişehir
Kütahya - Afyonkarahisar
İstanbul - 29.30 40.93 - 29.50 40.84 - İzmit
İzmit - Adapazarı
İzmit - 29.97 40.71 - 29.75 40.67 - 29.50 40.65 - Yalova
Yalova - 29.28 40.50 - 29.20 40.38 - Bursa
Adapazarı - 30.75 40.80 - Düzce
Düzce - Bolu
Bolu - Gerede
Gerede - Karabük
Gerede - 32.65 40.47 - Ankara
Düzce - 31.45 41.05 - 31.55 41.25 - Zonguldak
Zonguldak - 32.00 41.48 - Bartın
Zonguldak - 31.95 41.22 - Karabük
Bartın - Karabük
Karabük - Kastamonu
Kastamonu - 33.62 40.92 - Çankırı
Kastamonu - 34.20 41.45 - 34.77 41.47 - 34.95 41.75 - 35.00 41.95 - 35.07 42.02 - Sinop
Kastamonu - 34.04 41.01 - 34.80 40.90 - Çorum
Çankırı - Ankara
Çankırı - Kırıkkale
Ankara - Kırıkkale
Kırıkkale - 34.37 40.16 - Çorum
Kırıkkale - 34.47 39.64 - Yozgat
Kırıkkale - Kırşehir
Kırşehir - Nevşehir
Kırşehir - Kayseri
Nevşehir - Kayseri
Nevşehir - Aksaray
Nevşehir - Niğde
Niğde - Kayseri
Niğde - 34.48 37.55 - 34.87 37.42 - 35.00 37.18 - Adana
Niğde - Ereğli
Aksaray - Niğde
Aksaray - 33.54 38.94 - 33.20 39.40 - Ankara
Aksaray - Konya
Konya - Cihanbeyli
Cihanbeyli - Kulu
Kulu - 32.80 39.70 - Ankara
Konya - 31.91 38.28 - Akşehir
Akşehir - 31.03 38.59 - Afyonkarahisar
Konya - Beyşehir
Beyşehir - 31.79 37.05 - 31.60 36.95 - Manavgat
Konya - Karaman
Karaman - Ereğli
Ereğli - Konya
Karaman - 33.44 36.64 - Silifke
Silifke - 34.05 36.48 - 34.25 36.66 - 34.50 36.82 - Mersin
Silifke - 33.60 36.35 - 33.20 36.22 - Anamur
Anamur - 32.60 36.18 - 32.37 36.32 - 32.17 36.50 - Alanya
Alanya - 31.85 36.70 - 31.60 36.80 - Manavgat
Manavgat - 31.10 36.95 - Antalya
Antalya - 30.60 37.46 - Burdur
Antalya - 30.75 37.40 - Isparta
Antalya - 30.20 37.07 - 29.60 37.40 - Denizli
Antalya - 30.20 37.07 - 29.40 36.85 - Fethiye
Kaş - 29.45 36.32 - 29.35 36.50 - Fethiye
Kaş - 29.85 36.45 - 29.92 36.74 - 30.30 36.95 - Antalya
Fethiye - 29.14 36.71 - 28.95 36.82 - 28.69 37.00 - Muğla
Muğla - 28.40 37.05 - Marmaris
Muğla - 27.78 37.32 - 27.62 37.15 - Bodrum
Muğla - 28.14 37.34 - 28.06 37.61 - Aydın
Aydın - 27.45 37.92 - 27.36 38.16 - İzmir
Aydın - Nazilli
Nazilli - Denizli
Denizli - 29.40 38.20 - Uşak
Denizli - Dinar
Dinar - Isparta
Dinar - 30.27 38.47 - Afyonkarahisar
Dinar - Burdur
Burdur - Isparta
Denizli - 28.85 37.44 - Muğla
Denizli - 28.52 38.35 - Salihli
Afyonkarahisar - Emirdağ
Emirdağ - Sivrihisar
Sivrihisar - Polatlı
Polatlı - Ankara
Sivrihisar - Eskişehir
Eskişehir - 31.35 40.19 - Beypazarı
Beypazarı - Ankara
Çorum - Yozgat
Çorum - 35.46 40.87 - Amasya
Amasya - 35.66 40.97 - Samsun
Sinop - 35.07 42.02 - 35.00 41.95 - 34.95 41.75 - 35.05 41.42 - 35.66 40.97 - Samsun
Amasya - 36.08 40.39 - Tokat
Tokat - 36.60 39.87 - Sivas
Yozgat - 35.88 39.66 - Sivas
Yozgat - 35.25 39.19 - Kayseri
Kayseri - 36.07 39.18 - Sivas
Kayseri - 36.39 38.72 - 37.28 38.72 - Malatya
Kayseri - 36.49 38.02 - Kahramanmaraş
Sivas - 37.39 39.23 - 37.93 38.81 - Malatya
Sivas - 37.76 39.90 - 38.77 39.90 - Erzincan
Samsun - 36.40 41.22 - 36.72 41.16 - 37.20 41.08 - 37.50 40.98 - Ordu
Ordu - 38.10 40.90 - Giresun
Giresun - 38.45 40.88 - 38.80 40.93 - 39.10 41.00 - 39.40 40.95 - Trabzon
Trabzon - 39.85 40.94 - 40.10 40.88 - 40.30 40.92 - Rize
Rize - 40.90 41.10 - 41.30 41.27 - 41.50 41.34 - Artvin
Trabzon - 39.60 40.72 - Gümüşhane
Gümüşhane - Bayburt
Bayburt - Erzurum
Gümüşhane - 39.44 40.13 - Erzincan
Erzincan - 40.39 39.78 - Erzurum
Erzurum - 42.17 40.04 - Ağrı
Erzurum - 42.17 40.04 - 42.59 40.34 - Kars
Kars - Ardahan
Ardahan - 42.36 41.24 - Artvin
Kars - 43.30 40.35 - 43.50 40.10 - Iğdır
Iğdır - 43.90 39.70 - Ağrı
Ağrı - 42.87 39.23 - 43.40 39.05 - 43.60 38.80 - Van
Ağrı - 42.40 39.20 - Muş
Van - 43.25 38.30 - 42.90 38.22 - 42.50 38.30 - Bitlis
Muş - Bitlis
Muş - Bingöl
Bingöl - Elazığ
Bingöl - 40.55 38.40 - Diyarbakır
Elazığ - Malatya
Elazığ - 39.67 38.39 - Diyarbakır
Elazığ - Tunceli
Tunceli - Erzincan
Malatya - 37.70 37.85 - Adıyaman
Malatya - 37.70 37.85 - Kahramanmaraş
Diyarbakır - Batman
Diyarbakır - Mardin
Diyarbakır - 39.32 37.75 - Şanlıurfa
Batman - Siirt
Siirt - Bitlis
Siirt - Şırnak
Mardin - 40.58 37.19 - 39.77 37.23 - Şanlıurfa
Mardin - 41.40 37.22 - 42.10 37.38 - Şırnak
Şırnak - 43.10 37.50 - Hakkâri
Hakkâri - 43.95 38.00 - Van
Adıyaman - Kahramanmaraş
Adıyaman - 38.60 37.45 - Şanlıurfa
Şanlıurfa - 37.98 37.03 - Gaziantep
Gaziantep - Kilis
Gaziantep - Kahramanmaraş
Gaziantep - 36.74 37.18 - Osmaniye
Osmaniye - 35.81 37.03 - Adana
Osmaniye - Kahramanmaraş
Adana - 34.89 36.94 - Mersin
Osmaniye - 36.29 36.85 - 36.25 36.70 - İskenderun
İskenderun - 36.24 36.45 - Antakya
`;
