/** What the sandbox and the application must agree on, and the sandbox's own defaults. */
export const settings = {
  port: Number(process.env.SANDBOX_PORT ?? 4010),
  /** Where the links of its mails lead: the application in the browser. */
  appUrl: process.env.SANDBOX_APP_URL ?? 'http://localhost:8081',
  /** Signs the token in which the application sends the e-mail login code; both sides hold it. */
  emailCodeKey: process.env.SANDBOX_EMAIL_CODE_KEY ?? '4071982635',
  tokenKey: 'sandbox-session-key',
  /** Signs updates of the application's script; the application holds the public half. P-256, PKCS#8 in Base64. */
  updatesKey:
    'MIGHAgEAMBMGByqGSM49AgEGCCqGSM49AwEHBG0wawIBAQQg9pXpcZ3pBOXFtYGJfs7Q1IuuKzJh2L+aK24wP3fo9mOhRANCAARidHg+Ttq8MZWv6U8j7fcnf0ec+D5hme5l3BzwKFPMJvk1RYfgMvP+ef9BjnBR0nN4ziwk5XeH9WQkvUa3kF3R',
  /** Seconds. */
  accessLifetime: 10 * 60,
  refreshLifetime: 30 * 24 * 60 * 60,
  seed: 20_240_115,
} as const;
