import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { NorvelaSvg, type NorvelaSvgName } from '../../icons/NorvelaSvg';
import { TextView } from '../../text/TextView';
import { useTheme } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { LightTheme } from '../LightTheme';
import { getChipErrors } from './chipErrors';
import {
  CHIP_SIZE_ICON,
  type ChipBorder,
  ChipBordersCorner,
  type ChipSize,
  ChipSizesPaddingHorizontal,
  ChipSizesPaddingVertical,
  ChipSizesPaddingVerticalCorner,
  type ChipStatus,
  type ChipType,
  getGradientColors,
  isGradient,
  type PlainStatus,
  plainStatusStyles,
} from './chipTypes';

interface CommonProps extends ViewProps {
  /** The label. A dot doesn't show it, but screen readers speak it. */
  title?: string;
  size?: ChipSize;
  borderCorner?: ChipBorder;
  /** Replaces the icon of the status `Info`. */
  iconName?: NorvelaSvgName;
  /** Shown before the title if there is no icon. Has no effect on dots and gradient chips. */
  emoji?: string;
  /** Screen readers announce the chip when it appears. Has no effect on dots and gradient chips. */
  isAlert?: boolean;
}

/** Only a plain status on the default shape has an icon, and not every status has a dot. */
type Combinations =
  | { type?: 'Default'; status?: PlainStatus; icon?: boolean }
  | { type?: 'Default' | 'Corner'; status?: ChipStatus; icon?: false }
  | { type: 'Dot'; status: Exclude<ChipStatus, 'Zlt' | 'Info'>; icon?: false };

export type ChipProps = CommonProps & Combinations;

/**
 * Directions of the gradients: diagonal for a chip, nearly vertical for a dot. Both are longer than the
 * shape, so that only a part of each gradient is visible.
 */
const chipGradient = { start: { x: 0.15, y: 0.23 }, end: { x: 1.05, y: 1.77 } };
const dotGradient = { start: { x: 0.5, y: 1.57 }, end: { x: 0.7, y: 0.43 } };

function getBoxStyle(type: ChipType, size: ChipSize, border: ChipBorder): ViewStyle {
  const paddingHorizontal = ChipSizesPaddingHorizontal[size];
  if (type !== 'Corner') return { paddingHorizontal, paddingVertical: ChipSizesPaddingVertical[size] };
  const radius = ChipBordersCorner[border];
  return {
    paddingHorizontal,
    paddingVertical: ChipSizesPaddingVerticalCorner[size],
    borderRadius: 0,
    borderBottomLeftRadius: radius,
    borderTopRightRadius: radius,
  };
}

export const Chip = memo(function Chip({
  title,
  status = 'Info',
  type = 'Default',
  size = 'Medium',
  borderCorner = 'Small',
  icon = false,
  iconName,
  emoji,
  isAlert = false,
  style,
  ...rest
}: ChipProps) {
  const { theme } = useTheme();
  getChipErrors({ status, icon, type });

  if (type === 'Dot') {
    const accessibilityProps = title
      ? ({ role: 'img', accessibilityLabel: title, accessible: true } as const)
      : undefined;
    return isGradient(status) ? (
      <LinearGradient
        colors={getGradientColors(theme, status)}
        {...dotGradient}
        style={[styles.dot, style]}
        {...accessibilityProps}
        {...rest}
      />
    ) : (
      <View
        style={[styles.dot, { backgroundColor: plainStatusStyles[status].dot(theme) }, style]}
        {...accessibilityProps}
        {...rest}
      />
    );
  }

  if (isGradient(status)) {
    return (
      <LinearGradient
        colors={getGradientColors(theme, status)}
        {...chipGradient}
        style={[styles.chip, getBoxStyle(type, size, borderCorner), style]}
        {...rest}
      >
        <LightTheme>
          <TextView fontSize="BodyM" textColor={status === 'Zlt' ? 'neutralDarker' : 'neutralLighter'}>
            {title}
          </TextView>
        </LightTheme>
      </LinearGradient>
    );
  }

  const statusStyle = plainStatusStyles[status];
  const shownIcon = (status === 'Info' && iconName) || statusStyle.icon;

  return (
    <View
      style={[
        styles.chip,
        { backgroundColor: theme.bg[statusStyle.background] },
        getBoxStyle(type, size, borderCorner),
        style,
      ]}
      {...rest}
    >
      {icon && (
        <NorvelaSvg
          name={shownIcon}
          width={CHIP_SIZE_ICON}
          height={CHIP_SIZE_ICON}
          color={{ fill: theme.textColor[statusStyle.text] }}
          style={styles.lead}
        />
      )}
      {!icon && emoji && (
        <TextView fontSize="BodyS" style={styles.lead}>
          {emoji}
        </TextView>
      )}
      <TextView
        fontSize="BodyM"
        textColor={statusStyle.text}
        nativeProps={{ role: isAlert ? 'alert' : undefined }}
      >
        {title}
      </TextView>
    </View>
  );
});

const styles = StyleSheet.create({
  chip: { flexDirection: 'row', alignItems: 'center', borderRadius: 4 },
  lead: { marginRight: Spacing.space4H },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
