import { Card, NorvelaSkeleton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { LoadError } from '@/components/LoadError';
import { SectionTitle } from '@/components/SectionTitle';
import { SeeAll } from '@/components/SeeAll';
import { DashboardBlock } from '../components/DashboardBlock';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { CardMovementsDetailBottomSheet } from './CardMovementsDetailBottomSheet';
import { CardMovementsRow } from './CardMovementsRow';
import { getCardMovementKey } from './movement';
import { selectWithoutCashback, useCardTransactions } from './useCardTransactions';
import { useMovementSheets } from './useMovementSheets';

const MAX_VISIBLE = 4;

/** Dashboard block with the card's latest transactions. */
export function CardHomeMovements() {
  const { t } = useTranslation();
  const { data, isLoading, isError, refetch } = useCardTransactions({ select: selectWithoutCashback });
  const sheets = useMovementSheets();
  const latestMovements = data.pages.slice(0, MAX_VISIBLE);

  if (isLoading) {
    return (
      <DashboardBlock>
        <NorvelaSkeleton>
          <View style={styles.skeleton} />
        </NorvelaSkeleton>
      </DashboardBlock>
    );
  }
  if (isError) {
    return (
      <DashboardBlock>
        <Card disabledOnPress>
          <LoadError onRetry={refetch} />
        </Card>
      </DashboardBlock>
    );
  }

  return (
    <DashboardBlock>
      <Card disabledOnPress testID="btn-zeltocard-activity">
        {latestMovements.length === 0 ? (
          <View style={styles.empty}>
            <NorvelaSvg name="IllustrationEmptyStateMovements" width={120} height={120} />
            <TextView fontSize="BodyM" textColor="neutralLight">
              {t('zelto_card_home_module_movements_empty_list_title')}
            </TextView>
          </View>
        ) : (
          <>
            <SectionTitle style={styles.title}>{t('currency_transactions_list_title')}</SectionTitle>
            {latestMovements.map((movement) => (
              <CardMovementsRow
                key={getCardMovementKey(movement)}
                movements={movement}
                onPress={sheets.openMovement}
              />
            ))}
            <SeeAll
              testID="zelto-card-dashboard-see-all"
              onPress={() => {
                logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_MOVEMENTS);
                navigationService.navigate('ZeltoCardMovements');
              }}
            />
          </>
        )}
      </Card>
      <CardMovementsDetailBottomSheet {...sheets} />
    </DashboardBlock>
  );
}

const styles = StyleSheet.create({
  skeleton: { height: 300, borderRadius: 18 },
  empty: { alignItems: 'center', gap: Spacing.space8V },
  title: { marginBottom: Spacing.space4V },
});
