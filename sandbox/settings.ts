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
  /**
   * Private key that signs updates of the application's script. The application has the public key. P-256,
   * PKCS#8 in Base64.
   */
  updatesKey:
    'MIGHAgEAMBMGByqGSM49AgEGCCqGSM49AwEHBG0wawIBAQQg9pXpcZ3pBOXFtYGJfs7Q1IuuKzJh2L+aK24wP3fo9mOhRANCAARidHg+Ttq8MZWv6U8j7fcnf0ec+D5hme5l3BzwKFPMJvk1RYfgMvP+ef9BjnBR0nN4ziwk5XeH9WQkvUa3kF3R',
  /** Lifetimes of access and refresh tokens, in seconds. */
  accessLifetime: 10 * 60,
  refreshLifetime: 30 * 24 * 60 * 60,
  seed: 20_240_115,
} as const;
