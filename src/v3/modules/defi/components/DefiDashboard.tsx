import { Chip, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Linking, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { SectionTitle } from '@/components/SectionTitle';
import { SkeletonRows } from '@/components/SkeletonRows';
import { countryCodes } from '@/lib/core/countries';
import { useResources } from '@/money/resources/useResources';
import { changeNameForIcons, removeFirstWord } from '@/money/yields/defiModel';
import { offersResource } from '@/money/yields/defiResources';
import { investmentsSelector, opportunitiesSelector } from '@/money/yields/useDefi';
import { settings } from '@/settings';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';
import type { DefiProtocolGroup, DefiProvider } from '@/store/slices/defi';
import { DefiEventName, logDefiEvent } from '../defiEvents';
import { useDefiLists } from '../useDefiLists';
import { DefiTotals } from './DefiTotals';
import { EmptyOffers } from './EmptyOffers';
import { LinkCard } from './LinkCard';
import { Apy, Chevron, OfferCard } from './OfferCard';
import { PausedProtocols } from './PausedProtocols';

const LOGO_SIZE = 32;
const EMPTY_GROUPS: DefiProtocolGroup[] = [];

/** Values of the `id` parameter of `DefiProvidersAndInvestmentsList`. */
const INVESTMENTS_LIST_ID = 1;
const OPPORTUNITIES_LIST_ID = 2;

/** Opens a web page. Does nothing if the device can't open it. */
const openPage = (url: string) => Linking.openURL(url).catch(() => undefined);

const openList = (eventName: string, id: number) => {
  logDefiEvent({ name: eventName, type: 'track' });
  navigationService.navigate('DefiProvidersAndInvestmentsList', { id });
};

/** Dashboard of DeFi: the customer's investments and yields, and the protocols' offers. */
export function DefiDashboard() {
  const { t } = useTranslation();
  const { retry } = useDefiLists();
  const hasInvestments = useSelector((state: RootState) => investmentsSelector(state).length > 0);
  const hasPausedProtocol = useSelector((state: RootState) =>
    opportunitiesSelector(state).some(({ temporarily_disabled }) => temporarily_disabled),
  );
  const [isRefreshing, setRefreshing] = useState(false);

  const handleRefresh = () => {
    setRefreshing(true);
    retry().finally(() => setRefreshing(false));
  };

  return (
    <Page hasNoMargins>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={handleRefresh} />}
      >
        {hasPausedProtocol && <PausedProtocols />}
        <DefiTotals />
        {hasInvestments && (
          <LinkCard
            title={t('defi_dashboard_see _your_current_returns_title')}
            testID="btn-defi-current-yields"
            onPress={() => openList(DefiEventName.SELECT_DEFI_EARNING, INVESTMENTS_LIST_ID)}
          />
        )}
        <Opportunities />
        <LinkCard
          title={t('defi_dashboard_list_opportunities_available_title')}
          testID="btn-defi-all-opportunities"
          onPress={() => openList(DefiEventName.SELECT_DEFI_HOME_ALL_OPPORTUNITIES, OPPORTUNITIES_LIST_ID)}
        />
        <LinkCard
          title={t('defi_listings_footer_card_title')}
          testID="btn-defi-movements"
          onPress={() => navigationService.navigate('DefiMovementsList')}
        />
        <LearnMore />
      </ScrollView>
    </Page>
  );
}

/**
 * The protocols' offers, grouped by coin. One is shown separately: the first highlighted offer or, if there
 * is none, the first new one. If the customer has searched the list of all offers, it is one that was found,
 * until the offers are loaded again.
 */
function Opportunities() {
  const { t } = useTranslation();
  const { state, retry } = useResources(offersResource);
  const groups = useSelector(
    ({ defi }: RootState) => defi.dashboard.allData.data[0]?.ProtocolsAgruped ?? EMPTY_GROUPS,
  );
  const matches = useSelector(({ defi }: RootState) => defi.dashboard.searchProviders.data);
  const highlightedOpportunity = matches.find((opportunity) => opportunity.highlighted);
  const newOpportunity = matches.find((opportunity) => opportunity.new);
  if (state === 'loading') return <SkeletonRows heights={[64, 64, 64]} borderRadius={10} />;
  if (state === 'error') return <LoadError onRetry={retry} />;
  return (
    <>
      {highlightedOpportunity && (
        <View style={styles.section}>
          <View>
            <SectionTitle>{t('defi_usdl_card_title')}</SectionTitle>
            <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
              {t('defi_usdl_card_subtitle')}
            </TextView>
          </View>
          <GradientBorderView>
            <PromotedOpportunity opportunity={highlightedOpportunity} />
          </GradientBorderView>
        </View>
      )}
      <View style={styles.section}>
        <SectionTitle>{t('defi_protocols_agruped_tilte')}</SectionTitle>
        {!highlightedOpportunity && newOpportunity && (
          <PromotedOpportunity
            opportunity={newOpportunity}
            badge={<Chip type="Corner" status="Accent" size="Small" title={t('defy_new_protocol_chip')} />}
          />
        )}
        {groups.map((group) => (
          <OpportunityGroup key={group.id} group={group} />
        ))}
        {groups.length === 0 && !highlightedOpportunity && !newOpportunity && <EmptyOffers />}
      </View>
    </>
  );
}

function PromotedOpportunity({ opportunity, badge }: { opportunity: DefiProvider; badge?: ReactNode }) {
  const { currency, name, apy, temporarily_disabled } = opportunity;
  const protocol = changeNameForIcons(name);
  const texts = badge ? { title: `${currency} | ${protocol}` } : { title: currency, subtitle: protocol };

  const handlePress = () => {
    const params = { crypto_currency: currency, protocol: name };
    logDefiEvent({ name: DefiEventName.SELECT_DEFI_OPPORTUNITIES, type: 'track', params });
    navigationService.navigate('DefiInvestmentsDetail', { crypto: currency, protocol: name });
  };

  return (
    <View>
      <OfferCard
        picture={
          <CachedCoinImage currency={removeFirstWord(currency)} width={LOGO_SIZE} height={LOGO_SIZE} />
        }
        {...texts}
        isPaused={temporarily_disabled}
        testID={`defi-promoted-${currency}`}
        onPress={handlePress}
      >
        <Apy apy={apy} hasLabel={badge !== undefined} />
        <Chevron />
      </OfferCard>
      {badge && <View style={styles.corner}>{badge}</View>}
    </View>
  );
}

function OpportunityGroup({ group }: { group: DefiProtocolGroup }) {
  const { currency, names, apy, temporarily_disabled } = group;

  const handlePress = () => {
    const params = { crypto_currency: currency };
    logDefiEvent({ name: DefiEventName.SELECT_DEFI_INVESTMENT, type: 'track', params });
    navigationService.navigate('DefiProvidersForCurrency', { id: currency });
  };

  return (
    <OfferCard
      picture={<CachedCoinImage currency={currency} width={LOGO_SIZE} height={LOGO_SIZE} />}
      title={currency}
      subtitle={Object.keys(names).map(changeNameForIcons).join(', ')}
      isPaused={temporarily_disabled}
      testID={`defi-group-${currency}`}
      onPress={handlePress}
    >
      <Apy apy={apy} />
      <Chevron />
    </OfferCard>
  );
}

function GradientBorderView({ children }: { children: ReactNode }) {
  const { gradientSelectStart, gradientSelectEnd } = useThemeAwareObject((theme: Theme) => theme.bg);
  return (
    <LinearGradient colors={[gradientSelectStart, gradientSelectEnd]} style={styles.gradient}>
      {children}
    </LinearGradient>
  );
}

function LearnMore() {
  const { t } = useTranslation();
  const isArgentine = useSelector(accountCountrySelector) === countryCodes.ARGENTINA;
  const { aboutDefi, aboutDefiBrazil, defiSafety } = settings.pages;

  const handleLearnMore = () => {
    logDefiEvent({ name: DefiEventName.SELECT_DEFI_HOME_LEARN, type: 'track' });
    openPage(isArgentine ? aboutDefi : aboutDefiBrazil);
  };

  return (
    <>
      <LinkCard
        title={t('defi_dashboard_list_opportunities_available_footer_title')}
        onPress={handleLearnMore}
      />
      <TextView fontSize="BodyM" textColor="neutralLight">
        {`${t('defi_dashboard_list_opportunities_available_footer_subtitle')} `}
        <TextView
          fontSize="BodyM"
          fontType="Bold"
          textColor="primary"
          nativeProps={{ role: 'link', onPress: () => openPage(defiSafety) }}
        >
          {t('defi_dashboard_list_opportunities_available_footer_subtitle_bold')}
        </TextView>
      </TextView>
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingHorizontal: Spacing.space20H, paddingVertical: Spacing.space16V },
  section: { gap: Spacing.space12V, marginTop: Spacing.space8V },
  corner: { position: 'absolute', top: 0, right: 0 },
  gradient: { padding: 2, borderRadius: 20 },
});
