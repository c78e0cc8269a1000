import { TextView } from '@zelto/norvela';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { useRate } from '@/money/prices/usePrice';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCurrencySelector } from '@/store/selectors';
import { SingleLineText } from '../SingleLineText';
import { endOfRowStyle } from './AmountWithValue';

interface PriceDetailProps {
  ticker: string;
  label: string;
  /** `buy_rate` is what the customer pays for a coin, `sell_rate` what they get for it. */
  side: 'buy_rate' | 'sell_rate';
}

/** Price of a coin in the customer's currency, at the end of a list row. */
export function PriceDetail({ ticker, label, side }: PriceDetailProps) {
  const money = useMoneyFormat();
  const accountCurrency = useSelector(accountCurrencySelector) ?? '';
  const price = useRate(ticker, accountCurrency)?.[side];
  return (
    <View style={endOfRowStyle}>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Right">
        {label}
      </TextView>
      <SingleLineText fontSize="BodyS" fontType="Bold" textAlign="Right">
        {side === 'buy_rate'
          ? money.price(price, accountCurrency)
          : money.fiat({ value: price, currency: accountCurrency, isPrice: true })}
      </SingleLineText>
    </View>
  );
}
