import { NorvelaSvg, RoundAction } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';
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
import { useAppDispatch } from '@/store/useAppDispatch';
import { type CurrencyAction, listCurrencyActions } from '../currencyActions';

/** Screen width below which four long labels don't fit in one row. */
const MIN_ONE_ROW_WIDTH = 360;

const REQUIRED_RESOURCES = [resources.account, resources.currencies, resources.pairs, resources.gateways];

/**
 * Buttons for the actions of a currency. If an action needs an identity check that the customer hasn't
 * passed, a press asks for the check first.
 */
export function CurrencyActions({ currency }: { currency: string }) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const isNarrow = useWindowDimensions().width < MIN_ONE_ROW_WIDTH;
  const { getCurrencyInfo } = useCurrencies();
  // Without this data, some of the buttons are missing or disabled.
  const { state, retry } = useResources(...REQUIRED_RESOURCES);
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const isGlobal = useSelector((root: RootState) => Boolean(root.account.isGlobal));
  const pair = useSelector((root: RootState) =>
    root.pairs.data.find(({ ticker }) => ticker === `${currency}_${localCurrency}`),
  );
  const { isTagEnabledForCurrency } = useTag();

  const actions = listCurrencyActions({
    ticker: currency,
    info: getCurrencyInfo(currency),
    pairActions: pair?.actions ?? [],
    localCurrency,
    isGlobal,
    hasZqd: Boolean(getCurrencyInfo('ZQD')),
    isTagEnabled: isTagEnabledForCurrency(currency),
  }).filter(({ destination }) => isScreenAvailable(destination.name));

  const handlePress = ({ action, event, needs, data, destination }: CurrencyAction) => {
    logEvent(actionEvent(event, { crypto_currency: currency }));
    const openAction = () => {
      dispatch(setOperationType(action));
      dispatch(setData({ action, ...data }));
      openRoute(destination);
    };
    const validationSource = JSON.stringify({ action, currency });
    dispatch(requireValidation(needs, openAction, validationSource));
  };

  if (state === 'error') return <LoadError onRetry={retry} />;
  return (
    <View style={styles.row}>
      {actions.map((currencyAction) => (
        <RoundAction
          key={currencyAction.action}
          title={t(currencyAction.labelKey)}
          icon={(size, fill) => (
            <NorvelaSvg name={currencyAction.iconName} width={size} height={size} color={{ fill }} />
          )}
          testID={`currency-action-${currencyAction.action}`}
          disabled={!currencyAction.isEnabled}
          onPress={() => handlePress(currencyAction)}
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
