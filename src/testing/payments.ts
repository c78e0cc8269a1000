import { act, screen } from '@testing-library/react-native';
import { toDecimal } from '@zelto/core-library';
import type { testSandbox } from '@/api/testing/testSandbox';
import { type KnownDestination, openRoute } from '@/app/shared/navigation';
import { currencies } from '../../sandbox/world/currencies';
import type { Transaction } from '../../sandbox/world/transactions';
import { press, readTexts, type } from './customer';
import { openedPages, waitFor } from './phone';
import { renderRoute } from './renderRoute';

export const PRICE_CHANGED = 'The price or the fee has changed. Check the details and confirm again.';
export const RECEIVER_CHANGED =
  "The recipient's details have changed. Check who gets the money and confirm again.";

/** How a customer makes a payment, and what they read of it. */
export interface Payment {
  name: string;
  /** The customer's e-mail address without its domain. By default "argentina". */
  customer?: string;
  /** The screen from which the customer has come, if the payment can lead back to it. */
  origin?: KnownDestination;
  getRoute: () => KnownDestination;
  /** Goes from the route to the button that pays. */
  fill?: () => Promise<unknown>;
  button: string;
  /** The receiver as the confirmation shows them, or another text that the payment is booked with. */
  receiver?: string;
  /** Returns the booked amounts that the confirmation shows. By default, the changes of the balances. */
  getBooked?: (transaction: Transaction) => string[];
  /**
   * Title of the result. There is none if the customer pays on the page of a payment service, which is opened.
   */
  result?: string;
}

/** Returns the amounts in the texts, such as "1234.5 ARS" for "1.234,50 ARS" and for "$ 1.234,50". */
function readAmounts(texts: readonly string[], money: string, customer = 'argentina'): string[] {
  const isCodeFirst = ['brasil', 'colombia', 'uruguay'].includes(customer);
  const withCodes = texts
    .join(' ')
    .replace(/R?\$\s(\d[\d.,]*)/g, isCodeFirst ? `${money} $1` : `$1 ${money}`);
  const pattern = isCodeFirst
    ? /(?<code>[A-Z]{3,5})\s(?<digits>\d[\d.,]*)/g
    : /(?<digits>\d[\d.,]*)\s(?<code>[A-Z]{3,5})\b/g;
  const [thousandsSeparator, decimalSeparator] = customer === 'mexico' ? [',', '.'] : ['.', ','];
  return [...withCodes.matchAll(pattern)].map(({ groups: { digits = '', code } = {} }) => {
    const amount = toDecimal(digits.replaceAll(thousandsSeparator, '').replace(decimalSeparator, '.'));
    return `${amount.toFixed()} ${code}`;
  });
}

/** Fills in the form of a transfer between the wallet and the trading account. */
export async function fillInTradeTransfer(currency: string, amount: string): Promise<void> {
  await press('transfer-currency');
  await press(`balance-choice-${currency}`);
  await press('change-currency-button');
  await type('transfer-amount', amount);
}

/** Functions for the tests of payments against a sandbox. */
export function createPaymentTester(sandbox: ReturnType<typeof testSandbox>) {
  const getCustomer = (name = 'argentina') => sandbox.control.customer(`${name}@zelto.test`);
  const getBalances = (customer: string | undefined) =>
    [...currencies.keys()].map((code) => ({
      code,
      balance: sandbox.control.world.books.balance(getCustomer(customer).uuid, code),
    }));

  return {
    getCustomer,

    /** Opens a payment up to the button that sends it. */
    async open({ customer, origin, getRoute, fill }: Payment): Promise<void> {
      await sandbox.signIn(getCustomer(customer).email);
      await renderRoute(origin ?? getRoute());
      if (origin) await act(async () => openRoute(getRoute()));
      await fill?.();
    },

    /** Makes the payment. Expects that it is booked, and its result shown, as the confirmation says. */
    async pay({ customer, button, receiver, getBooked, result }: Payment): Promise<void> {
      openedPages.length = 0;
      const confirmation = await readTexts();
      const { email, account } = getCustomer(customer);
      const earlierBalances = getBalances(customer);
      const earlierTransaction = sandbox.getLastTransaction(email);
      await press(button);
      if (result) await waitFor(() => expect(screen.queryAllByText(result)).not.toEqual([]));
      const resultTexts = await readTexts();

      const transaction = sandbox.getLastTransaction(email);
      if (!transaction || transaction === earlierTransaction) throw new Error('Nothing was booked');
      const moved = getBalances(customer).flatMap(({ code, balance }, index) => {
        const difference = balance.minus(earlierBalances[index]?.balance ?? 0).abs();
        return difference.isZero() ? [] : [`${difference.toFixed()} ${code}`];
      });
      const booked = getBooked?.(transaction) ?? moved;
      const confirmed = readAmounts(confirmation, account.currency, customer);
      expect(booked).not.toEqual([]);
      expect(confirmed).toEqual(expect.arrayContaining(booked));
      if (receiver) {
        expect(confirmation).toContainEqual(expect.stringContaining(receiver));
        expect(JSON.stringify(transaction)).toContain(receiver);
      }
      expect(openedPages).toEqual(result ? [] : [transaction.redirect]);
      if (!result) return;
      // What an amount is worth may have changed since.
      const exactTexts = resultTexts.filter((text) => !/[=≈]/.test(text));
      const fee = `${toDecimal(transaction.fee).toFixed()} ${transaction.currency}`;
      expect([...confirmed, fee]).toEqual(
        expect.arrayContaining(readAmounts(exactTexts, account.currency, customer)),
      );
    },
  };
}
