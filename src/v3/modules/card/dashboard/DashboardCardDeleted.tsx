import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { useCreateVirtualCard } from '../onboarding/useCreateVirtualCard';

interface DashboardCardDeletedProps {
  /** Adds a text that says where to find the deleted card's transactions. */
  hasDeletedCard?: boolean;
}

/** Shown to customers without a card, with a button that creates a new card. */
export function DashboardCardDeleted({ hasDeletedCard = true }: DashboardCardDeletedProps) {
  const { t } = useTranslation();
  const { isCreating, create } = useCreateVirtualCard();
  return (
    <View style={styles.page}>
      <View style={styles.texts}>
        <ZeltoSvgIcon name="ZeltoCardDeletedCard" width={220} height={170} />
        <TextView fontSize="HeadelineM" fontType="Bold">
          {t('zelto_card_dashboard_deleted_title')}
        </TextView>
        {hasDeletedCard && (
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t('zelto_card_dashboard_deleted_description')}
          </TextView>
        )}
      </View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('zelto_card_dashboard_deleted_button')}
        loading={isCreating}
        onPress={create}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  texts: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space12V },
});
