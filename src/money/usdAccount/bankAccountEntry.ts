import { getRootRoutes, type KnownDestination, openRoute } from '@/app/shared/navigation';
import { getCountryKey } from '@/app/shared/useCountryTranslation';
import { i18n } from '@/i18n/i18n';
import { openURLWhenReady } from '@/platform/openURLWhenReady';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector, bankAccountDetailsSelector } from '@/store/selectors';
import { type BankAccountUsdDetails, setBankAccountDetails } from '@/store/slices/bankAccount';
import { store } from '@/store/store';
import { BankAccountStatus, GenericErrorType, getPageType, getReasonKey } from './usdAccountModel';
import { getBankAccount, getBridgeKyc, NO_ACCOUNT } from './usdAccountRequests';

/** Statuses for which the customer can send missing data to the partner company. */
const PARTNER_FORM_STATUSES: string[] = [BankAccountStatus.Risk, BankAccountStatus.Rejected];

const openPartnerForm = () =>
  openURLWhenReady(async () => {
    const response = await getBridgeKyc();
    return response.ok ? response.data.kycLink : undefined;
  }).catch(() => undefined);

/** Loads the account and stores it for the screens. */
export async function loadBankAccount({ isBackground = false } = {}) {
  const response = await getBankAccount({ isBackground });
  if (response.ok) store.dispatch(setBankAccountDetails(response.data));
  return response;
}

/**
 * Returns the stored account if it is open. It may have been closed since, so the screen that shows it loads
 * it again.
 */
export const openAccountSelector = (state: RootState): BankAccountUsdDetails | undefined => {
  const stored = bankAccountDetailsSelector(state);
  return stored?.payroll?.status === BankAccountStatus.Ok ? stored : undefined;
};

function getStatusScreen({ status }: BankAccountUsdDetails): KnownDestination {
  const type = getPageType(status);
  if (type === GenericErrorType.NotError)
    return { name: 'BankAccountDetails', params: { showLimits: false, isGoBack: true } };
  const reasonKey = getCountryKey(getReasonKey(type), accountCountrySelector(store.getState()));
  return {
    name: 'GenericError',
    params: {
      type,
      onPressBridgeKyc: PARTNER_FORM_STATUSES.includes(status) ? openPartnerForm : undefined,
      hideTextLinkButton: status !== BankAccountStatus.Rejected,
      messageError: i18n.t(reasonKey),
    },
  };
}

/**
 * Returns the screen for the account's current state; undefined if the state can't be loaded. The customer is
 * told of that failure, unless an open account is stored.
 */
export async function findBankAccountScreen(): Promise<KnownDestination | undefined> {
  const storedAccount = bankAccountDetailsSelector(store.getState());
  const isOpen = openAccountSelector(store.getState()) !== undefined;
  const response = await loadBankAccount({ isBackground: isOpen });
  if (response.ok) return getStatusScreen(response.data);
  // If the customer may already have an account, they aren't asked to pay for another one. A refused request
  // doesn't mean that an open account was closed, because the back end still returns closed accounts.
  if (!response.isCertain || isOpen) return undefined;
  const isPaid =
    storedAccount && storedAccount.status !== BankAccountStatus.Error && response.error !== NO_ACCOUNT;
  return isPaid ? getStatusScreen(storedAccount) : { name: 'BankAccountOnboarding' };
}

const getTopRouteKey = () => getRootRoutes()?.at(-1)?.key;

/**
 * Opens the screen for the current state of the customer's US dollar account, or the offer if there is no
 * account. Does nothing if the customer has opened another screen meanwhile.
 */
export async function validateAndNavigateBankAccount(): Promise<void> {
  const initialRouteKey = getTopRouteKey();
  const openAccount = openAccountSelector(store.getState());
  const screen = openAccount ? getStatusScreen(openAccount) : await findBankAccountScreen();
  if (screen && getTopRouteKey() === initialRouteKey) openRoute(screen);
}
