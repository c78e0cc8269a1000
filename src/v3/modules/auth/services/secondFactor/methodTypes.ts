/** The kinds of second factor. */
export const MethodTypes = {
  /** The application's own code generator. */
  APP: 'app',
  PUSH: 'push',
  SMS: 'sms',
  /** An authenticator of somebody else's. */
  GENERATOR: 'generator',
} as const;
export type MethodType = (typeof MethodTypes)[keyof typeof MethodTypes];

/** What the authentication service guards with a code. Each allows its own methods. */
export const OtpActionType = {
  SEND_CRYPTO: 'send_crypto',
  CREATE_2FA: 'create_2fa',
  DELETE_2FA: 'delete_2fa',
} as const;
export type OtpActionType = (typeof OtpActionType)[keyof typeof OtpActionType];
