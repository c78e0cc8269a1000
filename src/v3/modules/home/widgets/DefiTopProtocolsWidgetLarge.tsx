import { Chip, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { openRoute } from '@/app/shared/navigation';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { SectionTitle } from '@/components/SectionTitle';
import { SeeAll } from '@/components/SeeAll';
import { useResources } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { changeNameForIcons, getTopOpportunities } from '@/money/yields/defiModel';
import { offersResource } from '@/money/yields/defiResources';
import { opportunitiesSelector } from '@/money/yields/useDefi';
import type { RootState } from '@/store/rootReducer';
import type { DefiProvider } from '@/store/slices/defi';
import { useChangeColors } from '@/styles/useChangeColors';
import { ModuleItem } from '../frame/ModuleItem';
import { ModuleErrorTypes, ModuleName, type WidgetProps } from '../layout/moduleNames';
import { Events, ModuleType, useHomeEvents } from '../services/homeEvents';

/** Widget with the best-paying protocol for each of the currencies that most customers have. */
export function DefiTopProtocolsWidgetLarge({ position, size }: WidgetProps) {
  const { t } = useTranslation();
  const { sendEvent } = useHomeEvents({ position, size });
  const opportunities = getTopOpportunities(useSelector(opportunitiesSelector));
  const { state, retry } = useResources(offersResource);
  // `state` stays "success" if the offers can't be loaded again.
  const hasFailed = useSelector(({ defi }: RootState) => Boolean(defi.dashboard.providers.isError));
  const isEmpty = opportunities.length === 0;

  const openDefi = () => {
    sendEvent({
      nameEvent: Events.SelectModuleDefiOportunitiesProduct,
      moduleType: ModuleType.Transaction,
    });
    openRoute({ name: 'Defi' });
  };
  const openOpportunity = ({ currency: crypto, name: protocol }: DefiProvider) => {
    sendEvent({ nameEvent: Events.SelectModuleDefiOportunities, moduleType: ModuleType.Transaction });
    openRoute({ name: 'DefiInvestmentsDetail', params: { crypto, protocol } });
  };

  return (
    <ModuleItem
      type="Large"
      hasControls
      onPress={openDefi}
      isLoading={isEmpty && state === 'loading'}
      loaderProps={{ style: styles.skeleton }}
      error={{
        showError: isEmpty || hasFailed,
        onPressRetrieve: retry,
        eventParams: {
          position,
          size,
          moduleName: ModuleName.DefiTopProtocols,
          errorType: ModuleErrorTypes.Connection,
        },
      }}
    >
      <View style={styles.chip}>
        <Chip type="Corner" status="Info" borderCorner="Large" title={t('widget_protocols_chip_text')} />
      </View>
      <SectionTitle style={styles.title}>{t('widget_protocols_title')}</SectionTitle>
      {opportunities.map((opportunity) => (
        <DefiTopProtocolsItem
          key={opportunity.id}
          opportunity={opportunity}
          onPress={() => openOpportunity(opportunity)}
        />
      ))}
      <SeeAll text={t('widget_protocols_button')} onPress={openDefi} />
    </ModuleItem>
  );
}

interface DefiTopProtocolsItemProps {
  opportunity: DefiProvider;
  onPress: () => void;
}

function DefiTopProtocolsItem({ opportunity, onPress }: DefiTopProtocolsItemProps) {
  const { feeRate } = useMoneyFormat();
  const changeColors = useChangeColors();
  const { currency, name, apy } = opportunity;
  return (
    <Pressable
      role="button"
      testID={`defi-top-${currency}`}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <CachedCoinImage currency={currency} width={32} height={32} />
      <View style={styles.names}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {currency}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {changeNameForIcons(name)}
        </TextView>
      </View>
      <TextView fontSize="BodyM" fontType="Bold" textColor={changeColors.gain}>
        {`APY ${feeRate(apy)}`}
      </TextView>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  skeleton: { height: 240 },
  /** In the corner of the card, and rounded like it. */
  chip: { position: 'absolute', top: 0, right: 0, borderTopRightRadius: 17, overflow: 'hidden' },
  title: { marginBottom: Spacing.space8V, paddingRight: 90 },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  pressed: { opacity: 0.6 },
  names: { flex: 1 },
});
