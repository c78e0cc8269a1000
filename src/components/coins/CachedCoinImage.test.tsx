import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { documents } from '@/platform/files';
import { currenciesConstants } from '@/store/constants/currenciesConstants';
import { createAppStore } from '@/store/store';
import { CachedCoinImage } from './CachedCoinImage';

const mockFiles = new Map<string, string>();
jest.mock('@/platform/files', () => ({
  documents: {
    read: jest.fn(async (name: string) => mockFiles.get(name)),
    write: jest.fn(async (name: string, text: string) => mockFiles.set(name, text)),
  },
}));

const LOGO = '<?xml version="1.0"?><!-- © --><svg viewBox="0 0 2 2"><circle r="1"/></svg>\n';
const PORTAL = '<!doctype html><html><body><svg viewBox="0 0 2 2"></svg>Log in</body></html>';

const answer = jest.fn();
beforeEach(() => {
  mockFiles.clear();
  jest.clearAllMocks();
  globalThis.fetch = answer;
});

const serve = (body: string, status = 200) =>
  answer.mockImplementation(async () => ({ ok: status === 200, text: async () => body }));

async function show(...tickers: string[]) {
  const store = createAppStore();
  const url_images = { image_svg: 'https://images.test/coin.svg' };
  const currencies = tickers.map((ticker) => ({ ticker, url_images }));
  store.dispatch({ type: currenciesConstants.CURRENCIES_SUCCESS, payload: { currencies } });
  const view = await render(
    <Provider store={store}>
      {tickers.map((ticker, index) => (
        <CachedCoinImage key={`${ticker}${String(index)}`} currency={ticker} testID="coin" />
      ))}
    </Provider>,
  );
  await act(async () => undefined);
  return view;
}

/** Whether the downloaded logo is shown. Its view box is 2 wide, unlike that of the generic coin. */
const isLogo = () => JSON.stringify(screen.toJSON()).includes('"vbWidth":2,');

test('downloads a logo only once, even if it is shown twice on a screen and again later', async () => {
  serve(LOGO);
  const first = await show('BTC', 'BTC');
  expect(isLogo()).toBe(true);
  await first.unmount();
  await show('BTC');
  expect(isLogo()).toBe(true);
  expect(answer).toHaveBeenCalledTimes(1);
  expect([...mockFiles.keys()]).toEqual(['BTC.svg']);
});

test.each([
  ['an error response', LOGO, 404],
  ['the page of a captive portal', PORTAL, 200],
])('does not store %s as a logo, and tries again when the coin is next shown', async (_, body, status) => {
  serve(body, status);
  await (await show('ETH')).unmount();
  expect(mockFiles.size).toBe(0);
  serve(LOGO);
  await show('ETH');
  expect(isLogo()).toBe(true);
});

test('replaces a stored file that is not an SVG', async () => {
  mockFiles.set('ADA.svg', PORTAL);
  serve(LOGO);
  await show('ADA');
  expect(isLogo()).toBe(true);
  expect(mockFiles.get('ADA.svg')).toBe(LOGO);
});

test.each(['../keys', 'a/b', 'a\\b', '..'])('reads and writes no file for the ticker %s', async (ticker) => {
  serve(LOGO);
  await show(ticker);
  expect(isLogo()).toBe(false);
  expect(documents.read).not.toHaveBeenCalled();
  expect(documents.write).not.toHaveBeenCalled();
});

test("doesn't show the logo of the previous coin while that of another one is read", async () => {
  mockFiles.set('BTC.svg', LOGO);
  const store = createAppStore();
  const createRow = (ticker: string) => (
    <Provider store={store}>
      <CachedCoinImage currency={ticker} />
    </Provider>
  );
  const { rerender } = await render(createRow('BTC'));
  expect(isLogo()).toBe(true);
  jest.mocked(documents.read).mockReturnValueOnce(new Promise(() => undefined));
  await rerender(createRow('ETH'));
  expect(isLogo()).toBe(false);
});
