import { type KnownDestination, openRoute, rootRoutes } from '@/app/shared/navigation';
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
    const answer = await getBridgeKyc();
    return answer.ok ? answer.data.kycLink : undefined;
  }).catch(() => undefined);

/** Loads the account and stores it for the screens. */
export async function loadBankAccount({ isQuiet = false } = {}) {
  const answer = await getBankAccount({ isQuiet });
  if (answer.ok) store.dispatch(setBankAccountDetails(answer.data));
  return answer;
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
  const answer = await loadBankAccount({ isQuiet: isOpen });
  if (answer.ok) return screenOf(answer.data);
  // If the customer may already have an account, they aren't asked to pay for another one. A refused request
  // doesn't mean that an open account was closed, because a closed account is still returned, with its
  // status.
  if (!answer.isCertain || isOpen) return undefined;
  const isPaid =
    storedAccount && storedAccount.status !== BankAccountStatus.Error && answer.error !== NO_ACCOUNT;
  return isPaid ? screenOf(storedAccount) : { name: 'BankAccountOnboarding' };
}

const topRoute = () => rootRoutes()?.at(-1)?.key;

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
