/*
 * Checks that interface texts can be added and changed for several languages in one call, and that
 * languages and states are found by name. The first test works on a single trial key, whose rows
 * it writes, reads back and rewrites.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { LanguageService } from "./language.service";
import { StatusService } from "./status.service";
import { TranslationService } from "./translation.service";

describe("TranslationService", () => {
  const back = new TestSandbox();

  it("keeps a text for each language that the system offers", async () => {
    const texts = TestBed.inject(TranslationService).setQueryBuilder(
      new QueryBuilder().setSelect("*").setFilter("Code eq 'LCOD_LBL_TRIAL'"),
    );
    const languages = (await TestBed.inject(LanguageService).getLanguages()).dataList;
    // getTranslate builds its own query and returns every text of the language, so the trial key
    // has to be picked out here.
    const shown = async (language: string) =>
      (await texts.getTranslate(language)).filter(({ Code }) => Code === "LCOD_LBL_TRIAL").map(({ Value }) => Value);

    // Each value is its own language code, so a row stored under the wrong language would show.
    await texts.addTranslate(
      languages.map(({ Code }) => ({ Code: "LCOD_LBL_TRIAL", LanguageCode: Code, Value: Code })),
    );
    expect([await shown("tr"), await shown("en")]).toEqual([["tr"], ["en"]]);
    const { dataList } = await texts.fetch();
    // Both rows change although the path names only id 1: the body carries the whole list.
    await texts.updateTranslate(
      dataList.map((row) => ({ ...row, Value: `Yeni ${row.Value}` })),
      1,
    );
    expect([await shown("tr"), await shown("en")]).toEqual([["Yeni tr"], ["Yeni en"]]);
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_TRANSLATION_ADD_SUCCESS"],
      ["success", "LCOD_LBL_TRANSLATION_UPDATE_SUCCESS"],
    ]);
  });

  it("finds languages and states by their names", async () => {
    const [language] = await TestBed.inject(LanguageService).search("türk");
    expect(language).toMatchObject({ Code: "tr" });
    expect((await TestBed.inject(StatusService).search("")).map(({ Id }) => Id)).toEqual([1, 2, 3]);
  });
});
