import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '../testing/openScreen';
import HistoryScreen from './HistoryScreen';

const mined = { hash: '0x1', from: '0xB', to: '0xA', value: '5', timestamp: '1720008307', status: 'mined' };

test.each([
  ['pending transactions', '/pendingTransactions', [mined]],
  ['pending transactions of a wallet without mined ones', '/pendingTransactions', []],
  ['mined transactions', '/transactions', [mined]],
])("if %s can't be loaded, the history shows a button that loads them", async (_, unread, movements) => {
  let isDown = true;
  const cache = await openScreen(HistoryScreen, {
    answer(address) {
      if (isDown && address.endsWith(unread)) return undefined;
      if (address.endsWith('/latest-block')) return { number: 1 };
      return address.endsWith('/transactions') ? movements : [];
    },
  });
  const again = await screen.findByText('Again');
  expect(screen.queryByText('orvane_mobile_no_movements')).toBeNull();
  isDown = false;
  await fireEvent.press(again);
  await waitFor(() => expect(screen.queryByText('Again')).toBeNull());
  await waitFor(() => expect(cache.isFetching()).toBe(0));

  // The customer comes back after sending something.
  isDown = true;
  await act(() => cache.refetchQueries());
  expect(await screen.findByText('Again')).toBeOnTheScreen();
});
