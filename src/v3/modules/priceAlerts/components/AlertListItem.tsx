import {
  Card,
  NorvelaButton,
  NorvelaModal,
  NorvelaSvg,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { type AlertGroup, type PriceAlert, useChangeAlerts } from '@/money/prices/priceAlerts';
import { useMoneyFormat } from '@/money/useMoneyFormat';

interface AlertListItemProps {
  item: AlertGroup;
  isExpanded: boolean;
  onToggle: () => void;
}

/** Returns the name of an arrow icon that shows whether the price has to rise or fall. */
function getConditionIcon(condition: string): string {
  if (condition.includes('above')) return 'ArrowUpAlt';
  if (condition.includes('below')) return 'ArrowDownAlt';
  return 'SwapVert';
}

/** The alerts of one currency. */
export function AlertListItem({ item: { currency, alerts }, isExpanded, onToggle }: AlertListItemProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const [idToDelete, setIdToDelete] = useState<PriceAlert['id']>();
  const { deleteAlertByID } = useChangeAlerts();

  const closeDialog = (event: string) => {
    logEvent(actionEvent(event, { crypto_currency: currency }));
    setIdToDelete(undefined);
  };
  const handleConfirmDelete = () => {
    closeDialog('select_price_alert_delete_confirm');
    return idToDelete === undefined ? undefined : deleteAlertByID(idToDelete);
  };

  return (
    <>
      <Card style={styles.card}>
        <Pressable
          role="button"
          aria-expanded={isExpanded}
          testID={`alerts-${currency}`}
          onPress={onToggle}
          style={styles.row}
        >
          <CachedCoinImage currency={currency} width={30} height={30} />
          <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" style={styles.name}>
            {currency}
          </TextView>
          <NorvelaSvg
            name={isExpanded ? 'ChevronUp' : 'ChevronDown'}
            width={14}
            height={14}
            color={{ fill: theme.textColor.primary }}
          />
        </Pressable>
        {isExpanded &&
          alerts.map((alert) => (
            <AlertRow key={alert.id} alert={alert} onDelete={() => setIdToDelete(alert.id)} />
          ))}
      </Card>
      <NorvelaModal
        type="News"
        show={idToDelete !== undefined}
        onClose={() => setIdToDelete(undefined)}
        iconProps={{ iconName: 'IllustrationWarning', iconBackgroundColor: theme.bg.warningLight }}
        title={t('price_alert_modal_delete_title')}
        subtitle={t('price_alert_modal_delete_sub_title')}
        buttonProps={{
          text: t('price_alert_modal_delete_button_confirm'),
          buttonOnPress: handleConfirmDelete,
        }}
        buttonSecondaryProps={{
          text: t('price_alert_modal_delete_button_deny'),
          buttonOnPress: () => closeDialog('select_price_alert_delete_back'),
        }}
      />
    </>
  );
}

function AlertRow({ alert, onDelete }: { alert: PriceAlert; onDelete: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { price, percentage } = useMoneyFormat();
  const isPercentage = alert.condition.includes('variation');
  return (
    <View style={styles.alert}>
      <ZeltoSvgIcon
        name={getConditionIcon(alert.condition)}
        width={24}
        height={24}
        color={{ fill: theme.textColor.neutralDark }}
      />
      <View style={styles.name}>
        <TextView fontSize="BodyM" textAlign="Left">
          {t(alert.condition)}
        </TextView>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {isPercentage ? percentage(alert.amount) : price(alert.amount, alert.reference_currency)}
        </TextView>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {t(alert.recurrence)}
        </TextView>
      </View>
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        iconOnly
        accessibilityLabel={t('delete')}
        icon={(size) => (
          <NorvelaSvg name="Delete" width={size} height={size} color={{ fill: theme.textColor.error }} />
        )}
        onPress={onDelete}
      />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { gap: 12, padding: 16 },
    /** Extends the pressable area to the card's edge, because browsers don't support `hitSlop`. */
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, margin: -16, padding: 16 },
    name: { flex: 1 },
    alert: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingTop: 12,
      borderTopWidth: 1,
      borderTopColor: theme.stroke.neutralLighter,
    },
  });
