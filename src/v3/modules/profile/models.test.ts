import { userFormatSettings } from '@/lib/core/numberFormats';
import type { PromotionResponse } from '@/store/slices/promotion';
import { getLimitedOperations, getLimitUsage } from './limitsModel';
import { describeBenefit, getPromotionStage } from './promotionModel';

const t = (key: string, values: object = {}) => [key, ...Object.values(values)].join(' ');

test.each<[PromotionResponse, string | undefined]>([
  [{ promotion_type: 'REWARD', reward_amount_crypto: 12.5, reward_currency: 'USDT' }, '12,50 USDT'],
  [{ promotion_type: 'REWARD', reward_amount_crypto: '0.0005', reward_currency: 'BTC' }, '0,0005 BTC'],
  [
    {
      promotion_type: 'CUSTOM',
      custom_type: 'REWARD AMOUNT',
      reward_amount_crypto: 100,
      reward_currency: 'ZLT',
    },
    '100,00 ZLT',
  ],
  [
    { promotion_type: 'CUSTOM', custom_type: 'REWARD PERCENTAGE', discount_per: 50 },
    'promotions_settings_title_info_percentage 50',
  ],
  [{ promotion_type: 'CUSTOM', custom_type: 'SOMETHING NEW' }, undefined],
])('%j is described as %s', (response, info) => {
  userFormatSettings('AR');
  expect(describeBenefit(response, t).info).toBe(info);
});

test('holds back only rewards in coins until the identity check is passed', () => {
  expect(getPromotionStage(undefined, true)).toBe('entry');
  expect(getPromotionStage({ promotion_type: 'REWARD' }, false)).toBe('pending');
  expect(getPromotionStage({ promotion_type: 'REWARD' }, true)).toBe('success');
  expect(getPromotionStage({ promotion_type: 'CUSTOM' }, false)).toBe('success');
});

test.each([
  [1000, 750, 75, 'primary'],
  [100, 80, 80, 'error'],
  [100, 0, 0, 'disabled'],
  [0, 0, 0, 'disabled'],
  [0, 5, 100, 'error'],
  [-1, 0, undefined, 'primary'],
])('a limit of %d with %d used shows %p per cent in %s', (limit, remaining, percent, color) => {
  expect(getLimitUsage({ name: 'daily_limit', limit, remaining })).toEqual(
    percent === undefined ? { color } : { percent, color },
  );
});

test('lists operations with limits that are enabled for a currency or a pair', () => {
  const offer = (action: string, enabled = true) => ({ actions: [{ action, enabled }] });
  expect(getLimitedOperations(offer('SELL'), offer('BUY'), offer('DEPOSIT', false), offer('PAY'))).toEqual([
    'BUY',
    'SELL',
  ]);
});
