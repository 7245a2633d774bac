/*
 * Answers lookups that filter a table by a key from the address, and stores themes and
 * translations. Both theme operations settle on a company first and then take its first theme row
 * through themeOf, so storing a theme changes the row that reading it would show. Translations are
 * inserted one by one, each after a check of its own.
 */
import type { Call, Handlers } from "../../call.ts";
import { type Draft, Refusal, type Row } from "../../store.ts";
import { cellOf, need, typeOf } from "./records.ts";

/** Brands of companies, cities, vehicle models and the texts of the interface. */
export const companies: Handlers = {
  "GET Companies/GetBaseUrls(key={companyId})": (call) => {
    const company = companyOf(call);
    if (!company) throw new Refusal(404, "There is no such company.");
    const theme = themeOf(call, company);
    // The schema gives the names, so a company without a theme still gets every member, as an
    // empty string. Names ending in Id are left out.
    const members = [...typeOf("CompanyThemeSettings").fields.keys()].filter((name) => !/Id$/.test(name));
    const ThemeData = Object.fromEntries(members.map((name) => [name, theme?.[name] ?? ""]));
    return { AssetPath: company["AssetsPath"] ?? "", ThemeData };
  },
  "POST Companies/AddOrUpdateCompanyTheme": (call) => {
    const draft = call.body as Draft;
    const company = need(call, "Company", Number(draft["CompanyId"]), 400);
    const themes = call.db.table("system", "CompanyThemeSettings");
    const theme = themeOf(call, company);
    // The stored Id comes after the spread, so an Id in the body can't replace it.
    if (theme) themes.update(theme, { ...draft, Id: theme["Id"] });
    else themes.insert({ ...draft, Id: 0 });
  },

  "GET Cities/ByCountry(key={countryId})": ({ db, keys }) =>
    db.source("system", "City").where("CountryId", keys["countryId"]),
  "GET ProductModels/ByProductBrand(key={brandId})": ({ db, keys }) =>
    db.source("system", "ProductModel").where("ProductBrandId", keys["brandId"]),

  "GET Translations('{languageCode}')": ({ db, keys }) =>
    db.source("system", "Translation").where("LanguageCode", keys["languageCode"]),
  "POST add-translations": (call) => {
    const texts = call.db.table("system", "Translation");
    return (call.body as Draft[]).map((text) => {
      const { Code: code, LanguageCode: language } = text as Row;
      // Code and language count together: the same code may be added in another language.
      if (texts.where(["Code", "LanguageCode"], [code, language]).length)
        throw new Refusal(409, `${code} has a text in ${language} already.`);
      return texts.insert({ ...text, Id: 0 });
    });
  },
  "PATCH Translations/1": (call) =>
    (call.body as Draft[]).map((text) =>
      call.db.table("system", "Translation").update(need(call, "Translation", cellOf(text, "Id"), 400), text),
    ),
};

/** The company in the address. Key 0 stands for the one whose web site the client runs on, or else the first. */
function companyOf({ db, keys, headers }: Call): Row | undefined {
  const companies = db.source("system", "Company");
  if (keys["companyId"]) return companies.find(keys["companyId"]);
  const host = hostOf(headers["client-url"]);
  // Without the test for host, a missing client-url would match the first company whose WebSite
  // can't be parsed, as both give undefined.
  return companies.all().find((company) => host && hostOf(company["WebSite"]) === host) ?? companies.all()[0];
}

function hostOf(address: unknown): string | undefined {
  // The constructor throws on text that is no address, hence canParse first. Scheme and path drop
  // out of the comparison, but an unusual port stays in.
  return typeof address === "string" && URL.canParse(address) ? new URL(address).host : undefined;
}

function themeOf({ db }: Call, company: Row): Row | undefined {
  return db.source("system", "CompanyThemeSettings").where("CompanyId", company["Id"])[0];
}
