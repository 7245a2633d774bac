/*
 * Checks the menu tree, the stored session and the translation filter that Configure deals with.
 * Seven made-up rows stand for the stored menu list. The first two tests hand them straight to
 * list_to_tree, the third lets configureMenu fetch them from a stubbed session, which leaves token
 * and abilities set on the static class.
 */
import type { Menu } from "./auth/records";
import { Configure } from "./configure";

const menu = (Id: number, ParentId: number | null, Url: string | null, more: Partial<Menu> = {}): Menu => ({
  Id,
  ParentId,
  Url,
  IconName: "apps",
  isMobile: true,
  Title: `Row ${Id}`,
  ...more,
});

/**
 * Row 6 names a parent that isn't in the list, 99, and is expected in no menu. The array is filled
 * while the module loads, so menu has to stand above it; text is hoisted and may stand below.
 */
const rows = [
  menu(1, null, "/maps", { MenuTranslation: [text("en", "Map"), text("tr", "Harita")] }),
  menu(2, null, null, { isMobile: false, MenuTranslation: [text("tr", "Yönetim")] }),
  menu(3, 2, "/devices"),
  menu(4, null, null),
  menu(5, 4, "/simcards", { isMobile: false }),
  menu(6, 99, "/lost"),
  menu(7, 2, null),
];

function text(LanguageCode: string, Value: string) {
  return { Id: 0, MenuId: 0, LanguageCode, Value };
}

const shown = (isPhone: boolean, lang = "en") =>
  Configure.list_to_tree(rows, lang, "tr", { isMatched: () => isPhone })![0].children.map(
    ({ title, type, children }) => [title, type, children.map((child) => child.url)],
  );

describe("Configure", () => {
  it("builds the menu in the user's language, else in the company's, else by the rows' own titles", () => {
    expect(shown(false)).toEqual([
      ["Map", "item", []],
      ["Yönetim", "collapsable", ["/devices", null]],
      ["Row 4", "collapsable", ["/simcards"]],
    ]);
  });

  // Rows 3 and 7 are meant for phones but go with their parent, row 2. Row 4 is, too, yet its only
  // child isn't, and it is expected to go as well.
  it("leaves out on phones what isn't meant for them, with all below it", () => {
    expect(shown(true)).toEqual([["Map", "item", []]]);
  });

  it("puts the stored session in force", async () => {
    const menus = { register: vi.fn(), setCurrentNavigation: vi.fn() };
    const stored = {
      getToken: async () => "abc",
      getAbilities: async () => ["141"],
      getMenuList: async () => rows,
      getCurrentLanguage: async () => "en",
      getDefaultLanguage: async () => "tr",
    };
    // Token and abilities are set in callbacks that configureMenu doesn't await. They are in place
    // afterwards because the stubs resolve at once and three more awaits follow.
    await Configure.configureMenu(stored, menus, { isMatched: () => false });
    expect(Configure.UserToken).toBe("abc");
    expect(Configure.Abilities).toEqual(["141"]);
    expect(menus.register).toHaveBeenCalledWith("main", [expect.objectContaining({ id: "applications" })]);
    expect(menus.setCurrentNavigation).toHaveBeenCalledWith("main");
  });

  it("expands names in the languages in force", () => {
    const filter = (defaultLanguage: string, currentLanguage: string) =>
      Configure.getTranslateFilter("FaultTranslation", { defaultLanguage, currentLanguage });
    // Two different languages sort ascending, here en before tr; the same one twice turns the
    // order to descending.
    expect(filter("tr", "en")).toBe(
      "FaultTranslation($filter=((LanguageCode eq 'tr') or (LanguageCode eq 'en'));$orderby = LanguageCode asc)",
    );
    expect(filter("tr", "tr")).toContain("LanguageCode desc)");
  });
});
