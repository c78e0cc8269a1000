import { toDecimal } from '@zelto/core-library';
import { NorvelaButton, NorvelaModal, TextView } from '@zelto/norvela';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { filterLimits } from '@/api/actions/limitsActions';
import { setData } from '@/api/actions/opsActions';
import { navigationService, openRoute, useRouteParams } from '@/app/shared/navigation';
import { AmountEntry } from '@/components/amount/AmountEntry';
import type { CryptoInputHandle } from '@/components/amount/CryptoInput';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useStoredBankAccounts } from '@/money/accounts/savedAccounts';
import { useAvailableBalance } from '@/money/balances/useBalanceOf';
import { useTradeData } from '@/money/quotes/useTradeData';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountDataSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { findSaleProblem } from './globalModel';
import { useCashOutGlobalSummary } from './useCashOutGlobalSummary';

/** Screen for the number of coins to sell. The proceeds are paid out at once. */
export default function CashOutAmountGlobal() {
  const { t } = useTranslation();
  const { fiat, format } = useMoneyFormat();
  const { formatFeeLine } = useFeeFormat('SELL_AND_WITHDRAW');
  const dispatch = useAppDispatch();
  const amountInput = useRef<CryptoInputHandle>(null);
  const { ticker, gateway } = useRouteParams('CashOutAmountGlobal');
  const username = useSelector(accountDataSelector)?.username;
  const { balance } = useAvailableBalance(ticker);
  const { state, retry } = useTradeData();
  const { accounts, state: accountsState } = useStoredBankAccounts();
  // `filterLimits` reads the store itself. Without limits, its `minAmount` is NaN.
  const minAmount = useSelector(() => filterLimits(gateway, 'SELL').minAmount || null);
  const maxAmount = useSelector(() => filterLimits(gateway, 'SELL').maxAmount);
  const [amount, setAmount] = useState('0');
  const sale = { ticker, gateway, amount };
  const { money, costs, loadState, sellRate, paysToMercadoPago } = useCashOutGlobalSummary(sale);
  const [isAccountDialogOpen, setAccountDialogOpen] = useState(false);
  useNavigationHeaderTitle('cash_out_global_amount_title');

  const problem = findSaleProblem({ amount, balance, sellRate, minAmount, maxAmount });
  const getProblemText = () => {
    if (!problem) return undefined;
    if (problem.kind === 'balance') return t('no_enough_balance');
    const values = { method: t(gateway), amount: fiat({ value: problem.bound, currency: money }) };
    return problem.kind === 'minimum'
      ? t('the_min_amount_cash_out_method_is', values)
      : t('the_max_amount_cash_out_method_is', values);
  };

  const handleContinue = () => {
    dispatch(setData({ amount, username, localCurrency: money }));
    if (paysToMercadoPago) {
      navigationService.navigate('CashOutGlobalAccount', sale);
      return;
    }
    const hasValidatedAccount = accounts.some(({ status }) => status === 'VAD');
    // If the bank accounts aren't loaded, the next screen shows that.
    if (accountsState !== 'success' || hasValidatedAccount)
      navigationService.navigate('SellAccountBankTransfer', sale);
    else setAccountDialogOpen(true);
  };
  const handleAddAccount = () => {
    setAccountDialogOpen(false);
    openRoute({ name: 'BankAccounts' });
  };

  if (!costs) return <LoadingOrError {...loadState} />;
  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  const canUseAll = balance !== undefined && Number(balance) > 0 && !toDecimal(amount).eq(balance);
  return (
    <Page>
      <AmountEntry
        entry={amountInput}
        defaultIsFiatMode={false}
        cryptoTicker={ticker}
        conversionRate="1"
        toggleVisible={false}
        conversionVisible={false}
        onValueChange={(_numbers, { crypto = '0' }) => setAmount(crypto)}
      >
        {problem ? (
          <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
            {getProblemText()}
          </TextView>
        ) : (
          <TextView fontSize="BodyM" textColor="neutralLight">
            {formatFeeLine(costs)}
          </TextView>
        )}
        {canUseAll && (
          <NorvelaButton
            testID="btn-cash-out-global-use-all-funds"
            buttonType="TEXT_LINK"
            buttonSize="MEDIUM"
            text={`${t('withdraw_all')} (${format({ value: balance, currency: ticker })})`}
            onPress={() => amountInput.current?.fillCrypto(balance)}
          />
        )}
      </AmountEntry>
      <NorvelaButton
        testID="btn-cash-out-global-amount-continue"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={!(Number(amount) > 0) || problem !== undefined}
        onPress={handleContinue}
      />
      <NorvelaModal
        type="FeedBack"
        show={isAccountDialogOpen}
        onClose={() => setAccountDialogOpen(false)}
        iconProps={{ iconName: 'IllustrationWarning' }}
        title={t('cash_out_global_amount_modal_title')}
        subtitle={t('cash_out_global_amount_modal_subtitle')}
        buttonProps={{
          text: t('cash_out_global_associate_account'),
          buttonOnPress: handleAddAccount,
        }}
      />
    </Page>
  );
}
