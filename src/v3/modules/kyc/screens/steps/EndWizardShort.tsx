import { Spacing, TextView } from '@zelto/norvela';
import { Image, StyleSheet, View } from 'react-native';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { validShortPending } from '@/assets/bitmaps/validation';
import { StepLoader } from '../../components/StepLoader';
import { SubmissionFailed } from '../../components/SubmissionFailed';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { useSubmitValidation } from '../../services/useSubmitValidation';
import type { StepProps } from '../../services/wizardTypes';

const trackCompletion = () => EventsManager.getEvents()?.completeValidationShortEvent();

/** Last step of a short identity check: submits the answers for review and thanks the customer. */
export function EndWizardShort({ t, onPressNext, onPressBack, validation, dispatch }: StepProps) {
  const { id = '', first_name: name = '' } = validation.data ?? {};
  const { state, reason, retry } = useSubmitValidation({ id, dispatch, onSent: trackCompletion });
  if (state === 'sending') return <StepLoader isFirst />;
  if (state === 'error') return <SubmissionFailed reason={reason} onRetry={retry} onBack={onPressBack} />;
  return (
    <ValidationStepLayout buttonTitle={t('go_dashboard')} onPressNext={() => onPressNext()}>
      <View style={styles.page}>
        <Image source={validShortPending} alt="" resizeMode="contain" style={styles.picture} />
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('end_wizard_short_title', { name })}
        </TextView>
        <TextView fontSize="SubheadlineM" textColor="neutralDark">
          {t('end_wizard_short_subtitle')}
        </TextView>
      </View>
    </ValidationStepLayout>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space16V },
  picture: { width: 220, height: 200, marginBottom: Spacing.space12V },
});
