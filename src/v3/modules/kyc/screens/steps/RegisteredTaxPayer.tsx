import { Spacing, useExclusivePress } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut, LinearTransition } from 'react-native-reanimated';
import { segmentSetup } from '@/app/shared/analytics';
import { CheckBoxField } from '@/components/selection/CheckBoxField';
import { stripSeparators } from '@/lib/core/digits';
import { validateCuit } from '@/lib/core/identityNumbers';
import { FormField } from '../../components/FormField';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { VALIDATION_EVENTS } from '../../services/events';
import type { StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_PERSONAL_AFIP, SELECT_KYC_PERSONAL_AFIP_CONDITION, SELECT_KYC_PERSONAL_AFIP_CONTINUE } =
  VALIDATION_EVENTS.PERSONAL_AFIP;

const FADE_MS = 300;

/** Asks Argentine customers whether they are registered taxpayers and, if so, for their tax number (CUIT). */
export function RegisteredTaxPayer({
  t,
  account,
  validation,
  onPressNext,
  saveTypedAnswers,
  putAccountValidation,
  setLoading,
  fieldErrors,
  clearErrors,
}: StepProps) {
  const { registered_tax_payer, cuit: savedCuit } = { ...validation.data, ...validation.typed };
  /** Undefined until the customer has answered. */
  const [isRegistered, setRegistered] = useState(
    typeof registered_tax_payer === 'boolean' ? registered_tax_payer : undefined,
  );
  const [cuit, setCuit] = useState(typeof savedCuit === 'string' ? savedCuit : '');
  const { country } = account.data;
  const cuitError = validateCuit(cuit, t('cuit_error'));
  const canSend = !isRegistered || !cuitError;

  useEffect(() => {
    segmentSetup.screen(VIEW_KYC_PERSONAL_AFIP, { country });
  }, [country]);

  const handleAnswer = (selected: boolean, option: string) => {
    segmentSetup.track(SELECT_KYC_PERSONAL_AFIP_CONDITION, { country_selected: country, option });
    clearErrors();
    setRegistered(selected);
    saveTypedAnswers({ registered_tax_payer: selected });
  };
  const handleCuitChange = (text: string) => {
    const cleanedCuit = stripSeparators(text);
    clearErrors('cuit');
    setCuit(cleanedCuit);
    saveTypedAnswers({ cuit: cleanedCuit });
  };
  const { run: send } = useExclusivePress(async () => {
    if (!canSend) return;
    Keyboard.dismiss();
    setLoading(true);
    // With the answer "no" the field for the number is hidden, so an invalid or refused number can't be
    // corrected and is left out.
    const shouldSendCuit = !cuitError && (isRegistered || !fieldErrors.cuit);
    const body = { registered_tax_payer: isRegistered, cuit: shouldSendCuit ? cuit : undefined };
    const savedRecord = await putAccountValidation(body, 'extra', 'registered_tax_payer');
    setLoading(false);
    if (!savedRecord) return;
    segmentSetup.track(SELECT_KYC_PERSONAL_AFIP_CONTINUE, { country_selected: country });
    onPressNext();
  });

  return (
    <ValidationStepLayout
      title={t('registered_tax_payer_title')}
      buttonTitle={t('continue')}
      buttonDisabled={!canSend}
      onPressNext={send}
    >
      <View style={styles.answers} role="radiogroup">
        <CheckBoxField
          text={t('registered_tax_payer_yes')}
          checked={isRegistered === true}
          onCheck={() => handleAnswer(true, 'check_responsible_AFIP')}
        />
        {isRegistered && (
          <Animated.View
            entering={FadeIn.duration(FADE_MS)}
            exiting={FadeOut.duration(FADE_MS)}
            style={styles.cuit}
          >
            <FormField
              field={{
                name: 'cuit',
                labelKey: 'cuit',
                keyboardType: 'number-pad',
                value: cuit,
                error: cuitError,
              }}
              serviceError={fieldErrors.cuit}
              onChange={handleCuitChange}
              onSubmitEditing={send}
            />
          </Animated.View>
        )}
        <Animated.View layout={LinearTransition.springify()}>
          <CheckBoxField
            text={t('registered_tax_payer_no')}
            checked={isRegistered === false}
            onCheck={() => handleAnswer(false, 'check_no_responsible_AFIP')}
          />
        </Animated.View>
      </View>
    </ValidationStepLayout>
  );
}

const styles = StyleSheet.create({
  answers: { marginTop: Spacing.space16V },
  cuit: { marginVertical: 20 },
});
