import { Alert, SliderIndicator, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';
import { openURL } from '@/platform/openURL';
import { settings } from '@/settings';
import type { RootState } from '@/store/rootReducer';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { ALERT_TYPE, getDelistingNotices } from './delistingModel';

/** Space between two notices. */
const GAP = 12;

const noPairs: readonly PairSummary[] = [];

function useDelisting(pairs: readonly PairSummary[] = noPairs) {
  const currencies = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.currenciesInfoZeltoTrade);
  const networks = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.networks);
  return {
    delistingAlerts: getDelistingNotices(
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
  const alertWidth = width - 72;
  const { delistingAlerts, handleKnowMoreAction } = useDelisting(pairSummary);
  const visibleAlerts = currency ? delistingAlerts.filter(({ code }) => code === currency) : delistingAlerts;
  if (visibleAlerts.length === 0) return null;

  return (
    <View style={styles.row}>
      <SliderIndicator
        data={visibleAlerts}
        isDots={false}
        keyExtractor={({ code, textKey }) => `${code} ${textKey}`}
        snapToInterval={alertWidth + GAP}
        contentContainerStyle={styles.notices}
        renderItem={({ item: { titleKey, textKey, values, alertType } }) => (
          <Alert
            alertType={alertType === ALERT_TYPE.BLOCK ? 'Error' : 'Info'}
            widthAlert={alertWidth}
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
  notices: { gap: GAP, paddingRight: Spacing.space20H },
});
