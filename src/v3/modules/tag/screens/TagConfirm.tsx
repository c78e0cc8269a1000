import { toDecimal } from '@zelto/core-library';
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
import { postTransaction } from '@/api/actions/transactionsActions';
import { toRequestNumber } from '@/api/figures';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { SingleLineText } from '@/components/SingleLineText';
import { InitialsWithText } from '@/components/transaction/InitialsWithText';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { cryptoToFiat, withCurrencyCode } from '@/lib/core/numberFormats';
import { useHandleOwner } from '@/money/accounts/useHandleOwner';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { useTagAmounts } from '../useTagAmounts';

/** Confirmation of a transfer to a payment handle. Sends exactly what it shows, to the receiver it shows. */
export default function TagConfirm() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { format, price } = useMoneyFormat();
  const { receiver: selected, currency, amount, reason = '' } = useRouteParams('TagConfirm');
  const { shown, loadState, isStillValid } = useConfirmationValues({ receiver: useHandleOwner(selected) });
  const { selectedCurrency, isLocalCurrencySelected, localCurrency, ...tagAmounts } = useTagAmounts(currency);
  const { isCreating, create } = useCreateTransaction();
  const [isCancelModalOpen, setCancelModalOpen] = useState(false);
  useNavigationHeaderTitle('zelto_tag_confirm_title');

  if (!shown) return <LoadingOrError {...loadState} />;
  if (tagAmounts.reason)
    return <LoadingOrError state="error" retry={tagAmounts.retry} reason={tagAmounts.reason} />;

  const { name, qz_tag } = shown.receiver;
  const amountToSend = toDecimal(amount).toFixed();
  const rate = selectedCurrency?.rateFiat?.buy_rate;

  const handleSend = () =>
    create({
      isStillValid,
      secondFactor: {
        currency,
        amount: toRequestNumber(amountToSend),
        gateway: 'balance',
        txnType: 'SEND',
      },
      send: async (otp_code) =>
        postTransaction(await createApi('CREATE_TRANSACTION_REQUEST'), {
          txn_type: 'SEND',
          amount: amountToSend,
          currency,
          gateway: 'balance',
          otp_code,
          gateway_data: { to_qz_tag: qz_tag, reason },
        }),
      announcesWrongCode: true,
      onDone: ({ id }) => navigationService.openOverHome({ name: 'TagResult', params: { id } }),
      onOutcomeUnknown: navigationService.goHome,
    });

  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <Card disabledOnPress style={styles.card}>
          <InitialsWithText title={name} subtitle={qz_tag} />
        </Card>
        <View style={styles.amounts}>
          <SingleLineText fontSize="DisplayL" fontType="Bold">
            {format({ value: amountToSend, currency })}
          </SingleLineText>
          {rate && !isLocalCurrencySelected && (
            <TextView fontSize="SubheadlineM" textColor="neutralLight">
              {`≈ ${format({ value: cryptoToFiat(amountToSend, rate), currency: localCurrency })}`}
            </TextView>
          )}
        </View>
        {reason !== '' && (
          <Card disabledOnPress style={styles.card}>
            <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
              {reason}
            </TextView>
          </Card>
        )}
        <Alert
          alertType="Success"
          widthAlert="100%"
          hideClose
          titleText={t('zelto_tag_confirm_percentage_text')}
        />
        {!isLocalCurrencySelected && (
          <Card disabledOnPress style={[styles.card, styles.price]}>
            <View style={styles.badge}>
              <NorvelaSvg
                name="MonetizationOn"
                width={18}
                height={18}
                color={{ fill: theme.textColor.primary }}
              />
            </View>
            <View style={styles.texts}>
              <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
                {t('zelto_tag_confirm_cotization_text')}
              </TextView>
              <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
                {`${withCurrencyCode('1', currency)} ≈ ${price(rate && String(rate), localCurrency)}`}
              </TextView>
            </View>
          </Card>
        )}
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('send')}
        testID="btn-tag-confirm-primary"
        disabled={isCreating}
        onPress={handleSend}
      />
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('cancel')}
        testID="btn-tag-confirm-secondary"
        onPress={() => setCancelModalOpen(true)}
      />
      <NorvelaModal
        type="FeedBack"
        show={isCancelModalOpen}
        onClose={() => setCancelModalOpen(false)}
        iconProps={{ iconName: 'IllustrationWarning' }}
        title={t('zelto_tag_confirm_cancel_modal_title')}
        subtitle={t('zelto_tag_confirm_cancel_modal_description')}
        buttonProps={{ text: t('zelto_tag_confirm_cancel_modal_secondary_button') }}
        buttonSecondaryProps={{
          text: t('zelto_tag_confirm_cancel_modal_primary_button'),
          buttonOnPress: navigationService.goHome,
        }}
      />
      {isCreating && <Loader />}
    </Page>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { flexGrow: 1, gap: Spacing.space16V, paddingVertical: Spacing.space16V },
    card: { backgroundColor: theme.bg.neutralLightest },
    amounts: { alignItems: 'center', gap: 4, paddingVertical: Spacing.space16V },
    price: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    badge: { padding: 10, borderRadius: 20, backgroundColor: theme.bg.primaryLighter },
    texts: { flex: 1, gap: 2 },
  });
