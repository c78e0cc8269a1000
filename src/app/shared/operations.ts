import type { NorvelaSvgName } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { operations } from '@/lib/core/transactions';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { operationScreens } from '@/store/constants/operations';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector, currenciesSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { type Destination, openRoute } from './navigation';
import { isScreenAvailable } from './offeredRoutes';
import { showValidationModal } from './validationPrompt';

const { BUY, SELL, RECEIVE, SEND, SWAP, TAG, UMA, WITHDRAW, DEPOSIT } = operations;

/** In milliseconds. The bottom sheet with the pressed button closes before the prompt opens. */
const PROMPT_DELAY = 500;

interface OperationEntry {
  action: string;
  text: string;
  testId: string;
  iconName: NorvelaSvgName;
}

interface OperationContext {
  /** Whether the account is a global one, which sells on screens of its own. */
  isGlobal: boolean;
  /** Whether the currencies include ZQD, which a swap then buys by default. */
  hasZqd: boolean;
}

export function getFirstScreen(action: string, { isGlobal, hasZqd }: OperationContext): Destination {
  if (action === SWAP) return { name: 'Swap', params: { currencyTo: hasZqd ? 'ZQD' : 'BTC' } };
  if (action === SELL && isGlobal) return { name: 'SelectCryptoGlobal', params: { action: SELL } };
  if (action === RECEIVE) return { name: 'Receive' };
  return { name: operationScreens.screens[action] ?? '' };
}

/** The operations that the application can carry out, and how each begins. */
export function useActionOperations() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const country = useSelector(accountCountrySelector);
  const isGlobal = useSelector((state: RootState) => Boolean(state.account.isGlobal));
  const hasZqd = useSelector((state: RootState) =>
    Boolean(currenciesSelector(state)?.some(({ ticker }) => ticker === 'ZQD')),
  );
  const validationStatus = useValidationStatus();

  const getDestination = (action: string) => getFirstScreen(action, { isGlobal, hasZqd });
  const isOperationOffered = (action: string) => isScreenAvailable(getDestination(action).name);
  const begin = (action: string) => openRoute(getDestination(action));

  const entries: OperationEntry[] = [
    { action: BUY, text: t('buy'), testId: 'modal-action-buy', iconName: 'BuyChevron' },
    { action: SELL, text: t('sell'), testId: 'modal-action-sell', iconName: 'SellChevron' },
    { action: RECEIVE, text: t('receive'), testId: 'modal-action-receive', iconName: 'ArrowDown' },
    { action: SEND, text: t('send'), testId: 'modal-action-send', iconName: 'ArrowRight' },
    {
      action: SWAP,
      text: t(isGlobal ? 'transactions_swap_button' : 'swap'),
      testId: 'modal-action-swap',
      iconName: 'SwapVert',
    },
    { action: TAG, text: t('operations_zelto_tag'), testId: 'modal-action-tag', iconName: 'PersonPin' },
    { action: UMA, text: t('operations_uma'), testId: 'modal-action-uma', iconName: 'UMA' },
    { action: WITHDRAW, text: t('withdraw'), testId: 'modal-action-withdraw', iconName: 'WithDrawal' },
    { action: DEPOSIT, text: t('load'), testId: 'modal-action-deposit', iconName: 'Deposit' },
  ];

  return {
    country,
    isOperationOffered,
    /** Opens the operation's first screen without checking whether the customer's identity is validated. */
    begin,
    onPress: (action: string) => {
      if (validationStatus.isLoaded && !validationStatus.isShortValidated) {
        setTimeout(() => dispatch(showValidationModal()), PROMPT_DELAY);
        return;
      }
      dispatch(setData({ operation_type: action, action }));
      begin(action);
    },
    /** The operations that the server lists, in its order, without those that it has switched off. */
    getActionsByAction: (serverActions: readonly { action: string; enabled: boolean }[]) =>
      serverActions.flatMap(({ action, enabled }) =>
        enabled && isOperationOffered(action) ? entries.filter((entry) => entry.action === action) : [],
      ),
  };
}
