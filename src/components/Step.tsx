import { NorvelaButton, Spacing, TextView, type TextViewProps } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface StepProps {
  title: string;
  titleStyle?: TextViewProps['style'];
  subtitle?: ReactNode;
  /** Picture above the heading. */
  asset?: ReactNode;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Above the buttons. */
  bottomComponent?: ReactNode;
  buttonTitle?: string;
  onPressNext?: () => void;
  buttonDisabled?: boolean;
  loading?: boolean;
  primaryButtonTestId?: string;
  outlineButtonTitle?: string;
  outlineButtonPress?: () => void;
  outlineButtonTestId?: string;
}

/** The body of one step of a flow: picture, heading, content, and buttons at the bottom. */
export function Step({
  title,
  titleStyle,
  subtitle,
  asset,
  children,
  style,
  bottomComponent,
  buttonTitle,
  onPressNext,
  buttonDisabled,
  loading,
  primaryButtonTestId,
  outlineButtonTitle,
  outlineButtonPress,
  outlineButtonTestId,
}: StepProps) {
  return (
    <>
      <View style={[styles.upper, style]}>
        {asset}
        <TextView
          fontType="Bold"
          fontSize="HeadelineM"
          style={[subtitle ? undefined : styles.aloneTitle, titleStyle]}
          isHeading
        >
          {title}
        </TextView>
        {subtitle ? (
          <TextView fontSize="BodyS" textColor="neutralDark" style={styles.subtitle}>
            {subtitle}
          </TextView>
        ) : null}
        {children}
      </View>
      <View style={styles.lower}>
        {bottomComponent}
        {buttonTitle ? (
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={buttonTitle}
            onPress={onPressNext}
            disabled={buttonDisabled}
            loading={loading}
            testID={primaryButtonTestId}
          />
        ) : null}
        {outlineButtonTitle ? (
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={outlineButtonTitle}
            onPress={outlineButtonPress}
            testID={outlineButtonTestId}
          />
        ) : null}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  upper: { flex: 1, width: '100%', alignItems: 'center' },
  lower: { width: '100%', alignItems: 'center', gap: 10, marginBottom: 20 },
  aloneTitle: { marginBottom: 30 },
  subtitle: { marginTop: Spacing.space8V, marginBottom: 30 },
});
