import { Decimal } from 'decimal.js';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { type Entry, feeFrom, house, roundToCurrency, sideAccount } from '../books.ts';
import { milliseconds } from '../clock.ts';
import { currencies } from '../currencies.ts';
import type { Customer } from '../customers.ts';
import { moveMoney } from '../movement.ts';
import { describeAmount } from '../operations/amounts.ts';
import { createCustomerState } from '../state.ts';
import type { World } from '../world.ts';
import { type Asset, findProtocol } from './protocols.ts';

const DAY = milliseconds({ days: 1 });
const YEAR = 365 * DAY;

const texts = {
  paused: {
    es: 'Este protocolo está en pausa.',
    pt: 'Este protocolo está em pausa.',
    en: 'This protocol is paused.',
  },
  limits: {
    es: 'El monto está fuera de los límites del protocolo.',
    pt: 'O valor está fora dos limites do protocolo.',
    en: "The amount is outside the protocol's limits.",
  },
};

export interface Investment {
  id: number;
  protocol: string;
  asset: Asset;
  /** Includes the yields credited so far. */
  balance: Decimal;
  profit: Decimal;
  /** Yields have been credited up to this time. */
  creditedAt: number;
}

export interface DefiOperation {
  id: number;
  investmentId: number;
  type: 'DEP' | 'INC' | 'WIT' | 'DEC' | 'PRO';
  at: number;
  currency: string;
  amount: Decimal;
  feePercentage: string;
}

/** What has left the wallet for a protocol, or has arrived from it. */
export interface Receipt {
  currency: string;
  amount: Decimal;
}

/** Returns the yield of an investment since its last credit, up to `now`. */
export const earnedUntil = (now: number, { balance, asset, creditedAt }: Investment): Decimal => {
  const yearly = balance.times(asset.apy).div(100);
  return roundToCurrency(yearly.times(now - creditedAt).div(YEAR), asset.coin);
};

/** Returns the smallest amount of which `left` remains after the fee of `percent`. */
function beforeFee(left: Decimal, percent: string, coin: string): Decimal {
  const unit = new Decimal(1).div(new Decimal(10).pow(currencies.get(coin)?.decimals ?? 0));
  let amount = roundToCurrency(left.div(new Decimal(100).minus(percent)).times(100), coin);
  while (amount.minus(feeFrom(amount, percent, coin)).lt(left)) amount = amount.plus(unit);
  return amount;
}

/** Returns how much more can be invested, or undefined if the protocol has no maximum. */
export const maxIncrease = ({ asset, balance }: Investment): Decimal | undefined =>
  asset.most === undefined ? undefined : Decimal.max(0, new Decimal(asset.most).minus(balance));

/** Returns how much can be withdrawn so that the rest still reaches the protocol's minimum. */
export const maxWithdrawal = ({ asset, balance }: Investment): Decimal =>
  Decimal.max(0, balance.minus(asset.least ?? 0));

/** A customer's investments in DeFi protocols. */
class Investor {
  investments: readonly Investment[] = [];
  /** The newest first. */
  operations: readonly DefiOperation[] = [];
  #lastId = 40;
  readonly #customer: Customer;
  readonly #world: World;
  readonly #wallet: string;
  readonly #account: string;

  constructor(customer: Customer, world: World) {
    this.#customer = customer;
    this.#world = world;
    this.#wallet = customer.uuid;
    this.#account = sideAccount(customer.uuid, 'defi');
  }

  invest(currency: string, provider: string, amount: Decimal): Receipt {
    const assets = findProtocol(provider)?.assets ?? [];
    const asset =
      assets.find((one) => one.currency === currency) ?? assets.find(({ coin }) => coin === currency);
    if (!asset) throw new Refusal(400, { currency: [`${provider} doesn't take "${currency}".`] });
    if (asset.isPaused) this.#refuse('paused');
    if (amount.lt(asset.least ?? 0) || amount.gt(asset.most ?? amount)) this.#refuse('limits');
    const investment: Investment = {
      id: this.#nextId(),
      protocol: provider,
      asset,
      balance: new Decimal(0),
      profit: new Decimal(0),
      creditedAt: this.#world.clock.now(),
    };
    return this.#putIn(investment, amount, 'DEP', () => {
      this.investments = [...this.investments, investment];
      this.#creditDays(investment);
    });
  }

  increase(id: string, amount: Decimal): Receipt {
    const investment = this.#find(id);
    if (amount.gt(maxIncrease(investment) ?? amount)) this.#refuse('limits');
    return this.#putIn(investment, amount, 'INC');
  }

  /** `amount` is what is to arrive in the wallet, after the fee. */
  withdraw(id: string, amount: Decimal, isAll: boolean): Receipt {
    const investment = this.#find(id);
    const { coin, carry = '0' } = investment.asset;
    // Credits today's yield first, so that it is withdrawn too.
    if (isAll) this.#credit(investment, this.#world.clock.now());
    const { balance } = investment;
    const taken = isAll ? balance : beforeFee(amount, carry, coin);
    if (taken.gt(balance)) throw new Refusal(400, { amount: ['Insufficient balance'] });
    if (taken.lt(balance) && taken.gt(maxWithdrawal(investment))) this.#refuse('limits');

    const received = isAll ? taken.minus(feeFrom(taken, carry, coin)) : amount;
    this.#book('DEPOSIT', coin, received, [
      { from: this.#account, to: this.#wallet, currency: coin, amount: received },
      { from: this.#account, to: house.fees, currency: coin, amount: taken.minus(received) },
    ]);
    investment.balance = balance.minus(taken);
    this.#record(isAll ? 'WIT' : 'DEC', received, investment, carry);
    if (investment.balance.isZero()) this.investments = this.investments.filter((one) => one !== investment);
    return { currency: coin, amount: received };
  }

  #find(id: string): Investment {
    const found = this.investments.find((one) => String(one.id) === id);
    if (!found) throw new Refusal(400, { investment: [`There is no investment "${id}".`] });
    if (found.asset.isPaused) this.#refuse('paused');
    return found;
  }

  #putIn(investment: Investment, amount: Decimal, type: 'DEP' | 'INC', whenBooked?: () => void): Receipt {
    const { coin, setup = '0' } = investment.asset;
    const fee = feeFrom(amount, setup, coin);
    const kept = amount.minus(fee);
    this.#book('WITHDRAWAL', coin, amount, [
      { from: this.#wallet, to: this.#account, currency: coin, amount: kept },
      { from: this.#wallet, to: house.fees, currency: coin, amount: fee },
    ]);
    whenBooked?.();
    investment.balance = investment.balance.plus(kept);
    this.#record(type, amount, investment, setup);
    return { currency: coin, amount };
  }

  /** Books the money at once and adds a transaction to the customer's history. */
  #book(txn_type: 'DEPOSIT' | 'WITHDRAWAL', coin: string, amount: Decimal, debits: Entry[]): void {
    const described = describeAmount(amount, coin, this.#customer, this.#world);
    const historyEntry = { ...described, txn_type, txn_class: 'BALANCE', gateway: 'defi' };
    moveMoney({ historyEntry, debits }, this.#customer, this.#world);
  }

  /** Credits yields every day, also without a request, because the customer's totals include them. */
  #creditDays(investment: Investment): void {
    if (!this.investments.includes(investment)) return;
    const { scheduler, clock } = this.#world;
    while (investment.creditedAt + DAY <= clock.now()) this.#credit(investment, investment.creditedAt + DAY);
    scheduler.after(investment.creditedAt + DAY - clock.now(), () => this.#creditDays(investment));
  }

  #credit(investment: Investment, until: number): void {
    const amount = earnedUntil(until, investment);
    investment.creditedAt = until;
    if (amount.isZero()) return;
    const { coin: currency } = investment.asset;
    this.#world.books.post([{ from: house.stock, to: this.#account, currency, amount }]);
    investment.balance = investment.balance.plus(amount);
    investment.profit = investment.profit.plus(amount);
    this.#record('PRO', amount, investment, '0', until);
  }

  #record(
    type: DefiOperation['type'],
    amount: Decimal,
    { id: investmentId, asset: { coin: currency } }: Investment,
    feePercentage: string,
    at = this.#world.clock.now(),
  ): void {
    const operation = { id: this.#nextId(), investmentId, type, at, currency, amount, feePercentage };
    this.operations = [operation, ...this.operations].sort((one, other) => other.at - one.at);
  }

  #nextId(): number {
    this.#lastId += 1;
    return this.#lastId;
  }

  #refuse(reason: keyof typeof texts): never {
    throw new Refusal(400, localize(this.#customer.language, texts[reason]));
  }
}

export const investorOf = createCustomerState((customer, world) => new Investor(customer, world));
