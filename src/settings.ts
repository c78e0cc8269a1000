/**
 * Everything that the build's environment decides, with the local sandbox as default.
 * The bundler replaces each `process.env.EXPO_PUBLIC_…` by its text, so every name stands here in full.
 */
const sandbox = process.env.EXPO_PUBLIC_SANDBOX ?? 'http://localhost:4010';

export const settings = {
  /** Encrypts the persisted state and the stored login password: 50 printable characters. */
  secretKey: process.env.EXPO_PUBLIC_SECRET_KEY ?? 'sandbox-state-passphrase-0123456789-abcdefghijklmn',
  errorMonitoringDsn: process.env.EXPO_PUBLIC_ERROR_MONITORING_DSN ?? '',
  sandbox,

  /** The back ends, without a slash at the end. The versions in their paths belong to the endpoint catalogue. */
  hosts: {
    main: process.env.EXPO_PUBLIC_MAIN_HOST ?? `${sandbox}/main`,
    authentication: process.env.EXPO_PUBLIC_AUTHENTICATION_HOST ?? `${sandbox}/auth`,
    kyc: process.env.EXPO_PUBLIC_KYC_HOST ?? `${sandbox}/kyc`,
    webValidation: process.env.EXPO_PUBLIC_WEB_VALIDATION_HOST ?? `${sandbox}/brivo`,
    vorrel: process.env.EXPO_PUBLIC_VORREL_HOST ?? `${sandbox}/vorrel`,
    quessa: process.env.EXPO_PUBLIC_QUESSA_HOST ?? `${sandbox}/quessa`,
    cardArgentina: process.env.EXPO_PUBLIC_CARD_ARGENTINA_HOST ?? `${sandbox}/card-ar`,
    cardBrazil: process.env.EXPO_PUBLIC_CARD_BRAZIL_HOST ?? `${sandbox}/card-br`,
    defi: process.env.EXPO_PUBLIC_DEFI_HOST ?? `${sandbox}/defi`,
    trade: process.env.EXPO_PUBLIC_TRADE_HOST ?? `${sandbox}/trade`,
    tradeCharts: process.env.EXPO_PUBLIC_TRADE_CHARTS_HOST ?? `${sandbox}/trade-charts`,
    postalCodes: process.env.EXPO_PUBLIC_POSTAL_CODES_HOST ?? `${sandbox}/postal-codes`,
  },

  /** Complete addresses of pages outside the back ends, opened in a browser or a web view. */
  pages: {
    help: process.env.EXPO_PUBLIC_HELP_URL ?? `${sandbox}/pages/help`,
    rapipagoOffices: process.env.EXPO_PUBLIC_RAPIPAGO_OFFICES_URL ?? `${sandbox}/pages/rapipago-offices`,
    youtube: process.env.EXPO_PUBLIC_YOUTUBE_URL ?? `${sandbox}/pages/youtube`,
    blog: process.env.EXPO_PUBLIC_BLOG_URL ?? `${sandbox}/pages/blog`,
    webTrading: process.env.EXPO_PUBLIC_WEB_TRADING_URL ?? `${sandbox}/pages/web-trading`,
    playStore: process.env.EXPO_PUBLIC_PLAY_STORE_URL ?? `${sandbox}/pages/play-store`,
    appStore: process.env.EXPO_PUBLIC_APP_STORE_URL ?? `${sandbox}/pages/app-store`,
  },
} as const;
