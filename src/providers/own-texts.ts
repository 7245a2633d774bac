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
  storageRefused: {
    tr: "Tarayıcı bu sitenin veri saklamasına izin vermiyor. Tarayıcı ayarlarında site verilerine (çerezlere) izin verin.",
    en: "The browser doesn't let this site store data. Allow site data (cookies) in the browser's settings.",
    es: "El navegador no permite que este sitio guarde datos. Permita los datos del sitio (cookies) en los ajustes del navegador.",
  },
  textsFailed: { tr: "Metinler okunamadı", en: "The texts could not be read", es: "No se pudieron leer los textos" },
  noAnswer: {
    tr: "Sunucu {seconds} saniye içinde yanıt vermedi.",
    en: "The server didn't answer within {seconds} seconds.",
    es: "El servidor no respondió en {seconds} segundos.",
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
  later: {
    tr: "Bu sayfa sonraki bir sürümle geliyor.",
    en: "This page comes with a later version.",
    es: "Esta página llegará con una versión posterior.",
  },
  quickPanel: { tr: "Hızlı panel", en: "Quick panel", es: "Panel rápido" },
  shortcuts: { tr: "Kısayollar", en: "Shortcuts", es: "Accesos directos" },
  noAccess: {
    tr: "Hesabınızla açılabilecek bir sayfa yok",
    en: "Your account can't open any page",
    es: "Su cuenta no puede abrir ninguna página",
  },
  askAdministrator: {
    tr: "Yöneticiniz size yetki verdikten sonra yeniden giriş yapın.",
    en: "Sign in again once your administrator has given you permissions.",
    es: "Vuelva a iniciar sesión cuando su administrador le haya dado permisos.",
  },
  allNotifications: { tr: "Tüm Bildirimler", en: "All Notifications", es: "Todas las notificaciones" },
  copyFailed: {
    tr: "Tarayıcı kopyalamaya izin vermedi.",
    en: "The browser didn't allow the text to be copied.",
    es: "El navegador no permitió copiar el texto.",
  },
  refused: {
    tr: "Sunucu isteği reddetti ({status}).",
    en: "The server refused the request ({status}).",
    es: "El servidor rechazó la solicitud ({status}).",
  },
  attributeRemoved: {
    tr: "Nitelik ürün tipinden kaldırıldı.",
    en: "The attribute has been removed from the product type.",
    es: "El atributo se ha quitado del tipo de producto.",
  },
  introductionUnread: {
    tr: "Cihazın IMSI numarası okunamadı.",
    en: "The device's IMSI number could not be read.",
    es: "No se pudo leer el número IMSI del dispositivo.",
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
  rowsPerPage: { tr: "Sayfa başına satır", en: "Rows per page", es: "Filas por página" },
  previousPage: { tr: "Önceki sayfa", en: "Previous page", es: "Página anterior" },
  nextPage: { tr: "Sonraki sayfa", en: "Next page", es: "Página siguiente" },
  search: { tr: "Ara", en: "Search", es: "Buscar" },
  searchLanguage: { tr: "Arama dili", en: "Search language", es: "Idioma de búsqueda" },
  clearField: { tr: "{field}: temizle", en: "{field}: clear", es: "{field}: vaciar" },
  pageActions: { tr: "Sayfa işlemleri", en: "Page actions", es: "Acciones de la página" },
  recordFailed: { tr: "Kayıt okunamadı", en: "The record could not be read", es: "No se pudo leer el registro" },
  calendar: { tr: "Takvim", en: "Calendar", es: "Calendario" },
  time: { tr: "Saat", en: "Time", es: "Hora" },
  previousMonth: { tr: "Önceki ay", en: "Previous month", es: "Mes anterior" },
  nextMonth: { tr: "Sonraki ay", en: "Next month", es: "Mes siguiente" },
  previousYear: { tr: "Önceki yıl", en: "Previous year", es: "Año anterior" },
  nextYear: { tr: "Sonraki yıl", en: "Next year", es: "Año siguiente" },
  datePattern: { tr: "gg.aa.yyyy", en: "mm/dd/yyyy", es: "dd/mm/aaaa" },
  timePattern: { tr: "ss:dd", en: "hh:mm", es: "hh:mm" },
  noDate: {
    tr: "Tarihi {pattern} biçiminde yazın.",
    en: "Write the date as {pattern}.",
    es: "Escriba la fecha como {pattern}.",
  },
  tooEarly: { tr: "En erken tarih: {date}", en: "Earliest date: {date}", es: "Fecha más temprana: {date}" },
  tooLate: { tr: "En geç tarih: {date}", en: "Latest date: {date}", es: "Fecha más tardía: {date}" },
  removeNamed: { tr: "Çıkar: {name}", en: "Remove {name}", es: "Quitar {name}" },
  color: { tr: "Renk", en: "Color", es: "Color" },
} as const satisfies Record<string, Record<"tr" | "en" | "es", string>>;

/**
 * The keys of the table as a union, so a misspelt or removed key fails where it is used when the
 * code is compiled. This works because `as const satisfies` checks the entries without widening
 * the keys to `string`. The same check demands tr, en and es for each entry. It does not compare
 * what stands in braces: `{seconds}` in `noAnswer` or `{pattern}` in `noDate` is plain text to it,
 * so a placeholder has to be spelt alike in the three languages by hand.
 */
export type OwnText = keyof typeof ownTexts;
