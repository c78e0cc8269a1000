import { Spacing, useExclusivePress } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import Animated, { FadeIn, FadeOut, LinearTransition } from 'react-native-reanimated';
import { segmentSetup } from '@/app/shared/analytics';
import { CheckBoxField } from '@/components/selection/CheckBoxField';
import { stripSeparators } from '@/lib/core/digits';
import { validateCuit } from '@/lib/core/validators';
import { FormField } from '../../components/FormField';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { VALIDATION_EVENTS } from '../../services/events';
import type { StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_PERSONAL_AFIP, SELECT_KYC_PERSONAL_AFIP_CONDITION, SELECT_KYC_PERSONAL_AFIP_CONTINUE } =
  VALIDATION_EVENTS.PERSONAL_AFIP;

const FADE = 300;

/** Asks Argentine customers whether they are registered taxpayers and, if so, for their tax number (CUIT). */
export function RegisteredTaxPayer({
  t,
  account,
  validation,
  onPressNext,
  keepTyped,
  putAccountValidation,
  setLoading,
  fieldErrors,
  forgetError,
}: StepProps) {
  const { registered_tax_payer, cuit: savedCuit } = { ...validation.data, ...validation.typed };
  const [answer, setAnswer] = useState(
    typeof registered_tax_payer === 'boolean' ? registered_tax_payer : undefined,
  );
  const [cuit, setCuit] = useState(typeof savedCuit === 'string' ? savedCuit : '');
  const { country } = account.data;
  const error = validateCuit(cuit, t('cuit_error'));
  const canSend = answer !== true || !error;

  useEffect(() => {
    segmentSetup.screen(VIEW_KYC_PERSONAL_AFIP, { country });
  }, [country]);

  const choose = (selected: boolean, option: string) => () => {
    segmentSetup.track(SELECT_KYC_PERSONAL_AFIP_CONDITION, { country_selected: country, option });
    forgetError();
    setAnswer(selected);
    keepTyped({ registered_tax_payer: selected });
  };
  const { run: send } = useExclusivePress(async () => {
    if (!canSend) return;
    Keyboard.dismiss();
    setLoading(true);
    // With the answer "no" the field for the number is hidden, so an invalid or refused number can't be
    // corrected and is left out.
    const shouldSendCuit = !error && (answer === true || !fieldErrors.cuit);
    const body = { registered_tax_payer: answer, cuit: shouldSendCuit ? cuit : undefined };
    const saved = await putAccountValidation(body, 'extra', 'registered_tax_payer');
    setLoading(false);
    if (!saved) return;
    segmentSetup.track(SELECT_KYC_PERSONAL_AFIP_CONTINUE, { country_selected: country });
    onPressNext();
  });

  return (
    <ValidationStepLayout
      title={t('registered_tax_payer_title')}
      subtitle={t('registered_tax_payer_reason')}
      buttonTitle={t('continue')}
      buttonDisabled={!canSend}
      onPressNext={send}
    >
      <View style={styles.answers} role="radiogroup">
        <CheckBoxField
          text={t('registered_tax_payer_yes')}
          checked={answer === true}
          onCheck={choose(true, 'check_responsible_AFIP')}
        />
        {answer === true && (
          <Animated.View
            entering={FadeIn.duration(FADE)}
            exiting={FadeOut.duration(FADE)}
            style={styles.cuit}
          >
            <FormField
              field={{ name: 'cuit', labelKey: 'cuit', keyboardType: 'number-pad', value: cuit, error }}
              refusal={fieldErrors.cuit}
              onChange={(typed) => {
                forgetError('cuit');
                setCuit(stripSeparators(typed));
                keepTyped({ cuit: stripSeparators(typed) });
              }}
              onSubmitEditing={send}
            />
          </Animated.View>
        )}
        <Animated.View layout={LinearTransition.springify()}>
          <CheckBoxField
            text={t('registered_tax_payer_no')}
            checked={answer === false}
            onCheck={choose(false, 'check_no_responsible_AFIP')}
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
