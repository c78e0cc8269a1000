import { useFocusEffect } from '@react-navigation/native';
import { toDecimal } from '@zelto/core-library';
import { Alert, CheckBox, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useCallback, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { postTransaction } from '@/api/actions/transactionsActions';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import type { RouteParams } from '@/app/shared/routes';
import { useIdentityCheckGate } from '@/app/shared/useIdentityCheckGate';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { SingleLineText } from '@/components/SingleLineText';
import { TransactionCalculator } from '@/components/transaction/TransactionCalculator';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { getPrecision } from '@/lib/core/amountField';
import { cryptoToFiat } from '@/lib/core/numberFormats';
import { getAmountScreen } from '@/money/addresses/networks';
import { getAvailableToSend } from '@/money/addresses/transferAmount';
import { useSendAddressInfo, useSendNetworkInfo } from '@/money/addresses/useAddresses';
import { useAvailableBalance } from '@/money/balances/useBalanceOf';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { mapConfirmationValue } from '@/money/resources/confirmationValues';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';
import { isLightningNetwork } from '@/store/constants/networks';
import { accountCurrencySelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { CardRow } from '../components/CardRow';
import { useNetworkUnavailableProps } from '../components/useNetworkUnavailableProps';
import { SendCryptoEvents, trackSend, trackSendView } from '../sendEvents';
import {
  buildSendRequest,
  createOrder,
  getInvoiceAmount,
  isSendableAmount,
  type SendOrder,
} from '../sendModel';

const HELP_LINK_SEND_RECEIVE = `${settings.pages.help}/page/Envio-y-Recepcion-de-criptomonedas`;

/** Names sending as the feature that needs the identity check. */
const VALIDATION_SOURCE = 'send';

/** Confirmation of a send. If a link names an amount that can't be sent, the customer is asked to type it. */
export default function SendCryptoConfirm() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const params = useRouteParams('SendCryptoConfirm');
  const { currency, network, address, amount } = params;
  const needsAmount =
    address !== '' && toDecimal(amount).isFinite() && !isSendableAmount(amount, getPrecision(currency));
  const openAmountScreen = useEffectEvent(() => navigationService.replace(getAmountScreen(network), params));
  useLayoutEffect(() => {
    if (needsAmount) openAmountScreen();
  }, [needsAmount]);
  const isBlocked = useIdentityCheckGate(VALIDATION_SOURCE, 'short');

  if (isBlocked)
    return (
      <FeatureUnavailable
        text={t('send_needs_validation')}
        alternative={{
          text: t('validation_short_title'),
          onPress: () => dispatch(showValidationModal(VALIDATION_SOURCE)),
        }}
      />
    );
  return needsAmount ? null : <Confirm params={params} />;
}

/** Loads the receiver, the network and the balance again before the customer confirms. */
function Confirm({ params }: { params: RouteParams['SendCryptoConfirm'] }) {
  const { t } = useTranslation();
  const { currency, network, address, amount } = params;
  const addressInfo = useSendAddressInfo({ address, network });
  // A link can name a different amount than the invoice.
  const requestedAmount = addressInfo.value && getInvoiceAmount(addressInfo.value);
  const networkInfo = useSendNetworkInfo({ currency, network });
  const { shown, loadState, isStillValid } = useConfirmationValues({
    description: mapConfirmationValue(addressInfo, ({ invoice_data }) => invoice_data?.description ?? ''),
    order: mapConfirmationValue(
      networkInfo,
      (value) => value && createOrder({ ...params, amount: requestedAmount ?? amount }, value),
    ),
  });
  const networkUnavailableProps = useNetworkUnavailableProps(currency, loadState.retry);
  const { balance, ...balanceLoadState } = useAvailableBalance(currency);
  const creation = useCreateTransaction();
  usePricesLoad();
  useNavigationHeaderTitle('confirm_send');
  useFocusEffect(
    useCallback(() => {
      const eventParams = { red_blockchain: network, crypto_currency: currency, crypto_amount: amount };
      trackSendView(SendCryptoEvents.VIEW_SEND_CONFIRM, eventParams);
    }, [network, currency, amount]),
  );

  if (!toDecimal(amount).isFinite()) return <FeatureUnavailable text={t('error_handler_title')} />;
  if (!shown) return <LoadingOrError {...loadState} />;
  if (balance === undefined) return <LoadingOrError {...balanceLoadState} />;
  const { order, description } = shown;
  if (!order) return <LoadingOrError {...networkUnavailableProps} />;
  // While the payment is being sent, the balance may already be lower by its amount.
  if (!creation.isCreating && toDecimal(getAvailableToSend(balance, order.fee)).lt(order.amount))
    return <FeatureUnavailable text={t('no_enough_balance')} />;
  return <Summary order={order} description={description} isStillValid={isStillValid} {...creation} />;
}

interface SummaryProps extends ReturnType<typeof useCreateTransaction> {
  order: SendOrder;
  /** What the receiver has written into the invoice. */
  description: string;
  isStillValid: () => Promise<boolean>;
}

/** Shows an order and sends exactly that order. */
function Summary({ order, description, isStillValid, ...creation }: SummaryProps) {
  const { isCreating, create } = creation;
  const { isFromLink } = useRouteParams('SendCryptoConfirm');
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { getFeeRow } = useFeeFormat('SEND');
  const [isAccepted, setAccepted] = useState(false);
  const { currency, amount, fee, network, address, memo, reason } = order;
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const rate = useRate(currency, localCurrency)?.buy_rate;

  const isLightning = isLightningNetwork(network.code);
  const formatAmount = (value: string) => format({ value, currency });
  const formatWorth = (value: string) =>
    `≈ ${format({ value: rate && cryptoToFiat(value, rate), currency: localCurrency })}`;
  const acceptanceText = t(isLightning ? 'send_crypto_confirm_alert_ln' : 'send_crypto_confirm_alert');

  const handleEdit = () => navigationService.navigate('SendCryptoAddress', { currency });
  const handleSend = async () => {
    trackSend(SendCryptoEvents.SELECT_SEND_CONFIRM, {
      crypto_currency: currency,
      red_blockchain: network.code,
      crypto_amount: amount,
    });
    await create({
      isStillValid,
      send: async (code) =>
        postTransaction(await createApi('CREATE_TRANSACTION_REQUEST', true), buildSendRequest(order, code)),
      secondFactor: { currency, amount, gateway: 'crypto', txnType: 'SEND' },
      onDone: ({ id }) =>
        navigationService.reset([
          { name: 'BottomTabNavigator' },
          { name: 'SendCryptoSelectCrypto' },
          { name: 'SendCryptoResult', params: { id } },
        ]),
      onOutcomeUnknown: navigationService.goHome,
    });
  };

  return (
    <Page>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.amount}>
          <CachedCoinImage currency={currency} width={48} height={48} />
          <SingleLineText fontSize="HeadlineL" fontType="Bold">
            {formatAmount(amount)}
          </SingleLineText>
          <TextView fontSize="BodyM" textColor="neutralLight">
            {formatWorth(amount)}
          </TextView>
        </View>
        {isFromLink && (
          <Alert alertType="Warning" titleText={t('send_crypto_from_link')} hideClose widthAlert="100%" />
        )}
        <CardRow
          testID="send-confirm-address"
          title={t('destiny_address')}
          subtitle={address}
          iconName="Wallet"
          onPress={handleEdit}
        />
        {network.use_memo && (
          <CardRow
            testID="send-confirm-memo"
            title={t('Memo')}
            subtitle={memo || '-'}
            iconName="EditSquare"
            onPress={handleEdit}
          />
        )}
        {/* Warns about a missing memo, because links skip the address screen, which explains it. */}
        {isFromLink && network.use_memo && !memo && (
          <TextView fontSize="BodyS" textColor="warningDark" textAlign="Left">
            {t('validate_memo_required_text')}
          </TextView>
        )}
        {reason ? (
          <CardRow title={t('txn_row_detail_reason')} subtitle={reason} iconName="EditSquare" />
        ) : null}
        <CardRow
          testID="send-confirm-network"
          title={t('network_transfer_title')}
          subtitle={network.name}
          iconName="Swap"
          onPress={handleEdit}
        />
        {description ? (
          <CardRow title={t('send_crypto_invoice_message')} subtitle={description} iconName="Card" />
        ) : null}
        <TransactionCalculator
          details={[
            { text: t('amount_to_send', { currency }), value: formatAmount(amount) },
            getFeeRow({ fee, currency, worth: formatWorth(fee) }),
          ]}
          result={{ text: t('send_total_to_debit'), value: formatAmount(order.total) }}
        />
      </ScrollView>
      <View style={styles.acceptance}>
        <CheckBox
          type="Large"
          testID="send-confirm-accept"
          aria-label={acceptanceText}
          onPress={setAccepted}
        />
        <TextView fontSize="BodyS" textAlign="Left" style={styles.shrinks}>
          {acceptanceText}{' '}
          <TextView
            fontSize="BodyS"
            fontType="Bold"
            textColor="primary"
            nativeProps={{
              role: 'link',
              onPress: () => openURL(HELP_LINK_SEND_RECEIVE).catch(() => undefined),
            }}
          >
            {t('send_button_link_see_more')}
          </TextView>
        </TextView>
      </View>
      <NorvelaButton
        testID="btn-send-confirm"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('confirm_send')}
        loading={isCreating}
        disabled={!isAccepted}
        onPress={handleSend}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space8V, paddingBottom: Spacing.space16V },
  amount: { alignItems: 'center', gap: Spacing.space4V, paddingVertical: Spacing.space16V },
  acceptance: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    paddingVertical: Spacing.space12V,
  },
  shrinks: { flex: 1 },
});
