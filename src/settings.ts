import { localhost } from '@/platform/localhost';

/**
 * Settings from the environment of the build. The local sandbox is the default. The bundler replaces each
 * `process.env.EXPO_PUBLIC_…` with its text, so every name must be written out in full.
 */
const sandbox = (process.env.EXPO_PUBLIC_SANDBOX ?? 'http://localhost:4010').replace('localhost', localhost);

export const settings = {
  /**
   * Encrypts the persisted state and the stored login password. 50 printable characters, the same in all
   * releases: with another key, stored data can't be read.
   */
  secretKey: process.env.EXPO_PUBLIC_SECRET_KEY ?? 'sandbox-state-passphrase-0123456789-abcdefghijklmn',
  /**
   * The key that signs the login codes from e-mails: ten digits, the same as in the authentication service.
   */
  emailCodeKey: process.env.EXPO_PUBLIC_EMAIL_CODE_KEY ?? '4071982635',
  /** Address to which crash reports are sent: the DSN of a Sentry project. */
  errorMonitoringDsn: process.env.EXPO_PUBLIC_ERROR_MONITORING_DSN ?? '',
  sandbox,
  /**
   * Whether emulators, which have no camera, simulate photos of documents and faces. By default they don't in
   * released builds.
   */
  simulatesCamera:
    (process.env.EXPO_PUBLIC_SIMULATED_CAMERA ?? String(process.env.NODE_ENV !== 'production')) === 'true',

  /**
   * Keys of the outside services. On phones a service without its key is off. The simulated services in the
   * browser need no keys.
   */
  services: {
    /** Folder with `google-services.json` and `GoogleService-Info.plist`; app.config.ts reads it too. */
    firebaseFiles: process.env.EXPO_PUBLIC_FIREBASE_FILES ?? '',
    /** Write key of Segment, which collects the analytics events. */
    analyticsKey: process.env.EXPO_PUBLIC_ANALYTICS_KEY ?? '',
    /** Application id of the push service for campaigns. */
    campaignsAppId: process.env.EXPO_PUBLIC_CAMPAIGNS_APP_ID ?? '',
    /** Tokens of the application at Adjust, which tells which advertisement led to an installation. */
    attributionTokenAndroid: process.env.EXPO_PUBLIC_ATTRIBUTION_TOKEN_ANDROID ?? '',
    attributionTokenIos: process.env.EXPO_PUBLIC_ATTRIBUTION_TOKEN_IOS ?? '',
    /** Key of UXCam. Android builds also need SESSION_RECORDING_REPOSITORY, the Maven repository with the SDK. */
    sessionRecordingKey: process.env.EXPO_PUBLIC_SESSION_RECORDING_KEY ?? '',
    /** The service that asks customers for their opinion. */
    surveyUrl: process.env.EXPO_PUBLIC_SURVEY_URL ?? '',
    surveyClientId: process.env.EXPO_PUBLIC_SURVEY_CLIENT_ID ?? '',
    surveyAccountToken: process.env.EXPO_PUBLIC_SURVEY_ACCOUNT_TOKEN ?? '',
  },

  /**
   * Addresses of the back ends, without a slash at the end. `src/api/endpoints.ts` adds the versions. Vorrel
   * serves balances, the home screen, menus and tickets, and Quessa the premium programme.
   */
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
    tradeImages: process.env.EXPO_PUBLIC_TRADE_IMAGES_HOST ?? `${sandbox}/images`,
    postalCodes: process.env.EXPO_PUBLIC_POSTAL_CODES_HOST ?? `${sandbox}/postal-codes`,
  },

  /** Address of the websocket for live prices, order books and orders of pro trading. */
  tradeFeed: process.env.EXPO_PUBLIC_TRADE_FEED ?? `${sandbox.replace('http', 'ws')}/trade/feed`,

  /** The open social network whose publications the feed shows. */
  social: {
    /** The network's API: version 1 for the application, version 2 for the wallet. */
    lensV1: process.env.EXPO_PUBLIC_LENS_V1_URL ?? `${sandbox}/lens/v1`,
    lensV2: process.env.EXPO_PUBLIC_LENS_V2_URL ?? `${sandbox}/lens/v2`,
    /** Serves the network's files, which are stored on IPFS. */
    ipfsGateway: process.env.EXPO_PUBLIC_IPFS_GATEWAY ?? `${sandbox}/ipfs-gateway`,
    /** Web site on which a shared publication can be read. */
    site: process.env.EXPO_PUBLIC_SOCIAL_SITE ?? `${sandbox}/pages/social`,
  },

  /** The Web3 wallet, which also uses settings from `hosts` and `social`. */
  wallet: {
    backend: process.env.EXPO_PUBLIC_WALLET_HOST ?? `${sandbox}/orvane`,
    /** Folder of the wallet's terms, with one page for each country. */
    terms: process.env.EXPO_PUBLIC_WALLET_TERMS_URL ?? `${sandbox}/pages/wallet-terms`,
    nftGuide: process.env.EXPO_PUBLIC_NFT_GUIDE_URL ?? `${sandbox}/pages/nft-guide`,
    /** `/event/…` is appended. */
    poapGallery: process.env.EXPO_PUBLIC_POAP_GALLERY_URL ?? `${sandbox}/pages/badges`,
    /**
     * The IPFS gateway in the picture addresses of the service that supplies the back end with NFT data. The
     * wallet replaces it by the public `ipfsGateway`.
     */
    ipfsProviderGateway:
      process.env.EXPO_PUBLIC_IPFS_PROVIDER_GATEWAY ?? 'https://ipfs.nft-data.example:2053/ipfs',
    ethereumPicture: process.env.EXPO_PUBLIC_ETHEREUM_PICTURE ?? `${sandbox}/orvane/pictures/tokens/eth.png`,
    /** Logo of the provider that carries out the wallet's swaps. */
    swapProviderPicture:
      process.env.EXPO_PUBLIC_SWAP_PROVIDER_PICTURE ?? `${sandbox}/orvane/pictures/tokens/1inch.png`,
    /** With a slash at the end: `address/…` and `tx/…` are appended. */
    ethereumExplorer: process.env.EXPO_PUBLIC_ETHEREUM_EXPLORER ?? `${sandbox}/pages/explorer/eth/`,
    /**
     * WalletConnect, which connects web sites with the wallet. The web sites see `site` as the wallet's
     * address.
     */
    walletConnect: {
      projectId: process.env.EXPO_PUBLIC_WALLETCONNECT_PROJECT ?? '0'.repeat(32),
      relay: process.env.EXPO_PUBLIC_WALLETCONNECT_RELAY ?? `${sandbox.replace('http', 'ws')}/orvane/relay`,
      site: process.env.EXPO_PUBLIC_WALLETCONNECT_SITE ?? 'https://www.zelto.example',
    },
  },

  /** Host names without scheme, by which the application recognises its own links. */
  domains: {
    /** The public web site. */
    website: process.env.EXPO_PUBLIC_WEB_DOMAIN ?? 'www.zelto.example',
    webApplication: process.env.EXPO_PUBLIC_APP_DOMAIN ?? 'app.zelto.example',
    authentication: process.env.EXPO_PUBLIC_AUTHENTICATION_DOMAIN ?? 'auth.zelto.example',
    /** Domain of the exchange's own UMA addresses: "$name@…". */
    uma: process.env.EXPO_PUBLIC_UMA_DOMAIN ?? 'zelto.example',
    /** Domain of the links for referrals and sign-up. */
    join: process.env.EXPO_PUBLIC_JOIN_DOMAIN ?? 'join.zelto.example',
  },

  /** Receives questions about limits. */
  supportMail: process.env.EXPO_PUBLIC_SUPPORT_MAIL ?? 'support@zelto.example',

  /** Ids of the application in the stores. */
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
    /**
     * The help centre of countries other than Argentina. `{country}` is replaced by the country's code in
     * small letters.
     */
    helpOfCountry: process.env.EXPO_PUBLIC_COUNTRY_HELP_URL ?? `${sandbox}/pages/help-{country}`,
    /** Followed by a hyphen and the country's code. */
    cardHelp: process.env.EXPO_PUBLIC_CARD_HELP_URL ?? `${sandbox}/pages/card-help`,
    /** Picture for card promotions that come without one. */
    cardPromotion: process.env.EXPO_PUBLIC_CARD_PROMOTION_URL ?? `${sandbox}/images/promotions/gift`,
    /** Page on which the identity provider MetaMap checks a customer. */
    metaMap: process.env.EXPO_PUBLIC_META_MAP_URL ?? `${sandbox}/providers/metamap/`,
    rapipagoOffices: process.env.EXPO_PUBLIC_RAPIPAGO_OFFICES_URL ?? `${sandbox}/pages/rapipago-offices`,
    /** Opened if the payment page of a purchase can't be opened. */
    mercadoPago: process.env.EXPO_PUBLIC_MERCADO_PAGO_URL ?? `${sandbox}/pages/mercado-pago`,
    /** Explains the exchange's own stablecoin, for Brazil and for everybody else. */
    aboutZqdBrazil: process.env.EXPO_PUBLIC_ABOUT_ZQD_BRAZIL_URL ?? `${sandbox}/pages/zqd-br`,
    aboutZqd: process.env.EXPO_PUBLIC_ABOUT_ZQD_URL ?? `${sandbox}/pages/zqd`,
    /** Limits and fees of pro trading, for Brazil and for everybody else. */
    tradeFeesBrazil: process.env.EXPO_PUBLIC_TRADE_FEES_BRAZIL_URL ?? `${sandbox}/pages/trade-fees-br`,
    tradeFees: process.env.EXPO_PUBLIC_TRADE_FEES_URL ?? `${sandbox}/pages/trade-fees`,
    /** Explains DeFi: `aboutDefi` for Argentina, `aboutDefiBrazil` for everybody else. */
    aboutDefiBrazil: process.env.EXPO_PUBLIC_ABOUT_DEFI_BRAZIL_URL ?? `${sandbox}/pages/defi-br`,
    aboutDefi: process.env.EXPO_PUBLIC_ABOUT_DEFI_URL ?? `${sandbox}/pages/defi`,
    /** Rates the safety of DeFi protocols. */
    defiSafety: process.env.EXPO_PUBLIC_DEFI_SAFETY_URL ?? `${sandbox}/pages/defi-safety`,
    serviceStatus: process.env.EXPO_PUBLIC_SERVICE_STATUS_URL ?? `${sandbox}/pages/status`,
    youtube: process.env.EXPO_PUBLIC_YOUTUBE_URL ?? `${sandbox}/pages/youtube`,
    blog: process.env.EXPO_PUBLIC_BLOG_URL ?? `${sandbox}/pages/blog`,
    webTrading: process.env.EXPO_PUBLIC_WEB_TRADING_URL ?? `${sandbox}/pages/web-trading`,
    /** Explains what happens to currencies that the exchange delists. */
    delistedCurrencies:
      process.env.EXPO_PUBLIC_DELISTED_CURRENCIES_URL ?? `${sandbox}/pages/delisted-currencies`,
    /** Followed by the country's code and the type of order: "-ar-limit", "-br-market". */
    orderHelp: process.env.EXPO_PUBLIC_ORDER_HELP_URL ?? `${sandbox}/pages/order-help`,
    playStore: process.env.EXPO_PUBLIC_PLAY_STORE_URL ?? `${sandbox}/pages/play-store`,
    appStore: process.env.EXPO_PUBLIC_APP_STORE_URL ?? `${sandbox}/pages/app-store`,
  },
} as const;
