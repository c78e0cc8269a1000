import { Linking } from 'react-native';
import { useDispatch } from 'react-redux';
import { type Destination, openRoute } from '@/app/shared/navigation';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { bankAccountDetailsSelector } from '@/store/selectors';
import { type BankAccountUsdDetails, setBankAccountDetails } from '@/store/slices/bankAccount';
import { store } from '@/store/store';
import { BankAccountStatus, GenericErrorType, NOT_PROCESSED_KEY, pageOf } from './usdAccountModel';
import { getBankAccount, getBankAccountInfo, getBridgeKyc } from './usdAccountRequests';

const WITH_PARTNER_FORM: string[] = [BankAccountStatus.Risk, BankAccountStatus.Rejected];

async function openPartnerForm(): Promise<void> {
  const answer = await getBridgeKyc();
  if (answer.ok && answer.data.kycLink) await Linking.openURL(answer.data.kycLink).catch(() => undefined);
}

/** The customer's account in dollars: what there is of it, and the screen that it leads to. */
export function useBankAccount() {
  const dispatch = useDispatch();
  const { t } = useCountryTranslation();

  const load = async () => {
    const answer = await getBankAccount();
    if (answer.ok) dispatch(setBankAccountDetails(answer.data));
    return answer;
  };
  const getAccountDetails = async () => {
    const answer = await load();
    return answer.ok ? answer.data : null;
  };

  const screenOf = ({ status }: BankAccountUsdDetails): Destination => {
    const type = pageOf(status);
    if (type === GenericErrorType.NotError)
      return { name: 'BankAccountDetails', params: { showLimits: false, isGoBack: true } };
    return {
      name: 'GenericError',
      params: {
        type,
        onPressBridgeKyc: WITH_PARTNER_FORM.includes(status) ? openPartnerForm : undefined,
        hideTextLinkButton: status !== BankAccountStatus.Rejected,
        messageError: t(NOT_PROCESSED_KEY),
      },
    };
  };

  /** Where the account stands now; nothing when that can't be found out, which the customer has been told. */
  const findScreen = async (): Promise<Destination | undefined> => {
    const stored = bankAccountDetailsSelector(store.getState());
    if (stored?.payroll?.status === BankAccountStatus.Ok) return screenOf(stored);
    const answer = await load();
    if (answer.ok) return screenOf(answer.data);
    // Whoever may have an account isn't asked to pay for another one.
    return answer.isCertain ? { name: 'BankAccountOnboarding' } : undefined;
  };

  return {
    /** The offer; null when it couldn't be loaded. */
    getDataUsdInit: async () => {
      const answer = await getBankAccountInfo();
      return answer.ok ? answer.data : null;
    },
    getAccountDetails,
    isNotBankAccount: getAccountDetails,
    findScreen,
    /** Leads to the account, to what is missing for it, or to the offer. */
    validateAndNavigateBankAccount: async () => {
      const screen = await findScreen();
      if (screen) openRoute(screen);
    },
  };
}
