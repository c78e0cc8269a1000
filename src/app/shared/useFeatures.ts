import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { featuresSelector } from '@/store/selectors';
import type { FeatureFlag } from '@/store/slices/features';

export const FeatureProduct = {
  ZELTO_CARD: 'zelto-card',
  ZELTO_TRADE: 'zelto-trade',
  ZELTO_EARN: 'zelto-earn',
  DEFI: 'defi',
  ORVANE_WALLET: 'orvane-wallet',
} as const;

export const FeatureSection = {
  DEPOSIT_CONVERSION: 'deposit_conversion',
  QX_NEW_MARKET: 'qx-new-market',
  BANK_ACCOUNT_USD: 'bank_account_bridge',
  UMA: 'uma',
  PROGRESSIVE_FEES: 'progressive-fees-zelto-trade',
  DARK_MODE: 'dark_mode_mobile',
  BANK_ACCOUNT_USD_BETA_REQUEST: 'beta_request_bridge',
  QX_STOP_LIMIT_ORDER: 'qx-stop-limit-order',
  QX_TRAILING_STOP_ORDER: 'qx-trailing-stop-order',
  QX_FILL_OR_KILL_ORDER: 'qx-fill-or-kill-order',
  CHART_ZELTO_TRADE: 'chart-zelto-trade',
  REFERRALS: 'referrals',
  REFERRALS_V2: 'referrals_v2',
} as const;

/** The trading screens use these names for the same two enumerations. */
export { FeatureProduct as EProduct, FeatureSection as ESection };

const isEnabled = (flags: readonly FeatureFlag[] | undefined, name: string) =>
  flags?.some((flag) => flag.name === name && flag.enabled) ?? false;

/**
 * Returns functions that tell whether the back end has enabled a feature for this customer. Unknown features
 * are disabled.
 */
export function useFeatures() {
  const features = useSelector((state: RootState) => state.features.features?.data);
  const menuSections = useSelector(featuresSelector);
  return {
    isProductEnabled: (name: string) => isEnabled(features?.products, name),
    isSectionEnabled: (name: string) => isEnabled(features?.sections, name),
    isSectionVorrelEnabled: (name: string) => isEnabled(menuSections, name),
  };
}
