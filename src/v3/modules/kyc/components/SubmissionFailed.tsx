import { NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { ValidationStepLayout } from './ValidationStepLayout';

interface SubmissionFailedProps {
  /** Why the answers couldn't be sent. */
  reason?: string;
  onRetry: () => void;
  /** Leads back to the answers, since one of them may be the reason. */
  onBack: () => void;
}

/** Shown instead of the final thank-you page if the answers of the identity check couldn't be sent. */
export function SubmissionFailed({ reason, onRetry, onBack }: SubmissionFailedProps) {
  const { t } = useTranslation();
  return (
    <ValidationStepLayout
      buttonTitle={t('try_again')}
      onPressNext={onRetry}
      outlineButtonTitle={t('back')}
      outlineButtonPress={onBack}
    >
      <View style={styles.page}>
        <NorvelaSvg name="IllustrationWarning" width={150} height={150} />
        <TextView fontSize="SubheadlineL" nativeProps={{ role: 'alert' }}>
          {reason}
        </TextView>
      </View>
    </ValidationStepLayout>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space24V },
});
