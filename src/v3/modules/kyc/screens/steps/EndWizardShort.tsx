import { Spacing, TextView } from '@zelto/norvela';
import { Image, StyleSheet, View } from 'react-native';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { validShortPending } from '@/assets/bitmaps/validation';
import { NotHandedOver } from '../../components/NotHandedOver';
import { StepLoader } from '../../components/StepLoader';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { useHandOver } from '../../services/useHandOver';
import type { StepProps } from '../../services/wizardTypes';

const tellComplete = () => EventsManager.getEvents()?.completeValidationShortEvent();

/** Last step of a short identity check: submits the answers for review and thanks the customer. */
export function EndWizardShort({ t, onPressNext, onPressBack, validation, dispatch }: StepProps) {
  const { id = '', first_name: name = '' } = validation.data ?? {};
  const { state, reason, retry } = useHandOver({ id, dispatch, onSent: tellComplete });
  if (state === 'sending') return <StepLoader isFirst />;
  if (state === 'failed') return <NotHandedOver reason={reason} onRetry={retry} onBack={onPressBack} />;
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
