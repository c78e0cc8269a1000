import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import {
  KeyboardAvoidingView,
  Platform,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';

interface ValidationStepLayoutProps {
  title?: string;
  /** Why we ask. */
  subtitle?: string;
  children?: ReactNode;
  buttonTitle?: string;
  onPressNext?: () => void;
  buttonDisabled?: boolean;
  loading?: boolean;
  buttonTestID?: string;
  outlineButtonTitle?: string;
  outlineButtonPress?: () => void;
}

/** What stands above the scrolling form: the wizard's header and the status bar. */
const HEADER = 45;
const OF_WINDOW = 0.09;

/** The frame of a step: its question, the answer, and the way on, which stays in sight. */
export function ValidationStepLayout({
  title,
  subtitle,
  children,
  buttonTitle,
  onPressNext,
  buttonDisabled,
  loading,
  buttonTestID = 'btn-continue',
  outlineButtonTitle,
  outlineButtonPress,
}: ValidationStepLayoutProps) {
  const { height } = useWindowDimensions();
  const error = useSelector((state: RootState) => state.validation.error);
  return (
    <View style={styles.frame}>
      <KeyboardAvoidingView
        style={styles.fill}
        behavior="padding"
        enabled={Platform.OS === 'ios'}
        keyboardVerticalOffset={HEADER + OF_WINDOW * height}
      >
        <ScrollView
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
        >
          {title ? (
            <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
              {title}
            </TextView>
          ) : null}
          {subtitle ? (
            <TextView fontSize="BodyM" textColor="neutralDark" textAlign="Left" style={styles.subtitle}>
              {subtitle}
            </TextView>
          ) : null}
          {children}
        </ScrollView>
      </KeyboardAvoidingView>
      {buttonTitle ? (
        <View style={styles.buttons}>
          {error ? (
            <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
              {error}
            </TextView>
          ) : null}
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={buttonTitle}
            onPress={onPressNext}
            disabled={buttonDisabled}
            loading={loading}
            testID={buttonTestID}
          />
          {outlineButtonTitle ? (
            <NorvelaButton
              buttonType="SECONDARY"
              buttonSize="LARGE"
              text={outlineButtonTitle}
              onPress={outlineButtonPress}
              testID="btn-outline"
            />
          ) : null}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, width: '100%' },
  fill: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
  subtitle: { marginTop: Spacing.space8V },
  buttons: {
    gap: Spacing.space12V,
    paddingHorizontal: Spacing.space24H,
    paddingTop: Spacing.space12V,
    paddingBottom: Spacing.space20V,
  },
});
