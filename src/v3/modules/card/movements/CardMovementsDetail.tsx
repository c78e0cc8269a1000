import {
  Alert,
  BottomSheet,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import dayjs from 'dayjs';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { AnimationCopyClipboard } from '@/components/copy/AnimationCopyClipboard';
import { SingleLineText } from '@/components/SingleLineText';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { CardMovement } from './movement';
import { type DescribedMovement, useCardTransactionsDetail } from './useCardTransactionsDetail';

interface CardMovementsDetailProps {
  id: CardMovement['id'];
  showMovementsDetail: boolean;
  setShowMovementsDetail: (isShown: boolean) => void;
  setShowHelpBottomSheet: (isShown: boolean) => void;
}

/** Bottom sheet with the details of a transaction. It opens once the transaction is loaded. */
export function CardMovementsDetail({
  id,
  showMovementsDetail,
  setShowMovementsDetail,
  setShowHelpBottomSheet,
}: CardMovementsDetailProps) {
  const details = useCardTransactionsDetail(id);

  const handlePressHelp = () => {
    setShowMovementsDetail(false);
    setShowHelpBottomSheet(true);
  };

  return (
    <BottomSheet
      isList
      show={showMovementsDetail && details !== undefined}
      onClose={() => setShowMovementsDetail(false)}
      accessibilityLabel={details?.items.title}
    >
      {details && <Details {...details} onPressHelp={handlePressHelp} />}
    </BottomSheet>
  );
}

function Details({ items, movements, onPressHelp }: DescribedMovement & { onPressHelp: () => void }) {
  const { t } = useTranslation();
  const { feeRate } = useMoneyFormat();
  const themedStyles = useThemeAwareObject(createStyles);
  const { alert, fee } = items;

  return (
    <ScrollView showsVerticalScrollIndicator={false} style={styles.scroll}>
      <TextView fontSize="HeadelineM" fontType="Bold" textAlign="Left" isHeading>
        {items.title}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.date}>
        {`${dayjs(movements.created_at).format('DD/MM/YYYY HH:mm')}hs`}
      </TextView>
      {alert && (
        <Alert
          alertType={alert.type}
          titleText={alert.title}
          subtitle={alert.description}
          hideClose
          widthAlert="100%"
          style={styles.alert}
        />
      )}

      <Line left={<Label>{items.subtitle ?? t('zelto_card_movements_details_title_default')}</Label>}>
        <Label>{t('amount')}</Label>
      </Line>
      <Line
        left={
          <>
            <CachedCoinImage currency={items.currency} width={32} height={32} />
            <View style={styles.names}>
              <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
                {items.currency}
              </TextView>
              {items.currencyName && <Label>{items.currencyName}</Label>}
            </View>
          </>
        }
      >
        <Amounts amount={items.amount} secondAmount={items.secondAmount} />
      </Line>

      {fee && (
        <>
          <View style={themedStyles.line} />
          <Line
            left={
              <>
                <TextView fontSize="BodyM" textAlign="Left">
                  {`${t('zelto_card_movement_details_transaction_fee')} (${feeRate(fee.percentage)})`}
                </TextView>
                <HelpButton onPress={onPressHelp} />
              </>
            }
          >
            <Amounts amount={fee.amount} secondAmount={fee.secondAmount} />
          </Line>
          <View style={themedStyles.line} />
          <Line
            left={
              <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
                {t('total')}
              </TextView>
            }
          >
            <Amounts amount={fee.total} secondAmount={fee.secondTotal} />
          </Line>
        </>
      )}

      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" style={styles.heading} isHeading>
        {t('zelto_card_movements_details_title_details')}
      </TextView>
      <DetailRows items={items} id={String(movements.id)} />
    </ScrollView>
  );
}

function DetailRows({ items, id }: { items: DescribedMovement['items']; id: string }) {
  const { t } = useTranslation();
  const { purchase } = items;
  /** Rows without a value are left out. */
  const rows: [label: string, value: string | undefined][] = [
    [
      t('zelto_card_movements_details_cashback_chargeback_title_details'),
      purchase?.date && dayjs(purchase.date).format('DD/MM/YYYY'),
    ],
    [t('zelto_card_movements_details_cashback_chargeback_subtitle_details'), purchase?.shop],
    [t('zelto_card_movements_details_cashback_chargeback_description_details'), purchase && items.amount],
    [t('zelto_card_movements_details_cashback_title'), items.cashbackPercentage],
    [t('zelto_card_movements_details_title_rate'), items.rate],
    [t('zelto_card_movements_details_title_card_used'), items.card],
  ];

  return (
    <>
      {rows.map(
        ([label, value]) =>
          value && (
            <Line key={label} left={<Label>{label}</Label>}>
              <SingleLineText fontSize="BodyM" textAlign="Right">
                {value}
              </SingleLineText>
            </Line>
          ),
      )}
      <Line left={<Label>{t('zelto_card_movements_details_title_id')}</Label>}>
        <View style={styles.id}>
          <TextView
            fontSize="BodyM"
            textAlign="Right"
            style={styles.idText}
            nativeProps={{ numberOfLines: 1 }}
          >
            {id}
          </TextView>
          <AnimationCopyClipboard copy={id} />
        </View>
      </Line>
    </>
  );
}

function Label({ children }: { children: string }) {
  return (
    <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
      {children}
    </TextView>
  );
}

function Line({ left, children }: { left: ReactNode; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <View style={styles.left}>{left}</View>
      <View style={styles.right}>{children}</View>
    </View>
  );
}

function Amounts({ amount, secondAmount }: { amount: string; secondAmount?: string }) {
  return (
    <>
      <SingleLineText fontSize="BodyM" fontType="Bold" textAlign="Right">
        {amount}
      </SingleLineText>
      {secondAmount && (
        <SingleLineText fontSize="BodyS" textColor="neutralLight" textAlign="Right">
          {secondAmount}
        </SingleLineText>
      )}
    </>
  );
}

function HelpButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('zelto_card_movements_details_tooltip_title')}
      hitSlop={12}
      onPress={onPress}
    >
      <NorvelaSvg name="Help" width={20} height={20} color={{ fill: theme.textColor.primary }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  date: { marginTop: Spacing.space4V, marginBottom: Spacing.space12V },
  alert: { marginBottom: Spacing.space12V },
  row: {
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.space12H,
    paddingVertical: 6,
  },
  left: { flexShrink: 0, maxWidth: '55%', flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  right: { flex: 1, alignItems: 'flex-end', gap: 2 },
  names: { flexShrink: 1 },
  heading: { marginTop: Spacing.space20V, marginBottom: Spacing.space4V },
  id: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  idText: { flexShrink: 1 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    line: { height: 1, marginVertical: 6, backgroundColor: theme.stroke.neutralLighter },
  });
