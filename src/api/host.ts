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

/** Functions of the application that the request layer calls. */
interface ApiHost {
  /** If `full` is false, the session has expired, but the customer may still open a new one with the PIN. */
  logout(full: boolean): unknown;
  showAlert(
    message: string,
    kind: 'ALERT_TYPE_WARNING' | '',
    subtitle?: string,
    buttons?: AlertButton[],
  ): unknown;
  /**
   * Shows a toast. A toast about "trouble" is dropped if it can't be shown at once, for example because of
   * the lock screen, and any other message may replace it: it would be of no use later.
   */
  showToast(text: string, about?: 'trouble'): unknown;
  /**
   * Tells the customer something about their money. The message waits until the application is unlocked, and
   * no other message replaces it. With `advice` the customer has to close it, otherwise it disappears by
   * itself.
   */
  showPaymentMessage(text: string, advice?: string): unknown;
  /**
   * Tells the customer that a request has failed, in general words. Any more specific message takes
   * precedence.
   */
  showGeneralError(text: string): unknown;
  /** Tells the customer which of their limits an operation exceeds. `detail` is the text to show. */
  openErrorLimits(detail: string): unknown;
  /** Lets the customer choose one of the device's e-mail applications. */
  openMailApps(): unknown;
  /** Whether the outcome of a payment isn't known yet, or the screen with its result is open. */
  isPaymentShown(): boolean;
  /** Called after the customer has moved money, so that all data about money is read again. */
  onMoneyMoved(): unknown;
  /**
   * Called when a payment that the screens offered was refused. Their balances, prices and fees are out of
   * date, so they are read again.
   */
  onPaymentRefused(): unknown;
  /**
   * Called when an access token that the service no longer accepted has been renewed, so that the refused
   * requests are repeated.
   */
  onSessionRenewed(): unknown;
  /** Called with the response to the request that created the transaction. */
  onTransactionCreated(movement: Transaction): unknown;
  /** Undefined until the analytics services have started. */
  getEvents(): ApiEvents | undefined;
  /** Ties the analytics events that follow to this user. */
  identify(userId: string, traits: Record<string, unknown>): unknown;
  /** A value of the remote configuration. */
  getRemoteValue(key: string): string | undefined;
  /** The device's token for push messages. Undefined if it can't receive any. */
  getPushToken(): Promise<string | undefined>;
  /** May show the permission prompt. Undefined on devices that don't ask for this permission. */
  requestNotificationPermission(): Promise<boolean | undefined>;
}

const doNothing = () => undefined;

/**
 * These functions do nothing until start-up has connected the application, so that requests can already be
 * sent before that.
 */
export const host: ApiHost = {
  logout: doNothing,
  showAlert: doNothing,
  showToast: doNothing,
  showPaymentMessage: doNothing,
  showGeneralError: doNothing,
  openErrorLimits: doNothing,
  openMailApps: doNothing,
  isPaymentShown: () => false,
  onMoneyMoved: doNothing,
  onPaymentRefused: doNothing,
  onSessionRenewed: doNothing,
  onTransactionCreated: doNothing,
  getEvents: doNothing,
  identify: doNothing,
  getRemoteValue: doNothing,
  getPushToken: async () => undefined,
  requestNotificationPermission: async () => false,
};

export function connectApi(connections: Partial<ApiHost>): void {
  Object.assign(host, connections);
}

/**
 * Sends an analytics event. An error in analytics is ignored: it mustn't affect the customer, least of all a
 * payment.
 */
export function trackEvent(sendEvent: (events: ApiEvents) => unknown): void {
  ignoreErrors(() => {
    const events = host.getEvents();
    if (events) sendEvent(events);
  });
}

export function identifyUser(...identity: Parameters<ApiHost['identify']>): void {
  ignoreErrors(() => host.identify(...identity));
}

function ignoreErrors(callAnalytics: () => unknown): void {
  try {
    callAnalytics();
  } catch {
    // A lost event doesn't matter.
  }
}
