import { NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { openRoute } from '@/app/shared/navigation';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { ProtocolLogo } from '@/components/coins/ProtocolLogo';
import { SingleLineText } from '@/components/SingleLineText';
import { balanceWalletSelectors } from '@/money/balances/balancesModel';
import { useTotals } from '@/money/balances/useTotals';
import { changeNameForIcons, findOffer, removeFirstWord } from '@/money/yields/defiModel';
import { investmentsSelector, opportunitiesSelector } from '@/money/yields/useDefi';
import { useDefiMoney } from '@/money/yields/useDefiMoney';
import { accountCurrencySelector } from '@/store/selectors';
import type { DefiInvestment } from '@/store/slices/defi';
import { useChangeColors } from '@/styles/useChangeColors';

const MAX_VISIBLE = 3;

/** Pages to swipe through: one for each of the first investments, then one with the total. */
export function DefiData({ onOpen }: { onOpen: () => void }) {
  const themedStyles = useThemeAwareObject(createStyles);
  const investments = useSelector(investmentsSelector).slice(0, MAX_VISIBLE);
  const [width, setWidth] = useState(0);
  const [page, setPage] = useState(0);
  const pageKeys = [...investments.map(({ id }) => id), 'total'];

  return (
    <View style={styles.pages} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <ScrollView
        horizontal
        pagingEnabled
        bounces={false}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / (width || 1)))}
      >
        {investments.map((investment) => (
          <View key={investment.id} style={{ width }}>
            <Investment investment={investment} />
          </View>
        ))}
        <View style={{ width }}>
          <Total onOpen={onOpen} />
        </View>
      </ScrollView>
      <View style={styles.dots}>
        {pageKeys.map((key, index) => (
          <View key={key} style={[themedStyles.dot, index === page && themedStyles.current]} />
        ))}
      </View>
    </View>
  );
}

function Investment({ investment }: { investment: DefiInvestment }) {
  const { t } = useTranslation();
  const money = useDefiMoney();
  const changeColors = useChangeColors();
  const opportunities = useSelector(opportunitiesSelector);

  const { id, currency, provider, crypto_amount, profit } = investment;
  const coin = removeFirstWord(currency);
  const caption = `${currency} ${t('widget_investment_defi_title')}`;
  const formattedProfit = `↑ ${money.ownFormat({ value: profit, currency: coin })}`;
  const apy = investment.apy ?? findOffer(opportunities, currency, provider)?.apy;
  const openInvestment = () =>
    openRoute({ name: 'DefiInvestmentsDetail', params: { crypto: currency, protocol: provider, id } });

  return (
    <Pressable
      role="button"
      testID={`defi-widget-${currency}`}
      onPress={openInvestment}
      style={({ pressed }) => [styles.page, pressed && styles.pressed]}
    >
      <View style={styles.line}>
        <CachedCoinImage currency={coin} width={36} height={36} />
        <View style={[styles.grows, styles.besideLogo]}>
          <SingleLineText fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {caption}
          </SingleLineText>
          <SingleLineText fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
            {changeNameForIcons(provider)}
          </SingleLineText>
        </View>
        {apy !== undefined && (
          <TextView fontSize="BodyM" fontType="Bold" textColor={changeColors.gain}>
            {`${money.feeRate(apy)} APY`}
          </TextView>
        )}
      </View>
      <View style={styles.line}>
        <View style={styles.grows}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('widget_investment_defi_subtitle')}
          </TextView>
          <SingleLineText fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
            {money.amount({ amount: crypto_amount, currency: coin })}
          </SingleLineText>
        </View>
        <SingleLineText
          fontSize="BodyM"
          textColor={changeColors.gain}
          textAlign="Right"
          style={styles.profit}
        >
          {formattedProfit}
        </SingleLineText>
      </View>
    </Pressable>
  );
}

function Total({ onOpen }: { onOpen: () => void }) {
  const { t } = useTranslation();
  const money = useDefiMoney();
  const investments = useSelector(investmentsSelector);
  const opportunities = useSelector(opportunitiesSelector);
  const localCurrency = useSelector(accountCurrencySelector);
  const { state, referenceCurrency } = useTotals();
  const { data: balances } = useSelector(balanceWalletSelectors);

  const isLoaded = state === 'success' && balances.defi?.success;
  const summary = isLoaded ? balances.defi?.summary : undefined;
  const localTotal = money.amount({ amount: summary?.total_fiat, currency: localCurrency });
  const total = money.amount({
    amount: summary?.total_reference_currency,
    currency: referenceCurrency,
    isConverted: true,
  });

  return (
    <View style={styles.page}>
      <View style={styles.line}>
        {investments.map(({ id, currency, provider }, index) => (
          <View key={id} style={index > 0 && styles.overlapping}>
            <ProtocolLogo opportunity={findOffer(opportunities, currency, provider)} size={28} />
          </View>
        ))}
      </View>
      <View style={styles.line}>
        <View style={styles.grows}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('widget_investment_defi_balance_title')}
          </TextView>
          <SingleLineText fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
            {total}
          </SingleLineText>
          {referenceCurrency !== localCurrency && (
            <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
              {`≈ ${localTotal}`}
            </TextView>
          )}
        </View>
        <View>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="SMALL"
            text={t('widget_protocols_button')}
            testID="balance_windget_defi"
            onPress={onOpen}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pages: { width: '100%', gap: Spacing.space12V },
  page: { flex: 1, justifyContent: 'space-between', gap: Spacing.space12V },
  pressed: { opacity: 0.6 },
  // In a half-width widget, what doesn't fit wraps onto the next line.
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Spacing.space8H },
  grows: { flexGrow: 1, flexShrink: 1, flexBasis: 110 },
  besideLogo: { flexBasis: 64 },
  profit: { flexShrink: 1 },
  overlapping: { marginLeft: -16 },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: theme.stroke.neutralLighter },
    current: { width: 16, backgroundColor: theme.bg.primary },
  });
