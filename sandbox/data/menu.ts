/*
 * Holds the navigation menu as one flat table and writes it to the "auth" tables. Entries form two
 * levels: an entry without a parent stands at the top, and the others name the id of a group.
 * addMenu walks the table once, resolves each name to its texts, creates the Menu row and then
 * links that row to each company it was given. The database gets the whole menu for these
 * companies whatever the user's rights, since the permission number is merely stored beside the
 * row.
 */
import type { Database } from "../store.ts";
import texts from "../texts.json" with { type: "json" };
import { type Names, translations } from "./sample.ts";

/**
 * In this table url and right go together: an entry has both, or it is a group and has neither.
 * Keep to that when adding one, because addMenu checks nothing and would store an address without
 * a permission number as a row whose $ability is null.
 */
interface Entry {
  /** Rises in the order shown; but the client shows 17 last. */
  id: number;
  /**
   * Id of the group that holds this entry, absent at the top level. The parents used here are
   * themselves top-level groups and stand above their children in the table. Nesting comes from
   * this number and not from the position in the list, so moving a line elsewhere does not move
   * the entry to another group, and renumbering a group means changing the parent of its children
   * too.
   */
  parent?: number;
  /** None for a group. */
  url?: string;
  /**
   * Stored unchanged as IconName. It need not be unique: a group often shares it with its first
   * child, as 5 and 20 do with 'warning'.
   */
  icon: string;
  /** Permission number that the address asks for. */
  right?: number;
  /** Left out on phones, where a wide table or an editor has no room. */
  wide?: true;
  /** The text that its page has for a title, or a name of its own. */
  name: keyof typeof texts | Names;
}

/** The navigation menu: one line an entry, in the order shown. */
// prettier-ignore
export const menu: readonly Entry[] = [
  { id: 1, url: '/maps', icon: 'map', right: 41, name: 'LCOD_LBL_MAP' },
  { id: 2, url: '/home', icon: 'home', right: 3, name: 'LCOD_LBL_DASHBOARD' },
  { id: 3, url: '/products', icon: 'local_shipping', right: 53, name: 'LCOD_LBL_PRODUCT_LIST' },
  { id: 4, url: '/product-groups', icon: 'workspaces', right: 34, name: 'LCOD_LBL_FLEETS' },
  { id: 5, icon: 'warning', name: { tr: 'Arızalar', en: 'Faults', es: 'Averías' } },
  { id: 20, parent: 5, url: '/faults', icon: 'warning', right: 8, name: 'LCOD_LBL_ALARM_LIST' },
  { id: 21, parent: 5, url: '/alarms/definitions', icon: 'list_alt', right: 9, name: 'LCOD_LBL_ALARM_DEFINITIONS' },
  { id: 6, icon: 'build', name: { tr: 'Bakım', en: 'Maintenance', es: 'Mantenimiento' } },
  { id: 22, parent: 6, url: '/maintenances', icon: 'build', right: 40, name: 'LCOD_LBL_MAINTENANCE_LIST' },
  { id: 23, parent: 6, url: '/maintenances/definitions', icon: 'list_alt', right: 39, name: 'LCOD_LBL_MAINTENANCE_DEFINITION' },
  { id: 7, icon: 'fence', name: { tr: 'Coğrafi sınırlar', en: 'Geofences', es: 'Geocercas' } },
  { id: 24, parent: 7, url: '/geofences', icon: 'fence', right: 83, name: 'LCOD_LBL_GEOFENCES' },
  { id: 25, parent: 7, url: '/geofence-breach', icon: 'report', right: 83, name: 'LCOD_LBL_GEOFENCE_BREACH' },
  { id: 8, icon: 'monitoring', name: { tr: 'Raporlar', en: 'Reports', es: 'Informes' } },
  { id: 26, parent: 8, url: '/reports/working-reports', icon: 'schedule', right: 57, name: { tr: 'Çalışma raporları', en: 'Working reports', es: 'Informes de trabajo' } },
  { id: 27, parent: 8, url: '/reports/report-list', icon: 'summarize', right: 57, name: { tr: 'Hazır raporlar', en: 'Designed Reports', es: 'Informes diseñados' } },
  { id: 28, parent: 8, url: '/reports/unit-reports', icon: 'bar_chart', right: 57, wide: true, name: 'LCOD_LBL_UNIT_REPORTS' },
  { id: 29, parent: 8, url: '/reports/product-reports', icon: 'bar_chart', right: 57, wide: true, name: 'LCOD_LBL_PRODUCT_REPORTS' },
  { id: 30, parent: 8, url: '/reports/product-group-reports', icon: 'bar_chart', right: 57, wide: true, name: 'LCOD_LBL_PRODUCT_GROUP_REPORTS' },
  { id: 31, parent: 8, url: '/reports/feature-reports', icon: 'bar_chart', right: 57, wide: true, name: 'LCOD_LBL_FEATURE_REPORTS' },
  { id: 32, parent: 8, url: '/reports/parameter-reports', icon: 'bar_chart', right: 57, wide: true, name: 'LCOD_LBL_PARAMETER_REPORTS' },
  { id: 33, parent: 8, url: '/reports/general-reports', icon: 'query_stats', right: 57, wide: true, name: 'LCOD_LBL_GENERAL_REPORTS' },
  { id: 34, parent: 8, url: '/reports/periodic-reports', icon: 'event_repeat', right: 57, wide: true, name: { tr: 'Periyodik raporlar', en: 'Periodic reports', es: 'Informes periódicos' } },
  { id: 35, parent: 8, url: '/reports/export-history', icon: 'download_done', right: 57, wide: true, name: { tr: 'Dışa aktarım geçmişi', en: 'Export history', es: 'Historial de exportaciones' } },
  { id: 36, parent: 8, url: '/reports/admin-report', icon: 'dashboard_customize', right: 54, wide: true, name: 'LCOD_LBL_CREATE_REPORT' },
  { id: 9, icon: 'router', name: { tr: 'Cihazlar', en: 'Devices', es: 'Dispositivos' } },
  { id: 37, parent: 9, url: '/devices', icon: 'router', right: 24, name: 'LCOD_LBL_DEVICES' },
  { id: 38, parent: 9, url: '/my-devices', icon: 'devices', right: 20111, name: 'LCOD_LBL_MY_DEVICES' },
  { id: 39, parent: 9, url: '/gps-history', icon: 'location_on', right: 20099, wide: true, name: 'LCOD_LBL_GPS_HISTORY_LIST' },
  { id: 40, parent: 9, url: '/inbox', icon: 'inbox', right: 10096, wide: true, name: 'LCOD_LBL_INBOX' },
  { id: 41, parent: 9, url: '/outbox', icon: 'outbox', right: 10096, wide: true, name: 'LCOD_LBL_OUTBOX' },
  { id: 42, parent: 9, url: '/diagnostic', icon: 'stethoscope', right: 65, name: 'LCOD_LBL_DIAGNOSTIC_LIST' },
  { id: 10, url: '/simcards', icon: 'sim_card', right: 65, name: 'LCOD_LBL_SIM_CARD_LIST' },
  { id: 11, icon: 'apartment', name: { tr: 'Birimler', en: 'Units', es: 'Unidades' } },
  { id: 43, parent: 11, url: '/units', icon: 'apartment', right: 77, name: 'LCOD_LBL_UNIT_LIST' },
  { id: 44, parent: 11, url: '/units/types', icon: 'category', right: 76, name: 'LCOD_LBL_UNIT_TYPE_LIST' },
  { id: 45, parent: 11, url: '/units/unit-change-requests', icon: 'swap_horiz', right: 20115, name: 'LCOD_LBL_UNIT_CHANGE_REQUESTS' },
  { id: 46, parent: 11, url: '/units/unit-change-requests-admin', icon: 'approval', right: 20119, name: 'LCOD_LBL_UNIT_CHANGE_REQUESTS_ADMIN' },
  { id: 12, icon: 'group', name: { tr: 'Kişiler', en: 'People', es: 'Personas' } },
  { id: 47, parent: 12, url: '/users', icon: 'group', right: 82, name: 'LCOD_LBL_USER_LIST' },
  { id: 48, parent: 12, url: '/roles', icon: 'shield_person', right: 61, wide: true, name: 'LCOD_LBL_ROLE_LIST' },
  { id: 49, parent: 12, url: '/user-operator', icon: 'engineering', right: 10086, name: 'LCOD_LBL_USER_OPERATORS' },
  { id: 50, parent: 12, url: '/debts', icon: 'assignment_ind', right: 10083, name: 'LCOD_LBL_DEBTS' },
  { id: 51, parent: 12, url: '/user-actions', icon: 'history', right: 78, wide: true, name: 'LCOD_LBL_USER_ACTIVITY' },
  { id: 52, parent: 12, url: '/companies', icon: 'corporate_fare', right: 20, wide: true, name: 'LCOD_LBL_COMPANY' },
  { id: 13, icon: 'tune', name: { tr: 'Katalog', en: 'Catalog', es: 'Catálogo' } },
  { id: 53, parent: 13, url: '/product-types', icon: 'category', right: 52, wide: true, name: 'LCOD_LBL_PRODUCT_TYPE_LIST' },
  { id: 54, parent: 13, url: '/attributes', icon: 'label', right: 13, wide: true, name: 'LCOD_LBL_ATTRIBUTE_LIST' },
  { id: 55, parent: 13, url: '/features', icon: 'sell', right: 29, wide: true, name: 'LCOD_LBL_FEATURES' },
  { id: 56, parent: 13, url: '/parameters', icon: 'tune', right: 45, wide: true, name: 'LCOD_LBL_PARAMETERS' },
  { id: 57, parent: 13, url: '/config/definition', icon: 'memory', right: 45, wide: true, name: 'LCOD_LBL_PARAMETER_SOURCE' },
  { id: 58, parent: 13, url: '/config/operation', icon: 'device_hub', right: 45, wide: true, name: 'LCOD_LBL_GENERATED_OPERATION' },
  { id: 59, parent: 13, url: '/config/config-data', icon: 'list_alt', right: 45, wide: true, name: 'LCOD_LBL_CONFIG_DATAS' },
  { id: 17, icon: 'translate', wide: true, name: { tr: 'Çeviriler', en: 'Translations', es: 'Traducciones' } },
  { id: 60, parent: 17, url: '/translations', icon: 'translate', right: 69, wide: true, name: 'LCOD_LBL_TRANSLATIONS' },
  { id: 61, parent: 17, url: '/translations/system', icon: 'language', right: 2, wide: true, name: 'LCOD_LBL_SYSTEM_TRANSLATIONS' },
];

/** The menu rows, and that these companies have them. Which of them a user gets is a matter of rights (`$ability`). */
export function addMenu(db: Database, companies: readonly number[]): void {
  // No order number is written to the rows, so the ids have to carry the order. An entry put
  // between two siblings therefore needs an id between theirs, or the later ones must be
  // renumbered together with any parent that refers to them.
  for (const entry of menu) {
    // A string is a key of the shared texts, and an object already holds the texts itself. Entry 1
    // takes what stands under LCOD_LBL_MAP, while entry 5 uses its own 'Arızalar', 'Faults' and
    // 'Averías'. Because the type allows only keys that exist in texts.json, a misspelt key fails
    // the type check instead of giving a menu line without a title.
    const name: Names = typeof entry.name === "string" ? texts[entry.name] : entry.name;
    // Absent members become null, so group 5 gets null for ParentId, Url and $ability, while entry
    // 20 gets 5, '/faults' and 8. A missing wide turns into isMobile true. That flag is worked out
    // for each row alone: a group does not pass it on, which is why 60 and 61 repeat the wide of
    // their group 17. Title holds the Turkish text, and the translations get the whole set of
    // names.
    db.create("auth", "Menu", {
      Id: entry.id,
      ParentId: entry.parent ?? null,
      Url: entry.url ?? null,
      IconName: entry.icon,
      isMobile: !entry.wide,
      Title: name.tr,
      MenuTranslation: translations(name),
      $ability: entry.right ?? null,
    });
    // One link for each pair of company and entry, groups included: with two companies, entry 5
    // yields two rows. MenuId repeats the Id given to the Menu row above, so the two must change
    // together. With no companies the menu rows are still created but belong to nobody.
    for (const CompanyId of companies) db.table("auth", "CompanyToMenu").insert({ CompanyId, MenuId: entry.id });
  }
}
