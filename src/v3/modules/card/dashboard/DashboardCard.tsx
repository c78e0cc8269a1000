import { useFocusEffect } from '@react-navigation/native';
import {
  NorvelaSkeleton,
  PressGuard,
  resetEntranceDelay,
  Spacing,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { cardActions } from '@/money/card/cardActions';
import { useCardState } from '@/money/card/cardData';
import { mainCardIdSelector } from '@/money/card/cardRequests';
import { useAppDispatch } from '@/store/useAppDispatch';
import { CardCashbackReceived } from '../cashback/CardCashbackReceived';
import { CardHomeCashbackZurBanner } from '../cashback/CardHomeCashbackZurBanner';
import { CardHomeCashbackZurModal } from '../cashback/CardHomeCashbackZurModal';
import { TitleWithCashback } from '../cashback/TitleWithCashback';
import { CardLoadError } from '../components/CardLoadError';
import { SelectCurrencyCard } from '../currency/SelectCurrencyCard';
import { CardHomeMovements } from '../movements/CardHomeMovements';
import { OnboardingModal } from '../onboarding/OnboardingModal';
import { BannerRequestPhysicalCard } from '../physicalCard/BannerRequestPhysicalCard';
import { CardHomePromotions } from '../promotions/CardHomePromotions';
import { CardHomePromotionsModal } from '../promotions/CardHomePromotionsModal';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { BannerTrackingPhysicalCard } from '../shipment/BannerTrackingPhysicalCard';
import { BlockedModal, ProviderBlockedModal } from './BlockedModals';
import { CardActionsBox } from './CardActionsBox';
import { CardHomeAlert } from './CardHomeAlert';
import { DashboardCardDeleted } from './DashboardCardDeleted';
import { ReportPressable } from './ReportPressable';
import { useController } from './useController';

interface DashboardCardProps {
  /** Opens the dialog about cashback in the Web3 wallet. */
  bannerZur: boolean;
}

/** Everything about the customer's card, on one page. */
export function DashboardCard({ bannerZur }: DashboardCardProps) {
  const styles = useThemeAwareObject(createStyles);
  const dispatch = useAppDispatch();
  const canFreeze = useSelector(mainCardIdSelector) !== undefined;
  const { mainCardState } = useCardState();
  const { shouldRender, isError, isFetching, refetchData } = useController();
  const hasCard = mainCardState !== 'NOT_CREATED' && mainCardState !== 'DELETED';

  if (shouldRender) return <Skeleton />;
  if (isError) {
    // Customers who have lost their card can freeze it even if the card's data couldn't be loaded. The
    // response to that request contains the data.
    const freeze = () => dispatch(cardActions.pauseCard(true));
    return <CardLoadError onRetry={refetchData} onFreeze={canFreeze ? freeze : undefined} />;
  }
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        refreshControl={<PullToRefresh refreshing={isFetching} onRefresh={refetchData} />}
        contentContainerStyle={styles.content}
      >
        {mainCardState === 'NOT_CREATED' && <OnboardingModal />}
        {mainCardState === 'DELETED' && <DashboardCardDeleted />}
        {hasCard && <Blocks />}
      </ScrollView>
      {mainCardState === 'BLOCKED' && <BlockedModal />}
      {mainCardState === 'PROVIDER_BLOCKED' && <ProviderBlockedModal />}
      {hasCard && (
        <>
          {bannerZur && <CardHomeCashbackZurModal />}
          <CardHomePromotionsModal />
        </>
      )}
      {/* Once a card is created, another page appears. This keeps a second press from hitting its buttons. */}
      <PressGuard sight={mainCardState} />
    </SafeAreaView>
  );
}

/** The dashboard of a customer who has a card. */
function Blocks() {
  resetEntranceDelay();
  useFocusEffect(() => logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_HOME));
  return (
    <>
      <TitleWithCashback />
      <BannerTrackingPhysicalCard />
      <CardActionsBox />
      <CardHomeCashbackZurBanner />
      <SelectCurrencyCard />
      <BannerRequestPhysicalCard />
      <CardHomeAlert />
      <CardCashbackReceived />
      <CardHomePromotions />
      <CardHomeMovements />
      <ReportPressable />
    </>
  );
}

function Skeleton() {
  const styles = useThemeAwareObject(createStyles);
  return (
    <SafeAreaView edges={['top']} style={[styles.page, styles.content]} testID="card-skeleton">
      <NorvelaSkeleton>
        <View style={[layout.block, { height: 130 }]} />
        <View style={[layout.block, { height: 170 }]} />
        <View style={[layout.block, { height: 90 }]} />
        <View style={[layout.block, { height: 300 }]} />
      </NorvelaSkeleton>
    </SafeAreaView>
  );
}

const layout = StyleSheet.create({ block: { borderRadius: 20, marginBottom: Spacing.space16V } });

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: theme.bg.base },
    content: {
      flexGrow: 1,
      paddingTop: Spacing.space16V,
      paddingHorizontal: Spacing.space20H,
      paddingBottom: Spacing.space16V,
    },
  });
