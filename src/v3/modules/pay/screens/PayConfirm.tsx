import {
  Alert,
  Card,
  Loader,
  NorvelaButton,
  NorvelaModal,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getRouteKeyBelowLock, navigationService } from '@/app/shared/navigation';
import { showPaymentAlert } from '@/app/shared/pushAlert';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { ClockFace } from '@/components/identity/Clock';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { SingleLineText } from '@/components/SingleLineText';
import { TransactionButton } from '@/components/transaction/TransactionButton';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { withCurrencyCode } from '@/lib/core/numberFormats';
import { finishInBackground } from '@/money/creation/useCreateTransaction';
import { type Deadline, useSecondsLeft } from '@/money/quotes/deadline';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCurrencySelector } from '@/store/selectors';
import { type PaymentResult, usePayment } from '../usePayment';

/** Confirmation screen of a payment: the amount, the balance that pays, and the price. */
export default function PayConfirm() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { format } = useMoneyFormat();
  const localCurrency = useSelector(accountCurrencySelector);
  const payment = usePayment();
  const { bill, currency, balance, quote, deadline, cost, isConverted } = payment;
  const { amount: toAmount, currency: toCurrency, merchant } = bill;
  const [modal, setModal] = useState<'cancel' | 'delay'>();
  const [result, setResult] = useState<PaymentResult>();
  const [isPaying, setPaying] = useState(false);

  // Only checked before paying, because afterwards the balance has already been reduced by this payment.
  const isInsufficient = payment.isInsufficient && !isPaying && !result;
  const canPay = deadline !== undefined && !isInsufficient;
  const price =
    quote &&
    `${withCurrencyCode('1', currency)} = ${format({ value: quote.rate, currency: toCurrency, dropsZeros: true })}`;

  const handlePay = async () => {
    const screen = getRouteKeyBelowLock();
    setPaying(true);
    const outcome = await payment.pay();
    const { state, reason, isReasonShown } = outcome;
    const isSent = state !== 'unsent';
    const hasLeft = getRouteKeyBelowLock() !== screen;
    if (isSent && hasLeft) {
      if (state === 'CAN' && !isReasonShown) showPaymentAlert(reason || t('qr_payments_pay_failure_title'));
      // Offers the list of transactions instead of the ticket, because the ticket could show the data of a
      // payment that was started since.
      finishInBackground(screen, state && state !== 'CAN' ? openTransactions : undefined);
      return 'left';
    }
    if (isSent) setResult(outcome);
    setPaying(false);
    return state;
  };
  const handleFinish = () => {
    switch (result?.state) {
      case undefined:
        navigationService.goHome();
        return;
      case 'PRO':
        setModal('delay');
        return;
      case 'COM':
        navigationService.openOverHome({ name: 'PaySuccess', params: { bill } });
        return;
      default:
        navigationService.openOverHome({ name: 'PayFailure', params: { bill, reason: result?.reason } });
    }
  };

  if (payment.loadState.state !== 'success') return <LoadingOrError {...payment.loadState} />;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <ZeltoSvgIcon name="BagMovement" width={56} height={56} />
        {merchant !== '' && (
          <TextView fontSize="SubheadlineL" isHeading>
            {t('qr_payments_confirm_merchant', { merchant })}
          </TextView>
        )}
        <SingleLineText fontSize="DisplayL" fontType="Bold">
          {format({
            value: toAmount,
            currency: toCurrency,
            withTicker: false,
            dropsZeros: toCurrency === localCurrency,
          })}
          <TextView fontSize="DisplayL" textColor="neutralLight">
            {` ${toCurrency}`}
          </TextView>
        </SingleLineText>
        {isConverted && cost && (
          <TextView
            fontSize="SubheadlineM"
            textColor="neutralLight"
            nativeProps={{ accessibilityLiveRegion: 'polite' }}
          >
            {`≈ ${format({ value: cost, currency })}`}
          </TextView>
        )}
        <TextView fontSize="BodyM" textAlign="Left" style={styles.label}>
          {t('qr_payments_confirm_payment_select_currency_label')}
        </TextView>
        <Card
          testID="pay-currency"
          disabledOnPress={isPaying}
          onPress={() => navigationService.navigate('PaySelectCurrency', { bill, currency })}
          style={styles.card}
        >
          <CachedCoinImage currency={currency} width={36} height={36} />
          <SingleLineText fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.text}>
            {currency && format({ value: balance, currency, dropsZeros: true })}
          </SingleLineText>
          <NorvelaSvg
            name="ChevronDown"
            width={20}
            height={20}
            color={{ fill: theme.textColor.neutralDark }}
          />
        </Card>
        {isInsufficient && (
          <Alert
            alertType="Error"
            widthAlert="100%"
            hideClose
            numberOfLinesForTitle={3}
            titleText={
              currency === localCurrency
                ? t('qr_payments_confirm_payment_insufficient_balance_badge')
                : t('qr_payments_confirm_payment_insufficient_balance_crypto_badge')
            }
          />
        )}
        {isConverted && price && (
          <Card disabledOnPress style={styles.card}>
            <View style={styles.text}>
              <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
                {t('qr_payments_confirm_payment_current_cotization')}
              </TextView>
              <SingleLineText fontSize="BodyM" fontType="Bold" textAlign="Left">
                {price}
              </SingleLineText>
            </View>
            <QuoteCountdown deadline={deadline} />
          </Card>
        )}
        {payment.error && !deadline && (
          <>
            <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
              {payment.error}
            </TextView>
            <NorvelaButton
              buttonType="TEXT_LINK"
              buttonSize="MEDIUM"
              text={t('retry')}
              disabled={payment.isFetching}
              onPress={payment.requestQuote}
            />
          </>
        )}
      </ScrollView>
      <TransactionButton
        text={t('qr_payments_confirm_payment_primary_button')}
        disabled={!isPaying && !result && !canPay}
        terms={isConverted && deadline}
        onPress={handlePay}
        onFinish={handleFinish}
      />
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('qr_payments_confirm_payment_secondary_button')}
        testID="btn-pay-confirm-cancel"
        disabled={isPaying || result !== undefined}
        onPress={() => setModal('cancel')}
      />
      <NorvelaModal
        type="FeedBack"
        show={modal === 'cancel'}
        onClose={() => setModal(undefined)}
        iconProps={{ iconName: 'IllustrationWarning' }}
        title={t('qr_payments_confirm_cancel_modal_title')}
        subtitle={t('qr_payments_confirm_cancel_modal_description')}
        buttonProps={{ text: t('qr_payments_confirm_cancel_modal_secondary_button') }}
        buttonSecondaryProps={{
          text: t('qr_payments_confirm_cancel_modal_primary_button'),
          buttonOnPress: navigationService.goBack,
        }}
      />
      <NorvelaModal
        type="FeedBack"
        show={modal === 'delay'}
        onClose={openTransactions}
        iconProps={{ iconName: 'IllustrationWarning' }}
        title={t('qr_payments_confirm_delay_modal_title')}
        subtitle={t('qr_payments_confirm_delay_modal_description')}
        buttonProps={{ text: t('qr_payments_confirm_delay_modal_primary_button') }}
      />
      {(isPaying || (payment.isFetching && !quote)) && <Loader />}
    </Page>
  );
}

const openTransactions = () => navigationService.openOverHome({ name: 'ActivityClass' });

/** Countdown in a component of its own, so that only the clock renders every second. */
function QuoteCountdown({ deadline }: { deadline: Deadline | undefined }) {
  const remaining = useSecondsLeft(deadline);
  return <ClockFace remaining={remaining} duration={(deadline?.validityMs ?? 0) / 1000} />;
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { flexGrow: 1, alignItems: 'center', gap: Spacing.space12V, paddingVertical: Spacing.space8V },
    label: { alignSelf: 'stretch', marginTop: Spacing.space16V },
    card: {
      alignSelf: 'stretch',
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      backgroundColor: theme.bg.neutralLightest,
    },
    text: { flex: 1 },
  });
