import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';

export const Events = {
  SelectModulePrice: 'select_module_price',
  SelectModuleZeltoCardChangeCurrency: 'select_module_zeltocard_change_currency',
  SelectModuleZeltoCardChangeCurrencyOption: 'select_module_zeltocard_change_currency_option',
  SelectModuleZeltoCardProduct: 'select_module_zeltocard_product',
  SelectModuleZeltoCardActivate: 'select_module_zeltocard_activate',
  SelectModuleBalanceCashIn: 'select_module_balance_cash_in',
  SelectModuleBalanceBuy: 'select_module_balance_buy',
  SelectModuleBalancePlus: 'select_module_balance_plus',
  SelectModuleBalanceChooseCurrency: 'select_module_balance_choose_currency',
  SelectHomeBalance: 'select_home_balance',
  SelectModuleDefiActivate: 'select_module_defi_activate',
  SelectModuleDefiProduct: 'select_module_defi_product',
  SelectModuleError: 'select_module_error',
  SelectModuleZeltoTrade: 'select_module_zelto_trade',
  SelectModuleDefiOportunitiesProduct: 'select_module_defi_opportunities_product',
  SelectModuleDefiOportunities: 'select_module_defi_opportunities',
} as const;

export const Interaction = { BottomSheet: 'bottom_sheet', Intern: 'intern', Refresh: 'refresh' } as const;

export const ModuleType = {
  Engagement: 'engagement',
  Transaction: 'transaction',
  Informative: 'informative',
} as const;

/** `BotonAll` is sent in place of a ticker when the customer opens the whole list. */
export const EventParams = { Source: 'home', BotonAll: 'boton all' } as const;

interface HomeEvent {
  nameEvent: string;
  paramSelected?: string;
  interaction?: string;
  moduleType?: string;
  deeplink?: string;
  status?: string;
  moduleName?: string;
  errorType?: string;
}

/** The widget that an event is about: the position of its row, and its size. */
export interface WidgetPlace {
  position?: number;
  size?: string;
}

/** Returns a function that reports to analytics what the customer did with a widget of the home screen. */
export function useHomeEvents({ position, size }: WidgetPlace) {
  const sendEvent = (event: HomeEvent): void => {
    const { interaction = Interaction.Intern, moduleType = ModuleType.Engagement } = event;
    const params = {
      source: EventParams.Source,
      currency_selected: event.paramSelected,
      position,
      size: size?.toLowerCase(),
      interaction,
      module_type: moduleType,
      deeplink: event.deeplink,
      status: event.status,
      module_name: event.moduleName,
      error_type: event.errorType,
    };
    const definedParams = Object.entries(params).filter(([, value]) => value !== undefined);
    logEvent(actionEvent(event.nameEvent, Object.fromEntries(definedParams)));
  };
  return { sendEvent };
}
