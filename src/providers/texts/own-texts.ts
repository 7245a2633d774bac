/*
 * Holds the client's own wording in Turkish, English and Spanish, and derives from it the key
 * types by which other code may ask for a text. The "satisfies" clause makes the compiler reject
 * an entry that lacks one of the three languages, while "as const" keeps the texts as literal
 * types. Page texts are imported as a type, which is erased when compiled, so these early words
 * can be shown without loading that module through this one. Marks in braces, such as {seconds}
 * and {status}, are part of the text and must be spelled alike in all three languages, or a
 * replacement by name would miss one.
 */
import type { pageTexts } from "./page-texts";

/**
 * Words that the back end has no text for, or that are needed when it can't be reached.
 * Say what happened, then what helps.
 */
export const ownTexts = {
  tryAgain: { tr: "Yeniden Dene", en: "Try Again", es: "Reintentar" },
  pageFailed: {
    tr: "Sayfa yüklenemedi",
    en: "The page could not be loaded",
    es: "No se pudo cargar la página",
  },
  partFailed: {
    tr: "Bu bölüm yüklenemedi. Yeniden deneniyor.",
    en: "This part could not be loaded. Trying again.",
    es: "No se pudo cargar esta parte. Se vuelve a intentar.",
  },
  startFailed: {
    tr: "Uygulama başlatılamadı",
    en: "The application could not start",
    es: "La aplicación no pudo iniciarse",
  },
  settingsMissing: {
    tr: "Ayar dosyası (config.json) bulunamadı.",
    en: "The settings file (config.json) was not found.",
    es: "No se encontró el archivo de configuración (config.json).",
  },
  settingsUnreadable: {
    tr: "Ayar dosyası (config.json) okunamıyor.",
    en: "The settings file (config.json) can't be read.",
    es: "No se puede leer el archivo de configuración (config.json).",
  },
  clientUnknown: {
    tr: "Kimlik sunucusu bu uygulamayı tanımıyor (invalid_client). Ayar dosyasındaki clientId değerini düzeltin.",
    en: "The authorisation server doesn't know this application (invalid_client). Correct clientId in the settings file.",
    es: "El servidor de autorización no conoce esta aplicación (invalid_client). Corrija clientId en el archivo de configuración.",
  },
  storageRefused: {
    tr: "Tarayıcı bu sitenin veri saklamasına izin vermiyor. Tarayıcı ayarlarında site verilerine (çerezlere) izin verin.",
    en: "The browser doesn't let this site store data. Allow site data (cookies) in the browser's settings.",
    es: "El navegador no permite que este sitio guarde datos. Permita los datos del sitio (cookies) en los ajustes del navegador.",
  },
  storageFull: {
    tr: "Tarayıcıda bu site için yer kalmadı. Tarayıcı ayarlarında site verilerini silin.",
    en: "The browser has no room left for this site. Delete the site's data in the browser's settings.",
    es: "El navegador no tiene más espacio para este sitio. Borre los datos del sitio en los ajustes del navegador.",
  },
  sessionExpired: {
    tr: "Oturumunuzun süresi doldu",
    en: "Your session has expired",
    es: "Su sesión ha caducado",
  },
  signInElsewhere: {
    tr: "Yazdıklarınız burada duruyor. Yeni sekmede giriş yapın, sonra dönüp kaydedin.",
    en: "What you have typed stays here. Sign in in a new tab, then come back and save.",
    es: "Lo que ha escrito sigue aquí. Inicie sesión en otra pestaña y vuelva para guardar.",
  },
  textsFailed: { tr: "Metinler okunamadı", en: "The texts could not be read", es: "No se pudieron leer los textos" },
  noAnswer: {
    tr: "Sunucu {seconds} saniye içinde yanıt vermedi.",
    en: "The server didn't answer within {seconds} seconds.",
    es: "El servidor no respondió en {seconds} segundos.",
  },
  stillNoAnswer: {
    tr: "Sunucu hâlâ yanıt vermedi. Bekleyebilir ya da başka bir işe geçebilirsiniz.",
    en: "The server still hasn't answered. You can wait, or go on with something else.",
    es: "El servidor aún no ha respondido. Puede esperar o seguir con otra cosa.",
  },
  mayBeStored: {
    tr: "Yanıt gelmedi, yine de kaydedilmiş olabilir. Yeniden denemeden önce kontrol edin.",
    en: "No answer came, yet it may have been stored. Look before you try again.",
    es: "No llegó respuesta, pero puede haberse guardado. Compruébelo antes de reintentar.",
  },
  storeAgain: {
    tr: "Yanıt gelmedi. Yeniden kaydedin, hiçbir şey iki kez kaydedilmez.",
    en: "No answer came. Save again: nothing is stored twice.",
    es: "No llegó respuesta. Guarde de nuevo: nada se guarda dos veces.",
  },
  unreachable: {
    tr: "Sunucuya ulaşılamıyor. Bağlantıyı denetleyin.",
    en: "The server can't be reached. Check the connection.",
    es: "No se puede acceder al servidor. Compruebe la conexión.",
  },
  unreadable: {
    tr: "Sunucunun yanıtı okunamadı.",
    en: "The server's answer can't be read.",
    es: "No se puede leer la respuesta del servidor.",
  },
  loading: { tr: "Yükleniyor", en: "Loading", es: "Cargando" },
  listFailed: { tr: "Liste okunamadı", en: "The list could not be read", es: "No se pudo leer la lista" },
  signOut: { tr: "Çıkış Yap", en: "Sign out", es: "Cerrar sesión" },
  quickPanel: { tr: "Hızlı panel", en: "Quick panel", es: "Panel rápido" },
  shortcuts: { tr: "Kısayollar", en: "Shortcuts", es: "Accesos directos" },
  noAccess: {
    tr: "Hesabınızla açılabilecek bir sayfa yok",
    en: "Your account can't open any page",
    es: "Su cuenta no puede abrir ninguna página",
  },
  noAccessInUnit: {
    tr: "Bu birimde açabileceğiniz bir sayfa yok",
    en: "You can't open any page in this unit",
    es: "No puede abrir ninguna página en esta unidad",
  },
  askAdministrator: {
    tr: "Yöneticiniz size yetki verdikten sonra yeniden giriş yapın.",
    en: "Sign in again once your administrator has given you permissions.",
    es: "Vuelva a iniciar sesión cuando su administrador le haya dado permisos.",
  },
  refused: {
    tr: "Sunucu isteği reddetti ({status}).",
    en: "The server refused the request ({status}).",
    es: "El servidor rechazó la solicitud ({status}).",
  },
  installOnPhone: { tr: "Telefona kur", en: "Install on phone", es: "Instalar en el móvil" },
  userGuide: { tr: "Kullanım kılavuzu", en: "User guide", es: "Guía de uso" },
  newPassword: { tr: "Yeni şifre", en: "New password", es: "Nueva contraseña" },
  passwordRules: {
    tr: "En az 8 karakter, aralarında bir büyük ve bir küçük harf (A–Z, a–z).",
    en: "At least 8 characters, among them a capital and a small letter (A–Z, a–z).",
    es: "Al menos 8 caracteres, entre ellos una mayúscula y una minúscula (A–Z, a–z).",
  },
  showPassword: { tr: "Şifreyi göster", en: "Show the password", es: "Mostrar la contraseña" },
  hidePassword: { tr: "Şifreyi gizle", en: "Hide the password", es: "Ocultar la contraseña" },
  consentUnread: {
    tr: "KVKK metni okunamadı",
    en: "The personal data consent text could not be read",
    es: "No se pudo leer el texto de consentimiento de datos personales",
  },
  required: { tr: "Bu alan zorunludur.", en: "This field is required.", es: "Este campo es obligatorio." },
  notPicked: {
    tr: "Listeden bir kayıt seçin.",
    en: "Choose an entry from the list.",
    es: "Elija una entrada de la lista.",
  },
  invalid: { tr: "Bu değer geçerli değil.", en: "This value is not valid.", es: "Este valor no es válido." },
  list: { tr: "Listele", en: "Show the list", es: "Mostrar la lista" },
  search: { tr: "Ara", en: "Search", es: "Buscar" },
  endSearch: { tr: "Aramayı bitir", en: "End the search", es: "Terminar la búsqueda" },
  dialogFailed: {
    tr: "Pencere açılamadı",
    en: "The window could not be opened",
    es: "No se pudo abrir la ventana",
  },
  reload: { tr: "Sayfayı Yenile", en: "Reload Page", es: "Recargar página" },
  allNotifications: { tr: "Tüm Bildirimler", en: "All Notifications", es: "Todas las notificaciones" },
  copyFailed: {
    tr: "Tarayıcı kopyalamaya izin vermedi.",
    en: "The browser didn't allow the text to be copied.",
    es: "El navegador no permitió copiar el texto.",
  },
  // Titles of pages that the back end has no words for.
  workingReports: { tr: "Çalışma raporları", en: "Working reports", es: "Informes de trabajo" },
  workingReport: { tr: "Çalışma raporu", en: "Working report", es: "Informe de trabajo" },
  periodicReports: { tr: "Periyodik raporlar", en: "Periodic reports", es: "Informes periódicos" },
  exportHistory: { tr: "Dışa aktarım geçmişi", en: "Export history", es: "Historial de exportaciones" },
} as const satisfies Record<string, Record<"tr" | "en" | "es", string>>;

/** What can be shown before the texts of the pages are in. */
export type EarlyText = keyof typeof ownTexts;

/** Whether a title is one of the client's own. */
export function isOwnTitle(key: string): key is EarlyText {
  // Looks at the table's own keys, so names that every object inherits, such as "toString" or
  // "constructor", don't pass as titles, which they would with the "in" operator. For example,
  // "workingReports" gives true, while a back-end code such as "LCOD_LBL_ADD" gives false, and so
  // does an empty key. After a true result the compiler treats the string as EarlyText, so it can
  // index ownTexts without a cast. Keys that exist in the page texts alone give false here,
  // although OwnText includes them: this check sees just the table above.
  return Object.hasOwn(ownTexts, key);
}

/**
 * Joins the keys of both tables, so a misspelt key fails to compile wherever this type is asked
 * for. It reads the page texts' keys from their type and says nothing about whether that table has
 * been loaded at run time. Code that may run before then should ask for EarlyText instead, whose
 * keys are all in the table above. A key added to or removed from either table changes this union
 * by itself, and places that still use a removed key show up as type errors.
 */
export type OwnText = EarlyText | keyof typeof pageTexts;
