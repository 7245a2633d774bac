/** The rights that a user can hold, by the numbers that the authorisation back end gives them. */
export enum Abilities {
  /**
   * Each number is written out because the back end decides it: a new entry must bring its own
   * number and must not shift the others. Numbers must also stay unique, since the reverse lookup,
   * such as `Abilities[62]` for "simcardAdd", knows one name for each.
   */
  serviceToken = 1,
  dorvinAdmin = 2,
  login = 3,
  abilityView = 4,

  alarmAdd = 5,
  alarmDelete = 6,
  alarmEdit = 7,
  alarmListView = 8,
  alarmView = 9,

  attributeAdd = 10,
  attributeDelete = 11,
  attributeEdit = 12,
  attributeView = 13,

  companyAdd = 14,
  companyAdmin = 15,
  companyChartAdd = 16,
  companyChartEdit = 17,
  companyDelete = 18,
  companyEdit = 19,
  companyView = 20,

  deviceAdd = 21,
  deviceDelete = 22,
  deviceEdit = 23,
  deviceView = 24,

  faultListView = 25,

  featureAdd = 26,
  featureDelete = 27,
  featureEdit = 28,
  featureView = 29,

  gpsListView = 30,

  groupAdd = 31,
  groupDelete = 32,
  groupEdit = 33,
  groupView = 34,

  maintenanceAdd = 35,
  maintenanceDelete = 36,
  maintenanceEdit = 37,
  maintenanceListAdd = 38,
  maintenanceListView = 39,
  maintenanceView = 40,

  mapView = 41,

  parameterAdd = 42,
  parameterDelete = 43,
  parameterEdit = 44,
  parameterView = 45,

  productAdd = 46,
  productDelete = 47,
  productEdit = 48,

  productTypeAdd = 49,
  productTypeDelete = 50,
  productTypeEdit = 51,
  productTypeView = 52,

  /**
   * Stands apart from the other product rights, 46 to 48, because the list follows the numbers;
   * `unitView` does the same.
   */
  productView = 53,

  reportAdd = 54,
  reportDelete = 55,
  reportEdit = 56,
  reportView = 57,

  roleAdd = 58,
  roleDelete = 59,
  roleEdit = 60,
  roleView = 61,

  simcardAdd = 62,
  simcardDelete = 63,
  simcardEdit = 64,
  simcardView = 65,

  translationAdd = 66,
  translationDelete = 67,
  translationEdit = 68,
  translationView = 69,

  unitAdd = 70,
  unitDelete = 71,
  unitEdit = 72,

  unitTypeAdd = 73,
  unitTypeDelete = 74,
  unitTypeEdit = 75,
  unitTypeView = 76,

  unitView = 77,

  userActionView = 78,

  userAdd = 79,
  userDelete = 80,
  userEdit = 81,
  userView = 82,

  /**
   * From here on the order within a group varies: here view comes first, so don't work out a right
   * by adding to a group's first number.
   */
  geofenceView = 83,
  geofenceAdd = 84,
  geofenceEdit = 85,
  geofenceDelete = 86,

  menuMaintenanceView = 1005,
  menuAlarmView = 1006,
  menuMapView = 1007,
  menuNotificationView = 1011,
  menuNotShow = 1029,

  debtView = 10083,
  debtAdd = 10084,
  debtEdit = 10085,

  userOperatorView = 10086,
  userOperatorAdd = 10087,
  userOperatorEdit = 10088,
  userOperatorDelete = 10089,

  productAdminView = 10091,

  /**
   * Belongs with `maintenanceListAdd` and `maintenanceListView`, 38 and 39; the right to delete
   * follows further down as 20094.
   */
  maintenanceListEdit = 10095,

  inboxView = 10096,

  maintenanceListDelete = 20094,

  gpsHistoryView = 20099,

  changePasswordEdit = 20110,

  menuMyDevicesView = 20111,

  unitChangeView = 20115,
  unitChangeEdit = 20116,
  unitChangeAdd = 20117,
  unitChangeDelete = 20118,

  /**
   * A second set beside 20115 to 20118, in the same order; holding one number doesn't imply its
   * counterpart here.
   */
  unitChangeAdminView = 20119,
  unitChangeAdminEdit = 20120,
  unitChangeAdminAdd = 20121,
  unitChangeAdminDelete = 20122,

  adminUserEdit = 20125,
  companyThemeEdit = 20126,
  configAdmin = 20127,
}
