import type { Menu } from "./auth/records";
import { PHONE_WIDTH } from "./phone-width";

/** An entry of the navigation, whoever made it. */
export interface NavigationItem {
  id: string | number;
  /** Stands in where `translate` is empty. */
  title: string;
  /** Key of the text to show; what is no key is shown as it is. */
  translate: string;
  /** What is of another type isn't drawn, nor anything below it. */
  type: "group" | "collapsable" | "item";
  icon?: string | null;
  url?: string | null;
  children?: NavigationItem[];
  hidden?: boolean;
  /** Style classes of the entry's link. */
  classes?: string;
  badge?: NavigationBadge;
  /** The address is outside the application. */
  externalUrl?: boolean;
  openInNewTab?: boolean;
  function?: () => void;
}

export interface NavigationBadge {
  title: string;
  translate?: string;
  /** Colours of background and text. */
  bg?: string;
  fg?: string;
}

/** An entry of the navigation: a menu row of the back end with what the navigation shows of it. */
export interface MenuNode extends Menu, NavigationItem {
  id: number;
  title: string;
  translate: string;
  type: "collapsable" | "item";
  url: string | null;
  icon: string | null;
  children: MenuNode[];
}

/** The root of a menu; its children are the entries at the top. */
export interface MenuGroup extends NavigationItem {
  id: "applications";
  title: "";
  translate: "";
  type: "group";
  icon: "apps";
  children: MenuNode[];
}

export type MenuTree = [MenuGroup];

/** Tells whether a condition on the window's size holds now. */
export interface ScreenWidth {
  isMatched(query: string): boolean;
}

/**
 * Builds the menu from its flat rows. On phones an entry that isn't meant for them goes, and with it all that lies below;
 * groups at the top that hold nothing go, too.
 */
export function listToTree(
  rows: readonly Menu[] | undefined,
  lang: string,
  deflang: string,
  media: ScreenWidth,
): MenuTree | undefined {
  if (!rows) return undefined;
  const isPhone = media.isMatched(PHONE_WIDTH);
  const nodes = rows.filter((row) => !isPhone || row.isMobile !== false).map((row) => nodeOf(row, lang, deflang));
  const byId = new Map(nodes.map((node) => [node.Id, node]));
  for (const node of nodes) if (node.ParentId !== null) byId.get(node.ParentId)?.children.push(node);
  const top = nodes.filter((node) => node.ParentId === null && (node.Url !== null || node.children.length > 0));
  return [{ id: "applications", title: "", translate: "", type: "group", icon: "apps", children: top }];
}

function nodeOf(row: Menu, lang: string, deflang: string): MenuNode {
  const inLanguage = (code: string) => row.MenuTranslation?.find((text) => text.LanguageCode === code)?.Value;
  const title = inLanguage(lang) ?? inLanguage(deflang) ?? row.Title ?? "";
  return {
    ...row,
    Title: title,
    id: row.Id,
    title,
    translate: title,
    type: row.Url === null ? "collapsable" : "item",
    url: row.Url,
    icon: row.IconName,
    children: [],
  };
}
