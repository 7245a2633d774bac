/*
 * Holds the pages behind the sign-in as plain data: an address, the texts that name and explain
 * it, the rights that open it and a function that brings its code. Building the table fetches no
 * page, since each import runs only when its `load` is called. Two wrappers start shared map or
 * chart code beside that import, and a helper writes out the fault pages once per prefix, so two
 * words become ten entries. Text keys are checked by the compiler against the sandbox's texts,
 * which are imported as a type alone and so add nothing to the bundle.
 */
import type { Type } from "@angular/core";

import { drawingCode } from "~/components/chart/drawing-code";
import { mapCode } from "~/components/vehicle/map-code";
import { Abilities } from "~/models/abilities";
import type { EarlyText } from "~/providers/texts/own-texts";
import type serverTexts from "../../sandbox/texts.json";

/** The back end's texts, as the sandbox has them. */
type ServerText = keyof typeof serverTexts;

/** A page of the client behind the sign-in. */
export interface Page {
  /**
   * Written without a leading slash, unlike `instead`, which is a whole address: `devices/:id`
   * goes with `/devices`. A new record has no entry of its own: `units/new` falls to `units/:id`
   * with "new" as the id, and there `add` counts. It takes `unitAdd` and `dorvinAdmin` together,
   * so `unitView` and `unitAdd` alone lead to `/units`. `units/types` has to stand above
   * `units/:id`, or "types" would be taken for an id. `parameters/trigger-definition-detail/:id`
   * may stand below `parameters/:id`, because it has three segments where the other has two.
   */
  path: string;
  /** Key of the text that names the page, which may be one of the client's own: the bar shows it before page texts are in. */
  title: ServerText | EarlyText;
  /** The right that opens the page, or several that it takes together. */
  ability: Abilities | readonly Abilities[];
  /** The right that opens the page for a new record, at "new" in the place of the id, where that is another one. */
  add?: Page["ability"];
  /** Where that leads whoever lacks that right: to the list. Other pages lead to the first one that is open to him. */
  instead?: string;
  /** Key of the text that explains the page. */
  hint?: ServerText;
  /** The page's class. */
  load: () => Promise<Type<unknown>>;
}

/** A page with vehicles on a map, which comes along. */
const withMap =
  (load: Page["load"]): Page["load"] =>
  () => {
    // Runs when the page is opened, not when the table is built: `withMap(...)` in an entry merely
    // returns this inner function. The map's code is asked for before the page's own, so both are
    // under way together. Otherwise the map's code would be asked for only once the page had
    // arrived and needed it. If the page took 200 ms and the map 500 ms, that would be 700 ms one
    // after the other and about 500 ms side by side. `void` drops the result on purpose, so
    // opening the page does not wait for the map.
    void mapCode.fetch();
    // The page's own promise goes back as it is, so the wrapped function keeps the type of `load`
    // and an entry can be wrapped or unwrapped without a change elsewhere. If the page's code
    // can't be loaded, the rejection still reaches the caller. It must not be caught here: a
    // navigation that fails is what `PageFailures` listens for, and without the error nobody would
    // be offered another try.
    return load();
  };

/** A page that opens with a chart, whose code takes longer than all the page's own. The chart asks again if need be. */
const withCharts =
  (load: Page["load"]): Page["load"] =>
  () => {
    // Asked for ahead of time, so that the chart's code is already on its way while the page's own
    // is still loading. Nobody waits for this promise, so without the `catch` a failed download
    // would surface as an unhandled rejection. Swallowing it loses nothing the page depends on:
    // the page opens all the same, and the chart makes its own request when it draws. The wrapper
    // is meant for pages that show a chart at once, such as `reports/unit-reports`; on a page
    // without one it would cost a download for nothing.
    drawingCode().catch(() => undefined);
    // Only the page's code decides when the page can open and whether opening it fails. If the
    // page is there after 200 ms and the chart code after 800 ms, the page stands from 200 ms on
    // and the chart follows. Waiting for both with `Promise.all` would hold the page back for the
    // whole 800 ms, and a failed chart download would then keep the page from opening at all.
    return load();
  };

/** The faults have two addresses: menus and pages know them by either. */
// prettier-ignore
const faultPages = (prefix: string): readonly Page[] => [
  { path: prefix, title: "LCOD_LBL_ALARM_LIST", ability: Abilities.alarmListView, hint: "LCOD_LBL_ALARM_LIST_HINT", load: () => import("~/components/faults/fault-list.component").then((m) => m.FaultListPage) },
  { path: `${prefix}/history/:id`, title: "LCOD_LBL_FAULT_HISTORY", ability: Abilities.faultListView, hint: "LCOD_LBL_FAULT_HISTORY_HINT", load: () => import("./main/faults/fault-history.page").then((m) => m.FaultHistoryPage) },
  { path: `${prefix}/map/:id`, title: "LCOD_LBL_FAULT_MAP", ability: Abilities.faultListView, hint: "LCOD_LBL_FAULT_MAP_HINT", load: () => import("./main/faults/fault-map.page").then((m) => m.FaultMapPage) },
  { path: `${prefix}/definitions`, title: "LCOD_LBL_ALARM_DEFINITIONS", ability: Abilities.alarmView, hint: "LCOD_LBL_ALARM_DEFINITIONS_HINT", load: () => import("./main/faults/fault-definition-list.page").then((m) => m.FaultDefinitionPage) },
  { path: `${prefix}/definitions/:id`, title: "LCOD_LBL_FAULT_DEFINITION_DETAIL", ability: Abilities.alarmView, add: Abilities.alarmAdd, hint: "LCOD_LBL_FAULT_DEFINITION_DETAIL_HINT", load: () => import("./main/faults/fault-detail.page").then((m) => m.FaultDetailPage) },
];

/**
 * All that menu, bars and pages lead to. The first match wins, so `:id` stands below the fixed words that share its
 * place.
 */
// prettier-ignore
export const pages: readonly Page[] = [
  { path: "maps", title: "LCOD_LBL_MAP", ability: Abilities.mapView, load: withMap(() => import("~/components/vehicle/map.page").then((m) => m.MapPage)) },
  { path: "home", title: "LCOD_LBL_DASHBOARD", ability: Abilities.login, load: () => import("./main/home/home.page").then((m) => m.HomePage) },
  { path: "notification", title: "LCOD_LBL_NOTIFICATIONS", ability: Abilities.login, load: () => import("./main/notifications/notification.page").then((m) => m.NotificationPage) },
  { path: "profile", title: "LCOD_LBL_PROFILE", ability: Abilities.login, load: () => import("./main/profile/profile.page").then((m) => m.ProfilePage) },

  { path: "products", title: "LCOD_LBL_PRODUCT_LIST", ability: Abilities.productView, load: () => import("./main/products/product-list.page").then((m) => m.ProductListPage) },
  { path: "products/:id", title: "LCOD_LBL_PRODUCT_DETAIL", ability: Abilities.productView, add: Abilities.productAdd, instead: "/products", load: () => import("./main/products/product-detail.page").then((m) => m.ProductDetailPage) },
  { path: "product-groups", title: "LCOD_LBL_FLEETS", ability: Abilities.groupView, load: () => import("./main/product-groups/product-group-list.page").then((m) => m.ProductGroupPage) },
  { path: "product-groups/map/:id", title: "LCOD_LBL_FLEET_MAP", ability: Abilities.groupView, load: withMap(() => import("./main/product-groups/product-group-map.page").then((m) => m.ProductGroupMapPage)) },

  ...["faults", "alarms"].flatMap(faultPages),

  { path: "maintenances", title: "LCOD_LBL_MAINTENANCE_LIST", ability: Abilities.maintenanceView, hint: "LCOD_LBL_MAINTENANCE_LIST_HINT", load: () => import("./main/maintenance/maintenance-list.page").then((m) => m.MaintenanceListPage) },
  { path: "maintenances/history", title: "LCOD_LBL_MAINTENANCE_HISTORY", ability: Abilities.maintenanceListView, hint: "LCOD_LBL_MAINTENANCE_HISTORY_HINT", load: () => import("./main/maintenance/maintenance-history.page").then((m) => m.MaintenanceHistoryPage) },
  { path: "maintenances/definitions", title: "LCOD_LBL_MAINTENANCE_DEFINITION", ability: Abilities.maintenanceListView, hint: "LCOD_LBL_MAINTENANCE_DEFINITION_HINT", load: () => import("./main/maintenance/maintenance-definition-list.page").then((m) => m.MaintenanceDefinitionPage) },
  { path: "maintenances/definitions/:id", title: "LCOD_LBL_MAINTENANCE_DEFINITION_DETAIL", ability: Abilities.maintenanceView, hint: "LCOD_LBL_MAINTENANCE_DEFINITION_HINT", add: Abilities.maintenanceAdd, load: () => import("./main/maintenance/maintenance-detail.page").then((m) => m.MaintenanceDetailPage) },
  { path: "maintenances/periods/:id", title: "LCOD_LBL_MAINTENANCE_PERIOD_DETAIL", ability: Abilities.maintenanceView, hint: "LCOD_LBL_MAINTENANCE_PERIOD_DETAIL_HINT", load: () => import("./main/maintenance/maintenance-period-detail.page").then((m) => m.MaintenancePeriodDetailPage) },
  { path: "maintenances/map/:id", title: "LCOD_LBL_MAINTENANCE_MAP", ability: Abilities.maintenanceListView, hint: "LCOD_LBL_MAINTENANCE_MAP_HINT", load: () => import("./main/maintenance/maintenance-map.page").then((m) => m.MaintenanceMapPage) },

  { path: "geofences", title: "LCOD_LBL_GEOFENCES", ability: Abilities.geofenceView, load: () => import("./main/geofences/geofence-list.page").then((m) => m.GeofenceListPage) },
  { path: "geofence-breach", title: "LCOD_LBL_GEOFENCE_BREACH", ability: Abilities.geofenceView, load: () => import("./main/geofences/geofence-breach-history-list.page").then((m) => m.GeofenceBreachHistoryListPage) },
  { path: "geofence-breach/map/:id", title: "LCOD_LBL_GEOFENCE_MAP", ability: Abilities.geofenceView, load: () => import("./main/geofences/geofence-breach-map.page").then((m) => m.GeofenceBreachMapComponent) },

  { path: "working-reports", title: "workingReports", ability: Abilities.reportView, load: () => import("./main/reports/working-reports/working-report-list.page").then((m) => m.SingleGaugeComponent) },
  { path: "reports/working-reports", title: "workingReports", ability: Abilities.reportView, load: () => import("./main/reports/working-reports/working-report-list.page").then((m) => m.SingleGaugeComponent) },
  { path: "reports/working-report-detail/:id", title: "workingReport", ability: Abilities.reportView, load: () => import("./main/reports/working-reports/working-report.page").then((m) => m.SingleGaugeDetailComponent) },
  { path: "reports/report-list", title: "LCOD_LBL_REPORTS", ability: Abilities.reportView, load: () => import("./main/reports/designed-reports/report-list.page").then((m) => m.ReportListComponent) },
  { path: "reports/client-report/:id", title: "LCOD_LBL_MACHINE_REPORT", ability: Abilities.reportView, load: withCharts(() => import("./main/reports/designed-reports/client-report.page").then((m) => m.ClientReportComponent)) },
  // Whoever may open a product may run the reports that its page offers.
  { path: "reports/parameters-report/:id", title: "LCOD_LBL_MACHINE_REPORT", ability: Abilities.productView, load: () => import("./main/reports/designed-reports/parameters-report.page").then((m) => m.ParametersReportComponent) },
  { path: "reports/unit-reports", title: "LCOD_LBL_UNIT_REPORTS", ability: Abilities.reportView, load: withCharts(() => import("./main/reports/chart-reports/unit-report.page").then((m) => m.UnitReportPage)) },
  { path: "reports/product-reports", title: "LCOD_LBL_PRODUCT_REPORTS", ability: Abilities.reportView, load: withCharts(() => import("./main/reports/chart-reports/product-report.page").then((m) => m.ProductReportPage)) },
  { path: "reports/product-group-reports", title: "LCOD_LBL_PRODUCT_GROUP_REPORTS", ability: Abilities.reportView, load: withCharts(() => import("./main/reports/chart-reports/product-group-report.page").then((m) => m.ProductGroupReportPage)) },
  { path: "reports/feature-reports", title: "LCOD_LBL_FEATURE_REPORTS", ability: Abilities.reportView, load: withCharts(() => import("./main/reports/chart-reports/feature-report.page").then((m) => m.FeatureReportPage)) },
  { path: "reports/parameter-reports", title: "LCOD_LBL_PARAMETER_REPORTS", ability: Abilities.reportView, load: withCharts(() => import("./main/reports/chart-reports/parameter-report.page").then((m) => m.ParameterReportPage)) },
  { path: "reports/general-reports", title: "LCOD_LBL_GENERAL_REPORTS", ability: Abilities.reportView, load: () => import("./main/reports/general-reports/general-report.page").then((m) => m.GeneralReportPage) },
  { path: "reports/periodic-reports", title: "periodicReports", ability: Abilities.reportView, load: () => import("./main/reports/general-reports/periodic-report.page").then((m) => m.PeriodicReportPage) },
  { path: "reports/export-history", title: "exportHistory", ability: Abilities.reportView, load: () => import("./main/reports/report-exports/report-export-history.page").then((m) => m.ReportExportHistoryPage) },
  { path: "reports/admin-report", title: "LCOD_LBL_CREATE_REPORT", ability: Abilities.reportAdd, load: () => import("./main/reports/report-designer/admin-report.page").then((m) => m.AdminReportComponent) },
  { path: "reports/admin-report/:id", title: "LCOD_LBL_REPORT_ADD", ability: Abilities.reportEdit, load: () => import("./main/reports/report-designer/admin-report.page").then((m) => m.AdminReportComponent) },

  { path: "devices", title: "LCOD_LBL_DEVICES", ability: Abilities.deviceView, hint: "LCOD_LBL_DEVICES_HINT", load: () => import("./main/devices/devices/device-list.page").then((m) => m.DeviceListPage) },
  { path: "devices/:id", title: "LCOD_LBL_DEVICE_DETAIL", ability: Abilities.deviceView, hint: "LCOD_LBL_DEVICE_DETAIL_HINT", add: Abilities.deviceAdd, instead: "/devices", load: () => import("./main/devices/devices/device-detail.page").then((m) => m.DeviceDetailPage) },
  { path: "simcards", title: "LCOD_LBL_SIM_CARD_LIST", ability: Abilities.simcardView, load: () => import("./main/devices/simcards/simcard-list.page").then((m) => m.SimcardListPage) },
  { path: "simcards/:id", title: "LCOD_LBL_SIM_CARD_DETAIL", ability: Abilities.simcardView, add: Abilities.simcardAdd, instead: "/simcards", load: () => import("./main/devices/simcards/simcard-detail.page").then((m) => m.SimcardDetailPage) },
  { path: "gps-history", title: "LCOD_LBL_GPS_HISTORY_LIST", ability: Abilities.gpsHistoryView, hint: "LCOD_LBL_GPS_HISTORY_LIST_HINT", load: () => import("./main/devices/gps-history-list/gps-history-list.page").then((m) => m.GpsHistoryListPage) },
  { path: "my-devices", title: "LCOD_LBL_MY_DEVICES", ability: Abilities.menuMyDevicesView, hint: "LCOD_LBL_MY_DEVICES_HINT", load: () => import("./main/devices/my-device/my-device-list.page").then((m) => m.MyDeviceListPage) },
  { path: "inbox", title: "LCOD_LBL_INBOX", ability: Abilities.inboxView, load: () => import("./main/devices/messages/inbox-list.page").then((m) => m.InboxListComponent) },
  { path: "outbox", title: "LCOD_LBL_OUTBOX", ability: Abilities.inboxView, load: () => import("./main/devices/messages/outbox-list.page").then((m) => m.OutboxListComponent) },
  { path: "diagnostic", title: "LCOD_LBL_DIAGNOSTIC_LIST", ability: Abilities.simcardView, load: () => import("./main/devices/diagnostic/diagnostic-list.page").then((m) => m.DiagnosticListPage) },
  { path: "diagnostic/enjektor", title: "LCOD_LBL_ENJEKTOR_DETAIL", ability: Abilities.simcardView, load: () => import("./main/devices/diagnostic/enjektor.page").then((m) => m.EnjektorPage) },

  { path: "units", title: "LCOD_LBL_UNIT_LIST", ability: Abilities.unitView, load: () => import("./main/units/unit-list.page").then((m) => m.UnitListPage) },
  { path: "units/types", title: "LCOD_LBL_UNIT_TYPE_LIST", ability: Abilities.unitTypeView, load: () => import("./main/units/unit-type.page").then((m) => m.UnitTypePage) },
  { path: "units/unit-change-requests", title: "LCOD_LBL_UNIT_CHANGE_REQUESTS", ability: Abilities.unitChangeView, load: () => import("./main/units/unit-change-request.page").then((m) => m.UnitChangeRequestComponent) },
  { path: "units/unit-change-requests-admin", title: "LCOD_LBL_UNIT_CHANGE_REQUESTS_ADMIN", ability: Abilities.unitChangeAdminView, load: () => import("./main/units/unit-change-request-admin.page").then((m) => m.UnitChangeRequestAdminComponent) },
  // Without the right to say where it stands in the tree, a new unit can be filled in, but never stored.
  { path: "units/:id", title: "LCOD_LBL_UNIT_DETAIL", ability: Abilities.unitView, add: [Abilities.unitAdd, Abilities.dorvinAdmin], instead: "/units", load: () => import("./main/units/unit-detail.page").then((m) => m.UnitDetailPage) },

  { path: "users", title: "LCOD_LBL_USER_LIST", ability: Abilities.userView, load: () => import("./main/people/users/user-list.page").then((m) => m.UserListPage) },
  { path: "users/:id", title: "LCOD_LBL_USER_DETAIL", ability: Abilities.userView, add: Abilities.userAdd, instead: "/users", load: () => import("./main/people/users/user-detail.page").then((m) => m.UserDetailPage) },
  { path: "roles", title: "LCOD_LBL_ROLE_LIST", ability: Abilities.roleView, load: () => import("./main/people/roles/role-list.page").then((m) => m.RoleListPage) },
  { path: "roles/:id", title: "LCOD_LBL_ROLE_DETAIL", ability: Abilities.roleView, add: Abilities.roleAdd, instead: "/roles", load: () => import("./main/people/roles/role-detail.page").then((m) => m.RoleDetailPage) },
  { path: "user-operator", title: "LCOD_LBL_USER_OPERATORS", ability: Abilities.userOperatorView, load: () => import("./main/people/user-operator/user-operator-list.page").then((m) => m.UserOperatorListPage) },
  { path: "user-operator/:id", title: "LCOD_LBL_USER_OPERATOR_DETAIL", ability: Abilities.userOperatorView, add: Abilities.userOperatorAdd, instead: "/user-operator", load: () => import("./main/people/user-operator/user-operator-detail.page").then((m) => m.UserOperatorDetailPage) },
  { path: "debts", title: "LCOD_LBL_DEBTS", ability: Abilities.debtView, hint: "LCOD_LBL_DEBTS_HINT", load: () => import("./main/people/debts/debt-list.page").then((m) => m.DebtListPage) },
  { path: "debts/:id", title: "LCOD_LBL_DEBT_DETAIL", ability: Abilities.debtView, hint: "LCOD_LBL_DEBT_DETAIL_HINT", add: Abilities.debtAdd, load: () => import("./main/people/debts/debt-detail.page").then((m) => m.DebtDetailPage) },
  { path: "user-actions", title: "LCOD_LBL_USER_ACTIVITY", ability: Abilities.userActionView, load: () => import("./main/people/users/user-action.page").then((m) => m.UserActionPage) },
  { path: "companies", title: "LCOD_LBL_COMPANY", ability: Abilities.companyView, hint: "LCOD_LBL_COMPANY_HINT", load: () => import("./main/people/companies/company-list.page").then((m) => m.CompanyListPage) },
  { path: "companies/:id", title: "LCOD_LBL_COMPANY_DETAIL", ability: Abilities.companyView, hint: "LCOD_LBL_COMPANY_DETAIL_HINT", add: Abilities.companyAdd, instead: "/companies", load: () => import("./main/people/companies/company-detail.page").then((m) => m.CompanyDetailPage) },

  { path: "product-types", title: "LCOD_LBL_PRODUCT_TYPE_LIST", ability: Abilities.productTypeView, load: () => import("./main/catalogue/product-types/product-type-list.page").then((m) => m.ProductTypeListPage) },
  { path: "product-types/:id", title: "LCOD_LBL_PRODUCT_TYPE_DETAIL", ability: Abilities.productTypeView, add: Abilities.productTypeAdd, load: () => import("./main/catalogue/product-types/product-type-detail.page").then((m) => m.ProductTypeDetailPage) },
  { path: "attributes", title: "LCOD_LBL_ATTRIBUTE_LIST", ability: Abilities.attributeView, hint: "LCOD_LBL_ATTRIBUTE_LIST_HINT", load: () => import("./main/catalogue/attributes/attribute-list.page").then((m) => m.AttributeListPage) },
  { path: "features", title: "LCOD_LBL_FEATURES", ability: Abilities.featureView, hint: "LCOD_LBL_FEATURES_HINT", load: () => import("./main/catalogue/features/feature-list.page").then((m) => m.FeatureListPage) },
  { path: "parameters", title: "LCOD_LBL_PARAMETERS", ability: Abilities.parameterView, load: () => import("./main/catalogue/parameters/parameter-list-redirect.page").then((m) => m.ParameterListRedirectPageComponent) },
  { path: "parameters/:id", title: "LCOD_LBL_PARAMETER_DETAIL", ability: Abilities.parameterView, add: Abilities.parameterEdit, instead: "/parameters", load: () => import("./main/catalogue/parameters/parameter-detail.page").then((m) => m.ParameterDetailPage) },
  { path: "parameters/trigger-definition-detail/:id", title: "LCOD_LBL_TRIGGER_DEFINITION", ability: Abilities.configAdmin, hint: "LCOD_LBL_TRIGGER_DEFINITION_HINT", load: () => import("./main/catalogue/parameters/trigger-operations.page").then((m) => m.TriggerOperationsComponent) },
  { path: "parameters/trigger-operation-detail/:id", title: "LCOD_LBL_TRIGGER_DEFINITION_OPERATION_DETAIL", ability: Abilities.configAdmin, hint: "LCOD_LBL_TRIGGER_DEFINITION_HINT", load: () => import("./main/catalogue/parameters/trigger-operation-detail.page").then((m) => m.TriggerOperationDetailComponent) },

  // Whoever sees parameters may read the catalogue that they are built from; only `configAdmin` changes it.
  { path: "config/definition", title: "LCOD_LBL_PARAMETER_SOURCE", ability: Abilities.parameterView, load: () => import("./main/catalogue/config/definition/config-definitions.page").then((m) => m.ConfigDefinitionsComponent) },
  { path: "config/definition/parameter-source/:id", title: "LCOD_LBL_PARAMETER_SOURCE_DETAIL", ability: Abilities.parameterView, add: Abilities.configAdmin, load: () => import("./main/catalogue/config/definition/parameter-source-detail.page").then((m) => m.ConfigParameterSourceDetailComponent) },
  { path: "config/definition/variable-type/:id", title: "LCOD_LBL_VARIABLE_TYPE_DETAIL", ability: Abilities.parameterView, add: Abilities.configAdmin, load: () => import("./main/catalogue/config/definition/variable-type-detail.page").then((m) => m.ConfigVariableTypeDetailComponent) },
  { path: "config/operation", title: "LCOD_LBL_GENERATED_OPERATION", ability: Abilities.parameterView, load: () => import("./main/catalogue/config/operation/config-operations.page").then((m) => m.ConfigOperationsComponent) },
  { path: "config/operation/generated-operation/:id", title: "LCOD_LBL_GENERATED_OPERATION_DETAIL", ability: Abilities.parameterView, add: Abilities.configAdmin, load: () => import("./main/catalogue/config/operation/generated-operation-detail.page").then((m) => m.ConfigGeneratedOperationDetailComponent) },
  { path: "config/operation/trigger-definition-support/:id", title: "LCOD_LBL_TRIGGER_DEFINITION_SUPPORT_DETAIL", ability: Abilities.parameterView, add: Abilities.configAdmin, load: () => import("./main/catalogue/config/operation/trigger-definition-support-detail.page").then((m) => m.ConfigTriggerDetailComponent) },
  { path: "config/operation/padas-source/:id", title: "LCOD_LBL_PADAS_SOURCE_DETAIL", ability: Abilities.parameterView, add: Abilities.configAdmin, load: () => import("./main/catalogue/config/operation/padas-source-detail.page").then((m) => m.ConfigPadasDetailComponent) },
  { path: "config/config-data", title: "LCOD_LBL_CONFIG_DATAS", ability: Abilities.parameterView, load: () => import("./main/catalogue/config/config-data/config-data-list.page").then((m) => m.ConfigDataListComponent) },
  { path: "config/config-data/:id", title: "LCOD_LBL_CONFIGDATA_DETAIL", ability: Abilities.parameterView, add: Abilities.configAdmin, load: () => import("./main/catalogue/config/config-data/config-data-detail.page").then((m) => m.ConfigDataDetailComponent) },

  { path: "translations", title: "LCOD_LBL_TRANSLATIONS", ability: Abilities.translationView, load: () => import("./main/translations/translation-list.page").then((m) => m.TranslationListPage) },
  { path: "translations/system", title: "LCOD_LBL_SYSTEM_TRANSLATIONS", ability: Abilities.dorvinAdmin, load: () => import("./main/translations/system-translation.page").then((m) => m.SystemTranslationPage) },
];
