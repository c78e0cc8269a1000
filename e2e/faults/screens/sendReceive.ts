import type { Screen } from '../screen.ts';
import { field } from '../steps.ts';

const ETH = { currency: 'ETH' };
const receiver = { first_name: 'Bruna', last_name: 'Carvalho', qz_tag: 'brunacarvalho' };

export const screens: Screen[] = [
  { customer: 'argentina', route: 'Receive', proof: 'Bitcoin' },
  { customer: 'mexico', route: 'Receive', proof: 'Bitcoin' },
  {
    customer: 'argentina',
    route: 'ReceiveCrypto',
    params: ETH,
    proof: /^0x/,
    // The list of networks opens by itself.
    steps: (page) => page.getByRole('dialog').getByRole('button', { name: 'Close' }).click(),
  },
  { customer: 'argentina', route: 'SendCrypto', proof: 'Bitcoin' },
  { customer: 'brasil', route: 'SendCrypto', proof: 'Bitcoin' },
  { customer: 'argentina', route: 'SendCryptoAddress', params: ETH, proof: /^Ethereum/ },
  {
    customer: 'argentina',
    route: 'SendCryptoAmount',
    params: { ...ETH, network: 'ethereum', address: '0x0ED74D6030D7A7a9A54ef0d29a365F5a3A9577CD' },
    proof: 'Total to debit',
  },
  { customer: 'argentina', route: 'SendSuperInput', proof: 'My accounts' },
  { customer: 'argentina', route: 'Tag', proof: 'Send crypto' },
  { customer: 'argentina', route: 'TagMyTags', proof: 'anasuarez' },
  { customer: 'argentina', route: 'TagUserSelection', proof: 'Bruna Carvalho' },
  { customer: 'argentina', route: 'TagSelectCurrency', params: { receiver }, proof: 'BTC' },
  {
    customer: 'argentina',
    route: 'PayPaymentId',
    proof: 'Current price',
    steps: (page) => field(page, 'input-payment-id').fill('LIBRERIA'),
  },
  {
    customer: 'argentina',
    route: 'Uma',
    proof: "You're sending to",
    async steps(page) {
      await field(page, 'input-uma-tag').fill('$julia@wallet.example');
      await field(page, 'btn-uma-complete-tag-continue').click();
    },
  },
];
