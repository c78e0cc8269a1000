import { Card, TextView } from '@zelto/norvela';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { CurrencyHeader } from '@/components/quotes/CurrencyHeader';
import { accountCurrencySelector } from '@/store/selectors';

interface CurrencyConvertedProps {
  currency: string;
  description: string;
  /** Lets the customer choose another coin. */
  onPressDestination?: () => void;
}

/** Card that says into which coin the customer's money is converted when it arrives. */
export function CurrencyConverted({ currency, description, onPressDestination }: CurrencyConvertedProps) {
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  return (
    <Card disabledOnPress style={styles.card}>
      <CurrencyHeader from={localCurrency} to={currency} onPressTo={onPressDestination} />
      <TextView fontSize="BodyM" textColor="neutralLight">
        {description}
      </TextView>
    </Card>
  );
}

const styles = StyleSheet.create({ card: { alignSelf: 'stretch', gap: 12, padding: 16 } });
