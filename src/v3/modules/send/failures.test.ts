import { testSandbox } from '@/api/testing/testSandbox';
import { press, submit, type } from '@/testing/customer';
import { testRequests, testScreens } from '@/testing/failures';
import { renderRoute } from '@/testing/renderRoute';
import { startPayment } from '../../../../sandbox/world/uma';

const sandbox = testSandbox();

async function openUmaPayment() {
  await sandbox.signIn('argentina@zelto.test');
  const { customer, world } = sandbox.control;
  const { uuid } = startPayment('$julia@wallet.example', customer('argentina@zelto.test'), world);
  await renderRoute({ name: 'UmaCompleteAmount', params: { uuid } });
}

const ETH = { currency: 'ETH' };
const transfer = { ...ETH, network: 'ethereum', address: '0x0ED74D6030D7A7a9A54ef0d29a365F5a3A9577CD' };
const receiver = { first_name: 'Bruna', last_name: 'Carvalho', qz_tag: 'brunacarvalho' };
const bill = {
  gateway: 'coelsa',
  amount: 12500.5,
  currency: 'ARS',
  merchant: 'Librería del Sur',
  destinationPaymentId: 'LIBRERIA',
};

testRequests(sandbox, [
  {
    name: 'another payment handle',
    open: { name: 'TagEditZeltoTag' },
    fill: () => type('input-edit-zelto-tag', 'new.tag.1'),
    send: () => press('btn-edit-zelto-tag-primary'),
    request: 'PATCH /api/v3/accounts/update-tag/',
    result: 'You edited your Zelto Tag',
  },
  {
    name: 'whether a payment needs a code',
    open: { name: 'TagConfirm', params: { ...ETH, receiver, amount: '0.01', reason: '' } },
    send: () => press('btn-tag-confirm-primary'),
    request: 'POST /api/v3/transactions/need-otp/',
    result: 'Successful transfer!',
    isRepeatable: true,
  },
  {
    name: 'price of a UMA payment',
    open: openUmaPayment,
    fill: () => type('input-uma-amount', '12,5'),
    send: () => press('btn-uma-complete-amount-continue'),
    request: 'POST /api/v4/uma/pay/',
    result: 'btn-confirm-uma-txn',
    isRepeatable: true,
  },
  {
    name: 'search for a receiver',
    open: { name: 'SendSuperInput' },
    fill: () => type('input-super-input', 'julieta.acosta'),
    send: async () => {
      // A text without results isn't searched for again until it is changed.
      await type('input-super-input', '');
      await type('input-super-input', 'julieta.acosta');
      await submit('input-super-input');
    },
    request: 'POST /api/v4/superinput/discover/',
    result: 'Select the destination account',
    isRepeatable: true,
  },
]);

testScreens(sandbox, [
  { open: { name: 'ReceiveSelectCurrency' } },
  // The title names the currency once it is known to exist.
  { open: { name: 'ReceiveCrypto', params: { ...ETH, network: 'polygon' } }, extras: /^Receive$/ },
  { open: { name: 'SendCryptoSelectCrypto' } },
  // What the fees are worth.
  { open: { name: 'SendCryptoAddress', params: ETH }, extras: /^Network fee/ },
  { open: { name: 'SendCryptoAmount', params: transfer } },
  { open: { name: 'SendCryptoConfirm', params: { ...transfer, amount: '0.01' } } },
  { open: { name: 'SendSuperInput' } },
  { open: { name: 'TagMyTags' } },
  { open: { name: 'TagUserSelection' } },
  { open: { name: 'TagSelectCurrency', params: { receiver } } },
  { open: { name: 'TagInput', params: { ...ETH, receiver } } },
  { open: { name: 'PayConfirm', params: { bill, ...ETH } } },
  { open: { name: 'UmaCompleteTag' }, fill: () => type('input-uma-tag', '$julia@wallet.example') },
  { name: 'UmaCompleteAmount', open: openUmaPayment },
]);
