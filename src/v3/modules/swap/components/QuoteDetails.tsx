import { type TradeCosts, toDecimal } from '@zelto/core-library';
import { NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { withCurrencyCode } from '@/lib/core/numberFormats';
import { useReferenceAmount } from '@/money/prices/useReferenceAmount';
import type { SwapQuote, SwapQuoteView } from '@/money/quotes/swapModel';
import { useMoneyFormat } from '@/money/useMoneyFormat';

interface QuoteDetailsProps {
  promise: SwapQuote;
  quote: SwapQuoteView;
  /** Whether the customer pays the fee in another coin, the base currency of `alt_currency_pair`. */
  isAlternativeFeeSelected: boolean;
}

/** The price of one unit, with a button that converts it the other way round, and the exchange's fee. */
export function QuoteDetails({ promise, quote, isAlternativeFeeSelected }: QuoteDetailsProps) {
  const { t } = useTranslation();
  const { amount, format, price } = useMoneyFormat();
  const convertToReference = useReferenceAmount();
  const [isFlipped, setFlipped] = useState(false);
  const { from_currency: from, to_currency: to } = promise;

  const unit = isFlipped ? from : to;
  const unitPrice = isFlipped ? price(quote.rate, to) : price(quote.inverted_rate, from);
  const formatAmount = (value: string, currency: string) => amount({ amount: value, currency, always: true });
  const amountsUsingAlt =
    promise.action !== 'SWAP' && isAlternativeFeeSelected ? promise.amounts_using_alt : undefined;

  const formatFee = () => {
    const fee = formatAmount(quote.fee, quote.feeCurrency);
    const worth = convertToReference({ amount: quote.fee, currency: quote.feeCurrency });
    return worth ? `${fee} ≈ ${amount({ ...worth, always: true })}` : fee;
  };
  const formatAlternativeFee = (alternativeFee: string) => {
    const [coin = ''] = promise.alt_currency_pair?.split('_') ?? [];
    const feeInCoin = formatAmount(alternativeFee, coin);
    // A part of the fee can still be charged in the usual currency.
    const hasOtherPart = toDecimal(quote.feeUsingAlt).gt(0);
    return hasOtherPart ? `${formatAmount(quote.feeUsingAlt, quote.feeCurrency)} + ${feeInCoin}` : feeInCoin;
  };
  const feeText = amountsUsingAlt ? formatAlternativeFee(amountsUsingAlt.fee_alt) : formatFee();
  const costRows: TradeCosts<{ label: string; text: string }> = {
    fee: { label: t('zelto_fee'), text: toDecimal(quote.fee).gt(0) ? feeText : t('without_fee') },
  };

  return (
    <View style={styles.rows}>
      <Row label={t('transactions_swap_quotation')}>
        <TextView
          fontSize="BodyM"
          fontType="Medium"
          textAlign="Right"
          style={styles.value}
          nativeProps={{ accessibilityLiveRegion: 'polite' }}
        >
          {`${withCurrencyCode('1', unit)} ≈ ${unitPrice}`}
        </TextView>
        <NorvelaButton
          buttonType="TERTIARY"
          buttonSize="XSMALL"
          iconOnly
          accessibilityLabel={t('swap_flip_price')}
          icon={(size, fill) => (
            <View style={styles.sideways}>
              <NorvelaSvg name="SwapVert" width={size} height={size} color={{ fill }} />
            </View>
          )}
          onPress={() => setFlipped(!isFlipped)}
        />
      </Row>
      {Object.values(costRows).map(({ label, text }) => (
        <Row key={label} label={label}>
          <TextView fontSize="BodyM" fontType="Medium" textAlign="Right" style={styles.value}>
            {text}
          </TextView>
        </Row>
      ))}
      {amountsUsingAlt && (
        <Row label={t('total_to_receive')}>
          <TextView fontSize="BodyM" fontType="Medium" textAlign="Right" style={styles.value}>
            {format({ value: quote.amountToReceiveUsingAlt, currency: to })}
          </TextView>
        </Row>
      )}
    </View>
  );
}

function Row({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {label}
      </TextView>
      <View style={styles.end}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: Spacing.space4V },
  row: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
  },
  end: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  value: { flexShrink: 1 },
  sideways: { transform: [{ rotate: '90deg' }] },
});
