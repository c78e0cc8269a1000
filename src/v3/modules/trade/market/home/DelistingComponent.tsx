import { Alert, SliderIndicator, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';
import type { RootState } from '@/store/rootReducer';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { ALERT_TYPE, delistingNotices } from './delistingModel';

const noPairs: readonly PairSummary[] = [];

function useDelisting(pairs: readonly PairSummary[] = noPairs) {
  const currencies = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.currenciesInfoZeltoTrade);
  const networks = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.networks);
  return {
    delistingAlerts: delistingNotices(
      { currencies: Object.values(currencies ?? {}), pairs, networks },
      Date.now(),
    ),
    handleKnowMoreAction: () => {
      openURL(settings.pages.delistedCurrencies).catch(() => undefined);
    },
  };
}

interface DelistingComponentProps {
  pairSummary?: readonly PairSummary[];
  /** Limits the notices to this currency. */
  currency?: string;
}

/** Row of notices about currencies, networks and pairs that the exchange is retiring or has suspended. */
export function DelistingComponent({ pairSummary, currency }: DelistingComponentProps) {
  const { t } = useTranslation();
  const { width } = useWindowDimensions();
  const { delistingAlerts: all, handleKnowMoreAction } = useDelisting(pairSummary);
  const delistingAlerts = currency ? all.filter(({ code }) => code === currency) : all;
  if (delistingAlerts.length === 0) return null;
  return (
    <View style={styles.row}>
      <SliderIndicator
        data={delistingAlerts}
        isDots={false}
        keyExtractor={({ code, textKey }) => `${code} ${textKey}`}
        snapToInterval={width - 60}
        contentContainerStyle={styles.notices}
        renderItem={({ item: { titleKey, textKey, values, alertType } }) => (
          <Alert
            alertType={alertType === ALERT_TYPE.BLOCK ? 'Error' : 'Info'}
            widthAlert={width - 72}
            titleText={t(titleKey)}
            subtitle={t(textKey, values)}
            showAction
            actionName={t('zeltotrade_delisting_know_more')}
            onPressAction={handleKnowMoreAction}
            hideClose
          />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginLeft: Spacing.space20H, marginBottom: Spacing.space12V },
  notices: { gap: 12, paddingRight: Spacing.space20H },
});
