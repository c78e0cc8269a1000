import { NorvelaSvg, RoundAction } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { setData, setOperationType } from '@/api/actions/opsActions';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { whenValidated } from '@/app/shared/validationPrompt';
import { Unloaded } from '@/components/Unloaded';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { useTag } from '@/money/gateways/useGateways';
import { readings } from '@/money/readings/readings';
import { useReadings } from '@/money/readings/useReadings';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { type CurrencyAction, currencyActions } from '../currencyActions';

/** Screen width below which four long labels don't fit in one row. */
const NARROW = 360;

const NEEDED = [readings.account, readings.currencies, readings.pairs, readings.gateways];

/**
 * Buttons for the actions of a currency. If an action needs an identity check that the customer hasn't
 * passed, a press asks for the check first.
 */
export function CurrencyActions({ currency }: { currency: string }) {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const isNarrow = useWindowDimensions().width < NARROW;
  const { getCurrencyInfo } = useCurrencies();
  // Without these readings, some of the buttons are missing or disabled.
  const { state, retry } = useReadings(...NEEDED);
  const money = useSelector(accountCurrencySelector) ?? '';
  const isGlobal = useSelector((state: RootState) => Boolean(state.account.isGlobal));
  const pair = useSelector((state: RootState) =>
    state.pairs.data.find(({ ticker }) => ticker === `${currency}_${money}`),
  );
  const { isTagEnabledForCurrency } = useTag();
  const actions = currencyActions({
    ticker: currency,
    info: getCurrencyInfo(currency),
    pairActions: pair?.actions ?? [],
    money,
    isGlobal,
    hasZqd: Boolean(getCurrencyInfo('ZQD')),
    isTagEnabled: isTagEnabledForCurrency(currency),
  }).filter(({ destination }) => isOffered(destination.name));

  const press = ({ action, event, needs, data, destination }: CurrencyAction) => {
    logEvent(actionEvent(event, { crypto_currency: currency }));
    const open = () => {
      dispatch(setOperationType(action));
      dispatch(setData({ action, ...data }));
      openRoute(destination);
    };
    dispatch(whenValidated(needs, open, JSON.stringify({ action, currency })));
  };

  if (state === 'failed') return <Unloaded onRetry={retry} />;
  return (
    <View style={styles.row}>
      {actions.map((entry) => (
        <RoundAction
          key={entry.action}
          title={t(entry.labelKey)}
          icon={(size, fill) => (
            <NorvelaSvg name={entry.iconName} width={size} height={size} color={{ fill }} />
          )}
          testID={`currency-action-${entry.action}`}
          disabled={!entry.isEnabled}
          onPress={() => press(entry)}
          style={isNarrow && styles.wide}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 },
  wide: { width: '33.3%' },
});
