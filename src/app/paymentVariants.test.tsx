import { fireEvent, screen } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import type { BankAccount } from '@/store/slices/bankAccounts';
import { press, type, typeOnKeypad } from '@/testing/customer';
import { createPaymentTester, fillInTradeTransfer, type Payment } from '@/testing/payments';
import { getLightningAddress } from '../../sandbox/world/addresses';
import { getBankAccounts } from '../../sandbox/world/bankAccounts';
import { getPayees } from '../../sandbox/world/operations/pay';

const sandbox = testSandbox();
const { getCustomer, open, pay } = createPaymentTester(sandbox);

const getSavedAccount = (customer: string) => {
  const [account] = getBankAccounts(getCustomer(customer), sandbox.control.world);
  if (!account) throw new Error('This customer has a saved account');
  return account;
};
const payFeeInZlt = async () => {
  await fireEvent(screen.getByLabelText(/^If you pay the fee with ZLT/), 'valueChange', true);
};
/** Returns a function that sets the status of the customer's next payment. */
const endNext =
  (status: 'HOLD' | 'PRO' | 'CAN', customer = 'argentina') =>
  async () =>
    sandbox.control.endNext(`${customer}@zelto.test`, status);

const variants: Payment[] = [
  {
    name: 'a purchase with its fee in ZLT',
    getRoute: () => ({
      name: 'BuyCryptoConfirm',
      params: { gateway: 'balance', currency: 'BTC', amount: '20199.5' },
    }),
    fill: payFeeInZlt,
    button: 'Buy',
    getBooked: ({ amount, alt_fee, crypto_amount }) => [
      `${amount} ARS`,
      `${alt_fee} ZLT`,
      `${crypto_amount} BTC`,
    ],
    result: 'Successful purchase!',
  },
  {
    name: 'a swap of two coins, with the amount to get',
    getRoute: () => ({ name: 'Swap', params: { currencyFrom: 'USDT', currencyTo: 'ETH' } }),
    fill: async () => {
      await type('You get', '0,01');
      await press('Preview swap');
    },
    button: 'Confirm swap',
    result: 'Successful swap!',
  },
  {
    name: 'a swap with its fee in ZLT',
    getRoute: () => ({
      name: 'Swap',
      params: { currencyFrom: 'ARS', currencyTo: 'BTC', amount: '20199.5', isPromiseSwap: true },
    }),
    fill: payFeeInZlt,
    button: 'Confirm swap',
    getBooked: ({ amount, alt_fee, crypto_amount }) => [
      `${amount} ARS`,
      `${alt_fee} ZLT`,
      `${crypto_amount} BTC`,
    ],
    result: 'Successful purchase!',
  },
  {
    name: 'a withdrawal to a Pix key',
    customer: 'brasil',
    getRoute: () => ({
      name: 'CashOutConfirm',
      params: { gateway: 'pix', pixKey: 'brasil@zelto.test', amount: '50.5' },
    }),
    button: 'Confirm',
    receiver: 'brasil@zelto.test',
    result: "Done! You've made your withdrawal",
  },
  {
    name: 'a withdrawal to a saved bank account',
    customer: 'colombia',
    getRoute: () => ({
      name: 'CashOutConfirm',
      params: {
        gateway: 'bank-transfer',
        bankAccount: String(getSavedAccount('colombia').id),
        amount: '50000',
      },
    }),
    button: 'Confirm',
    result: 'Your withdrawal is in process',
  },
  {
    name: 'a withdrawal to an alias',
    getRoute: () => ({
      name: 'CashOutConfirm',
      params: { gateway: 'bank-transfer-cvu', bankAccount: 'julieta.acosta', amount: '20199.5' },
    }),
    button: 'Confirm',
    // The confirmation shows the owner of the account, but not the alias.
    getBooked: ({ amount, gateway_data }) =>
      gateway_data?.bank_account === 'julieta.acosta' ? [`${amount} ARS`] : [],
    result: "Done! You've made your withdrawal",
  },
  {
    name: 'a sale that is paid out to a bank',
    customer: 'uruguay',
    getRoute: () => ({
      name: 'ConfirmCashOutGlobal',
      params: {
        ticker: 'BTC',
        gateway: 'bank-transfer',
        amount: '0.00123456',
        account: getSavedAccount('uruguay') as unknown as BankAccount,
      },
    }),
    button: 'Continue',
    getBooked: ({ crypto_amount, total }) => [`${crypto_amount} BTC`, `${total} UYU`],
    result: 'Successful withdrawal!',
  },
  {
    name: 'a sale that is paid out and fails',
    customer: 'mexico',
    getRoute: () => ({
      name: 'ConfirmCashOutGlobal',
      params: { ticker: 'BTC', gateway: 'mercadopago', amount: '0.00123456', email: 'ana@zelto.test' },
    }),
    fill: endNext('CAN', 'mexico'),
    button: 'Continue',
    getBooked: ({ crypto_amount, total }) => [`${crypto_amount} BTC`, `${total} MXN`],
    result: 'Sale rejected',
  },
  {
    name: 'a purchase of a coin without a fee',
    getRoute: () => ({ name: 'BuyCryptoAmount', params: { gateway: 'balance', currency: 'ZQD' } }),
    fill: async () => {
      expect(await typeOnKeypad('20199.5')).toContain('0% fee to trade');
      await press('Continue');
    },
    button: 'Buy',
    result: 'Successful purchase!',
  },
  {
    name: 'a sale of a coin without a fee',
    getRoute: () => ({ name: 'SellCryptoAmount', params: { currency: 'ZQD' } }),
    fill: async () => {
      expect(await typeOnKeypad('12.5')).toContain('0% fee to trade');
      await press('Continue');
    },
    button: 'Sell',
    result: 'Successful sale!',
  },
  {
    name: 'a sale on hold',
    getRoute: () => ({ name: 'SellCryptoAmount', params: { crypto: 'BTC' } }),
    fill: async () => {
      await typeOnKeypad('0.00123456');
      await press('Continue');
      await endNext('HOLD')();
    },
    button: 'Sell',
    result: 'Your sale is in process',
  },
  {
    name: 'a sale on hold that is paid out',
    customer: 'mexico',
    getRoute: () => ({
      name: 'ConfirmCashOutGlobal',
      params: { ticker: 'BTC', gateway: 'mercadopago', amount: '0.00123456', email: 'ana@zelto.test' },
    }),
    fill: endNext('HOLD', 'mexico'),
    button: 'Continue',
    getBooked: ({ crypto_amount }) => [`${crypto_amount} BTC`],
    result: 'Your sale is in process',
  },
  {
    name: 'a transfer in process to a payment handle',
    getRoute: () => ({
      name: 'TagConfirm',
      params: {
        receiver: { first_name: 'Bruna', last_name: 'Carvalho', qz_tag: 'brunacarvalho' },
        currency: 'BTC',
        amount: '0.00123456',
        reason: '',
      },
    }),
    fill: endNext('PRO'),
    button: 'Send',
    result: 'Your transfer is in process',
  },
  {
    name: 'a purchase on hold',
    getRoute: () => ({
      name: 'BuyCryptoConfirm',
      params: { gateway: 'balance', currency: 'BTC', amount: '20199.5' },
    }),
    fill: endNext('HOLD'),
    button: 'Buy',
    result: 'Your purchase is in process',
  },
  {
    name: 'a withdrawal on hold',
    getRoute: () => ({
      name: 'CashOutConfirm',
      params: { gateway: 'bank-transfer-cvu', bankAccount: 'julieta.acosta', amount: '20199.5' },
    }),
    fill: endNext('HOLD'),
    button: 'Confirm',
    result: 'Your withdrawal is in process',
  },
  {
    name: 'a transfer by a link with a memo and without an amount',
    getRoute: () => {
      const { address } = sandbox.getAddress('mexico@zelto.test', 'USDC', 'stellar');
      sandbox.control.receive('argentina@zelto.test', '50', 'USDC');
      return {
        name: 'SendCryptoConfirm',
        params: {
          currency: 'USDC',
          network: 'stellar',
          address,
          memo: ' 987654321 ',
          amount: '0',
        },
      };
    },
    fill: async () => {
      await typeOnKeypad('12.5');
      await press('btn-send-crypto-amount');
      await press('send-confirm-accept');
    },
    button: 'Confirm transfer',
    receiver: '987654321',
    result: 'Transfer in process',
  },
  {
    name: 'a payment to a Lightning address',
    getRoute: () => ({
      name: 'SendCryptoConfirm',
      params: {
        currency: 'BTC',
        network: 'lightning',
        address: getLightningAddress(getCustomer('mexico')),
        amount: '0.0002',
        ln_invoice_desc: 'Two coffees',
      },
    }),
    fill: () => press('send-confirm-accept'),
    button: 'Confirm transfer',
    receiver: 'Two coffees',
    result: 'Transfer in process',
  },
  {
    name: 'a payment to a merchant out of the balance in pesos',
    getRoute: () => {
      getPayees(sandbox.control.world).set('CAFELUNA', 'Café Luna');
      const merchant = { merchant: 'Café Luna', destinationPaymentId: 'CAFELUNA' };
      const bill = { ...merchant, gateway: 'coelsa', amount: 1234.5, currency: 'ARS' };
      return { name: 'PayConfirm', params: { bill, currency: 'ARS' } };
    },
    button: 'Pay',
    receiver: 'Café Luna',
    result: 'Payment confirmed!',
  },
  {
    name: 'the withdrawal of all that is in a DeFi protocol',
    customer: 'defi',
    getRoute: () => ({
      name: 'DefiCashinAndCashoutConfirm',
      params: { isCashin: false, crypto: 'STETH', protocol: 'LIDO', crypto_amount: '0.05', balance: '0.05' },
    }),
    button: 'Confirm',
    result: "You've withdrawn your deposit",
  },
  {
    name: 'a transfer from the trading account',
    customer: 'trader',
    getRoute: () => ({ name: 'ZeltoTradeTransfer' }),
    fill: async () => {
      await press('btn-transfer-switch');
      await fillInTradeTransfer('BTC', '0,001');
    },
    button: 'Continue',
    // The other direction is booked as "SEND".
    getBooked: ({ txn_type, crypto_amount }) => (txn_type === 'RECEIVE' ? [`${crypto_amount} BTC`] : []),
    result: 'Successful transfer!',
  },
];

test.each(variants)('$name is booked as the confirmation shows it', async (payment) => {
  sandbox.control.world.clock.stop();
  await open(payment);
  await pay(payment);
});
