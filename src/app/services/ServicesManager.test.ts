import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { mobileAnalytics } from '@/platform/analyticsMobile';
import { ServicesManager } from './ServicesManager';

jest.mock('@/platform/analyticsMobile', () => ({
  mobileAnalytics: { logEvent: jest.fn(), logPurchase: jest.fn(async () => undefined) },
}));

test('sends a named event to every provider, even if one of them throws', async () => {
  const heard = jest.fn();
  const throws = () => {
    throw new Error('no network');
  };
  expect(ServicesManager.getEvents()).toBeUndefined();
  ServicesManager.preinitialize([
    { trackEvent: throws },
    { trackEvent: async () => throws() },
    { trackEvent: heard },
  ]);

  const events = ServicesManager.getEvents();
  events?.tradeEvent('buy', 'ARS', 'BTC', '12.5', 'T1');
  events?.buy_amount_pre_fixed('ana', 1000, 50);
  events?.referrals_copy();
  events?.open_app();
  expect(heard.mock.calls).toEqual([
    [
      'trade',
      { method: 'buy', quote_currency: 'ARS', base_currency: 'BTC', af_revenue: '12.5', txn_id: 'T1' },
    ],
    ['buy_amount_pre_fixed_50', { username: 'ana', amount: 1000 }],
    ['referrals_copy', {}],
    ['open_app', undefined],
  ]);
});

test('keeps e-mail addresses from the mobile analytics', () => {
  ServicesManager.preinitialize();
  const events = ServicesManager.getEvents();
  events?.signUpEvent('ana@zelto.test');
  events?.promotionRegisterEvent('ana@zelto.test', 'SPRING');
  expect(jest.mocked(mobileAnalytics.logEvent).mock.calls).toEqual([
    ['sign_up', {}],
    ['promo_code_register', { code: 'SPRING' }],
  ]);
});

test('sends the value of a purchase as a number', () => {
  EventsManager.setProviders([]);
  EventsManager.getEvents()?.purchase('12.5', 'T1');
  expect(mobileAnalytics.logPurchase).toHaveBeenCalledWith({
    currency: 'USD',
    shipping: 0,
    tax: 0,
    transaction_id: 'T1',
    value: 12.5,
  });
});
