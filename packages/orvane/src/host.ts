import type { Ask } from '@zelto/social';
import type { ComponentType, ReactNode } from 'react';

interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}

/** URLs that the wallet uses. They have no slash at the end, unless noted otherwise. */
export interface WalletSettings {
  /** The wallet's own back end. */
  backend: string;
  /** The exchange's main back end. */
  exchange: string;
  authentication: string;
  /** The folder of the wallet's terms. */
  terms: string;
  nftGuide: string;
  /** The social network: its API, and the website that shows a shared publication. */
  social: { lens: string; site: string };
  /** Public pages about the badges of an event. */
  poapGallery: string;
  /** Public gateway to IPFS, the file system in which NFTs keep their pictures. */
  ipfsGateway: string;
  /**
   * The IPFS gateway of the provider from which the back end gets its NFT data. Its URLs are rewritten to the
   * public gateway.
   */
  ipfsProviderGateway: string;
  ethereumPicture: string;
  /** The logo of the provider that carries out swaps. */
  swapProviderPicture: string;
  /** With a slash at the end. */
  ethereumExplorer: string;
  /** `site` is the address that connected sites see as the wallet's own. */
  walletConnect: { projectId: string; relay: string; site: string };
}

/** What the exchange knows about its customer, as far as that has been loaded. */
export interface Customer {
  /** Two-letter code in capitals. */
  country?: string;
  /** The currency of the country. */
  currency?: string;
  /** ISO 8601. */
  joinedAt?: string;
}

export interface HostResponse {
  status: number;
  headers: Headers;
  text: string;
}

/** A payment from the customer's exchange account. `body` is what the exchange's back end expects. */
export interface ExchangeMovement {
  body: { txn_type: string; gateway: string; amount: string; currency?: string } & Record<string, unknown>;
  /** Whether the customer always has to type a one-time code, or only if the exchange asks for one. */
  secondFactor: 'always' | 'asked';
  /** `hasCode`: the customer has typed a one-time code. */
  onDone: (payment: { hasCode: boolean }) => void;
  /** Called if it isn't known whether the money was moved. The customer has been told. */
  onOutcomeUnknown: () => void;
}

/** The exchange's fees for a payment. */
export interface ExchangeFees {
  /** The fees that the screen shows. Undefined while the customer can't agree to them. */
  value: readonly string[] | undefined;
  /** Loads the current values of the same fees, in the same order. Rejects if they can't be loaded. */
  fetchFresh: () => Promise<readonly (string | undefined)[]>;
}

/** The text of an amount field, formatted as by `formatAmountWithCode`, and the plain amount that it stands for. */
export interface AmountFieldValue {
  shown: string;
  amount: string;
  /** Only for `updateAmountField`, which expects it back unchanged. */
  keys?: string;
}

/** Stores how a payment has ended. If the outcome is unknown, the next payment has to wait. */
type RecordOutcome = (outcome: 'done' | 'refused' | 'unknown') => void;

type EventParams = Record<string, string | number | boolean | undefined>;

/**
 * Everything that the wallet uses of the application around it. The wallet must not import anything else from
 * there: both use some of the same names for different things.
 */
export interface WalletHost {
  settings: WalletSettings;
  /** Sends a request with the customer's session, within a time limit. Rejects if no response arrives. */
  send(url: string, request: RequestInit): Promise<HostResponse>;
  /** Sends a request without the customer's session, for public data. */
  fetchPublicData: Ask;
  /** The calling component renders again when the data changes. */
  useCustomer(): Customer;
  /** Null if no password is stored, or if it can't be read. */
  getLoginPassword(): string | null;

  /**
   * Anyone who has this token and a session can move the wallet's money. The token goes into request bodies
   * and nowhere else.
   */
  walletAccessToken: {
    read(): Promise<string | undefined>;
    /**
     * Returns the stored token. If there is none, calls `request` and stores its token, unless the customer
     * has logged out meanwhile.
     */
    obtain(request: () => Promise<string | undefined>): Promise<string | undefined>;
  };
  /** For small values that aren't secret. Cleared by a logout. */
  storage: KeyValueStore;
  /** For the secret keys of connections to sites, which can be large. Also cleared by a logout. */
  secrets: KeyValueStore;
  /** Calls `listener` once, when the customer logs out. For work that goes on without a screen of the wallet. */
  onLogout(listener: () => void): void;
  /**
   * Stores a payment before it is sent, so that it isn't sent again after a restart or from another tab.
   * Until the request has ended, the browser asks before the page is left. Resolves to a function that has to
   * be called with the outcome. Resolves to undefined if the payment must not be sent, because an earlier
   * payment of this customer may still be under way, or because the phone has been asleep since the button
   * was pressed. In both cases the customer has been told why.
   */
  storePendingPayment(pressedAt: number): Promise<RecordOutcome | undefined>;
  /**
   * Calls `listener` on each push notification, since it may be about the customer's money. Returns a function
   * that unsubscribes.
   */
  onPushNotification(listener: () => void): () => void;
  /**
   * Returns the waiting link of a site that wants to be connected, and removes it, so that it is followed
   * only once.
   */
  consumePairing(): Promise<string | undefined>;

  /** Sends an analytics event about an action of the customer. */
  track(event: string, params?: EventParams): void;
  /** Sends an analytics event about a screen that is shown. */
  screen(event: string, params?: EventParams): void;
  /** Reports an error to the developers. Never pass a request, or a failure that may contain one. */
  report(message: string, tag: string): void;

  /** Shows a toast for long enough to be read. The next toast waits until this one has closed. */
  showToast(text: string, action?: { text: string; onPress: () => void }): void;
  /** Shows a toast that the next one replaces. */
  showPassingToast(text: string): void;
  /**
   * Opens a web page outside the application. Other kinds of URLs are ignored, since a stranger's token may
   * contain them.
   */
  openLink(url: string): void;
  /** Copies a text to the clipboard, and confirms that in a toast. */
  copy(text: string): void;
  share(text: string): void;
  /**
   * Formats a plain amount with all its digits. The separators and the position of `code` depend on the
   * customer's country.
   */
  formatAmountWithCode(amount: string, code?: string): string;
  /** Returns a function that formats the price of one unit, with as many digits as the price needs. */
  usePriceFormatter(): (price: string, currency: string) => string;
  /** Formats a percentage with two decimals: "1,50 %". */
  formatPercent(percent: string): string;
  /** Returns a function that formats the exchange's fee for a transfer, for a row with a label and a value. */
  useTransferFee(): (fee: { fee: string; currency: string; worth?: string }) => {
    text: string;
    value: string;
    worth?: string;
  };
  /** Returns the amount after its field's text has changed, or undefined if the change is refused. */
  updateAmountField(text: string, previous: AmountFieldValue, decimals: number): AmountFieldValue | undefined;
  /**
   * Returns the handler for the text of an amount field. `applyText` stores the value after a change and
   * returns it, or returns undefined if the change is refused. `previous` is the latest value, which may not
   * be rendered yet.
   */
  useAmountChange(
    fieldValue: AmountFieldValue,
    applyText: (text: string, previous: AmountFieldValue) => AmountFieldValue | undefined,
  ): (text: string) => void;
  /**
   * `move` makes a payment from the exchange account, after asking for a one-time code if one is needed. It
   * tells the customer about refusals and lost responses. While a payment is being made, further calls are
   * ignored. If a fee changes while the screen is open, the customer is told. Nothing is sent until they have
   * confirmed the new fee.
   */
  useExchangeMovement(fees: ExchangeFees): {
    isPending: boolean;
    move(movement: ExchangeMovement): Promise<void>;
  };
  /** Opens a route of the application around the wallet. */
  openRoute(name: string, params?: object): void;

  /** Black on white, with its own margin. */
  QrCode: ComponentType<{ text: string; size: number; label: string; logo?: ReactNode }>;
  /**
   * Button that copies a text, and confirms that in a toast and on the button itself. Pressing `leftText`
   * copies the text too.
   */
  CopyButton: ComponentType<{ copy: string; leftText?: string; onPressCopy?: () => void; testID?: string }>;
  /** QR code scanner. When it has read a code, calls `onClose` and then `onRead` with the code's text. */
  CodeScanner: ComponentType<{ isVisible: boolean; onRead: (text: string) => void; onClose: () => void }>;
  /** The refresh control of a scroll view or a list. */
  PullToRefresh: ComponentType<{ onRefresh: () => void }>;
  /** Illustration for the introduction of the social feed. */
  SocialPicture: ComponentType<{ width: number; height: number }>;
  /**
   * Shown in place of data that couldn't be loaded, with a retry button. `isOffline`: names the connection as
   * the cause.
   */
  LoadError: ComponentType<{ onRetry: () => unknown; isOffline?: boolean }>;
}

/** The application fills this object before the wallet's first screen renders. */
export const host = {} as WalletHost;

/** Sets parts of `host`. Tests pass only what they need. */
export function connectHost(connections: Partial<WalletHost>): void {
  Object.assign(host, connections);
}
