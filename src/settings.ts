import { localhost } from '@/platform/localhost';

/**
 * Everything that the build's environment decides, with the local sandbox as default.
 * The bundler replaces each `process.env.EXPO_PUBLIC_…` by its text, so every name stands here in full.
 */
const sandbox = (process.env.EXPO_PUBLIC_SANDBOX ?? 'http://localhost:4010').replace('localhost', localhost);

export const settings = {
  /** Encrypts the persisted state and the stored login password: 50 printable characters, the same in all releases. */
  secretKey: process.env.EXPO_PUBLIC_SECRET_KEY ?? 'sandbox-state-passphrase-0123456789-abcdefghijklmn',
  /** Signs the login codes of e-mails; the authentication service knows it too. Ten digits. */
  emailCodeKey: process.env.EXPO_PUBLIC_EMAIL_CODE_KEY ?? '4071982635',
  errorMonitoringDsn: process.env.EXPO_PUBLIC_ERROR_MONITORING_DSN ?? '',
  sandbox,
  /** In the browser the sandbox stands in for the outside services. With other back ends nothing does. */
  hasStandIns: !process.env.EXPO_PUBLIC_AUTHENTICATION_HOST,
  /** Emulators have no camera: documents and faces are made up there. What customers install asks for real ones. */
  simulatesCamera:
    (process.env.EXPO_PUBLIC_SIMULATED_CAMERA ?? String(process.env.NODE_ENV !== 'production')) === 'true',

  /**
   * Keys of the outside services. Without its key a service is off on the phones; the browser's stand-ins need none.
   */
  services: {
    /** Folder with `google-services.json` and `GoogleService-Info.plist`; app.config.ts reads it too. */
    firebaseFiles: process.env.EXPO_PUBLIC_FIREBASE_FILES ?? '',
    analyticsKey: process.env.EXPO_PUBLIC_ANALYTICS_KEY ?? '',
    /** Application id of the push service for campaigns. */
    campaignsAppId: process.env.EXPO_PUBLIC_CAMPAIGNS_APP_ID ?? '',
    attributionTokenAndroid: process.env.EXPO_PUBLIC_ATTRIBUTION_TOKEN_ANDROID ?? '',
    attributionTokenIos: process.env.EXPO_PUBLIC_ATTRIBUTION_TOKEN_IOS ?? '',
    /** Builds for Android also need SESSION_RECORDING_REPOSITORY: the Maven repository where its maker keeps the SDK. */
    sessionRecordingKey: process.env.EXPO_PUBLIC_SESSION_RECORDING_KEY ?? '',
    surveyUrl: process.env.EXPO_PUBLIC_SURVEY_URL ?? '',
    surveyClientId: process.env.EXPO_PUBLIC_SURVEY_CLIENT_ID ?? '',
    surveyAccountToken: process.env.EXPO_PUBLIC_SURVEY_ACCOUNT_TOKEN ?? '',
    /** Where the phones look for newer scripts; app.config.ts reads it too, with the certificate that signs them. */
    updatesUrl: process.env.EXPO_PUBLIC_UPDATES_URL ?? '',
    /** Public half of the key that signs the browser's updates: P-256, SPKI in Base64. The sandbox has the other one. */
    updatesKey:
      process.env.EXPO_PUBLIC_UPDATES_KEY ??
      'MFkwEwYHKoZIzj0CAQYIKoZIzj0DAQcDQgAEYnR4Pk7avDGVr+lPI+33J39HnPg+YZnuZdwc8ChTzCb5NUWH4DLz/nn/QY5wUdJzeM4sJOV3h/VkJL1Gt5Bd0Q==',
  },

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

  /** Live prices, order books and orders of pro trading: the address of a websocket. */
  tradeFeed: process.env.EXPO_PUBLIC_TRADE_FEED ?? `${sandbox.replace('http', 'ws')}/trade/feed`,

  /** The open social network whose publications the feed shows. */
  social: {
    /** The first version of its interface, for the application, and the second, for the wallet. */
    lensV1: process.env.EXPO_PUBLIC_LENS_V1_URL ?? `${sandbox}/lens/v1`,
    lensV2: process.env.EXPO_PUBLIC_LENS_V2_URL ?? `${sandbox}/lens/v2`,
    /** Serves what the network keeps in a shared file system. */
    ipfsGateway: process.env.EXPO_PUBLIC_IPFS_GATEWAY ?? `${sandbox}/ipfs-gateway`,
    /** Where a shared publication is read. */
    site: process.env.EXPO_PUBLIC_SOCIAL_SITE ?? `${sandbox}/pages/social`,
  },

  /** The Web3 wallet. It knows the exchange's hosts and the gateway of the feed, too. */
  wallet: {
    backend: process.env.EXPO_PUBLIC_WALLET_HOST ?? `${sandbox}/orvane`,
    /** The folder of its terms, one page for each country. */
    terms: process.env.EXPO_PUBLIC_WALLET_TERMS_URL ?? `${sandbox}/pages/wallet-terms`,
    nftGuide: process.env.EXPO_PUBLIC_NFT_GUIDE_URL ?? `${sandbox}/pages/nft-guide`,
    /** `event/…` follows. */
    poapGallery: process.env.EXPO_PUBLIC_POAP_GALLERY_URL ?? `${sandbox}/pages/badges`,
    /** The gateway in the addresses of those who tell the back end about NFTs; the public one takes its place. */
    ipfsProviderGateway:
      process.env.EXPO_PUBLIC_IPFS_PROVIDER_GATEWAY ?? 'https://ipfs.nft-data.example:2053/ipfs',
    ethereumPicture: process.env.EXPO_PUBLIC_ETHEREUM_PICTURE ?? `${sandbox}/orvane/pictures/tokens/eth.png`,
    /** The logo of whoever carries out the wallet's swaps. */
    swapProviderPicture:
      process.env.EXPO_PUBLIC_SWAP_PROVIDER_PICTURE ?? `${sandbox}/orvane/pictures/tokens/1inch.png`,
    /** With a slash at the end: `address/…` and `tx/…` follow. */
    ethereumExplorer: process.env.EXPO_PUBLIC_ETHEREUM_EXPLORER ?? `${sandbox}/pages/explorer/eth/`,
    /** Through it sites talk with the wallet. They see the address of our site. */
    walletConnect: {
      projectId: process.env.EXPO_PUBLIC_WALLETCONNECT_PROJECT ?? '0'.repeat(32),
      relay: process.env.EXPO_PUBLIC_WALLETCONNECT_RELAY ?? `${sandbox.replace('http', 'ws')}/orvane/relay`,
      site: process.env.EXPO_PUBLIC_WALLETCONNECT_SITE ?? 'https://www.zelto.example',
    },
  },

  /** Host names without scheme, by which the application knows its own links. */
  domains: {
    /** The public web site. */
    website: process.env.EXPO_PUBLIC_WEB_DOMAIN ?? 'www.zelto.example',
    webApplication: process.env.EXPO_PUBLIC_APP_DOMAIN ?? 'app.zelto.example',
    authentication: process.env.EXPO_PUBLIC_AUTHENTICATION_DOMAIN ?? 'auth.zelto.example',
    /** Of the exchange's own UMA addresses: "$name@…". */
    uma: process.env.EXPO_PUBLIC_UMA_DOMAIN ?? 'zelto.example',
    /** Referrals and sign-up. */
    join: process.env.EXPO_PUBLIC_JOIN_DOMAIN ?? 'join.zelto.example',
  },

  /** Answers questions about limits. */
  supportMail: process.env.EXPO_PUBLIC_SUPPORT_MAIL ?? 'support@zelto.example',

  /** By what the stores know the application. */
  storeIds: {
    android: process.env.EXPO_PUBLIC_ANDROID_PACKAGE ?? 'com.zelto.app',
    ios: process.env.EXPO_PUBLIC_APP_STORE_ID ?? '0000000000',
  },

  /** Complete addresses of pages outside the back ends, opened in a browser or a web view. */
  pages: {
    /** The public web site. */
    website: process.env.EXPO_PUBLIC_WEB_DOMAIN
      ? `https://${process.env.EXPO_PUBLIC_WEB_DOMAIN}`
      : `${sandbox}/pages/website`,
    /** The folder of the terms and privacy pages. */
    legal: process.env.EXPO_PUBLIC_LEGAL_PAGES_URL ?? `${sandbox}/pages`,
    help: process.env.EXPO_PUBLIC_HELP_URL ?? `${sandbox}/pages/help`,
    /** The help centre of a country other than Argentina; `{country}` stands for its code in small letters. */
    helpOfCountry: process.env.EXPO_PUBLIC_COUNTRY_HELP_URL ?? `${sandbox}/pages/help-{country}`,
    /** Followed by a hyphen and the country's code. */
    cardHelp: process.env.EXPO_PUBLIC_CARD_HELP_URL ?? `${sandbox}/pages/card-help`,
    /** A picture for promotions of the card that come without one. */
    cardPromotion: process.env.EXPO_PUBLIC_CARD_PROMOTION_URL ?? `${sandbox}/images/promotions/gift`,
    /** Where the identity provider MetaMap does its work. */
    metaMap: process.env.EXPO_PUBLIC_META_MAP_URL ?? `${sandbox}/providers/metamap/`,
    rapipagoOffices: process.env.EXPO_PUBLIC_RAPIPAGO_OFFICES_URL ?? `${sandbox}/pages/rapipago-offices`,
    /** Opened when the payment page of a purchase can't be. */
    mercadoPago: process.env.EXPO_PUBLIC_MERCADO_PAGO_URL ?? `${sandbox}/pages/mercado-pago`,
    /** What the exchange's own stable token is, for Brazil and for everybody else. */
    aboutZqdBrazil: process.env.EXPO_PUBLIC_ABOUT_ZQD_BRAZIL_URL ?? `${sandbox}/pages/zqd-br`,
    aboutZqd: process.env.EXPO_PUBLIC_ABOUT_ZQD_URL ?? `${sandbox}/pages/zqd`,
    /** Limits and fees of pro trading, for Brazil and for everybody else. */
    tradeFeesBrazil: process.env.EXPO_PUBLIC_TRADE_FEES_BRAZIL_URL ?? `${sandbox}/pages/trade-fees-br`,
    tradeFees: process.env.EXPO_PUBLIC_TRADE_FEES_URL ?? `${sandbox}/pages/trade-fees`,
    /** What DeFi is, for Brazil and for everybody else. */
    aboutDefiBrazil: process.env.EXPO_PUBLIC_ABOUT_DEFI_BRAZIL_URL ?? `${sandbox}/pages/defi-br`,
    aboutDefi: process.env.EXPO_PUBLIC_ABOUT_DEFI_URL ?? `${sandbox}/pages/defi`,
    /** Rates the safety of DeFi protocols. */
    defiSafety: process.env.EXPO_PUBLIC_DEFI_SAFETY_URL ?? `${sandbox}/pages/defi-safety`,
    serviceStatus: process.env.EXPO_PUBLIC_SERVICE_STATUS_URL ?? `${sandbox}/pages/status`,
    youtube: process.env.EXPO_PUBLIC_YOUTUBE_URL ?? `${sandbox}/pages/youtube`,
    blog: process.env.EXPO_PUBLIC_BLOG_URL ?? `${sandbox}/pages/blog`,
    webTrading: process.env.EXPO_PUBLIC_WEB_TRADING_URL ?? `${sandbox}/pages/web-trading`,
    /** What becomes of currencies that the exchange retires. */
    delistedCurrencies:
      process.env.EXPO_PUBLIC_DELISTED_CURRENCIES_URL ?? `${sandbox}/pages/delisted-currencies`,
    /** Followed by a hyphen, the country's code, a hyphen and "limit" or "market". */
    orderHelp: process.env.EXPO_PUBLIC_ORDER_HELP_URL ?? `${sandbox}/pages/order-help`,
    playStore: process.env.EXPO_PUBLIC_PLAY_STORE_URL ?? `${sandbox}/pages/play-store`,
    appStore: process.env.EXPO_PUBLIC_APP_STORE_URL ?? `${sandbox}/pages/app-store`,
  },
} as const;
