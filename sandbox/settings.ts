/** Settings of the sandbox. Some of them must match those of the application. */
export const settings = {
  port: Number(process.env.SANDBOX_PORT ?? 4010),
  /** URL of the application in the browser, to which the links in the sandbox's e-mails lead. */
  appUrl: process.env.SANDBOX_APP_URL ?? 'http://localhost:8081',
  /**
   * Signs the token in which the application sends the login code from an e-mail. The application must have
   * the same key.
   */
  emailCodeKey: process.env.SANDBOX_EMAIL_CODE_KEY ?? '4071982635',
  tokenKey: 'sandbox-session-key',
  /** Lifetimes of access and refresh tokens, in seconds. */
  accessLifetime: 10 * 60,
  refreshLifetime: 30 * 24 * 60 * 60,
  seed: 20_240_115,
} as const;
