import { NorvelaSvg, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import dayjs from 'dayjs';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { beforeAmountStyle, endOfRowStyle } from '@/components/currencies/AmountWithValue';
import { SingleLineText } from '@/components/SingleLineText';
import { useIsWide } from '@/components/useIsWide';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { useChangeColors } from '@/styles/useChangeColors';
import { type CardMovement, getCardMovementKey } from './movement';
import { getMovementRow, type MovementBadge } from './movementRow';

const BADGE_SIZE = 16;

interface CardMovementsRowProps {
  movements: CardMovement;
  onPress: (id: CardMovement['id']) => void;
  /** Draws a line below the row. */
  hasLine?: boolean;
}

/** A transaction in a list. Renders nothing if `getMovementRow` has no texts for it. */
export function CardMovementsRow({ movements, onPress, hasLine = false }: CardMovementsRowProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const isWide = useIsWide();
  const changeColors = useChangeColors();
  const row = useFormatter(getMovementRow)(movements, t);
  if (!row) return null;

  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => onPress(getCardMovementKey(movements))}
      style={({ pressed }) => [styles.row, hasLine && themedStyles.line, pressed && styles.pressed]}
    >
      <View style={themedStyles.icon}>
        <NorvelaSvg name={row.icon} width={18} height={18} color={{ fill: theme.textColor.primary }} />
        {row.badge && <Badge badge={row.badge} />}
      </View>
      <View style={beforeAmountStyle}>
        <TextView
          fontSize={isWide ? 'BodyM' : 'BodyS'}
          fontType="Bold"
          textAlign="Left"
          nativeProps={{ numberOfLines: 1 }}
        >
          {row.title}
        </TextView>
        <TextView
          fontSize="BodyS"
          textColor="neutralLight"
          textAlign="Left"
          nativeProps={{ numberOfLines: 1 }}
        >
          {dayjs(movements.created_at).format('DD/MM/YYYY')}
        </TextView>
      </View>
      <View style={endOfRowStyle}>
        <SingleLineText
          fontSize="BodyM"
          fontType="Bold"
          textAlign="Right"
          textColor={row.isGain ? changeColors.gain : undefined}
        >
          {row.amount}
        </SingleLineText>
        {row.secondAmount && (
          <SingleLineText fontSize="BodyS" textColor="neutralLight" textAlign="Right">
            {row.secondAmount}
          </SingleLineText>
        )}
      </View>
    </Pressable>
  );
}

function Badge({ badge }: { badge: MovementBadge }) {
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  if ('coin' in badge) {
    return (
      <View style={themedStyles.badge}>
        <CachedCoinImage currency={badge.coin} width="100%" height="100%" />
      </View>
    );
  }
  return (
    <View style={[themedStyles.badge, { backgroundColor: theme.bg[badge.background] }]}>
      <NorvelaSvg
        name={badge.icon}
        width={BADGE_SIZE - 8}
        height={BADGE_SIZE - 8}
        color={{ fill: theme.textColor[badge.color] }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space8H,
  },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    line: { borderBottomWidth: 1, borderBottomColor: theme.stroke.hairline },
    icon: {
      width: 36,
      height: 36,
      borderRadius: 18,
      borderWidth: 1,
      borderColor: theme.stroke.hairline,
      alignItems: 'center',
      justifyContent: 'center',
    },
    badge: {
      position: 'absolute',
      right: -4,
      bottom: -4,
      width: BADGE_SIZE,
      height: BADGE_SIZE,
      borderRadius: BADGE_SIZE / 2,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: theme.bg.neutralLightest,
    },
  });
