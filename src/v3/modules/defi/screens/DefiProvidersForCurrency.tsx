import { FlashList } from '@shopify/flash-list';
import { Card, Chip, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { ProtocolLogo } from '@/components/coins/ProtocolLogo';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { useResources } from '@/money/resources/useResources';
import { changeNameForIcons, removeFirstWord } from '@/money/yields/defiModel';
import { offersResource } from '@/money/yields/defiResources';
import { opportunitiesSelector } from '@/money/yields/useDefi';
import type { DefiProvider } from '@/store/slices/defi';
import { DefiSkeletonDashboard } from '../components/DefiSkeletonDashboard';
import { EmptyOffers } from '../components/EmptyOffers';
import { Apy } from '../components/OfferCard';
import { DefiEventName, logDefiEvent } from '../defiEvents';
import { useOnFocus } from '../useDefiLists';

const LOGO_SIZE = 32;

/** Screen that lists the protocols for a coin, the highest yield first. */
export default function DefiProvidersForCurrency() {
  const { t } = useTranslation();
  const { id, currency = '' } = useRouteParams('DefiProvidersForCurrency') ?? {};
  const coin = String(id ?? currency).toUpperCase();
  const { state, retry } = useResources(offersResource);
  const opportunities = useSelector(opportunitiesSelector).filter(
    (opportunity) => removeFirstWord(opportunity.currency) === coin,
  );
  const { getCurrencyInfo } = useCurrencies();
  // A link can contain any text as the coin, so the title shows only a known one.
  const isKnownCoin = getCurrencyInfo(coin) || opportunities.length > 0;
  useScreenTitle(t('defi_protocols_available_header_title', { currency: isKnownCoin ? coin : '' }));
  useOnFocus(() => {
    logDefiEvent({ name: DefiEventName.SELECT_DEFI_INVESTMENT_CRYPTO, type: 'view' });
  });

  if (state === 'loading') return <DefiSkeletonDashboard />;
  if (state === 'error') {
    return (
      <Page>
        <LoadError onRetry={retry} />
      </Page>
    );
  }
  return (
    <Page hasNoMargins>
      <FlashList
        data={opportunities}
        keyExtractor={({ id }) => String(id)}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        ItemSeparatorComponent={Gap}
        ListEmptyComponent={<EmptyOffers />}
        ListHeaderComponent={
          <View style={styles.head}>
            <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left">
              {t('defi_protocols_available_title')}
            </TextView>
            <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
              {t('defi_protocols_available_subtitle')}
            </TextView>
          </View>
        }
        renderItem={({ item }) => <Protocol opportunity={item} />}
      />
    </Page>
  );
}

function Protocol({ opportunity }: { opportunity: DefiProvider }) {
  const { t } = useTranslation();
  const { currency, name, apy, temporarily_disabled } = opportunity;

  const handlePress = () => {
    const params = { protocol: name, crypto_currency: currency };
    logDefiEvent({ name: DefiEventName.SELECT_DEFI_INVESTMENT_CRYPTO_CONTINUE, type: 'track', params });
    navigationService.navigate('DefiInvestmentsDetail', { crypto: currency, protocol: name });
  };

  return (
    <Card onPress={handlePress} testID={`defi-protocol-${name}`} style={styles.card}>
      <ProtocolLogo opportunity={opportunity} size={LOGO_SIZE} />
      <View>
        <View style={styles.yield}>
          <Apy apy={apy} />
          <TextView fontSize="BodyS" textColor="neutralLight">
            APY
          </TextView>
        </View>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {changeNameForIcons(name)}
        </TextView>
      </View>
      <View style={styles.corner}>
        {opportunity.new && (
          <Chip status="Accent" type="Corner" size="Small" title={t('defy_new_protocol_chip')} />
        )}
        {temporarily_disabled && (
          <Chip status="Warning" size="Small" title={t('defi_chip_text_protocol_disabled')} />
        )}
      </View>
    </Card>
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  list: { paddingHorizontal: Spacing.space20H, paddingVertical: Spacing.space16V },
  head: { gap: 4, marginBottom: Spacing.space24V },
  gap: { height: 12 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    padding: 16,
    overflow: 'hidden',
  },
  yield: { flexDirection: 'row', alignItems: 'baseline', gap: 4 },
  corner: { position: 'absolute', top: 0, right: 0, flexDirection: 'row', gap: 4 },
});
