import type { ComponentType } from 'react';
import type { RouteName } from '@/app/shared/routes';
import type { TabName } from '@/app/shared/tabNames';
import { QuotesWidgetLarge } from '../quotes/QuotesWidgetLarge';
import { OnboardingTradeWidgetMedium } from '../trade/OnboardingTradeWidgetMedium';
import { OrdersTradeWidgetMedium, OrdersTradeWidgetSmall } from '../trade/OrdersTradeWidgets';
import { ActivityWidgetAdapted } from '../widgets/ActivityWidget';
import { AlertWidgetMedium } from '../widgets/AlertWidgetMedium';
import { BalanceWidgetMedium } from '../widgets/BalanceWidgetMedium';
import { BannerWidgetMedium } from '../widgets/BannerWidgetMedium';
import { BuyWidgetMedium } from '../widgets/BuyWidgetMedium';
import { CardWidgetAdapted, CardWidgetMedium } from '../widgets/CardWidgets';
import { DefiTopProtocolsWidgetLarge } from '../widgets/DefiTopProtocolsWidgetLarge';
import { DefiWidgetMedium, DefiWidgetSmall } from '../widgets/DefiWidgets';
import { HalvingWidgetXSmall } from '../widgets/HalvingWidgetXSmall';
import { OperationsWidgetAdapted } from '../widgets/OperationsWidgetAdapted';
import { RatesWidgetLarge, RatesWidgetSmall } from '../widgets/RatesWidgets';
import { ReferralsWidgetXSmall } from '../widgets/ReferralsWidgetXSmall';
import { SavingsGraphWidgetLarge } from '../widgets/SavingsGraphWidgetLarge';
import { SwapWidgetLarge } from '../widgets/SwapWidgetLarge';
import { TotalBalanceWidgetMedium } from '../widgets/TotalBalanceWidgetMedium';
import { ModuleName, ModulesSize, type WidgetProps } from './moduleNames';

type WidgetsBySize = Readonly<Record<string, ComponentType<WidgetProps>>>;

/** All widgets of the home screen, by the server's code and size. A new widget needs a line here. */
export const modules: Readonly<Record<string, WidgetsBySize>> = {
  [ModuleName.TotalBalance]: { [ModulesSize.Adapted]: TotalBalanceWidgetMedium },
  [ModuleName.Operations]: { [ModulesSize.Adapted]: OperationsWidgetAdapted },
  [ModuleName.Banner]: { [ModulesSize.Banner]: BannerWidgetMedium },
  [ModuleName.Balance]: { [ModulesSize.Medium]: BalanceWidgetMedium },
  [ModuleName.Activity]: { [ModulesSize.Adapted]: ActivityWidgetAdapted },
  [ModuleName.Rates]: { [ModulesSize.Large]: RatesWidgetLarge, [ModulesSize.Small]: RatesWidgetSmall },
  [ModuleName.Quotes]: { [ModulesSize.Large]: QuotesWidgetLarge },
  [ModuleName.Card]: { [ModulesSize.Medium]: CardWidgetMedium, [ModulesSize.Adapted]: CardWidgetAdapted },
  [ModuleName.Defi]: { [ModulesSize.Medium]: DefiWidgetMedium, [ModulesSize.Small]: DefiWidgetSmall },
  [ModuleName.DefiTopProtocols]: { [ModulesSize.Large]: DefiTopProtocolsWidgetLarge },
  [ModuleName.Referrals]: { [ModulesSize.XSmall]: ReferralsWidgetXSmall },
  [ModuleName.Halving]: { [ModulesSize.XSmall]: HalvingWidgetXSmall },
  [ModuleName.SavingAccountsGraph]: { [ModulesSize.Large]: SavingsGraphWidgetLarge },
  [ModuleName.SwapStables]: { [ModulesSize.Large]: SwapWidgetLarge },
  [ModuleName.Buy]: { [ModulesSize.Medium]: BuyWidgetMedium },
  [ModuleName.Trade]: { [ModulesSize.Medium]: OnboardingTradeWidgetMedium },
  [ModuleName.OrdersTrade]: {
    [ModulesSize.Medium]: OrdersTradeWidgetMedium,
    [ModulesSize.Small]: OrdersTradeWidgetSmall,
  },
  [ModuleName.Alert]: { [ModulesSize.Medium]: AlertWidgetMedium },
};

/** The screen that a widget belongs to. If that screen isn't available, the widget is hidden. */
export const REQUIRED_SCREENS: Readonly<Record<string, RouteName | TabName>> = {
  [ModuleName.Referrals]: 'Referrals',
  [ModuleName.Card]: 'Card',
  [ModuleName.Quotes]: 'Trade',
  [ModuleName.Trade]: 'Trade',
  [ModuleName.OrdersTrade]: 'ZeltoTradeOrders',
  [ModuleName.Defi]: 'Defi',
  [ModuleName.DefiTopProtocols]: 'Defi',
};
