import { NorvelaSvg, RoundAction } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { setData, setOperationType } from '@/api/actions/opsActions';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { requireValidation } from '@/app/shared/validationPrompt';
import { LoadError } from '@/components/LoadError';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { useTag } from '@/money/gateways/useGateways';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { type CurrencyAction, currencyActions } from '../currencyActions';

/** Screen width below which four long labels don't fit in one row. */
const NARROW = 360;

const REQUIRED_RESOURCES = [resources.account, resources.currencies, resources.pairs, resources.gateways];

/**
 * Buttons for the actions of a currency. If an action needs an identity check that the customer hasn't
 * passed, a press asks for the check first.
 */
export function CurrencyActions({ currency }: { currency: string }) {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const isNarrow = useWindowDimensions().width < NARROW;
  const { getCurrencyInfo } = useCurrencies();
  // Without this data, some of the buttons are missing or disabled.
  const { state, retry } = useResources(...REQUIRED_RESOURCES);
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
  }).filter(({ destination }) => isScreenAvailable(destination.name));

  const press = ({ action, event, needs, data, destination }: CurrencyAction) => {
    logEvent(actionEvent(event, { crypto_currency: currency }));
    const open = () => {
      dispatch(setOperationType(action));
      dispatch(setData({ action, ...data }));
      openRoute(destination);
    };
    dispatch(requireValidation(needs, open, JSON.stringify({ action, currency })));
  };

  if (state === 'error') return <LoadError onRetry={retry} />;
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
