import { Decimal } from 'decimal.js';
import { createPathPattern, type Fault, type Faults, type Hold } from './http/faults.ts';
import type { ReceivedRequest } from './http/request.ts';
import type { FeedRequest, TradeFeeds } from './services/trade/feed.ts';
import { changeNetworkFee } from './world/addresses.ts';
import { getCardHolder, stopCard } from './world/card/holders.ts';
import { payByCard } from './world/card/payments.ts';
import type { ShipmentStep } from './world/card/shipment.ts';
import type { Duration } from './world/clock.ts';
import type { Customer } from './world/customers.ts';
import { changeFee, type GatewayAction } from './world/gateways.ts';
import { endNext } from './world/movement.ts';
import { receiveMoney } from './world/operations/receive.ts';
import type { Message } from './world/outbox.ts';
import { getPushAddresses } from './world/pushes.ts';
import { generateCode } from './world/secondFactor.ts';
import type { Tokens } from './world/sessions.ts';
import { flip, type Switch } from './world/switches.ts';
import { getTrader } from './world/trading/accounts.ts';
import { getFeedRate, refreshOffers } from './world/trading/ladder.ts';
import { findPair } from './world/trading/pairs.ts';
import { getFixedPrices } from './world/trading/prices.ts';
import { advanceTransaction, type Transaction, type TransactionStatus } from './world/transactions.ts';
import { publishUpdate } from './world/updates.ts';
import { getUsdAccount, type UsdAccountStatus } from './world/usdAccounts.ts';
import {
  getLastValidation,
  getValidationPlan,
  type Validation,
  type ValidationPlan,
} from './world/validations.ts';
import type { World } from './world/world.ts';

/**
 * A request as the services received it, with the status of the response. There is no status while the
 * request waits, or if no response was sent.
 */
export type LoggedRequest = Omit<ReceivedRequest, 'parts'> & { status?: number };

export interface Sandbox {
  world: World;
  faults: Faults;
  requests: LoggedRequest[];
  feeds: TradeFeeds;
  createWorld(): World;
}

type FaultOptions = Omit<Fault, 'path'>;

/** Returns the functions with which tests and developers steer the sandbox. */
export function createControl(sandbox: Sandbox) {
  const getCustomer = (email: string): Customer => {
    const customer = sandbox.world.customers.find(email);
    if (!customer) throw new Error(`No such customer: ${email}`);
    return customer;
  };
  const getMessages = (to?: string, channel?: Message['channel']): Message[] =>
    sandbox.world.outbox.messages.filter(
      (message) => (!to || message.to === to) && (!channel || message.channel === channel),
    );

  return {
    /**
     * The sandbox's whole state, for everything that the functions below don't cover. `reset` replaces it
     * with a new one.
     */
    get world(): World {
      return sandbox.world;
    },
    customer: getCustomer,

    /** Resets customers, sessions, messages, clock, faults and the log of requests. */
    reset(): void {
      sandbox.faults.clear();
      sandbox.requests.length = 0;
      sandbox.feeds.log.length = 0;
      sandbox.world = sandbox.createWorld();
    },

    now: (): string => sandbox.world.clock.iso(),
    advance(duration: Duration): void {
      sandbox.world.clock.advance(duration);
      sandbox.world.scheduler.catchUp();
    },

    /** Sets how long new tokens are valid, in seconds. Earlier tokens keep their lifetime. */
    setTokenLifetimes(lifetimes: { access?: number; refresh?: number }): void {
      Object.assign(sandbox.world.sessions.lifetimes, lifetimes);
    },
    /** Refuses the latest access token of each session, although the application still considers it valid. */
    refuseAccessTokens: (): void => sandbox.world.sessions.refuseAccessTokens(),
    /**
     * Starts the session that a login from this device would start, without a second factor or a confirmation
     * of the device.
     */
    openSession(email: string, deviceId: string): Tokens & { id: string } {
      const customer = getCustomer(email);
      customer.trustedDevices.add(deviceId);
      // In the browser, the device's id is also its push address.
      getPushAddresses(sandbox.world).set(deviceId, email);
      const { id, tokens } = sandbox.world.sessions.start(customer, deviceId);
      return { id, ...tokens };
    },
    /** Ends every session of a customer: refresh tokens are refused too. */
    endSessions: (email: string): void => sandbox.world.sessions.endAll(getCustomer(email)),
    /** The next login from any device must be confirmed again. */
    forgetDevices: (email: string): void => getCustomer(email).trustedDevices.clear(),
    setRefusedCodeStatus(status: 400 | 401): void {
      sandbox.world.refusedCodeStatus = status;
    },
    /** Returns the current code of a customer's code generator. */
    generatorCode(email: string): string {
      const secret = getCustomer(email).factors.find((factor) => factor.secret)?.secret;
      if (!secret) throw new Error(`${email} has no code generator`);
      return generateCode(secret);
    },

    /** From now on, money is returned as decimal strings instead of numbers. Real services may use either. */
    writeFiguresAsTexts(): void {
      sandbox.world.areFiguresTexts = true;
    },

    /** Breaks the next request to a path, or as many as `times` says. */
    fault: (path: string, options: FaultOptions): void => sandbox.faults.add({ ...options, path }),
    failNext: (path: string, status: number, body: unknown = {}, options: FaultOptions = {}): void =>
      sandbox.faults.add({ ...options, path, status, body }),
    slow: (path: string, delay: number, options: FaultOptions = {}): void =>
      sandbox.faults.add({ times: 'always', ...options, path, delay }),
    /** Holds the next request back until `release` is called, here or on the returned `Hold`. */
    hold: (path: string, options: FaultOptions = {}): Hold => sandbox.faults.hold({ ...options, path }),
    release: (): void => sandbox.faults.release(),
    clearFaults: (): void => sandbox.faults.clear(),

    /** Mails, text messages and pushes, oldest first. */
    messages: getMessages,
    lastMessage: (to: string, channel?: Message['channel']): Message | undefined =>
      getMessages(to, channel).at(-1),

    /**
     * Sends a push message. The application reads `token`, `action`, `navigate_to_external` and `link` from
     * its data.
     */
    push(email: string, message: { title: string; body?: string; data?: Record<string, string> }): void {
      sandbox.world.outbox.deliver({ channel: 'push', to: getCustomer(email).email, ...message });
    },
    /** Publishes a newer script of the application. */
    publishUpdate: (): void => publishUpdate(sandbox.world),

    /** Adds money that the customer hasn't requested: by "crypto", by a bank's gateway, or as a "reward". */
    receive: (email: string, amount: string, currency: string, gateway = 'crypto'): Transaction =>
      receiveMoney({ amount: new Decimal(amount), currency, gateway }, getCustomer(email), sandbox.world),

    /** Pays with the customer's payment card, in the currency of the country. */
    payByCard(email: string, shop: string, amount: string, isCash = false) {
      const purchase = { shop, amount: new Decimal(amount), isCash, at: sandbox.world.clock.now() };
      return payByCard(purchase, getCustomer(email), sandbox.world);
    },
    /**
     * Stops a card as only the card service can: "blocked" for a reason, "pin" after three wrong PINs, or
     * "deleted".
     */
    stopCard: (email: string, state: Parameters<typeof stopCard>[0], reason?: string): void =>
      stopCard(state, getCardHolder(getCustomer(email), sandbox.world), reason),
    /** Sets the steps in which the courier delivers the card that the customer ordered last. */
    planShipment(email: string, steps: ShipmentStep[]): void {
      const lastOrder = getCardHolder(getCustomer(email), sandbox.world).orders.at(-1);
      if (lastOrder) lastOrder.steps = steps;
    },

    /**
     * Sets how the identity validations of a customer go: on the web page or in the application, with which
     * provider and which result.
     */
    planValidations(email: string, plan: ValidationPlan): void {
      Object.assign(getValidationPlan(getCustomer(email), sandbox.world), plan);
    },

    /**
     * Sets the status of the next transaction that this customer creates. The transaction keeps it, or
     * changes to `later` after a few seconds.
     */
    endNext: (email: string, status: TransactionStatus, later?: TransactionStatus): void =>
      endNext({ status, later }, getCustomer(email), sandbox.world),
    /** Changes the status of a transaction that hasn't ended yet, and moves its money accordingly. */
    advanceTransaction: (email: string, id: string, status: TransactionStatus): Transaction =>
      advanceTransaction(getCustomer(email), id, status, sandbox.world),

    /** Sets a gateway's fee for an action, in percent. Without a fee, the action is switched off. */
    changeFee: (gateway: string, action: GatewayAction, fee?: string): void =>
      changeFee(gateway, action, fee, sandbox.world),
    /**
     * Switches something off or on again: "feature zelto-card", "menu send", "currency SOL BUY", "network polygon
     * RECEIVE".
     */
    flip: (name: Switch, position: 'on' | 'off'): void => flip(name, position, sandbox.world),
    /** Sets the fee of a transfer over a network, in dollars. */
    changeNetworkFee: (network: string, dollars: number): void =>
      changeNetworkFee(network, dollars, sandbox.world),

    /** Fixes the price of a pair on the trading market. Without a price, the market moves by itself again. */
    setTradePrice(pair: string, price?: number): void {
      const { code } = findPair(pair);
      const prices = getFixedPrices(sandbox.world);
      if (price === undefined) prices.delete(code);
      else prices.set(code, { price: new Decimal(price), since: sandbox.world.clock.age() });
      refreshOffers(sandbox.world);
      sandbox.feeds.sendAllMarketData();
    },
    /**
     * Sets how many messages a second each subscriber of the trading market receives, but at least one for
     * each topic. The default is 1.
     */
    setTradeRate: (rate: number): void => {
      getFeedRate(sandbox.world).rate = rate;
    },
    /** Makes the trading back end refuse all requests of this customer, as during an identity review. */
    refuseTrader(email: string, isRefused = true): void {
      getTrader(getCustomer(email), sandbox.world).isRefused = isRefused;
    },
    /** Closes every connection to the live market, as a phone does when it goes to sleep. */
    closeTradeFeeds: (): void => sandbox.feeds.closeAll(),
    /** Returns all requests to subscribe or unsubscribe since the last reset, oldest first. */
    tradeSubscriptions: (): FeedRequest[] => sandbox.feeds.log,

    /**
     * Sets how the partner responds to the opening of a dollar account. "PRO" becomes "OK" after a minute.
     */
    planUsdAccount(email: string, status: UsdAccountStatus): void {
      getUsdAccount(getCustomer(email), sandbox.world).plan = status;
    },

    /** The identity validation that a customer began last. */
    validation(email: string): Validation {
      const validation = getLastValidation(getCustomer(email), sandbox.world);
      if (!validation) throw new Error(`${email} has no identity validation`);
      return validation;
    },

    setRemoteConfiguration(values: World['remoteConfiguration']): void {
      Object.assign(sandbox.world.remoteConfiguration, values);
    },

    /** Returns the requests received since the last reset, oldest first, except those to `/control/`. */
    requests(path = '*', method?: string): LoggedRequest[] {
      const pattern = createPathPattern(path);
      return sandbox.requests.filter(
        (request) => pattern.test(request.path) && (!method || request.method === method),
      );
    },
    clearRequests(): void {
      sandbox.requests.length = 0;
    },
  };
}

export type Control = ReturnType<typeof createControl>;
