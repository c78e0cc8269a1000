import { fiatLists, tickers } from '@/lib/core/currencies';
import { formatMoney, formatNumber, withCurrencyCode } from '@/lib/core/numberFormats';
import type { PromotionResponse } from '@/store/slices/promotion';

const { ZLT, USDT, USDC, ZQD } = tickers;
const CURRENCIES_WITH_CENTS: readonly string[] = [
  ZLT,
  USDT,
  USDC,
  ZQD,
  ...fiatLists.fiatCurrencies.map(({ ticker }) => ticker),
];

/**
 * Formats a reward. Coins that aren't in `CURRENCIES_WITH_CENTS` have more decimals, because a hundredth of a
 * coin can be worth a lot.
 */
function formatReward({ reward_amount_crypto, reward_currency = '' }: PromotionResponse): string {
  const amount = CURRENCIES_WITH_CENTS.includes(reward_currency)
    ? formatMoney(reward_amount_crypto, reward_currency)
    : formatNumber(reward_amount_crypto, 'cryptoExtFormat');
  return withCurrencyCode(amount, reward_currency);
}

type PromotionStage = 'entry' | 'success' | 'pending';

/** Returns the stage of redeeming a code. Coins are pending until the full identity check is passed. */
export function getPromotionStage(
  response: PromotionResponse | undefined,
  isFullValidated: boolean,
): PromotionStage {
  if (!response?.promotion_type) return 'entry';
  return response.promotion_type === 'REWARD' && !isFullValidated ? 'pending' : 'success';
}

type Translate = (key: string, values?: Record<string, unknown>) => string;

/** Describes the benefit of a code, and when it arrives or for how many transactions it applies. */
export function describeBenefit(
  response: PromotionResponse,
  t: Translate,
): { info?: string; subtitle?: string } {
  const { promotion_type, custom_type, discount_per, qty_limit_txn } = response;
  if (promotion_type === 'REWARD')
    return { info: formatReward(response), subtitle: t('promotions_settings_subtitle_reward') };
  if (promotion_type !== 'CUSTOM') return {};

  const subtitle = t('promotions_settings_subtitle_custom_generic', {
    qtyTxn: qty_limit_txn,
    count: Number(qty_limit_txn),
  });
  switch (custom_type) {
    case 'REWARD AMOUNT':
      return { info: formatReward(response), subtitle };
    case 'REWARD FEE ZERO':
      return { info: t('promotions_settings_title_info_fee_zero'), subtitle };
    case 'REWARD PERCENTAGE':
      return { info: t('promotions_settings_title_info_percentage', { perc: discount_per }), subtitle };
    default:
      return {};
  }
}
