import { NorvelaSvg, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import dayjs from 'dayjs';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { historyStatusInfo, type ShipmentEvent } from './shipmentModel';

interface CardShipmentTrackingRenderListProps {
  item: ShipmentEvent;
  /** Whether this is the current status of the shipment. */
  isFirst: boolean;
  isLast: boolean;
}

/** Row of the shipment's history: a status with its date, and a line that connects it to the row below. */
export function CardShipmentTrackingRenderList({
  item,
  isFirst,
  isLast,
}: CardShipmentTrackingRenderListProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const { titleKey, icon, iconColor } = historyStatusInfo[item.status];

  return (
    <View style={styles.row}>
      <View style={styles.way}>
        <NorvelaSvg
          name={isFirst ? icon : 'InfoFill'}
          width={20}
          height={20}
          color={{ fill: theme.textColor[isFirst ? iconColor : 'primaryDark'] }}
        />
        {(isFirst || !isLast) && <View style={themedStyles.line} />}
      </View>
      <View style={styles.texts}>
        <TextView fontSize="BodyM" textColor={isFirst ? 'neutralDark' : 'neutralLight'} textAlign="Left">
          {t(titleKey)}
        </TextView>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {dayjs(item.date).format('YYYY-MM-DD - HH:mm')}
        </TextView>
        {isFirst && (
          <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.heading} isHeading>
            {t('zelto_card_shipment_tracking_previous_states_title')}
          </TextView>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Spacing.space12H },
  way: { width: 20, alignItems: 'center' },
  texts: { flex: 1, gap: 2, paddingBottom: Spacing.space20V },
  heading: { marginTop: Spacing.space20V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    line: { flex: 1, width: 2, marginVertical: 4, backgroundColor: theme.stroke.neutralLighter },
  });
