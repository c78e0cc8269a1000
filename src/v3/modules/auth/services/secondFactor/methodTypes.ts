/** The kinds of second factor. */
export const MethodTypes = {
  /** The application's own code generator. */
  APP: 'app',
  PUSH: 'push',
  SMS: 'sms',
  /** A third-party authenticator application. */
  GENERATOR: 'generator',
} as const;
export type MethodType = (typeof MethodTypes)[keyof typeof MethodTypes];

/** Actions that must be confirmed with a one-time code. Each accepts its own kinds of second factor. */
export const OtpActionType = {
  SEND_CRYPTO: 'send_crypto',
  CREATE_2FA: 'create_2fa',
  DELETE_2FA: 'delete_2fa',
} as const;
export type OtpActionType = (typeof OtpActionType)[keyof typeof OtpActionType];
