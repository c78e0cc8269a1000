import { Decimal } from 'decimal.js';
import { type Fault, type Faults, type Hold, pathPattern } from './http/faults.ts';
import type { ReceivedRequest } from './http/request.ts';
import type { FeedRequest, TradeFeeds } from './services/trade/feed.ts';
import { changeNetworkFee } from './world/addresses.ts';
import { holderOf, stopCard } from './world/card/holders.ts';
import { pay } from './world/card/payments.ts';
import type { ShipmentStep } from './world/card/shipment.ts';
import type { Duration } from './world/clock.ts';
import type { Customer } from './world/customers.ts';
import { changeFee, type GatewayAction } from './world/gateways.ts';
import { endNext } from './world/movement.ts';
import { receive } from './world/operations/receive.ts';
import type { Message } from './world/post.ts';
import { pushAddresses } from './world/pushes.ts';
import { generateCode } from './world/secondFactor.ts';
import type { Tokens } from './world/sessions.ts';
import { flip, type Switch } from './world/switches.ts';
import { traderOf } from './world/trading/accounts.ts';
import { forgetOffers, tempo } from './world/trading/ladder.ts';
import { findPair } from './world/trading/pairs.ts';
import { heldPrices } from './world/trading/prices.ts';
import { advanceTransaction, type Transaction, type TransactionStatus } from './world/transactions.ts';
import { publishUpdate } from './world/updates.ts';
import { type UsdAccountStatus, usdAccountOf } from './world/usdAccounts.ts';
import { lastValidation, type Validation, type ValidationPlan, validationPlan } from './world/validations.ts';
import type { World } from './world/world.ts';

/** A request as the services got it, and how it was answered; no status while it waits or when none was sent. */
export type LoggedRequest = Omit<ReceivedRequest, 'parts'> & { status?: number };

export interface Sandbox {
  world: World;
  faults: Faults;
  requests: LoggedRequest[];
  feeds: TradeFeeds;
  createWorld(): World;
}

type FaultOptions = Omit<Fault, 'path'>;

/** The hand behind the world: what tests and curious people use to steer it. */
export function createControl(sandbox: Sandbox) {
  const customer = (email: string): Customer => {
    const found = sandbox.world.customers.find(email);
    if (!found) throw new Error(`No such customer: ${email}`);
    return found;
  };
  const messages = (to?: string, channel?: Message['channel']): Message[] =>
    sandbox.world.post.messages.filter(
      (message) => (!to || message.to === to) && (!channel || message.channel === channel),
    );

  return {
    /** The world itself, for whatever has no function here. A reset puts a new one in its place. */
    get world(): World {
      return sandbox.world;
    },
    customer,

    /** Back to the first day: customers, sessions, messages, clock, faults and the log of requests. */
    reset(): void {
      sandbox.faults.clear();
      sandbox.requests.length = 0;
      sandbox.feeds.log.length = 0;
      sandbox.world = sandbox.createWorld();
    },

    now: (): string => sandbox.world.clock.iso(),
    advance(duration: Duration): void {
      sandbox.world.clock.advance(duration);
      sandbox.world.agenda.catchUp();
    },

    /** In seconds, for the tokens issued from now on. */
    setTokenLifetimes(lifetimes: { access?: number; refresh?: number }): void {
      Object.assign(sandbox.world.sessions.lifetimes, lifetimes);
    },
    /** Refuses all access tokens issued so far, though the application takes them for valid. */
    refuseAccessTokens: (): void => sandbox.world.sessions.refuseAccessTokens(),
    /** What a login from this device would begin, whatever else it would ask the customer for. */
    openSession(email: string, deviceId: string): Tokens & { id: string } {
      customer(email).trustedDevices.add(deviceId);
      // A browser's pushes come under the same name.
      pushAddresses(sandbox.world).set(deviceId, email);
      const { id, tokens } = sandbox.world.sessions.start(customer(email), deviceId);
      return { id, ...tokens };
    },
    /** Ends every session of a customer: refresh tokens are refused too. */
    endSessions: (email: string): void => sandbox.world.sessions.endAll(customer(email)),
    /** The next login from any device is held back again. */
    forgetDevices: (email: string): void => customer(email).trustedDevices.clear(),
    setRefusedCodeStatus(status: 400 | 401): void {
      sandbox.world.refusedCodeStatus = status;
    },
    /** What a code generator shows now; every generator of this world has the same secret. */
    generatorCode(email: string): string {
      const secret = customer(email).factors.find((factor) => factor.secret)?.secret;
      if (!secret) throw new Error(`${email} has no code generator`);
      return generateCode(secret);
    },

    /** Numbers of money come as decimal texts from now on: a service may write them in either way. */
    writeFiguresAsTexts(): void {
      sandbox.world.areFiguresTexts = true;
    },

    /** Breaks the next request to a path, or as many as `times` says. */
    fault: (path: string, options: FaultOptions): void => sandbox.faults.add({ ...options, path }),
    failNext: (path: string, status: number, body: unknown = {}, options: FaultOptions = {}): void =>
      sandbox.faults.add({ ...options, path, status, body }),
    slow: (path: string, delay: number, options: FaultOptions = {}): void =>
      sandbox.faults.add({ times: 'always', ...options, path, delay }),
    /** Keeps the next request waiting until its hold, or everything that waits, is released. */
    hold: (path: string, options: FaultOptions = {}): Hold => sandbox.faults.hold({ ...options, path }),
    release: (): void => sandbox.faults.release(),
    clearFaults: (): void => sandbox.faults.clear(),

    /** Mails, text messages and pushes, oldest first. */
    messages,
    lastMessage: (to: string, channel?: Message['channel']): Message | undefined =>
      messages(to, channel).at(-1),

    /** A push message; the application reads `token`, `action`, `navigate_to_external` and `link` in its data. */
    push(email: string, message: { title: string; body?: string; data?: Record<string, string> }): void {
      sandbox.world.post.deliver({ channel: 'push', to: customer(email).email, ...message });
    },
    /** A newer script for the browsers of this world, unsigned as one that somebody slipped in. */
    publishUpdate: (options: { signed?: boolean; size?: number } = {}): void =>
      publishUpdate(sandbox.world, options),

    /** Money that arrives by itself: by "crypto", a bank's gateway, or as a "reward". */
    receive: (email: string, amount: string, currency: string, gateway = 'crypto'): Transaction =>
      receive({ amount: new Decimal(amount), currency, gateway }, customer(email), sandbox.world),

    /** Pays with the customer's payment card, in the money of the country. */
    payByCard(email: string, shop: string, amount: string, isCash = false) {
      const purchase = { shop, amount: new Decimal(amount), isCash, at: sandbox.world.clock.now() };
      return pay(purchase, customer(email), sandbox.world);
    },
    /** What only the card service does: "blocked" for a reason, "pin" after three wrong ones, "deleted". */
    stopCard: (email: string, how: Parameters<typeof stopCard>[0], reason?: string): void =>
      stopCard(how, holderOf(customer(email), sandbox.world), reason),
    /** How the courier fares with the card that the customer ordered last. */
    planShipment(email: string, steps: ShipmentStep[]): void {
      Object.assign(holderOf(customer(email), sandbox.world).orders.at(-1) ?? {}, { steps });
    },

    /** How the identity validations of a customer go: on the web page or not, by which provider, with which end. */
    planValidations(email: string, plan: ValidationPlan): void {
      Object.assign(validationPlan(customer(email), sandbox.world), plan);
    },

    /**
     * The next movement of money that this customer creates gets this status and keeps it, or turns to the second one after
     * a few seconds.
     */
    endNext: (email: string, status: TransactionStatus, later?: TransactionStatus): void =>
      endNext({ status, later }, customer(email), sandbox.world),
    /** Takes a movement on that hasn't ended yet, and its money with it. */
    advanceTransaction: (email: string, id: string, status: TransactionStatus): Transaction =>
      advanceTransaction(customer(email), id, status, sandbox.world),

    /** What a gateway takes of an action from now on, in percent; without a fee it is switched off. */
    changeFee: (gateway: string, action: GatewayAction, fee?: string): void =>
      changeFee(gateway, action, fee, sandbox.world),
    /** Switches something off or on again: "feature zelto-card", "menu send", "currency SOL BUY", "network polygon RECEIVE". */
    flip: (what: Switch, to: 'on' | 'off'): void => flip(what, to, sandbox.world),
    /** What a transfer over a network costs from now on, in dollars. */
    changeNetworkFee: (network: string, dollars: number): void =>
      changeNetworkFee(network, dollars, sandbox.world),

    /** Puts a pair of the trading market at a price and keeps it there; without one the market goes on by itself. */
    setTradePrice(pair: string, price?: number): void {
      const { code } = findPair(pair);
      const held = heldPrices(sandbox.world);
      if (price === undefined) held.delete(code);
      else held.set(code, { price: new Decimal(price), since: sandbox.world.clock.age() });
      forgetOffers(sandbox.world);
      sandbox.feeds.tellEverything();
    },
    /** So many messages a second reach everybody who follows the trading market; 1 at first. */
    setTradeRate: (rate: number): void => {
      tempo(sandbox.world).rate = rate;
    },
    /** The trading back end refuses whatever this customer asks, until their identity has been looked at. */
    refuseTrader(email: string, isRefused = true): void {
      traderOf(customer(email), sandbox.world).isRefused = isRefused;
    },
    /** Cuts every connection to the live market, as a phone's sleep does. */
    closeTradeFeeds: (): void => sandbox.feeds.closeAll(),
    /** What the connections have subscribed and unsubscribed since the last reset, oldest first. */
    tradeSubscriptions: (): FeedRequest[] => sandbox.feeds.log,

    /** What the partner answers to the opening of an account in dollars. "PRO" turns to "OK" within a minute. */
    planUsdAccount(email: string, status: UsdAccountStatus): void {
      usdAccountOf(customer(email), sandbox.world).plan = status;
    },

    /** The identity validation that a customer began last. */
    validation(email: string): Validation {
      const found = lastValidation(customer(email), sandbox.world);
      if (!found) throw new Error(`${email} has no identity validation`);
      return found;
    },

    setRemoteConfiguration(values: World['remoteConfiguration']): void {
      Object.assign(sandbox.world.remoteConfiguration, values);
    },

    /** Requests received since the last reset, oldest first, the control's own left out. */
    requests(path = '*', method?: string): LoggedRequest[] {
      const pattern = pathPattern(path);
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
