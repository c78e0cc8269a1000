import { getRootRoutes, type KnownDestination, openRoute } from '@/app/shared/navigation';
import { keyOfCountry } from '@/app/shared/useCountryTranslation';
import { i18n } from '@/i18n/i18n';
import { openURLWhenReady } from '@/platform/openURLWhenReady';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector, bankAccountDetailsSelector } from '@/store/selectors';
import { type BankAccountUsdDetails, setBankAccountDetails } from '@/store/slices/bankAccount';
import { store } from '@/store/store';
import { BankAccountStatus, GenericErrorType, pageOf, reasonKeyOf } from './usdAccountModel';
import { getBankAccount, getBridgeKyc, NO_ACCOUNT } from './usdAccountRequests';

const WITH_PARTNER_FORM: string[] = [BankAccountStatus.Risk, BankAccountStatus.Rejected];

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

function screenOf({ status }: BankAccountUsdDetails): KnownDestination {
  const type = pageOf(status);
  if (type === GenericErrorType.NotError)
    return { name: 'BankAccountDetails', params: { showLimits: false, isGoBack: true } };
  return {
    name: 'GenericError',
    params: {
      type,
      onPressBridgeKyc: WITH_PARTNER_FORM.includes(status) ? openPartnerForm : undefined,
      hideTextLinkButton: status !== BankAccountStatus.Rejected,
      messageError: i18n.t(keyOfCountry(reasonKeyOf(type), accountCountrySelector(store.getState()))),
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
  if (response.ok) return screenOf(response.data);
  // If the customer may already have an account, they aren't asked to pay for another one. A refused request
  // doesn't mean that an open account was closed, because a closed account is still returned, with its
  // status.
  if (!response.isCertain || isOpen) return undefined;
  const isPaid =
    storedAccount && storedAccount.status !== BankAccountStatus.Error && response.error !== NO_ACCOUNT;
  return isPaid ? screenOf(storedAccount) : { name: 'BankAccountOnboarding' };
}

const topRoute = () => getRootRoutes()?.at(-1)?.key;

/**
 * Opens the screen for the current state of the customer's US dollar account, or the offer if there is no
 * account. Does nothing if the customer has opened another screen meanwhile.
 */
export async function validateAndNavigateBankAccount(): Promise<void> {
  const initialRoute = topRoute();
  const storedAccount = openAccountSelector(store.getState());
  const screen = storedAccount ? screenOf(storedAccount) : await findBankAccountScreen();
  if (screen && topRoute() === initialRoute) openRoute(screen);
}
