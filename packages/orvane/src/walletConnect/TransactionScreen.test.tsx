import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../testing/openScreen';
import TransactionScreen from './TransactionScreen';

const account = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
const request = { method: 'eth_sendTransaction', params: [{ from: account, to: account, value: '0x5' }] };
const params = {
  requestEvent: {
    id: 1,
    topic: 'site',
    params: { chainId: 'eip155:1', request },
    verifyContext: { verified: { origin: 'https://site.test' } },
  },
  requestSession: { topic: 'site', peer: { metadata: { url: 'https://site.test' } } },
};
const coin = { type: 'native', data: { symbol: 'ETH', decimals: 18, balance_wei: '5000000000000000000' } };

test("offers a retry if the balance for a site's transaction can't be loaded", async () => {
  let isDown = true;
  await openScreen(TransactionScreen, {
    params,
    answer: (address) => {
      if (address.includes('/native-currencies/')) return isDown ? undefined : [coin];
      if (address.includes('/api/balances/')) return [];
      return { estimateGas: 21_000, 'max-priority-fee-per-gas': '1', baseFeePerGas: ['1'], usd: '2000' };
    },
  });
  const again = await screen.findByText('Again');
  isDown = false;
  await fireEvent.press(again);
  expect(await screen.findByText('5 ETH')).toBeOnTheScreen();
});
