import {
  Card,
  Input,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { SingleLineText } from '@/components/SingleLineText';
import { getPrecision } from '@/lib/core/amountField';
import { formatTruncated, formatWithDecimals } from '@/money/market/formats';
import { MarketFormatHint } from '../../MarketFormatHint';
import { formatTransferAmount, type TransferProblem } from './transferModel';
import type { Transfer } from './useTransfer';

const MAX_LENGTH_INPUT = 21;
const AMOUNT_INITIAL_VALUE = '0,00';

/** Card for the amount and the currency of a transfer. */
export function TransferBalanceCard(transfer: Transfer) {
  const { t } = useTranslation();
  const { balance, amountField, worth, localCurrency } = transfer;
  const styles = useThemeAwareObject(createStyles);
  const problem = useProblemText(transfer);
  const equivalent = worth !== undefined && `≈ ${formatTruncated(worth, 2, localCurrency)}`;
  return (
    <Card disabledOnPress style={styles.card}>
      <View style={styles.line}>
        <Input
          label={t('amount')}
          disabled={!balance}
          checkPass={false}
          testID="transfer-amount"
          inputState={{ type: problem ? 'Error' : 'Default', text: problem }}
          onChangeText={transfer.onChangeInputValue}
          textInputProps={{
            value: amountField.shown,
            placeholder: AMOUNT_INITIAL_VALUE,
            keyboardType: 'numeric',
            inputMode: 'decimal',
            maxLength: MAX_LENGTH_INPUT,
            style: styles.input,
          }}
          style={styles.amount}
        />
        <CurrencySelector {...transfer} />
      </View>
      {balance && (
        <MarketFormatHint amountField={amountField} decimalPlaces={getPrecision(balance.currency)} />
      )}
      {equivalent && (
        <SingleLineText fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {equivalent}
        </SingleLineText>
      )}
      {balance && (
        <View style={styles.line}>
          <SingleLineText fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.amount}>
            {t('zeltotrade_transfer_balance', {
              amount: formatTransferAmount({ value: balance.amount, currency: balance.currency }),
            })}
          </SingleLineText>
          <NorvelaButton
            buttonType="TEXT_LINK"
            buttonSize="SMALL"
            text={t('zeltotrade_transfer_use_all_amount')}
            testID="transfer-use-all"
            onPress={transfer.onPressUseAllAmount}
          />
        </View>
      )}
    </Card>
  );
}

function useProblemText({ problem, minimum, localCurrency }: Transfer): string | undefined {
  const { t } = useTranslation();
  const texts: Record<TransferProblem, string> = {
    zeros: t('zeltotrade_transfer_consecutive_zeros'),
    separator: t('zeltotrade_cant_finish_with_comma'),
    minimum: `${t('zeltotrade_buy_order_min_limit')} ${formatWithDecimals(minimum ?? 0, getPrecision(localCurrency ?? '', 2), localCurrency)}`,
    balance: t('zeltotrade_transfer_insufficient_balance'),
  };
  return problem && texts[problem];
}

function CurrencySelector({ balance, onPressChangeCurrency }: Transfer) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Pressable
      role="button"
      testID="transfer-currency"
      onPress={onPressChangeCurrency}
      style={({ pressed }) => [styles.selector, pressed && styles.pressed]}
    >
      {balance && <CachedCoinImage currency={balance.currency} width={20} height={20} />}
      <TextView fontSize="BodyM" fontType="Bold" textColor="primaryDark" style={styles.shrinks}>
        {balance?.currency ?? t('zeltotrade_transfer_choose_currency')}
      </TextView>
      <NorvelaSvg name="ChevronDown" width={12} height={12} color={{ fill: theme.textColor.primaryDark }} />
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { gap: Spacing.space12V, backgroundColor: theme.bg.neutralLightest },
    line: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
    amount: { flex: 1 },
    input: { fontSize: 24 },
    selector: {
      flexShrink: 1,
      minHeight: 44,
      maxWidth: '55%',
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space8H,
      paddingHorizontal: Spacing.space12H,
      borderRadius: 22,
      backgroundColor: theme.bg.primaryLightest,
    },
    shrinks: { flexShrink: 1 },
    pressed: { opacity: 0.6 },
  });
