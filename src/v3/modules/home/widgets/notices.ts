import { setData, setOperationType } from '@/api/actions/opsActions';
import { getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { openScreen } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { validateAndNavigateBankAccount } from '@/money/usdAccount/bankAccountEntry';
import { openURL } from '@/platform/openURL';
import { accountCurrencySelector } from '@/store/selectors';
import type { ContentActionItem, ContentItem } from '@/store/slices/content';
import { store } from '@/store/store';

const USD_ACCOUNT_OFFER = 'BankAccountOnboarding';

const openAddress = (address: string): void => {
  openURL(address).catch(() => undefined);
};

/** Does nothing if the screen that a notice names isn't available. */
const openScreenIfAvailable = (name: string, params?: object) => {
  if (isScreenAvailable(name)) openScreen(name, params);
};

function openNoticeScreen({ link = '', extra }: ContentItem): void {
  const params = extra?.params;
  if (!params) {
    if (link === USD_ACCOUNT_OFFER) validateAndNavigateBankAccount();
    else openScreenIfAvailable(link);
    return;
  }
  const { action, currency } = params;
  if (typeof action === 'string') {
    const localCurrency = accountCurrencySelector(store.getState());
    // If the notice names no coin, the coin of the last operation is cleared, so that it isn't preselected.
    const ticker = typeof currency === 'string' ? currency : '';
    const currency_pair = ticker && `${ticker}_${localCurrency}`;
    store.dispatch(setData({ action, operation_type: action, currency_pair, ticker }));
    store.dispatch(setOperationType(action));
  }
  openScreenIfAvailable(link, params);
}

/** Handles a press on a notice. `show` opens the notice's own slides or bottom sheet. */
export function handleNoticePress(item: ContentItem, position: number, show: () => void): void {
  const { code, link = '', type } = item;
  const params = { source: 'home_legacy', news_content: code, deeplink: link, position };
  logEvent(actionEvent('select_home_news', params));
  EventsManager.getEvents()?.promotionZeltoEvent({ type_id: code });
  switch (type) {
    case 'link':
      openAddress(link);
      break;
    case 'tyc':
      store.dispatch(getTermsAndConditions({ handleErrors: true }));
      break;
    case 'screen':
      openNoticeScreen(item);
      break;
    case 'slider':
    case 'bottomsheet':
      show();
      break;
  }
}

/** Handles a press on a row in the bottom sheet of a notice. */
export function handleNoticeActionPress(
  { code, name, link }: ContentItem,
  { action }: ContentActionItem,
): void {
  logEvent(actionEvent('select_home_news_action', { source: code, type: name, deeplink: link }));
  if (action.type === 'screen') openScreenIfAvailable(action.value, action.params);
  if (action.type === 'link') openAddress(action.value);
}
