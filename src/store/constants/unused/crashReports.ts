const CATCH = 'CATCH';
const PUSH_MESSAGING = 'PushMessaging';

/** Tags of crash reports. The callers of `errorMonitoring.report` write their own. */
export const ERROR_KEYS = {
  create2FA: { key: 'Create2FA', value: CATCH },
  confirm2FA: { key: 'Confirm2FA', value: CATCH },
  delete2FA: { key: 'Delete2FA', value: CATCH },
  getMethods: { key: 'GetMethods', value: CATCH },
  errorBoundary: { key: 'ErrorBoundary', value: 'componentDidCatch' },
  cashInAmount: { key: 'CashIn', value: 'Amount: handleNext' },
  cashInDetails: { key: 'CashInDetails', value: 'useController: handleNext' },
  deepLinkKerbo: { key: 'Deeplinks', value: 'Catch Kerbo' },
  deepLinkOther: { key: 'Deeplinks', value: 'Catch Other' },
  firebasePreinitialize: { key: PUSH_MESSAGING, value: 'preinitialize' },
  firebaseInitialize: { key: PUSH_MESSAGING, value: 'initialize' },
} as const;

export const NOTIFICATIONS_ERROR_CHECK_FCM_ID = 'Error al chequear fcm_id';
export const TWO_FACTOR_ERROR_CREATE_2FA = 'NOT CONFIRMED';
export const TOP_UTILS_CHECK_CREATE_2FA = '2FA APP not created';
export const KYC_FAILED_GET_OCCUPATIONS = 'Error al recuperar el listado de ocupaciones';
export const ACCEPTED_TYC_CVU_ERROR = 'Error al aceptar los tyc para CVU';
export const CHECK_PERMISSIONS_NOTIFICATIONS_ANDROID_13_ERROR =
  'Error al chequear los permisos para notificationes en Android 13';
export const APPSFLYER_ERROR_CUID = 'Error al guardar el id del cliente en el servicio de atribución';
export const APPSFLYER_ERROR_UID = 'Error al leer el id de usuario del servicio de atribución';
export const DEEPLINKING_LINKTO_NOT_FOUND = 'Este deep linking no se encuentra en el listado: ';
export const GET_USERDATA_PERMISSIONS = 'Cannot retrieve data from local store';
export const GET_HOME_MODULES_ERROR = 'No se pudo recuperar los modulos';
export const REFERRALS_SEND_NOTIFICATION_ERROR = 'Error al enviar la notificacion al referido';
export const REFERRALS_GET_INFO = 'Error al recuperar los datos para la pantalla de referidos';
export const REFERRALS_GET_HISTORY =
  'Error al recuperar los datos para la pantalla de historial de referidos';
