import type { Ask } from '@zelto/social';
import type { ComponentType, ReactNode } from 'react';

interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}

/** Addresses, without a slash at the end. */
export interface WalletSettings {
  /** The wallet's own back end. */
  backend: string;
  /** The exchange's main application. */
  exchange: string;
  authentication: string;
  /** The folder of the wallet's terms, one page for each country. */
  terms: string;
  nftGuide: string;
  /** The social network: its interface, and where a shared publication is read. */
  social: { lens: string; site: string };
  /** Public pages about the badges of an event. */
  poapGallery: string;
  /** Public gateway to the file system in which NFTs keep their pictures. */
  ipfsGateway: string;
  /** The gateway of whoever tells the back end about NFTs. Its addresses are rewritten to the public one. */
  ipfsProviderGateway: string;
  ethereumPicture: string;
  /** The logo of whoever carries out the swaps. */
  swapProviderPicture: string;
  /** With a slash at the end. */
  ethereumExplorer: string;
  /** `site` is what connected sites see of us. */
  walletConnect: { projectId: string; relay: string; site: string };
}

/** What the exchange knows of its customer, as far as it has been loaded. */
export interface Customer {
  username?: string;
  /** Two capital letters. */
  country?: string;
  /** The currency of the country. */
  currency?: string;
  /** ISO 8601. */
  joinedAt?: string;
}

export interface HostAnswer {
  status: number;
  headers: Headers;
  text: string;
}

/** A movement in the customer's exchange account, as its back end takes it. */
export interface ExchangeMovement {
  body: { txn_type: string; gateway: string; amount: string; currency?: string } & Record<string, unknown>;
  /** Whether a code is always asked for, or only when the exchange demands it. */
  secondFactor: 'always' | 'asked';
  /** Asked at the press, and again once a code was typed. When it is false nothing is sent: the customer has been told why. */
  holds: () => Promise<boolean>;
  onDone: () => void;
  /** Nobody knows yet whether the money has moved; the customer has been told. */
  onUnknown: () => void;
}

/** What a field shows, as `writeAmount` does, and the plain amount behind it. */
export interface TypedAmount {
  shown: string;
  amount: string;
  /** The application's own, to be handed back. */
  keys?: string;
}

type EventParams = Record<string, string | number | boolean | undefined>;

/**
 * Everything that the wallet uses of the application around it. It imports nothing else from there: both have things of
 * the same name that mean something else.
 */
export interface WalletHost {
  settings: WalletSettings;
  /** Sends a request in the customer's name, within a time limit. Rejects when no answer came. */
  send(address: string, request: RequestInit): Promise<HostAnswer>;
  /** For what isn't the customer's own. */
  askOpenly: Ask;
  /** Changes redraw whoever asks. */
  useCustomer(): Customer;
  /** Null when there is none, or it can't be read. */
  loginPassword(): string | null;

  /** Whoever has this token and a session can move the wallet's money. It goes into request bodies and nowhere else. */
  walletToken: {
    read(): Promise<string | undefined>;
    /** The kept one, else the one that `request` brings, which is kept unless its customer has left meanwhile. */
    obtain(request: () => Promise<string | undefined>): Promise<string | undefined>;
  };
  /** Small facts that may be read by anybody. A logout empties it. */
  storage: KeyValueStore;
  /** For keys, also large ones. A logout empties it too. */
  secrets: KeyValueStore;
  /** For what goes on without a screen of the wallet: `end` is called once, when the customer leaves the device. */
  whenCustomerLeaves(end: () => void): void;
  /**
   * Notes down that coins are about to leave, so that neither a restart nor another tab sends them again; the browser asks
   * before the page is left. The answered function belongs to the end of the request: when it isn't known what has become of
   * that, the next movement has to wait, and the customer is told later; its promise settles then. Nothing when something of
   * this customer is still on its way, or the phone has lain away since the press, which they have been told: nothing may be sent
   * then.
   */
  noteMovement(
    pressedAt: number,
  ): Promise<((ended: 'done' | 'refused' | 'unknown') => Promise<unknown> | undefined) | undefined>;
  /** Whenever a push may tell of the customer's money. Returns the function that ends it. */
  whenNewsArrive(tell: () => void): () => void;
  /** The link by which a site wants to be connected, once. */
  takePairing(): Promise<string | undefined>;

  /** An action of the customer. */
  track(event: string, params?: EventParams): void;
  /** A screen that is seen. */
  screen(event: string, params?: EventParams): void;
  /** Tells the developers. Never hand it a request or a failure that may hold one. */
  report(message: string, tag: string): void;

  /** Stands until it can have been read: the next one waits. */
  showToast(text: string, action?: { text: string; onPress: () => void }): void;
  /** The next toast takes its place. */
  showPassingToast(text: string): void;
  /** Outside the application. Anything but a web address is ignored: it may come from a stranger's token. */
  openLink(address: string): void;
  /** Puts it on the clipboard and says so. */
  copy(text: string): void;
  share(text: string): void;
  /** A plain amount with all its digits, as everything is written in the customer's country, also where the code stands. */
  writeAmount(plain: string, code?: string): string;
  /** Writes what one unit costs, with as many digits as the price needs. */
  usePrice(): (price: string, currency: string) => string;
  /** A share of a hundred: "1,5 %". */
  writeShare(percent: number): string;
  /** An amount after a change of its field's text, nothing when the change is refused. */
  retypeAmount(text: string, before: TypedAmount, decimals: number): TypedAmount | undefined;
  /** Moves money of the exchange account once, behind its second factor. Refusals and lost answers are told there. */
  useExchangeMovement(): { isMoving: boolean; move(movement: ExchangeMovement): Promise<void> };
  /** Before another try to fetch a screen: its script may have gone with a release. */
  renewScripts(): Promise<void>;
  /** A route of the application around the wallet. */
  openRoute(name: string, params?: object): void;

  /** Black on white, with its own margin. */
  QrCode: ComponentType<{ text: string; size: number; label: string; logo?: ReactNode }>;
  /** Copies, and says so in its own place and in a toast. The text before its icon copies too. */
  CopyButton: ComponentType<{ copy: string; leftText?: string; onPressCopy?: () => void; testID?: string }>;
  /** Tells the text of a code once it has closed. */
  CodeScanner: ComponentType<{ isVisible: boolean; onRead: (text: string) => void; onClose: () => void }>;
  /** The refresh control of a scroll view or a list. */
  PullToRefresh: ComponentType<{ refreshing: boolean; onRefresh: () => void }>;
  /** Introduces the social feed. */
  SocialPicture: ComponentType<{ width: number; height: number }>;
  /** In place of what couldn't be loaded, with another try. `isOffline`: the connection is to blame. */
  Unloaded: ComponentType<{ onRetry: () => unknown; isOffline?: boolean }>;
}

/** Filled before the first screen of the wallet is drawn. */
export const host = {} as WalletHost;

/** Tests connect what they need. */
export function connectHost(connections: Partial<WalletHost>): void {
  Object.assign(host, connections);
}
