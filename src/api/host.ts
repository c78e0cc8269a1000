import type { AlertButton } from '@/platform/alert.types';
import type { Transaction } from '@/store/slices/transactions';

/** The named analytics events that this layer sends. */
export interface ApiEvents {
  errorHttpStatus429Event(): unknown;
  loginSuccessEventLvl4(username: string): unknown;
  button_buy_completed(username?: string): unknown;
  confirm_buy(username: string | undefined, crypto: string): unknown;
  tradeEvent(method: string, quote: string, base: string, revenue: string, transactionId: string): unknown;
  purchase(value: string, transactionId: string): unknown;
  promotionSettingsEvent(username: string | undefined, code: string): unknown;
  rateAppModalOpenEvent(username?: string): unknown;
}

/** What the request layer needs of the application above it. */
interface ApiHost {
  /** `full` false: the session has expired, but the PIN may still open a new one. */
  logout(full: boolean): unknown;
  showAlert(
    message: string,
    kind: 'ALERT_TYPE_WARNING' | '',
    subtitle?: string,
    buttons?: AlertButton[],
  ): unknown;
  /** "trouble" is of no use later: it gives way to whatever else is said, and nobody reads it over the lock. */
  showToast(text: string, about?: 'trouble'): unknown;
  /**
   * What concerns the user's money is read by them alone, and nothing takes its place. With advice it waits to be read, without
   * it goes by itself.
   */
  tellOfMoney(text: string, advice?: string): unknown;
  /** A request has failed, and nobody has better words for it: it gives way to whatever has. */
  tellOfTrouble(text: string): unknown;
  /** Tells the user that an operation goes beyond their limits, in the back end's words. */
  openErrorLimits(detail: string): unknown;
  /** The device's choice of e-mail applications. */
  openMailApps(): unknown;
  /** Whether the user is reading how a payment went. */
  isResultOpen(): boolean;
  /** For what shows money and isn't kept in the store. */
  moneyHasMoved(): unknown;
  /** A payment that the screens have offered isn't possible: what they show of money, prices and fees is old. */
  moneyWasRefused(): unknown;
  /** Whatever was asked with a token that the service had dropped is to be read again. */
  sessionWasRenewed(): unknown;
  /** The answer to the request that has created it. */
  movementCreated(movement: Transaction): unknown;
  /** Nothing until the analytics services are there. */
  getEvents(): ApiEvents | undefined;
  /** Ties the analytics events that follow to this user. */
  identify(userId: string, traits: Record<string, unknown>): unknown;
  /** A value of the remote configuration. */
  getRemoteValue(key: string): string | undefined;
  /** The address of this device for pushes; nothing where there are none. */
  pushToken(): Promise<string | undefined>;
  /** May ask the user; nothing where the device doesn't ask. */
  askNotificationPermission(): Promise<boolean | undefined>;
}

const nothing = () => undefined;

/** Until start-up has connected it, the layer works and nobody hears of it. */
export const host: ApiHost = {
  logout: nothing,
  showAlert: nothing,
  showToast: nothing,
  tellOfMoney: nothing,
  tellOfTrouble: nothing,
  openErrorLimits: nothing,
  openMailApps: nothing,
  isResultOpen: () => false,
  moneyHasMoved: nothing,
  moneyWasRefused: nothing,
  sessionWasRenewed: nothing,
  movementCreated: nothing,
  getEvents: nothing,
  identify: nothing,
  getRemoteValue: nothing,
  pushToken: async () => undefined,
  askNotificationPermission: async () => false,
};

export function connectApi(connections: Partial<ApiHost>): void {
  Object.assign(host, connections);
}

/** Analytics that fail change nothing for the user, least of all for their money. */
export function countEvent(send: (events: ApiEvents) => unknown): void {
  quietly(() => {
    const events = host.getEvents();
    if (events) send(events);
  });
}

export function identifyUser(...identity: Parameters<ApiHost['identify']>): void {
  quietly(() => host.identify(...identity));
}

function quietly(report: () => unknown): void {
  try {
    report();
  } catch {
    // A lost event is nobody's business.
  }
}
