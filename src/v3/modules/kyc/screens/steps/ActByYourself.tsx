import { Spacing, TextView } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { CheckBox } from '@/components/selection/CheckBox';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { VALIDATION_EVENTS } from '../../services/events';
import type { StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_IDENTITY_VALIDATION, SELECT_KYC_IDENTITY_VALIDATION_CONTINUE } =
  VALIDATION_EVENTS.IDENTITY_VALIDATION;

/** Step in which Mexican customers declare that they act on their own behalf. */
export function ActByYourself({ t, onPressNext, putAccountValidation, setLoading }: StepProps) {
  const [isDeclared, setDeclared] = useState(false);
  useEffect(() => {
    logEvent(VIEW_KYC_IDENTITY_VALIDATION);
  }, []);

  const handleNext = async () => {
    setLoading(true);
    const savedRecord = await putAccountValidation({ terms_conditions: true }, 'terms', 'act_yourself');
    setLoading(false);
    if (!savedRecord) return;
    onPressNext();
    logEvent(SELECT_KYC_IDENTITY_VALIDATION_CONTINUE);
  };
  return (
    <ValidationStepLayout
      title={t('validation_act_yourself_title')}
      buttonTitle={t('continue')}
      buttonDisabled={!isDeclared}
      onPressNext={handleNext}
    >
      <CheckBox checkDesign checked={isDeclared} checkBoxChangedCallback={setDeclared} viewStyle={styles.box}>
        <TextView fontSize="SubheadlineM" textAlign="Left" style={styles.text}>
          {t('validation_act_yourself_checkbox')}
        </TextView>
      </CheckBox>
    </ValidationStepLayout>
  );
}

const styles = StyleSheet.create({
  box: { marginTop: Spacing.space24V, marginLeft: -9 },
  text: { flex: 1 },
});
