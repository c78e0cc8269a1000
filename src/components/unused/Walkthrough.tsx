import {
  DialogsAllowedContext,
  getWhiteTextColor,
  PlatformModal,
  PressGuard,
  TextView,
  type Theme,
  useDialogQueue,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ComponentRef, cloneElement, type ReactElement, use, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useWalkthrough } from './useWalkthrough';

interface WalkthroughProps {
  /** The element that the step points at. */
  children: ReactElement<{ style?: StyleProp<ViewStyle> }>;
  step: number;
  title: string;
  subtitle: string;
  /** Distance between the element and the bubble. */
  tooltipPadding?: number;
  /** Background of the element while the bubble points at it. */
  backgroundColor?: string;
}

const ARROW = { width: 16, height: 8 };

/** One step of the tour: a bubble under an element, closed by a press anywhere. */
export function Walkthrough({
  children,
  step,
  title,
  subtitle,
  tooltipPadding = 0,
  backgroundColor,
}: WalkthroughProps) {
  const { t } = useTranslation();
  const white = getWhiteTextColor(useTheme().themeType);
  const styles = useThemeAwareObject(createStyles);
  const { actualStep, isFocused, setStep } = useWalkthrough();
  const canShowDialogs = use(DialogsAllowedContext);
  const isCurrentStep = step === actualStep && isFocused;
  const isDialogShown = useDialogQueue(isCurrentStep && canShowDialogs, 'notice') === 'shown';
  const anchor = useRef<ComponentRef<typeof View>>(null);
  const [position, setPosition] = useState<{ top: number; middle: number }>();
  if (!isCurrentStep) return children;

  const measureAnchor = () =>
    anchor.current?.measureInWindow((x, y, width, height) =>
      setPosition({ top: y + height + tooltipPadding, middle: x + width / 2 }),
    );
  const close = () => {
    setStep(step + 1);
  };

  return (
    <>
      <View ref={anchor} collapsable={false} onLayout={measureAnchor}>
        {backgroundColor
          ? cloneElement(children, { style: [children.props.style, { backgroundColor }] })
          : children}
      </View>
      <PlatformModal
        transparent
        visible={isDialogShown && position !== undefined}
        animationType="fade"
        onRequestClose={close}
        accessibilityLabel={`${title}. ${subtitle}`}
      >
        <Pressable role="button" aria-label={t('close')} style={StyleSheet.absoluteFill} onPress={close} />
        {position && (
          <View style={[styles.place, { top: position.top }]} pointerEvents="none">
            <View style={[styles.arrow, { left: position.middle - ARROW.width / 2 }]} />
            <View style={styles.bubble}>
              <TextView fontSize="BodyM" fontType="Bold" textColor={white} textAlign="Left">
                {title}
              </TextView>
              <TextView fontSize="BodyM" textColor={white} textAlign="Left">
                {subtitle}
              </TextView>
            </View>
          </View>
        )}
        <PressGuard sight />
      </PlatformModal>
    </>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    place: { position: 'absolute', left: 0, right: 0 },
    arrow: {
      width: 0,
      height: 0,
      borderLeftWidth: ARROW.width / 2,
      borderRightWidth: ARROW.width / 2,
      borderBottomWidth: ARROW.height,
      borderColor: 'transparent',
      borderBottomColor: theme.bg.successDarker,
    },
    bubble: {
      gap: 8,
      marginHorizontal: 20,
      padding: 12,
      borderRadius: 10,
      backgroundColor: theme.bg.successDarker,
    },
  });
