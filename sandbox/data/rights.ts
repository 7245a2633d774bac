/*
 * Fills the Ability table of the auth service with the rights that roles can hold, each under a
 * fixed number and named in Turkish, English and Spanish. Two tables feed it: one lists kinds of
 * records with up to four numbers, which are combined with the shared list of actions, and the
 * other lists rights that stand alone. Both end in the same helper, which stores a right together
 * with its translation rows. Numbers are written out and not counted up on the way, so rows can
 * change places freely, while the numbers within a record's row must keep the order of the
 * actions.
 */
import type { Database } from "../store.ts";
import { type Names, translations } from "./sample.ts";

/** Every right that a role can hold, by its permission number. */

const actions = [
  { name: "View", tr: "görüntüleme", en: "view", es: "ver" },
  { name: "Add", tr: "ekleme", en: "add", es: "añadir" },
  { name: "Edit", tr: "düzenleme", en: "edit", es: "editar" },
  { name: "Delete", tr: "silme", en: "delete", es: "eliminar" },
];

/** Kinds of records with the numbers of their rights, in the order of `actions`. */
// prettier-ignore
const records: readonly (readonly [name: string, rights: readonly (number | null)[], tr: string, en: string, es: string])[] = [
  ['alarm', [9, 5, 7, 6], 'Arıza tanımları', 'Fault definitions', 'Definiciones de averías'],
  ['attribute', [13, 10, 12, 11], 'Nitelikler', 'Attributes', 'Atributos'],
  ['company', [20, 14, 19, 18], 'Şirketler', 'Companies', 'Empresas'],
  ['device', [24, 21, 23, 22], 'Cihazlar', 'Devices', 'Dispositivos'],
  ['feature', [29, 26, 28, 27], 'Özellikler', 'Features', 'Características'],
  ['group', [34, 31, 33, 32], 'Filolar', 'Fleets', 'Flotas'],
  ['maintenance', [40, 35, 37, 36], 'Bakımlar', 'Maintenance', 'Mantenimientos'],
  ['maintenanceList', [39, 38, 10095, 20094], 'Yapılan bakımlar', 'Maintenance done', 'Mantenimientos realizados'],
  ['parameter', [45, 42, 44, 43], 'Parametreler', 'Parameters', 'Parámetros'],
  ['product', [53, 46, 48, 47], 'Ürünler', 'Products', 'Productos'],
  ['productType', [52, 49, 51, 50], 'Ürün tipleri', 'Product types', 'Tipos de producto'],
  ['report', [57, 54, 56, 55], 'Raporlar', 'Reports', 'Informes'],
  ['role', [61, 58, 60, 59], 'Roller', 'Roles', 'Roles'],
  ['simcard', [65, 62, 64, 63], 'SIM kartlar', 'SIM cards', 'Tarjetas SIM'],
  ['translation', [69, 66, 68, 67], 'Çeviriler', 'Translations', 'Traducciones'],
  ['unit', [77, 70, 72, 71], 'Birimler', 'Units', 'Unidades'],
  ['unitType', [76, 73, 75, 74], 'Birim tipleri', 'Unit types', 'Tipos de unidad'],
  ['user', [82, 79, 81, 80], 'Kullanıcılar', 'Users', 'Usuarios'],
  ['geofence', [83, 84, 85, 86], 'Coğrafi sınırlar', 'Geofences', 'Geocercas'],
  ['debt', [10083, 10084, 10085, null], 'Zimmetler', 'Assignments', 'Asignaciones'],
  ['userOperator', [10086, 10087, 10088, 10089], 'Operatörler', 'Operators', 'Operadores'],
  ['unitChange', [20115, 20117, 20116, 20118], 'Birim değişikliği talepleri', 'Unit change requests', 'Solicitudes de cambio de unidad'],
  ['unitChangeAdmin', [20119, 20121, 20120, 20122], 'Birim değişikliği yönetimi', 'Unit change administration', 'Gestión de cambios de unidad'],
];

// prettier-ignore
const single: readonly (readonly [number, name: string, tr: string, en: string, es: string])[] = [
  [1, 'serviceToken', 'Servis anahtarı', 'Service token', 'Token de servicio'],
  [2, 'dorvinAdmin', 'Platform yöneticisi', 'Platform administrator', 'Administrador de la plataforma'],
  [3, 'login', 'Giriş ve profil', 'Sign-in and profile', 'Inicio de sesión y perfil'],
  [4, 'abilityView', 'Yetkiler – görüntüleme', 'Permissions – view', 'Permisos – ver'],
  [8, 'alarmListView', 'Güncel arızalar – görüntüleme', 'Current faults – view', 'Averías actuales – ver'],
  [15, 'companyAdmin', 'Şirket yöneticisi', 'Company administrator', 'Administrador de la empresa'],
  [16, 'companyChartAdd', 'Şirket grafikleri – ekleme', 'Company charts – add', 'Gráficos de empresa – añadir'],
  [17, 'companyChartEdit', 'Şirket grafikleri – düzenleme', 'Company charts – edit', 'Gráficos de empresa – editar'],
  [25, 'faultListView', 'Arıza geçmişi – görüntüleme', 'Fault history – view', 'Historial de averías – ver'],
  [30, 'gpsListView', 'Konumlar – görüntüleme', 'Positions – view', 'Posiciones – ver'],
  [41, 'mapView', 'Canlı harita', 'Live map', 'Mapa en vivo'],
  [78, 'userActionView', 'Kullanıcı hareketleri – görüntüleme', 'User activity – view', 'Actividad de usuarios – ver'],
  [1005, 'menuMaintenanceView', 'Ürün detayı – bakım sekmesi', 'Product details – maintenance tab', 'Detalle del producto – mantenimiento'],
  [1006, 'menuAlarmView', 'Ürün detayı – arıza sekmesi', 'Product details – faults tab', 'Detalle del producto – averías'],
  [1007, 'menuMapView', 'Ürün detayı – harita sekmesi', 'Product details – map tab', 'Detalle del producto – mapa'],
  [1011, 'menuNotificationView', 'Ürün detayı – bildirim sekmesi', 'Product details – notifications tab', 'Detalle del producto – notificaciones'],
  [1029, 'menuNotShow', 'Menüde gizli', 'Hidden in the menu', 'Oculto en el menú'],
  [10091, 'productAdminView', 'Ürün yönetimi – görüntüleme', 'Product administration – view', 'Gestión de productos – ver'],
  [10096, 'inboxView', 'Cihaz mesajları – görüntüleme', 'Device messages – view', 'Mensajes de dispositivos – ver'],
  [20099, 'gpsHistoryView', 'Konum geçmişi – görüntüleme', 'Location history – view', 'Historial de posiciones – ver'],
  [20110, 'changePasswordEdit', 'Kullanıcı şifreleri – düzenleme', 'User passwords – edit', 'Contraseñas de usuarios – editar'],
  [20111, 'menuMyDevicesView', 'Cihazlarım', 'My devices', 'Mis dispositivos'],
  [20125, 'adminUserEdit', 'Yönetici hesapları – düzenleme', 'Administrator accounts – edit', 'Cuentas de administrador – editar'],
  [20126, 'companyThemeEdit', 'Şirket teması – düzenleme', 'Company theme – edit', 'Tema de la empresa – editar'],
  [20127, 'configAdmin', 'Yapılandırma yöneticisi', 'Configuration administrator', 'Administrador de configuración'],
];

/**
 * Goes through the kinds of records first and the single rights after them. A right's number
 * becomes the Id of its row, so a new right needs a number that neither table uses yet.
 */
export function addRights(db: Database): void {
  for (const [name, rights, tr, en, es] of records)
    for (const [index, action] of actions.entries()) {
      // The position in the row decides which action a number belongs to. For 'alarm' with [9, 5,
      // 7, 6], number 9 becomes alarmView, 5 alarmAdd, 7 alarmEdit and 6 alarmDelete. Swapping two
      // numbers would therefore swap what they permit.
      const id = rights[index];
      // Kind and action are joined in each language, so 'user' with Edit reads "Users – edit" in
      // English and "Usuarios – editar" in Spanish.
      const names = { tr: `${tr} – ${action.tr}`, en: `${en} – ${action.en}`, es: `${es} – ${action.es}` };
      // A null marks an action that the kind doesn't have: 'debt' gets View, Add and Edit, but no
      // debtDelete. The description is a key that depends on the action alone, so alarmView and
      // userView share LCOD_LBL_RIGHT_VIEW_DESC.
      if (id !== null) addRight(db, id, name + action.name, `LCOD_LBL_RIGHT_${action.name.toUpperCase()}_DESC`, names);
    }
  // These rights bring their full name and finished texts along, so nothing is put together here
  // except the description's key.
  for (const [id, name, tr, en, es] of single) {
    // The action is recognised by the end of the English text, including the dash and the spaces
    // around it. "Company charts – add" finds Add, while "Product details – maintenance tab" and
    // "Live map" find none. Rewording an English text can thus change the description that a right
    // gets.
    const action = actions.find((one) => en.endsWith(` – ${one.en}`));
    // Without an action the key falls back to LCOD_LBL_RIGHT_SPECIAL_DESC, as for login or
    // mapView.
    addRight(db, id, name, `LCOD_LBL_RIGHT_${(action?.name ?? "Special").toUpperCase()}_DESC`, { tr, en, es });
  }
}

/**
 * Creates one Ability row under the number it is given. The names turn into three nested rows, one
 * for each language code, with the text in their Value member.
 */
function addRight(db: Database, id: number, name: string, description: string, names: Names): void {
  db.create("auth", "Ability", {
    Id: id,
    Name: name,
    Description: description,
    AbilityTranslation: translations(names),
  });
}
