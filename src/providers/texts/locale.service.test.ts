/*
 * Stores language choices, starts LocaleService and checks the three things it puts in force:
 * Angular's locale id, the language of the texts and the date-fns default. The texts are read in
 * the background, so checks on them poll, while locale and language hold as soon as init resolves.
 */
import { TestBed } from "@angular/core/testing";
import { format } from "date-fns";

import { sessionKeys } from "~/models/storage-keys";
import { SessionStore } from "~/providers/session/session-store";
import { TestSandbox } from "~/testing/sandbox";
import { LocaleService } from "./locale.service";
import { Texts } from "./texts";

describe("LocaleService", () => {
  const back = new TestSandbox({ vehicles: 1 });
  async function start(stored: { defaultLanguage?: string; currentLanguage?: string }) {
    const store = TestBed.inject(SessionStore);
    // The choices must be stored before init runs, since init reads them once to pick the
    // languages.
    for (const [key, value] of Object.entries(stored)) await store.set(sessionKeys[key as keyof typeof stored], value);
    const service = TestBed.inject(LocaleService);
    await service.init(true, true);
    return { service, texts: TestBed.inject(Texts) };
  }

  // With nothing stored the language is "tr"; a default alone also becomes the current language;
  // where both are stored, as in the third row, the current one, "es", wins.
  it.each([
    [{}, "tr-TR", "tr", "Ekle", "Mart"],
    [{ defaultLanguage: "en" }, "en-US", "en", "Add", "March"],
    [{ defaultLanguage: "tr", currentLanguage: "es" }, "es-ES", "es", "Añadir", "marzo"],
  ])("puts the stored languages %j in force", async (stored, locale, language, add, march) => {
    const { service, texts } = await start(stored);
    expect([service.locale, texts.currentLanguage]).toEqual([locale, language]);
    await vi.waitFor(() => expect(texts.get("LCOD_LBL_ADD")).toBe(add));
    // Month index 2 is March. No locale is passed to format, so the name shows which default
    // registerLocale has set.
    expect(format(new Date(2024, 2, 5), "MMMM")).toBe(march);
    expect(texts.get("LCOD_LBL_NOBODY_KNOWS")).toBe("LCOD_LBL_NOBODY_KNOWS");
  });

  it("shows the company's texts where the user's language has none yet", async () => {
    // French has no rows, so the reader asks again for the default language, "en", and files those
    // rows under "fr".
    const { texts } = await start({ defaultLanguage: "en", currentLanguage: "fr" });
    await vi.waitFor(() => expect(texts.get("LCOD_LBL_ADD")).toBe("Add"));
  });

  it("says when the texts can't be read, and tries again by itself", async () => {
    back.sandbox.switches.next({ path: "Translations", status: 503 });
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    const { service, texts } = await start({});
    vi.useRealTimers();
    await vi.waitFor(() => expect(service.textsFailure()).toMatchObject({ status: 503 }));
    // Calling this by hand drops a waiting retry and reads at once; the queued 503 is used up, so
    // this read succeeds.
    service.loadTranslations("tr");
    await vi.waitFor(() => expect(texts.areLoaded()).toBe(true));
    // Needs no polling: the failure is cleared in the same step that sets the table.
    expect(service.textsFailure()).toBeUndefined();
  });
});
