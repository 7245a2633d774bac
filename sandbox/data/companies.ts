/*
 * Writes four rows for each company: the company and its theme for the system service, a shorter
 * company row and the consent text for the auth service. The id from the list ties them together.
 * Hosts and picture paths come from the brand, while the creation date follows from the place in
 * the list. The two exported ids let other code choose the companies that it fills with people and
 * products.
 */
import { COMPANY } from "../store.ts";
import type { Sample } from "./sample.ts";

/** The companies on the platform, with brand, theme and consent text. */

export const DORVIN = 29;
export const HALVANE = 31;

interface Company {
  id: number;
  name: string;
  fullName: string;
  /** The folder of its brand's pictures. */
  brand: string;
  title: string;
  color: string;
  city: number;
  /**
   * A 2 does more than mark a company as suspended: addCompanies also gives it a fixed host and a
   * mail logo with a full address, so a second company with 2 would share that host.
   */
  status: number;
  info: string;
}

// prettier-ignore
const companies: readonly Company[] = [
  { id: DORVIN, name: 'Bozdoruk', fullName: 'Bozdoruk İnşaat, Madencilik ve Nakliyat Anonim Şirketi', brand: 'dvn', title: 'Dorvin', color: '#2149c1', city: 34, status: 1, info: 'Yol, baraj ve açık ocak işleri' },
  { id: HALVANE, name: 'Çınarsu', fullName: 'Çınarsu Tarım Ürünleri Sanayi ve Ticaret Limited Şirketi', brand: 'hlv', title: 'Halvane', color: '#7a3b8f', city: 20, status: 1, info: 'Meyve ve sebze, 14 çiftlik' },
  { id: 34, name: 'Yelkaya', fullName: 'Yelkaya Vinç ve Platform Kiralama Limited Şirketi', brand: 'qmr', title: 'Qumero', color: '#0a6480', city: 35, status: 1, info: 'Vinç ve platform kiralama' },
  { id: 38, name: 'Taşkıran & Oğulları', fullName: 'Taşkıran ve Oğulları Hafriyat Kollektif Şirketi', brand: 'dvn', title: 'Dorvin', color: '#2149c1', city: 41, status: 2, info: 'Sözleşmesi askıda' },
];

/**
 * Returns HTML around the full legal name, since the text has to say who answers for the data; the
 * rest is the same for all companies.
 */
function consent(company: string): string {
  return `<h3>Kişisel Verilerin Korunması Hakkında Aydınlatma Metni</h3>
<p><strong>${company}</strong>, veri sorumlusu olarak, filo ve iş makinesi takip hizmetini sunmak için kişisel verilerinizi işler.</p>
<h4>İşlenen veriler</h4>
<ul>
<li>Kimlik ve iletişim: ad, soyad, e-posta adresi, telefon numarası</li>
<li>Kullanım: giriş zamanları, açılan sayfalar, IP adresi</li>
<li>Size zimmetli araç ve makinelerin konum ve çalışma bilgileri</li>
</ul>
<h4>Amaç ve süre</h4>
<p>Veriler hizmetin yürütülmesi, iş güvenliği ve bakım planlaması için kullanılır, <em>sözleşmenin bitiminden sonra en çok iki yıl</em> saklanır ve yasal zorunluluklar dışında üçüncü kişilerle paylaşılmaz.</p>
<h4>Haklarınız</h4>
<p>Verilerinize erişmeyi, düzeltilmesini veya silinmesini <a href="mailto:kvkk@example.com">kvkk@example.com</a> adresinden isteyebilirsiniz.</p>`;
}

export function addCompanies(sample: Sample): void {
  const { db } = sample;
  // The place in the list sets the age: 1500, 1200, 900 and 600 days. A sixth company would come
  // out at 0, so the step of 300 has to shrink before the list grows that far.
  for (const [index, company] of companies.entries()) {
    const { id, name, fullName, status, info } = company;
    // The last one has no brand of its own.
    const host = `${status === 2 ? "taskiran" : company.brand}.example.com`;
    const mail = `info@${host}`;
    // Adding the id to a round number keeps the count of digits steady: id 29 ends the phone
    // number in 1029 and gives the ErpId C-10229. Ids from 9000 up would make the phone number a
    // digit longer.
    db.create("system", "Company", {
      Id: id,
      Name: name,
      NameFull: fullName,
      Email: mail,
      Phone: `+90212555${1000 + id}`,
      Address: `Sanayi Mahallesi, Atölyeler Caddesi No: ${id}`,
      WebSite: `https://${host}`,
      Info: info,
      ErpId: `C-${10200 + id}`,
      CityId: company.city,
      LanguageCode: "tr",
      StatusId: status,
      LogoPath: `${company.brand}/logo.svg`,
      AssetsPath: company.brand,
      // That of the last one stands on another host, from which the client shows no pictures.
      MailTemplateLogo:
        status === 2 ? `https://${host}/logo.png` : `/assets/images/${company.brand}/hvIcons/hv-logo.png`,
      MailTemplateIosAdress: `https://apps.example.com/tr/${company.brand}-filo`,
      MailTemplateGooglePlayAdress: `https://play.example.com/${company.brand}-filo`,
      MailTemplateWebAdress: `https://filo.${host}`,
      CreatedTime: sample.day(1500 - 300 * index),
    });
    // The menu pictures are the same for all companies; the login logo has one form for dvn and
    // one for the other brands.
    db.create("system", "CompanyThemeSettings", {
      CompanyId: id,
      CardColor: company.color,
      CardTitleColor: "#161b20",
      FaviconLogoPath: company.brand === "dvn" ? "favicon.ico" : `${company.brand}_favicon.ico`,
      LoginScreenLeftImagePath: "login-right.jpg",
      LoginScreenLogoPath: company.brand === "dvn" ? "dorvin-logo-dark.svg" : "halvane-logo.svg",
      MenuBackgroundColor: "#f8f9f9",
      MenuImagePath: "dorvin-logo.svg",
      MenuLabelColor: "#161b20",
      MenuSmallImagePath: "halvane-logo-small.svg",
      WebTitle: company.title,
    });
    // The auth row repeats the Id, name and status from the same variables, so the two services
    // agree on them.
    db.create("auth", "Company", { Id: id, Name: name, Info: info, StatusId: status, ContactMailAddress: mail });
    // The row goes straight to the database and not through the sample, so it names its company
    // itself, under the COMPANY key as well as in CompanyId.
    db.create("auth", "KvkkCompany", { CompanyId: id, KvkkText: consent(fullName), [COMPANY]: id });
  }
}
