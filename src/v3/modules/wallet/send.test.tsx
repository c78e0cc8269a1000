import { testSandbox } from '@/api/testing/testSandbox';
import { canPress, joinTexts, press, submit, type, waitForText } from '@/testing/customer';
import { wait } from '@/testing/phone';
import { getDepositAddress } from '../../../../sandbox/world/addresses';
import { createNamedAddress } from '../../../../sandbox/world/chain/tokens';
import { getWalletAddress } from '../../../../sandbox/world/chain/wallets';
import { openWallet } from './testing/openWallet';

const sandbox = testSandbox();
const RECIPIENT = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
const SEND = '/orvane/accounts/*/v1/signAndSend';

async function chooseRecipient(token: string) {
  await press('Send');
  await press(`send-${token}`);
  await type('destination', RECIPIENT);
  return press('destination-result');
}

/** Writes an amount of smallest units with all its digits, as the wallet does in Argentina. */
const formatUnits = (units: bigint, decimals: number) => {
  const text = String(units).padStart(decimals + 1, '0');
  return `${text.slice(0, -decimals)},${text.slice(-decimals)}`.replace(/,?0*$/, '');
};

const chooseFastest = async () => {
  await press('priority-dropdown');
  await press('gas-priority-3');
};
const setOwnFees = async () => {
  await press('priority-dropdown');
  await press('gas-priority-4');
  await type('custom-gas-maxFee', '50');
  await type('custom-gas-tip', '2');
  await type('custom-gas-limit', '80000');
  await press('save-custom-gas-button');
};
const typeDollars = async () => {
  await press('send-unit');
  await type('send-amount', '100');
};
const typeOne = () => type('send-amount', '1,5');
const pressMax = () => press('orvane-send-transaction-max');

test.each([
  [
    'a token with the highest priority',
    '1',
    'DAI',
    18,
    [typeOne, chooseFastest],
    'Priority High',
    '319,25 DAI',
  ],
  [
    "a token at the customer's own fees",
    '1',
    'DAI',
    18,
    [typeOne, setOwnFees],
    'Priority Advanced',
    '319,25 DAI',
  ],
  ['an amount in dollars', '1', 'ETH', 18, [typeDollars], '≈ 100,00 USD', ' ETH'],
  [
    'the whole balance of a coin',
    '56',
    'BNB',
    18,
    [pressMax],
    'BNB Chain (BEP-20)',
    "You'll need BNB to pay fees",
  ],
  ['a part of a balance after "max"', '137', 'USDT', 6, [pressMax, typeOne], 'Polygon (MATIC)', '56,7 USDT'],
] as const)('sends %s exactly as confirmed', async (_, chain, token, decimals, steps, detail, left) => {
  await openWallet(sandbox, { chain });
  await chooseRecipient(token);
  for (const step of steps) await step();
  const review = joinTexts(await press('continue-trx-button'));
  await press('send-trx-button');
  const home = joinTexts(await press('success-go-back-button'));

  const [sent = {}, ...more] = sandbox.getSent<Record<string, string>>(SEND);
  expect(more).toEqual([]);
  const isCoin = sent.data === '0x';
  const recipient = isCoin ? sent.to?.slice(2) : sent.data?.slice(34, 74);
  expect(recipient?.toLowerCase()).toBe(RECIPIENT.slice(2).toLowerCase());
  const units = BigInt(isCoin ? (sent.value ?? 0) : `0x${sent.data?.slice(74)}`);
  expect(review).toContain(`You'll send ${formatUnits(units, decimals)} ${token}`);
  const fee = BigInt(sent.gasLimit ?? 0) * BigInt(sent.maxFeePerGas ?? sent.gasPrice ?? 0);
  // Fees are rounded to 8 decimals.
  expect(review).toContain(`Network fee ${formatUnits((fee + 5_000_000_000n) / 10_000_000_000n, 8)}`);
  expect(review).toContain(detail);
  expect(home).toContain(left);
});

const confirm = async () => {
  await press('continue-trx-button');
  return joinTexts(await press('send-trx-button'));
};
const fillIn = async () => {
  await chooseRecipient('ETH');
  await type('send-amount', '0,1');
};
const startAgain = async () => {
  await press('error-go-back-button');
  await fillIn();
};
const stay = async () => undefined;

test.each([
  ['refuses a transfer', SEND, { status: 400 }, 'Nothing was sent', startAgain, 'on its way', 2],
  [
    'loses the response to a transfer',
    SEND,
    { status: 504, processed: true },
    'It may have gone through',
    startAgain,
    'An earlier payment is still on its way',
    1,
  ],
  [
    "doesn't unlock the keys",
    '/api/users/get-orvane-token',
    { status: 400, body: ['Try later'], times: 2 },
    'Try later',
    stay,
    'on its way',
    1,
  ],
])(
  'if the back end %s, the customer is told, and pays no second time by mistake',
  async (_, path, fault, message, prepare, nextMessage, count) => {
    sandbox.control.fault(path, fault);
    await openWallet(sandbox);
    await fillIn();
    expect(await confirm()).toContain(message);
    await prepare();
    expect(await confirm()).toContain(nextMessage);
    expect(sandbox.getSent<Record<string, string>>(SEND)).toHaveLength(count);
  },
);

test("sends to a name while it has the same address, but neither to a mistyped address nor to the token's own contract", async () => {
  await openWallet(sandbox);
  await press('Send');
  await press('send-UNI');
  const search = async (recipient: string) => {
    await type('destination', recipient);
    return joinTexts(await submit('destination'));
  };
  const contract = createNamedAddress('1:UNI');
  for (const recipient of [RECIPIENT.slice(0, -1), contract, contract.toLowerCase()])
    expect(await search(recipient)).toMatch(/Invalid address$/);
  expect(await search('nobody.eth')).toContain('No results found');
  await search('bruna.eth');
  await press('destination-result');
  await type('send-amount', '1,5');
  await press('continue-trx-button');
  sandbox.control.fault('*/resolve/ens-address', { status: 200, body: { address: RECIPIENT } });
  await wait(30_000);
  await waitForText(
    'The name bruna.eth no longer points to this address. Go back and choose the recipient again.',
  );
  expect(canPress('send-trx-button')).toBe(false);
  // The name is checked every 30 seconds, and now has its old address again.
  await wait(30_000);
  await press('send-trx-button');
  const address = getWalletAddress('brasil@zelto.test').slice(2).toLowerCase();
  expect(sandbox.getSent<Record<string, string>>(SEND)[0]?.data).toContain(address);
});

test("sends to the customer's exchange account only while it accepts coins over the network", async () => {
  await openWallet(sandbox);
  await press('Send');
  await press('send-DAI');
  await press('send-to-zelto');
  await type('send-amount', '1,5');
  await confirm();
  const { world, customer } = sandbox.control;
  const { address } = getDepositAddress(customer('argentina@zelto.test'), 'DAI', 'ethereum', world);
  expect(sandbox.getSent<Record<string, string>>(SEND)[0]?.data).toContain(address?.slice(2).toLowerCase());

  sandbox.control.flip('network ethereum RECEIVE', 'off');
  await openWallet(sandbox);
  await press('Send');
  expect(joinTexts(await press('send-DAI'))).toBe('Choose your transfer method');
});
