import {
  DialogsAllowedContext,
  Inert,
  PlatformModal,
  PressGuard,
  Spacing,
  TextView,
  type Theme,
  useDialogQueue,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ComponentRef, type ReactNode, use, useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';

const BORDER_RADIUS_CARD = 18;
const PADDING_TOP = 8;
const COLOR_OVERLAY_DARK = 'rgba(36, 36, 36, 0.7)';
const COLOR_OVERLAY_LIGHT = 'rgba(36, 36, 36, 0.5)';
const POINTER = { width: 28, height: 11 };
/** If there is less space than this below the children, the explanation is placed above them. */
const MIN_EXPLANATION_SPACE = 160;

export interface CoachMarkProps {
  children?: ReactNode;
  show?: boolean;
  onClose?: () => void;
  title?: string;
  description?: string;
  textAction?: string;
  isCardComponent?: boolean;
}

interface Bounds {
  left: number;
  top: number;
  width: number;
  height: number;
}

/**
 * Dims the screen, highlights the children and explains them until the customer presses anywhere. It waits
 * while another screen is in front, and while the children are out of sight.
 */
export function CoachMark({
  children,
  show = false,
  onClose,
  title,
  description,
  textAction,
  isCardComponent = false,
}: CoachMarkProps) {
  const { theme, themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { height: screenHeight } = useWindowDimensions();
  const isFocused = use(DialogsAllowedContext);
  const isRequested = show && isFocused;
  const childrenRef = useRef<ComponentRef<typeof View>>(null);
  /** Where the children are on the screen. Undefined until they are measured. */
  const [bounds, setBounds] = useState<Bounds>();
  const bottom = bounds ? bounds.top + bounds.height : 0;
  const isOffScreen = bounds !== undefined && (bounds.top < 0 || bottom > screenHeight);
  const isShown = useDialogQueue(isRequested && !isOffScreen, 'notice') === 'shown';

  useEffect(() => {
    if (!isRequested) return;
    return () => setBounds(undefined);
  }, [isRequested]);
  useEffect(() => {
    if (!isShown) return;
    // The position is measured only now, since content loaded meanwhile may have moved the children.
    childrenRef.current?.measureInWindow((left, top, width, height) =>
      setBounds({ left, top, width, height }),
    );
  }, [isShown]);

  const close = () => {
    setBounds(undefined);
    onClose?.();
  };

  const isAbove = screenHeight - bottom < MIN_EXPLANATION_SPACE;
  const overlayColor = themeType === 'dark' ? COLOR_OVERLAY_DARK : COLOR_OVERLAY_LIGHT;

  return (
    <View ref={childrenRef} collapsable={false} style={styles.wrapped}>
      {children}
      {isShown && bounds && !isOffScreen && (
        <PlatformModal
          transparent
          animationType="none"
          statusBarTranslucent
          onRequestClose={close}
          accessibilityLabel={title || description}
        >
          {/* Not a button: it would take the keyboard focus, and keyboard users can press Escape. */}
          <View
            style={[styles.overlay, { backgroundColor: overlayColor }]}
            onStartShouldSetResponder={() => true}
            onResponderRelease={close}
          >
            <View
              aria-hidden
              pointerEvents="none"
              style={[
                styles.copy,
                bounds,
                { backgroundColor: theme.bg.base },
                isCardComponent && { borderRadius: BORDER_RADIUS_CARD },
              ]}
            >
              <Inert when>{children}</Inert>
            </View>
            <View
              style={[
                styles.explanation,
                { left: bounds.left },
                isAbove
                  ? [styles.above, { height: bounds.top - PADDING_TOP }]
                  : { top: bottom + PADDING_TOP },
              ]}
            >
              <View style={[styles.pointer, isAbove && styles.down]} />
              <View style={styles.bubble} testID="coach-mark">
                {title ? (
                  <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
                    {title}
                  </TextView>
                ) : null}
                {description ? (
                  <TextView fontSize="BodyM" textAlign="Left">
                    {description}
                  </TextView>
                ) : null}
                <Pressable accessibilityRole="button" onPress={close} hitSlop={12}>
                  <TextView fontSize="BodyM" fontType="Bold" textColor="primary" textAlign="Left">
                    {textAction}
                  </TextView>
                </Pressable>
              </View>
            </View>
          </View>
          <PressGuard sight />
        </PlatformModal>
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    wrapped: { flexGrow: 1 },
    overlay: { flex: 1 },
    copy: { position: 'absolute', overflow: 'hidden' },
    explanation: { position: 'absolute' },
    above: { top: 0, flexDirection: 'column-reverse' },
    down: { transform: [{ rotate: '180deg' }] },
    pointer: {
      marginLeft: Spacing.space24H,
      width: 0,
      height: 0,
      borderLeftWidth: POINTER.width / 2,
      borderRightWidth: POINTER.width / 2,
      borderBottomWidth: POINTER.height,
      borderLeftColor: theme.transparent,
      borderRightColor: theme.transparent,
      borderBottomColor: theme.bg.primaryLightest,
    },
    bubble: {
      width: 240,
      gap: Spacing.space4V,
      padding: Spacing.space16H,
      borderRadius: 12,
      backgroundColor: theme.bg.primaryLightest,
    },
  });
