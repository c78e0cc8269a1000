import { ESection, useFeatures } from '@/app/shared/useFeatures';
import type { IconSetName } from '@/assets/drawings/iconSet';
import { useProfileTrade } from '@/money/market/useMarket';
import { settings } from '@/settings';
import { CountriesEnum, OrdersTypeEnum } from '@/store/constants/tradeOrders';

export interface OrderTypeOption {
  id: OrdersTypeEnum;
  /** A translation key, as are the title and the text below. */
  label: string;
}

interface Explanation {
  title: string;
  text: string;
  /** A drawing for each language. */
  graphic: Record<string, IconSetName>;
}

const drawings = (name: 'Limit' | 'Market' | 'StopLimit' | 'TrailingStop'): Explanation['graphic'] => ({
  es: `ZeltoGraphic${name}ESP`,
  en: `ZeltoGraphic${name}ENG`,
  pt: `ZeltoGraphic${name}PORT`,
});

export const whichTypeOrderIs: Record<OrdersTypeEnum, Explanation & { titleTypeCard: string }> = {
  [OrdersTypeEnum.LIMIT]: {
    titleTypeCard: 'zeltotrade_type_order_limit',
    title: 'zeltotrade_educative_modal_limit_title',
    text: 'zeltotrade_educative_modal_limit_description',
    graphic: drawings('Limit'),
  },
  [OrdersTypeEnum.MARKET]: {
    titleTypeCard: 'zeltotrade_type_order_market',
    title: 'zeltotrade_educative_modal_market_title',
    text: 'zeltotrade_educative_modal_market_description',
    graphic: drawings('Market'),
  },
  [OrdersTypeEnum.STOP_LIMIT]: {
    titleTypeCard: 'zeltotrade_type_order_stop_limit',
    title: 'zeltotrade_educative_modal_stop_limit_title',
    text: 'zeltotrade_educative_modal_stop_limit_description',
    graphic: drawings('StopLimit'),
  },
  [OrdersTypeEnum.TRAILING_STOP]: {
    titleTypeCard: 'zeltotrade_type_order_trailing_stop',
    title: 'zeltotrade_educative_modal_trailing_stop_title',
    text: 'zeltotrade_educative_modal_trailing_stop_description',
    graphic: drawings('TrailingStop'),
  },
};

const option = (id: OrdersTypeEnum): OrderTypeOption => ({ id, label: whichTypeOrderIs[id].titleTypeCard });
export const limitOrder = option(OrdersTypeEnum.LIMIT);

/** Returns the offered order types: limit and market always, others if the back end enables them. */
export function useTypeOrders() {
  const { isSectionEnabled } = useFeatures();
  return {
    orderOptions: [
      limitOrder,
      option(OrdersTypeEnum.MARKET),
      ...(isSectionEnabled(ESection.QX_STOP_LIMIT_ORDER) ? [option(OrdersTypeEnum.STOP_LIMIT)] : []),
      ...(isSectionEnabled(ESection.QX_TRAILING_STOP_ORDER) ? [option(OrdersTypeEnum.TRAILING_STOP)] : []),
    ],
  };
}

const helpCountries: Partial<Record<number, string>> = {
  [CountriesEnum.BRAZIL]: 'br',
  [CountriesEnum.ARGENTINA]: 'ar',
  [CountriesEnum.COLOMBIA]: 'co',
};
const helpTopics: Partial<Record<OrdersTypeEnum, string>> = {
  [OrdersTypeEnum.LIMIT]: 'limit',
  [OrdersTypeEnum.MARKET]: 'market',
};

/** Returns the address of the help article about an order type in the customer's country, if any. */
export function useGetArticleByCountry(type: OrdersTypeEnum): string | undefined {
  const { userProfile } = useProfileTrade();
  const country = helpCountries[userProfile?.country ?? 0];
  const topic = helpTopics[type];
  if (!country || !topic) return undefined;
  return `${settings.pages.orderHelp}-${country}-${topic}`;
}
