/** What the sandbox and the application must agree on, and the sandbox's own defaults. */
export const settings = {
  port: Number(process.env.SANDBOX_PORT ?? 4010),
  /** Where the links of its mails lead: the application in the browser. */
  appUrl: process.env.SANDBOX_APP_URL ?? 'http://localhost:8081',
  /** Signs the token in which the application sends the e-mail login code; both sides hold it. */
  emailCodeKey: process.env.SANDBOX_EMAIL_CODE_KEY ?? '4071982635',
  tokenKey: 'sandbox-session-key',
  /** Seconds. */
  accessLifetime: 10 * 60,
  refreshLifetime: 30 * 24 * 60 * 60,
  seed: 20_240_115,
} as const;
