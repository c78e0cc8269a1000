import { type ReactNode, useState } from 'react';
import { Platform, Pressable, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { NorvelaSvg, type NorvelaSvgName } from '../../icons/NorvelaSvg';
import { TextView, type TextViewProps } from '../../text/TextView';
import type { BgKey, TextColorKey, Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';

/** In milliseconds. */
const OPENING_TIME = 300;
const CHEVRON_TURN_TIME = 200;

interface StatusStyle {
  icon: NorvelaSvgName;
  color: TextColorKey;
  circle: BgKey;
}

const statuses = {
  Neutral: { icon: 'Clock', color: 'primary', circle: 'primaryLightest' },
  Attention: { icon: 'Error', color: 'error', circle: 'errorLighter' },
  Congrats: { icon: 'Success', color: 'success', circle: 'successLight' },
  Pending: { icon: 'Clock', color: 'neutralDarker', circle: 'neutralDark' },
  Warning: { icon: 'Alert', color: 'warning', circle: 'warningLight' },
} satisfies Record<string, StatusStyle>;

export interface AccordionProps {
  title?: string;
  titleProps?: Partial<TextViewProps>;
  status?: keyof typeof statuses;
  /** Shows an icon for the status before the title. */
  isIcon?: boolean;
  /** "Shadow" has no background, for callers that draw their own surface. */
  type?: 'Card' | 'Shadow';
  disabled?: boolean;
  testID?: string;
  children?: ReactNode;
}

export function Accordion({
  title,
  titleProps,
  status = 'Neutral',
  isIcon = false,
  type,
  disabled = false,
  testID,
  children,
}: AccordionProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const [isOpen, setOpen] = useState(false);
  const [contentHeight, setContentHeight] = useState(0);

  const isCard = type === 'Card';
  const hasClosedBackground = !isOpen && type !== 'Shadow';
  const statusStyle: StatusStyle = statuses[status];
  const mutedColor = disabled ? 'neutralLight' : 'neutralDark';
  const chevronColor = theme.textColor[isCard ? 'primary' : mutedColor];

  const toggle = () => setOpen(!isOpen);

  return (
    // A press anywhere toggles the accordion, but only the header is a button for screen readers and the
    // keyboard, so that they can still reach the controls in the content.
    <Pressable
      accessible={false}
      tabIndex={-1}
      disabled={disabled}
      testID={testID}
      style={isCard ? styles.card : [styles.plain, hasClosedBackground && styles.closed]}
      onPress={toggle}
    >
      <Pressable
        role="button"
        aria-expanded={isOpen}
        disabled={disabled}
        hitSlop={Spacing.space8V}
        style={styles.header}
        onPress={toggle}
      >
        {isIcon && (
          <View style={[styles.icon, { backgroundColor: theme.bg[statusStyle.circle] }]}>
            <NorvelaSvg
              name={statusStyle.icon}
              width={16}
              height={16}
              color={{ fill: theme.textColor[statusStyle.color] }}
            />
          </View>
        )}
        <TextView
          fontType="Bold"
          fontSize="BodyM"
          textAlign="Left"
          textColor={disabled ? 'neutralLight' : 'neutralDarker'}
          style={[styles.title, isIcon && styles.titleWithIcon]}
          nativeProps={{ numberOfLines: 1 }}
          {...titleProps}
        >
          {title}
        </TextView>
        <Animated.View style={[styles.chevron, { transform: [{ rotate: isOpen ? '0deg' : '180deg' }] }]}>
          <NorvelaSvg name="ChevronUp" width={14} height={14} color={{ fill: chevronColor }} />
        </Animated.View>
      </Pressable>
      <Animated.View style={[styles.window, { height: isOpen ? contentHeight : 0 }]}>
        <View
          aria-hidden={!isOpen}
          style={[styles.content, !isOpen && styles.unreachable]}
          onLayout={({ nativeEvent }) => setContentHeight(nativeEvent.layout.height)}
        >
          {isCard && <View style={styles.line} />}
          {children}
        </View>
      </Animated.View>
    </Pressable>
  );
}

/** Keeps the keyboard focus out of closed content in browsers. */
const unreachable = Platform.OS === 'web' ? { visibility: 'hidden' } : {};

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    plain: {
      width: '100%',
      overflow: 'hidden',
      paddingVertical: Spacing.space16V,
      paddingHorizontal: Spacing.space12H,
      borderRadius: 10,
    },
    closed: { backgroundColor: theme.bg.neutral },
    card: {
      width: '100%',
      padding: 20,
      marginHorizontal: 1,
      borderRadius: 10,
      backgroundColor: theme.bg.neutralLightest,
      elevation: 1.5,
      shadowOffset: { width: 0, height: 1 },
      shadowOpacity: 0.03,
      shadowRadius: 6,
    },
    header: { flexDirection: 'row', alignItems: 'center', minHeight: 28, borderRadius: 4 },
    title: { flex: 1, marginRight: Spacing.space4H },
    titleWithIcon: { marginLeft: Spacing.space12H },
    icon: { width: 28, height: 28, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
    chevron: { transitionProperty: 'transform', transitionDuration: CHEVRON_TURN_TIME },
    window: { overflow: 'hidden', transitionProperty: 'height', transitionDuration: OPENING_TIME },
    content: { position: 'absolute', top: 0, left: 0, width: '100%', paddingTop: Spacing.space28V },
    unreachable,
    line: { height: 1, marginBottom: Spacing.space20V, backgroundColor: theme.stroke.neutralLighter },
  });
