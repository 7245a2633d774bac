import type { Database } from "../store.ts";
import { type Names, translations } from "./sample.ts";

interface Entry {
  /** Rises in the order shown; but the client shows 17 last. */
  id: number;
  parent?: number;
  /** None for a group. */
  url?: string;
  icon: string;
  /** Permission number that the address asks for. */
  right?: number;
  /** Left out on phones, where a wide table or an editor has no room. */
  wide?: true;
  name: Names;
}

/** The navigation menu: one line an entry, in the order shown. */
// prettier-ignore
export const menu: readonly Entry[] = [
  { id: 1, url: '/maps', icon: 'map', right: 41, name: { tr: 'Harita', en: 'Map', es: 'Mapa' } },
  { id: 2, url: '/home', icon: 'home', right: 3, name: { tr: 'Ana Sayfa', en: 'Home', es: 'Inicio' } },
  { id: 3, url: '/products', icon: 'local_shipping', right: 53, name: { tr: 'Ürünler', en: 'Products', es: 'Productos' } },
  { id: 4, url: '/product-groups', icon: 'workspaces', right: 34, name: { tr: 'Filolar', en: 'Fleets', es: 'Flotas' } },
  { id: 5, icon: 'warning', name: { tr: 'Arızalar', en: 'Faults', es: 'Averías' } },
  { id: 20, parent: 5, url: '/faults', icon: 'warning', right: 8, name: { tr: 'Güncel Arızalar', en: 'Current Faults', es: 'Averías actuales' } },
  { id: 21, parent: 5, url: '/alarms/definitions', icon: 'list_alt', right: 9, name: { tr: 'Arıza Tanımları', en: 'Fault Definitions', es: 'Definiciones de averías' } },
  { id: 6, icon: 'build', name: { tr: 'Bakım', en: 'Maintenance', es: 'Mantenimiento' } },
  { id: 22, parent: 6, url: '/maintenances', icon: 'build', right: 40, name: { tr: 'Bakım Listesi', en: 'Maintenance List', es: 'Lista de mantenimientos' } },
  { id: 23, parent: 6, url: '/maintenances/definitions', icon: 'list_alt', right: 39, name: { tr: 'Bakım Tanımları', en: 'Maintenance Definitions', es: 'Definiciones de mantenimiento' } },
  { id: 7, icon: 'fence', name: { tr: 'Coğrafi Sınırlar', en: 'Geofences', es: 'Geocercas' } },
  { id: 24, parent: 7, url: '/geofences', icon: 'fence', right: 83, name: { tr: 'Sınır Listesi', en: 'Geofence List', es: 'Lista de geocercas' } },
  { id: 25, parent: 7, url: '/geofence-breach', icon: 'report', right: 83, name: { tr: 'Sınır İhlalleri', en: 'Geofence Breaches', es: 'Infracciones de geocercas' } },
  { id: 8, icon: 'monitoring', name: { tr: 'Raporlar', en: 'Reports', es: 'Informes' } },
  { id: 26, parent: 8, url: '/reports/working-reports', icon: 'schedule', right: 57, name: { tr: 'Çalışma Raporları', en: 'Working Reports', es: 'Informes de trabajo' } },
  { id: 27, parent: 8, url: '/reports/report-list', icon: 'summarize', right: 57, name: { tr: 'Hazır Raporlar', en: 'Designed Reports', es: 'Informes diseñados' } },
  { id: 28, parent: 8, url: '/reports/unit-reports', icon: 'bar_chart', right: 57, wide: true, name: { tr: 'Birim Raporları', en: 'Unit Reports', es: 'Informes por unidad' } },
  { id: 29, parent: 8, url: '/reports/product-reports', icon: 'bar_chart', right: 57, wide: true, name: { tr: 'Ürün Raporları', en: 'Product Reports', es: 'Informes por producto' } },
  { id: 30, parent: 8, url: '/reports/product-group-reports', icon: 'bar_chart', right: 57, wide: true, name: { tr: 'Filo Raporları', en: 'Fleet Reports', es: 'Informes por flota' } },
  { id: 31, parent: 8, url: '/reports/feature-reports', icon: 'bar_chart', right: 57, wide: true, name: { tr: 'Özellik Raporları', en: 'Feature Reports', es: 'Informes por característica' } },
  { id: 32, parent: 8, url: '/reports/parameter-reports', icon: 'bar_chart', right: 57, wide: true, name: { tr: 'Parametre Raporları', en: 'Parameter Reports', es: 'Informes por parámetro' } },
  { id: 33, parent: 8, url: '/reports/general-reports', icon: 'query_stats', right: 57, wide: true, name: { tr: 'Genel Raporlar', en: 'General Reports', es: 'Informes generales' } },
  { id: 34, parent: 8, url: '/reports/periodic-reports', icon: 'event_repeat', right: 57, wide: true, name: { tr: 'Periyodik Raporlar', en: 'Periodic Reports', es: 'Informes periódicos' } },
  { id: 35, parent: 8, url: '/reports/export-history', icon: 'download_done', right: 57, wide: true, name: { tr: 'Dışa Aktarım Geçmişi', en: 'Export History', es: 'Historial de exportaciones' } },
  { id: 36, parent: 8, url: '/reports/admin-report', icon: 'dashboard_customize', right: 54, wide: true, name: { tr: 'Rapor Tasarımcısı', en: 'Report Designer', es: 'Diseñador de informes' } },
  { id: 9, icon: 'router', name: { tr: 'Cihazlar', en: 'Devices', es: 'Dispositivos' } },
  { id: 37, parent: 9, url: '/devices', icon: 'router', right: 24, name: { tr: 'Cihaz Listesi', en: 'Device List', es: 'Lista de dispositivos' } },
  { id: 38, parent: 9, url: '/my-devices', icon: 'devices', right: 20111, name: { tr: 'Cihazlarım', en: 'My Devices', es: 'Mis dispositivos' } },
  { id: 39, parent: 9, url: '/gps-history', icon: 'location_on', right: 20099, wide: true, name: { tr: 'Konum Geçmişi', en: 'Location History', es: 'Historial de posiciones' } },
  { id: 40, parent: 9, url: '/inbox', icon: 'inbox', right: 10096, wide: true, name: { tr: 'Gelen Mesajlar', en: 'Inbox', es: 'Mensajes recibidos' } },
  { id: 41, parent: 9, url: '/outbox', icon: 'outbox', right: 10096, wide: true, name: { tr: 'Giden Mesajlar', en: 'Outbox', es: 'Mensajes enviados' } },
  { id: 42, parent: 9, url: '/diagnostic', icon: 'stethoscope', right: 65, name: { tr: 'Diagnostik', en: 'Diagnostics', es: 'Diagnóstico' } },
  { id: 10, url: '/simcards', icon: 'sim_card', right: 65, name: { tr: 'SIM Kartlar', en: 'SIM Cards', es: 'Tarjetas SIM' } },
  { id: 11, icon: 'apartment', name: { tr: 'Birimler', en: 'Units', es: 'Unidades' } },
  { id: 43, parent: 11, url: '/units', icon: 'apartment', right: 77, name: { tr: 'Birim Listesi', en: 'Unit List', es: 'Lista de unidades' } },
  { id: 44, parent: 11, url: '/units/types', icon: 'category', right: 76, name: { tr: 'Birim Tipleri', en: 'Unit Types', es: 'Tipos de unidad' } },
  { id: 45, parent: 11, url: '/units/unit-change-requests', icon: 'swap_horiz', right: 20115, name: { tr: 'Birim Değişikliği Talepleri', en: 'Unit Change Requests', es: 'Solicitudes de cambio de unidad' } },
  { id: 46, parent: 11, url: '/units/unit-change-requests-admin', icon: 'approval', right: 20119, name: { tr: 'Talep Yönetimi', en: 'Manage Requests', es: 'Gestionar solicitudes' } },
  { id: 12, icon: 'group', name: { tr: 'Kişiler', en: 'People', es: 'Personas' } },
  { id: 47, parent: 12, url: '/users', icon: 'group', right: 82, name: { tr: 'Kullanıcılar', en: 'Users', es: 'Usuarios' } },
  { id: 48, parent: 12, url: '/roles', icon: 'shield_person', right: 61, wide: true, name: { tr: 'Roller', en: 'Roles', es: 'Roles' } },
  { id: 49, parent: 12, url: '/user-operator', icon: 'engineering', right: 10086, name: { tr: 'Operatörler', en: 'Operators', es: 'Operadores' } },
  { id: 50, parent: 12, url: '/debts', icon: 'assignment_ind', right: 10083, name: { tr: 'Zimmetler', en: 'Assignments', es: 'Asignaciones' } },
  { id: 51, parent: 12, url: '/user-actions', icon: 'history', right: 78, wide: true, name: { tr: 'Kullanıcı Hareketleri', en: 'User Activity', es: 'Actividad de usuarios' } },
  { id: 52, parent: 12, url: '/companies', icon: 'corporate_fare', right: 20, wide: true, name: { tr: 'Şirketler', en: 'Companies', es: 'Empresas' } },
  { id: 13, icon: 'tune', name: { tr: 'Katalog', en: 'Catalogue', es: 'Catálogo' } },
  { id: 53, parent: 13, url: '/product-types', icon: 'category', right: 52, wide: true, name: { tr: 'Ürün Tipleri', en: 'Product Types', es: 'Tipos de producto' } },
  { id: 54, parent: 13, url: '/attributes', icon: 'label', right: 13, wide: true, name: { tr: 'Nitelikler', en: 'Attributes', es: 'Atributos' } },
  { id: 55, parent: 13, url: '/features', icon: 'sell', right: 29, wide: true, name: { tr: 'Özellikler', en: 'Features', es: 'Características' } },
  { id: 56, parent: 13, url: '/parameters', icon: 'tune', right: 45, wide: true, name: { tr: 'Parametreler', en: 'Parameters', es: 'Parámetros' } },
  { id: 57, parent: 13, url: '/config/definition', icon: 'memory', right: 45, wide: true, name: { tr: 'Kaynaklar ve Değişkenler', en: 'Sources and Variables', es: 'Orígenes y variables' } },
  { id: 58, parent: 13, url: '/config/operation', icon: 'device_hub', right: 45, wide: true, name: { tr: 'İşlemler', en: 'Operations', es: 'Operaciones' } },
  { id: 59, parent: 13, url: '/config/config-data', icon: 'list_alt', right: 45, wide: true, name: { tr: 'Yapılandırma Verileri', en: 'Configuration Data', es: 'Datos de configuración' } },
  { id: 17, icon: 'translate', wide: true, name: { tr: 'Çeviriler', en: 'Translations', es: 'Traducciones' } },
  { id: 60, parent: 17, url: '/translations', icon: 'translate', right: 69, wide: true, name: { tr: 'Katalog Çevirileri', en: 'Catalogue Translations', es: 'Traducciones del catálogo' } },
  { id: 61, parent: 17, url: '/translations/system', icon: 'language', right: 2, wide: true, name: { tr: 'Arayüz Metinleri', en: 'Interface Texts', es: 'Textos de la interfaz' } },
];

/** The menu rows, and that these companies have them. Which of them a user gets is a matter of rights (`$ability`). */
export function addMenu(db: Database, companies: readonly number[]): void {
  for (const entry of menu) {
    db.create("auth", "Menu", {
      Id: entry.id,
      ParentId: entry.parent ?? null,
      Url: entry.url ?? null,
      IconName: entry.icon,
      isMobile: !entry.wide,
      Title: entry.name.tr,
      MenuTranslation: translations(entry.name),
      $ability: entry.right ?? null,
    });
    for (const CompanyId of companies) db.table("auth", "CompanyToMenu").insert({ CompanyId, MenuId: entry.id });
  }
}
