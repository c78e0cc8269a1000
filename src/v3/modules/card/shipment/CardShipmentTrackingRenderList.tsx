import { NorvelaSvg, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import dayjs from 'dayjs';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { type ShipmentEvent, stepLooks } from './shipmentModel';

interface CardShipmentTrackingRenderListProps {
  item: ShipmentEvent;
  /** The status that the shipment is in. */
  isFirst: boolean;
  isLast: boolean;
}

/** One stop of the card on its way, tied to the one before it. */
export function CardShipmentTrackingRenderList({
  item,
  isFirst,
  isLast,
}: CardShipmentTrackingRenderListProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const look = useThemeAwareObject(createStyles);
  const { titleKey, icon, iconColor } = stepLooks[item.status];
  return (
    <View style={styles.row}>
      <View style={styles.way}>
        <NorvelaSvg
          name={isFirst ? icon : 'InfoFill'}
          width={20}
          height={20}
          color={{ fill: theme.textColor[isFirst ? iconColor : 'primaryDark'] }}
        />
        {!isLast && <View style={look.line} />}
      </View>
      <View style={styles.texts}>
        <TextView fontSize="BodyM" textColor={isFirst ? 'neutralDark' : 'neutralLight'} textAlign="Left">
          {t(titleKey)}
        </TextView>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {dayjs(item.date).format('YYYY-MM-DD - HH:mm')}
        </TextView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Spacing.space12H },
  way: { width: 20, alignItems: 'center' },
  texts: { flex: 1, gap: 2, paddingBottom: Spacing.space20V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    line: { flex: 1, width: 2, marginVertical: 4, backgroundColor: theme.stroke.neutralLighter },
  });
