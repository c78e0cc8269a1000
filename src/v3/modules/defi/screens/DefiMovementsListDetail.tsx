import { Card, NorvelaSvg, type NorvelaSvgName, Spacing, TextView, useTheme } from '@zelto/norvela';
import { type ReactNode, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { Page } from '@/components/Page';
import { SectionTitle } from '@/components/SectionTitle';
import { SingleLineText } from '@/components/SingleLineText';
import { calculateWorth } from '@/money/prices/pricesModel';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { DefiOperation } from '@/store/slices/defi';
import {
  DEFI_TYPES_TRX,
  defiMappedTransactions,
  defiTransformDateForTransactions,
  isDeposit,
} from '../movements';

/**
 * Screen with the details of one DeFi transaction from the list that opened this screen. The transaction is
 * looked up in that list, so the screen closes if the list is no longer in the store.
 */
export default function DefiMovementsListDetail() {
  const id = useRouteParams('DefiMovementsListDetail')?.id;
  const movement = useSelector(({ defiOperations }: RootState) =>
    defiOperations.data?.results.find((operation) => operation.id === id),
  );
  const isMissing = movement === undefined;
  const closeScreen = useCloseScreen();
  useEffect(() => {
    if (isMissing) closeScreen();
  }, [isMissing, closeScreen]);

  return movement ? <Movement movement={movement} /> : null;
}

function Movement({ movement }: { movement: DefiOperation }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const money = useMoneyFormat();
  const { id, type, created_at, currency, crypto_amount, fee_percentage } = movement;
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const price = useRate(currency, localCurrency)?.buy_rate;
  usePricesLoad();

  const labelKey = defiMappedTransactions[type]?.labelKey;
  const localValue = money.amount({
    amount: calculateWorth(crypto_amount, price),
    currency: localCurrency,
    always: true,
  });
  // Yields are added to the investment, so they also count as sent to DeFi.
  const isToProtocol = isDeposit(movement) || type === DEFI_TYPES_TRX.PROFIT;

  return (
    <Page hasNoMargins>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.head}>
          <CachedCoinImage currency={currency} width={56} height={56} />
          <SingleLineText fontSize="HeadlineL" fontType="Bold">
            {money.format({ value: crypto_amount, currency })}
          </SingleLineText>
          <TextView fontSize="BodyM" textColor="neutralLight">
            {`≈ ${localValue}`}
          </TextView>
          <View style={[styles.state, { backgroundColor: theme.bg.successLight }]}>
            <NorvelaSvg name="Check" width={20} height={20} color={{ fill: theme.textColor.success }} />
            <TextView fontSize="BodyS" textColor="neutralLight">
              {t('defi_movements_list_detail_investment_cheap_title')}
            </TextView>
          </View>
        </View>
        <Card disabledOnPress style={styles.rows}>
          <SectionTitle>{t('defi_movements_list_detail_investment_title_container_row')}</SectionTitle>
          <ContentRow icon="List" title={t('defi_movements_list_detail_investment_rows_title_eight')}>
            {labelKey ? t(labelKey) : type}
          </ContentRow>
          <ContentRow
            icon="MonetizationOn"
            title={t('defi_movements_list_detail_investment_rows_title_one')}
            picture={<CachedCoinImage currency={currency} width={18} height={18} />}
          >
            {currency}
          </ContentRow>
          <ContentRow
            icon="Send"
            title={
              isDeposit(movement)
                ? t('defi_movements_list_detail_investment_rows_title_three')
                : t('defi_movements_list_detail_investment_rows_title_two')
            }
          >
            {isToProtocol
              ? t('defi_movements_list_detail_investment_rows_title_three_two')
              : t('defi_movements_list_detail_investment_rows_title_two_two')}
          </ContentRow>
          <ContentRow icon="CalendarToday" title={t('defi_movements_list_detail_investment_rows_title_five')}>
            {defiTransformDateForTransactions(created_at)}
          </ContentRow>
          {Number(fee_percentage ?? 0) !== 0 && (
            <ContentRow icon="Wallet" title={t('defi_service_constitute_title')}>
              {money.feeRate(fee_percentage ?? undefined)}
            </ContentRow>
          )}
          <ContentRow icon="Hashtag" title={t('defi_movements_list_detail_investment_rows_title_seven')}>
            {id}
          </ContentRow>
        </Card>
      </ScrollView>
    </Page>
  );
}

interface ContentRowProps {
  icon: NorvelaSvgName;
  title: string;
  picture?: ReactNode;
  children: ReactNode;
}

function ContentRow({ icon, title, picture, children }: ContentRowProps) {
  const { theme } = useTheme();
  return (
    <View style={styles.row}>
      <NorvelaSvg name={icon} width={18} height={18} color={{ fill: theme.textColor.primary }} />
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.title}>
        {title}
      </TextView>
      <View style={styles.value}>
        {picture}
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Right" style={styles.text}>
          {children}
        </TextView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space24V, paddingHorizontal: Spacing.space20H, paddingVertical: Spacing.space16V },
  head: { alignItems: 'center', gap: 8 },
  state: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderRadius: 12,
  },
  rows: { gap: Spacing.space16V },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flexShrink: 0, maxWidth: '50%' },
  value: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 6 },
  text: { flexShrink: 1 },
});
