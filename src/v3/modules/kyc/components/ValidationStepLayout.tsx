import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';

interface ValidationStepLayoutProps {
  title?: string;
  children?: ReactNode;
  buttonTitle?: string;
  onPressNext?: () => void;
  buttonDisabled?: boolean;
  loading?: boolean;
  buttonTestID?: string;
  outlineButtonTitle?: string;
  outlineButtonPress?: () => void;
}

/**
 * Layout of a step in the identity check: the question, the answer, and the button to continue, which stays
 * visible while the rest scrolls.
 */
export function ValidationStepLayout({
  title,
  children,
  buttonTitle,
  onPressNext,
  buttonDisabled,
  loading,
  buttonTestID = 'btn-continue',
  outlineButtonTitle,
  outlineButtonPress,
}: ValidationStepLayoutProps) {
  const error = useSelector((state: RootState) => state.validation.error);
  return (
    <View style={styles.frame}>
      <ScrollView
        style={styles.fill}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        {title ? (
          <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left" isHeading>
            {title}
          </TextView>
        ) : null}
        {children}
      </ScrollView>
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
  buttons: {
    gap: Spacing.space12V,
    paddingHorizontal: Spacing.space24H,
    paddingTop: Spacing.space12V,
    paddingBottom: Spacing.space20V,
  },
});
