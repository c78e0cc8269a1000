import {
  Card,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { InfoSheet } from '@/components/InfoSheet';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { SectionTitle } from '@/components/SectionTitle';
import { SingleLineText } from '@/components/SingleLineText';
import { CalculatorRow } from '@/components/transaction/CalculatorRow';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { withCurrencyCode } from '@/lib/core/numberFormats';
import { cleanName } from '@/lib/core/strings';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { mapConfirmationValue } from '@/money/resources/confirmationValues';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { describeQuote } from '../umaModel';
import { createTxnUma, useUmaPay } from '../umaServices';

const UMA_ICON_SIZE = 20;

/** Confirmation of a UMA payment, with all amounts of its quote. */
export default function UmaConfirmTxn() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { format, price } = useMoneyFormat();
  const { uuid, promise } = useRouteParams('UmaConfirmTxn');
  const payment = useUmaPay(uuid, promise);
  const { shown, loadState, isStillValid } = useConfirmationValues({
    pay: mapConfirmationValue(payment, (pay) => {
      const { from_amount, from_currency, to_amount, to_currency, handle } = pay;
      // Without the amounts of the quote the payment can't be confirmed.
      if (!from_amount) return undefined;
      return { from_amount, from_currency, to_amount, to_currency, handle, quote: describeQuote(pay) };
    }),
  });
  const { isCreating, create } = useCreateTransaction();
  const [isExplanationOpen, setExplanationOpen] = useState(false);
  useNavigationHeaderTitle('uma_confirm_txn_title');

  if (!shown) return <LoadingOrError {...loadState} />;
  const { from_amount, from_currency, to_amount, to_currency, handle, quote } = shown.pay;
  const received = format({ value: to_amount, currency: to_currency });
  const paid = format({ value: from_amount, currency: from_currency });
  const handleSend = () =>
    create({
      isStillValid,
      send: () => createTxnUma({ uuid, promise }),
      onDone: () =>
        navigationService.reset([
          { name: 'BottomTabNavigator' },
          { name: 'UmaCompleteTag' },
          { name: 'UmaResultTxn' },
        ]),
      onOutcomeUnknown: navigationService.goHome,
    });

  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <Card disabledOnPress style={[styles.card, styles.amount]}>
          <CachedCoinImage currency={to_currency} width={40} height={40} />
          <SingleLineText fontSize="HeadlineL" fontType="Bold">
            {received}
          </SingleLineText>
          <TextView fontSize="BodyM" textColor="neutralLight">{`≈ ${paid}`}</TextView>
        </Card>
        <Card disabledOnPress style={[styles.card, styles.recipient]}>
          <View style={styles.badge}>
            <NorvelaSvg
              name="UMA"
              width={UMA_ICON_SIZE}
              height={UMA_ICON_SIZE}
              color={{ fill: theme.textColor.primary }}
            />
          </View>
          <View style={styles.texts}>
            <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
              {t('uma_confirm_txn_uma_tag_title')}
            </TextView>
            <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
              {cleanName(handle)}
            </TextView>
          </View>
        </Card>
        <View>
          <CalculatorRow text={t('uma_confirm_txn_amount_to_receive')} value={received} />
          {quote.percentage && (
            <View style={styles.fee}>
              <TextView fontSize="BodyM" textAlign="Left">
                {t('uma_confirm_txn_amount_fee_percentage', {
                  percentage: Number(quote.percentage),
                })}
              </TextView>
              <Pressable
                role="button"
                aria-label={t('uma_confirm_txn_bottom_sheet_title')}
                hitSlop={12}
                onPress={() => setExplanationOpen(true)}
              >
                <NorvelaSvg
                  name="Question"
                  width={20}
                  height={20}
                  color={{ fill: theme.textColor.primary }}
                />
              </Pressable>
              <TextView fontSize="BodyM" fontType="Bold" textAlign="Right" style={styles.texts}>
                {`- ${format({ value: quote.fee, currency: to_currency })}`}
              </TextView>
            </View>
          )}
        </View>
        <View>
          <SectionTitle>{t('uma_confirm_txn_subtitle')}</SectionTitle>
          <CalculatorRow
            text={t('uma_confirm_txn_amount_to_send')}
            value={from_currency}
            picture={<CachedCoinImage currency={from_currency} width={20} height={20} />}
          />
          <CalculatorRow
            text={t('uma_confirm_txn_cotization')}
            value={`${withCurrencyCode('1', to_currency)} ≈ ${price(quote.price, from_currency)}`}
          />
          <CalculatorRow text={t('uma_confirm_txn_amount_to_pay')} value={paid} />
        </View>
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('uma_confirm_txn_button')}
        testID="btn-confirm-uma-txn"
        loading={isCreating}
        onPress={handleSend}
      />
      <InfoSheet
        isVisible={isExplanationOpen}
        onClose={() => setExplanationOpen(false)}
        title={t('uma_confirm_txn_bottom_sheet_title')}
        text={t('uma_confirm_txn_bottom_sheet_subtitle')}
      />
      {isCreating && <Loader />}
    </Page>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { gap: Spacing.space16V, paddingVertical: Spacing.space16V },
    card: { backgroundColor: theme.bg.neutralLightest },
    amount: { alignItems: 'center', gap: Spacing.space4V, paddingVertical: Spacing.space16V },
    recipient: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
    badge: {
      width: UMA_ICON_SIZE + 12,
      height: UMA_ICON_SIZE + 12,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: UMA_ICON_SIZE,
      backgroundColor: theme.bg.primaryLighter,
    },
    texts: { flex: 1, gap: 2 },
    fee: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H, paddingVertical: 6 },
  });
