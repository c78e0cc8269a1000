import type { Decimal } from '@zelto/core-library';
import { Loader, NorvelaButton, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { postTrade } from '@/api/actions/transactionsActions';
import { toRequestNumber } from '@/api/figures';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import type { RouteParams } from '@/app/shared/routes';
import { AmountBox } from '@/components/amount/AmountBox';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { Separator } from '@/components/Separator';
import { CalculatorRow } from '@/components/transaction/CalculatorRow';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { countryCodes } from '@/lib/core/countries';
import { formatAccountNumber } from '@/money/accounts/accountNumbers';
import { useExchangeAccount } from '@/money/accounts/useExchangeAccount';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { getSimplifiedTransactionStatus } from '@/money/transactions/resultModel';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCountrySelector } from '@/store/selectors';
import { DestinationCard } from './DestinationCard';
import { useCashOutGlobalSummary } from './useCashOutGlobalSummary';

/** Confirmation of a sale, with its fee and the account that receives the proceeds. */
export default function ConfirmCashOutGlobal() {
  const { t } = useTranslation();
  const { fiat, format } = useMoneyFormat();
  const { getCostRows } = useFeeFormat('SELL_AND_WITHDRAW');
  const params = useRouteParams('ConfirmCashOutGlobal');
  const { ticker, gateway, amount, email = '' } = params;
  const sale = useCashOutGlobalSummary(params);
  const { money, costs, paysToMercadoPago, account } = sale;
  const isUruguayan = useSelector(accountCountrySelector) === countryCodes.URUGUAY;
  const exchangeAccount = useExchangeAccount();
  const { isSelling, sell } = useSellAndPayOut(params, sale, exchangeAccount.account?.id);
  useNavigationHeaderTitle(
    paysToMercadoPago ? 'cashOut_destination_mercadopago_title' : 'cashOut_destination_bank_title',
  );

  if (!costs) return <LoadingOrError {...sale.loadState} />;
  // The request for a sale to a bank account also contains the id of one of the exchange's own accounts, so
  // the list of these must be loaded. If the list is empty, the back end decides whether it accepts the sale
  // without an id.
  if (!paysToMercadoPago && !exchangeAccount.isLoaded) {
    const state = exchangeAccount.isLoading ? 'loading' : 'error';
    return <LoadingOrError state={state} retry={exchangeAccount.load} />;
  }

  const formatCoins = (value: string) => format({ value, currency: ticker });
  const formatMoney = (value: Decimal) => fiat({ value: value.toFixed(), currency: money });
  const accountNumber = formatAccountNumber(account?.bank_account_number ?? '');
  const accountType = account?.bank_account_type ? `${t(account.bank_account_type)} ` : '';
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <AmountBox
          image
          ticker={ticker}
          amount={format({ value: amount, currency: ticker, withTicker: false })}
          conversion={sale.proceeds && formatMoney(sale.proceeds.amount)}
          isEstimate
        />
        {paysToMercadoPago ? (
          <DestinationCard
            gateway={gateway}
            title={t('cash_out_global_destination_mercadoPago_text')}
            subtitle={email}
          />
        ) : (
          <DestinationCard
            gateway={gateway}
            title={account?.bank_name ?? ''}
            subtitle={isUruguayan ? `${accountType}${accountNumber}` : accountNumber}
          />
        )}
        <View>
          <CalculatorRow text={t('cash_out_global_amount_remove')} value={formatCoins(amount)} />
          {getCostRows({ fee: costs }).map((row) => (
            <CalculatorRow key={row.text} {...row} />
          ))}
          <Separator />
          <CalculatorRow
            text={t('cash_out_global_total_withdraw')}
            value={formatCoins(costs.rest)}
            value2={sale.proceeds && `≈ ${formatMoney(sale.proceeds.rest)}`}
          />
        </View>
      </ScrollView>
      <View style={styles.buttons}>
        <NorvelaButton
          testID="btn-cash-out-global-confirm-continue"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('cash_out_global_confirm_button_continue')}
          disabled={isSelling || !sale.hasDestination}
          terms={sale.sellRate}
          onPress={sell}
        />
        <NorvelaButton
          testID="btn-cash-out-global-confirm-cancel"
          buttonType="TERTIARY"
          buttonSize="LARGE"
          text={t('cash_out_global_confirm_button_cancel')}
          disabled={isSelling}
          onPress={navigationService.goBack}
        />
      </View>
      {isSelling && <Loader />}
    </Page>
  );
}

/** Sends the sale, whose proceeds are paid out at once, and opens its result. */
function useSellAndPayOut(
  params: RouteParams['ConfirmCashOutGlobal'],
  { pair, account, isStillValid }: ReturnType<typeof useCashOutGlobalSummary>,
  exchangeAccountId: number | undefined,
) {
  const { amount, gateway, email } = params;
  const { isCreating, create } = useCreateTransaction();
  const gateway_data =
    gateway === 'bank-transfer'
      ? { bank_account: account?.id, zelto_bank_account: exchangeAccountId }
      : { email };

  const sell = () =>
    create({
      isStillValid,
      send: async () =>
        postTrade(await createApi('CREATE_TRANSACTION_REQUEST'), {
          txn_type: 'SELL',
          amount: toRequestNumber(amount),
          currency_pair: pair,
          gateway,
          gateway_data,
        }),
      onDone: (transaction) => {
        const { id, status } = transaction;
        if (getSimplifiedTransactionStatus(status) !== 'SUCCESS') {
          navigationService.openOverHome({ name: 'TransactionResult', params: { id } });
          return;
        }
        const result = { id: String(id), status, crypto_amount: amount, amount: transaction.amount };
        navigationService.openOverHome({ name: 'SellGlobalSuccess', params: { ...params, ...result } });
      },
      errorKey: 'cash_in_global_toast_error',
      onOutcomeUnknown: navigationService.goHome,
    });

  return { isSelling: isCreating, sell };
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingVertical: 8 },
  buttons: { gap: 4 },
});
