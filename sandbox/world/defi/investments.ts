import { Decimal } from 'decimal.js';
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { calculateFee, type Entry, getSideAccount, house, roundToCurrency } from '../books.ts';
import { milliseconds } from '../clock.ts';
import { currencies } from '../currencies.ts';
import type { Customer } from '../customers.ts';
import { moveMoney } from '../movement.ts';
import { describeAmount } from '../operations/amounts.ts';
import { createCustomerState } from '../state.ts';
import type { World } from '../world.ts';
import { type Asset, findProtocol, isPaused } from './protocols.ts';

const DAY_MS = milliseconds({ days: 1 });
const YEAR_MS = 365 * DAY_MS;

const refusalTexts = {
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
export const calculateYield = (now: number, { balance, asset, creditedAt }: Investment): Decimal => {
  const yearlyYield = balance.times(asset.apy).div(100);
  return roundToCurrency(yearlyYield.times(now - creditedAt).div(YEAR_MS), asset.coin);
};

/** Returns the smallest amount of which `netAmount` is left after the fee. */
function getGrossAmount(netAmount: Decimal, feePercent: string, coin: string): Decimal {
  const decimals = currencies.get(coin)?.decimals ?? 0;
  const smallestUnit = new Decimal(1).div(new Decimal(10).pow(decimals));
  const percentAfterFee = new Decimal(100).minus(feePercent);
  let grossAmount = roundToCurrency(netAmount.div(percentAfterFee).times(100), coin);
  // Both the amount and its fee are rounded, so the first result can be a few units too low.
  while (grossAmount.minus(calculateFee(grossAmount, feePercent, coin)).lt(netAmount))
    grossAmount = grossAmount.plus(smallestUnit);
  return grossAmount;
}

/** Returns how much more can be invested, or undefined if the protocol has no maximum. */
export const getMaxIncrease = ({ asset, balance }: Investment): Decimal | undefined =>
  asset.maxAmount === undefined ? undefined : Decimal.max(0, new Decimal(asset.maxAmount).minus(balance));

/** Returns how much can be withdrawn so that the rest still reaches the protocol's minimum. */
export const getMaxWithdrawal = ({ asset, balance }: Investment): Decimal =>
  Decimal.max(0, balance.minus(asset.minAmount ?? 0));

/** A customer's investments in DeFi protocols. */
class Investor {
  investments: readonly Investment[] = [];
  /** The newest first. */
  operations: readonly DefiOperation[] = [];
  #lastId = 40;
  readonly #customer: Customer;
  readonly #world: World;
  /** The accounts in the books: of the customer's main balance, and of the investments. */
  readonly #mainAccount: string;
  readonly #defiAccount: string;

  constructor(customer: Customer, world: World) {
    this.#customer = customer;
    this.#world = world;
    this.#mainAccount = customer.uuid;
    this.#defiAccount = getSideAccount(customer.uuid, 'defi');
  }

  /** Starts an investment. `currency` is an asset's `currency` or `coin`. */
  invest(currency: string, provider: string, amount: Decimal): Receipt {
    const assets = findProtocol(provider)?.assets ?? [];
    const asset =
      assets.find((candidate) => candidate.currency === currency) ??
      assets.find(({ coin }) => coin === currency);
    if (!asset) throw new Refusal(400, { currency: [`${provider} doesn't take "${currency}".`] });
    if (isPaused(asset, this.#world)) this.#refuse('paused');
    if (amount.lt(asset.minAmount ?? 0) || amount.gt(asset.maxAmount ?? amount)) this.#refuse('limits');
    const investment: Investment = {
      id: this.#nextId(),
      protocol: provider,
      asset,
      balance: new Decimal(0),
      profit: new Decimal(0),
      creditedAt: this.#world.clock.now(),
    };
    return this.#deposit(investment, amount, 'DEP', () => {
      this.investments = [...this.investments, investment];
      this.#creditDailyYields(investment);
    });
  }

  increase(id: string, amount: Decimal): Receipt {
    const investment = this.#find(id);
    if (amount.gt(getMaxIncrease(investment) ?? amount)) this.#refuse('limits');
    return this.#deposit(investment, amount, 'INC');
  }

  /** `amount` is what is to arrive in the main balance, after the fee. It is ignored if `isAll` is true. */
  withdraw(id: string, amount: Decimal, isAll: boolean): Receipt {
    const investment = this.#find(id);
    const { coin, carry: feePercent = '0' } = investment.asset;
    // Credits today's yield first, so that it is withdrawn too.
    if (isAll) this.#creditYield(investment, this.#world.clock.now());
    const { balance } = investment;
    const grossAmount = isAll ? balance : getGrossAmount(amount, feePercent, coin);
    if (grossAmount.gt(balance)) throw new Refusal(400, { amount: ['Insufficient balance'] });
    const isPartial = grossAmount.lt(balance);
    if (isPartial && grossAmount.gt(getMaxWithdrawal(investment))) this.#refuse('limits');

    const netAmount = isAll ? grossAmount.minus(calculateFee(grossAmount, feePercent, coin)) : amount;
    const fee = grossAmount.minus(netAmount);
    this.#book('DEPOSIT', coin, { amount: netAmount, fee }, [
      { from: this.#defiAccount, to: this.#mainAccount, currency: coin, amount: netAmount },
      { from: this.#defiAccount, to: house.fees, currency: coin, amount: fee },
    ]);
    investment.balance = balance.minus(grossAmount);
    this.#record(isAll ? 'WIT' : 'DEC', netAmount, investment, feePercent);
    if (investment.balance.isZero())
      this.investments = this.investments.filter((candidate) => candidate !== investment);
    return { currency: coin, amount: netAmount };
  }

  #find(id: string): Investment {
    const investment = this.investments.find((candidate) => String(candidate.id) === id);
    if (!investment) throw new Refusal(400, { investment: [`There is no investment "${id}".`] });
    if (isPaused(investment.asset, this.#world)) this.#refuse('paused');
    return investment;
  }

  /** Adds money to an investment. `onBooked` is called before the investment's balance changes. */
  #deposit(investment: Investment, amount: Decimal, type: 'DEP' | 'INC', onBooked?: () => void): Receipt {
    const { coin, setup: feePercent = '0' } = investment.asset;
    const fee = calculateFee(amount, feePercent, coin);
    const netAmount = amount.minus(fee);
    this.#book('WITHDRAWAL', coin, { amount, fee }, [
      { from: this.#mainAccount, to: this.#defiAccount, currency: coin, amount: netAmount },
      { from: this.#mainAccount, to: house.fees, currency: coin, amount: fee },
    ]);
    onBooked?.();
    investment.balance = investment.balance.plus(netAmount);
    this.#record(type, amount, investment, feePercent);
    return { currency: coin, amount };
  }

  /**
   * Books the money at once and adds a transaction to the customer's history. Its total is the amount that has left
   * or reached the main balance, so the fee isn't added.
   */
  #book(
    txn_type: 'DEPOSIT' | 'WITHDRAWAL',
    coin: string,
    { amount, fee }: Record<'amount' | 'fee', Decimal>,
    debits: Entry[],
  ): void {
    const describe = (coins: Decimal) => describeAmount(coins, coin, this.#customer, this.#world);
    const amountFields = { ...describe(amount), fee: describe(fee).amount };
    const historyEntry = { ...amountFields, txn_type, txn_class: 'BALANCE', gateway: 'defi' };
    moveMoney({ historyEntry, debits }, this.#customer, this.#world);
  }

  /** Credits yields every day, also without a request, because the customer's totals include them. */
  #creditDailyYields(investment: Investment): void {
    const hasEnded = !this.investments.includes(investment);
    if (hasEnded) return;
    const { scheduler, clock } = this.#world;
    const getNextCredit = () => investment.creditedAt + DAY_MS;
    while (getNextCredit() <= clock.now()) this.#creditYield(investment, getNextCredit());
    scheduler.after(getNextCredit() - clock.now(), () => this.#creditDailyYields(investment));
  }

  #creditYield(investment: Investment, until: number): void {
    const amount = calculateYield(until, investment);
    investment.creditedAt = until;
    if (amount.isZero()) return;
    const { coin: currency } = investment.asset;
    this.#world.books.post([{ from: house.stock, to: this.#defiAccount, currency, amount }]);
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
    this.operations = [operation, ...this.operations].sort((a, b) => b.at - a.at);
  }

  #nextId(): number {
    this.#lastId += 1;
    return this.#lastId;
  }

  #refuse(reason: keyof typeof refusalTexts): never {
    throw new Refusal(400, localize(this.#customer.language, refusalTexts[reason]));
  }
}

export const getInvestor = createCustomerState((customer, world) => new Investor(customer, world));
