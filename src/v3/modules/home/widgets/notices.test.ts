import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import type { ContentItem } from '@/store/slices/content';
import { store } from '@/store/store';
import { handleNoticeActionPress, handleNoticePress } from './notices';

const mockOpened = jest.fn();
jest.mock('@/app/shared/navigation', () => ({
  ...jest.requireActual('@/app/shared/navigation'),
  openScreen: (...to: unknown[]) => mockOpened(...to),
}));
jest.mock('@/app/shared/offeredRoutes', () => ({ isScreenAvailable: (name: string) => name !== 'Lottery' }));

const notice = (type: string, link: string, params?: Record<string, unknown>): ContentItem => ({
  content_uuid: '1',
  code: 'summer',
  name: 'summer',
  title: 'Summer',
  type,
  link,
  extra: { params },
});
const show = jest.fn();

beforeEach(() => jest.clearAllMocks());

test('reports the pressed notice to analytics, without data about the customer', () => {
  const trackEvent = jest.fn();
  EventsManager.setProviders([{ trackEvent }]);
  handleNoticePress(notice('slider', ''), 0, show);
  expect(trackEvent).toHaveBeenCalledWith('select_home_banner', { user: { type_id: 'summer' } });
  expect(show).toHaveBeenCalled();
});

test('a notice opens its screen, and prepares the operation that it names', () => {
  handleNoticePress(notice('screen', 'Rates'), 0, show);
  expect(mockOpened).toHaveBeenLastCalledWith('Rates', undefined);
  const params = { action: 'BUY', currency: 'BTC' };
  handleNoticePress(notice('screen', 'Buy', params), 0, show);
  expect(mockOpened).toHaveBeenLastCalledWith('Buy', params);
  expect(store.getState().ops).toMatchObject({ ticker: 'BTC', action: 'BUY' });

  const action = { type: 'screen', value: 'Sell', params: { currency: 'ETH' } };
  handleNoticeActionPress(notice('bottomsheet', ''), { image: '', headline: 'Sell', action });
  expect(mockOpened).toHaveBeenLastCalledWith('Sell', { currency: 'ETH' });

  handleNoticePress(notice('screen', 'Lottery'), 0, show);
  handleNoticePress(notice('horoscope', 'Rates'), 0, show);
  expect(mockOpened).toHaveBeenCalledTimes(3);
});
