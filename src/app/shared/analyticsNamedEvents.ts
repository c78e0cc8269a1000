import type { EventParams } from '@/platform/analytics.types';
import { mobileAnalytics } from '@/platform/analyticsMobile';

interface NamedEvent {
  name: string;
  /** The names under which the event function's arguments are sent, in the order of the arguments. */
  params?: readonly string[];
}

const NAMED_EVENTS = {
  app_content_click: { name: 'app_content_click', params: ['title'] },
  brokenStorage: { name: 'broken_storage' },
  button_buy_completed: { name: 'button_buy_completed', params: ['username'] },
  buy_amount_typed: { name: 'buy_amount_typed', params: ['username', 'amount'] },
  cashInEvent: { name: 'cash_in', params: ['currency', 'amount'] },
  change_password: { name: 'change_password', params: ['email'] },
  completeResetEvent: { name: 'reset_2fa_complete' },
  completeValidationEvent: { name: 'validation_complete' },
  completeValidationShortEvent: { name: 'validation_short_complete' },
  confirm_buy: { name: 'confirm_buy', params: ['username', 'crypto'] },
  creditDontLikeIt: { name: 'credit_dont_like_it', params: ['username'] },
  creditLikeIt: { name: 'credit_like_it', params: ['username'] },
  errorHttpStatus429Event: { name: 'error_http_status_429' },
  errorHttpStatusSendSMSEvent: { name: 'error_http_status_send_sms' },
  generatorCreated: { name: 'generator_created', params: ['replace'] },
  loginSuccessEvent: { name: 'login_success', params: ['username'] },
  loginSuccessEventLvl4: { name: 'login_success_level_4', params: ['username'] },
  open_app: { name: 'open_app' },
  open_referrals: { name: 'open_referrals', params: ['location'] },
  pressRegisterWithThisTheme: { name: 'press_register_with_this_theme', params: ['theme'] },
  promotionRegisterEvent: { name: 'promo_code_register', params: ['username', 'code'] },
  promotionSettingsEvent: { name: 'promo_code_settings', params: ['username', 'code'] },
  /** Sent without the code's text, which can name the person who is paid. */
  qrScanEvent: { name: 'scan_qr' },
  rateAppModalOpenEvent: { name: 'rate_app_modal_open', params: ['username'] },
  referrals_copy: { name: 'referrals_copy', params: [] },
  referrals_share: { name: 'referrals_share', params: [] },
  registeredWithThisTheme: { name: 'registered_with_this_theme', params: ['theme'] },
  zeltoEarnAutoRenewalEvent: { name: 'zelto_earn_auto_renewal', params: ['username', 'renewal'] },
  zeltoEarnCancelEvent: { name: 'zelto_earn_cancel', params: ['username'] },
  zeltoEarnCreationEvent: { name: 'zelto_earn_creation', params: ['username', 'amount', 'interest_rate'] },
  zeltoCardCreateVirtualCardEvent: { name: 'create_virtual_card' },
  sendTicketEvent: { name: 'send_ticket' },
  signUpEvent: { name: 'sign_up', params: ['email'] },
  signUpEventWithVariantAllInOne: { name: 'sign_up_all_in_one' },
  tradeEvent: {
    name: 'trade',
    params: ['method', 'quote_currency', 'base_currency', 'af_revenue', 'txn_id'],
  },
  /** Sent without the link's key, because anybody who has the key can confirm the address. */
  validate_email: { name: 'confirm_email' },
  validationStepEvent: { name: 'validation_step', params: ['step_name'] },
  promotionZeltoEvent: { name: 'select_home_banner', params: ['user'] },
} as const satisfies Record<string, NamedEvent>;

type EventValue = string | number | boolean | null | undefined | Readonly<Record<string, string>>;

type EventArguments<Event> = Event extends { params: infer Names extends readonly string[] }
  ? { [Position in keyof Names]: EventValue }
  : [];

type TableEvents = {
  [Entry in keyof typeof NAMED_EVENTS]: (...values: EventArguments<(typeof NAMED_EVENTS)[Entry]>) => void;
};

interface AvailableEvents extends TableEvents {
  /** One of the offered amounts was chosen; `suffix` tells which. */
  buy_amount_pre_fixed(username: EventValue, amount: EventValue, suffix: string | number): void;
  purchase(value: string, transactionId: string): void;
}

/** An analytics service that receives the named events. */
export interface EventsProvider {
  trackEvent(name: string, params?: EventParams): unknown;
}

async function sendEvent(provider: EventsProvider, name: string, params?: EventParams): Promise<void> {
  try {
    await provider.trackEvent(name, params);
  } catch {
    // A failure must not affect the other providers or the caller.
  }
}

function trackEvent(providers: readonly EventsProvider[], name: string, params?: EventParams): void {
  for (const provider of providers) sendEvent(provider, name, params);
}

function createEvents(providers: readonly EventsProvider[]): AvailableEvents {
  const tableEvents = Object.entries<NamedEvent>(NAMED_EVENTS).map(([entry, { name, params }]) => {
    const sendNamedEvent = (...values: EventValue[]) => {
      const namedValues = params?.map((param, index) => [param, values[index]]);
      trackEvent(providers, name, namedValues && Object.fromEntries(namedValues));
    };
    return [entry, sendNamedEvent];
  });
  return {
    ...(Object.fromEntries(tableEvents) as TableEvents),
    buy_amount_pre_fixed: (username, amount, suffix) =>
      trackEvent(providers, `buy_amount_pre_fixed_${suffix}`, { username, amount }),
    purchase: (value, transaction_id) => {
      mobileAnalytics
        .logPurchase({ currency: 'USD', shipping: 0, tax: 0, transaction_id, value: Number(value) })
        .catch(() => undefined);
    },
  };
}

let available: AvailableEvents | undefined;

export const EventsManager = {
  setProviders(providers: readonly EventsProvider[]): void {
    available = createEvents(providers);
  },
  /** Undefined until start-up has set the providers. */
  getEvents: (): AvailableEvents | undefined => available,
};
