import { NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  clearError,
  getAccountValidation,
  sendPhoneCode,
  sendPhoneCodeAgain,
} from '@/api/actions/validationActions';
import { logEvent } from '@/app/shared/analytics';
import { pushAlert } from '@/app/shared/pushAlert';
import { ResendCode } from '@/components/identity/ResendCode';
import { OTPInput } from '@/components/inputs/OTPInput';
import { composeValidators, validateOTP } from '@/lib/core/validators';
import { codeEntry } from '@/store/constants/security';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { VALIDATION_EVENTS } from '../../services/events';
import { tellUntold } from '../../services/refusals';
import type { StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_PHONE_CODE, SELECT_KYC_PHONE_CODE_CONTINUE, SELECT_KYC_PHONE_CODE_NO_RECEIVE } =
  VALIDATION_EVENTS.PHONE_VERIFICATION_CODE;

const isCode = (text: string) => /^\d+$/.test(text);

/** Step for the code that was sent to the phone. */
export function ValidateOTP(props: StepProps) {
  const { t, validation, dispatch, onPressBack, setLoading, forgetError } = props;
  const [code, setCode] = useState('');
  const [pastes, setPastes] = useState(false);
  /** Number of codes sent. Serves as the field's key, so that the field is empty for each new code. */
  const [sent, setSent] = useState(1);
  const [isUnsent, setUnsent] = useState(false);
  const mayBeUsedUp = useRef(false);
  const id = validation.data?.id ?? '';
  const phone = validation.data?.phone ?? validation.stored.phone ?? '';
  const errors = composeValidators([validateOTP(code, t('otp_error'))]);

  const open = useEffectEvent(() => {
    dispatch(clearError());
    logEvent(VIEW_KYC_PHONE_CODE);
  });
  useEffect(() => open(), []);
  // Resets the flag after each press, so that the next press pastes again.
  useEffect(() => {
    if (pastes) setPastes(false);
  }, [pastes]);

  /** Removes both phone steps, so that going back leads to the step before them. */
  const leavePhoneSteps = () => {
    const { steps, setSteps, actualStep, setActualStep } = props;
    setSteps(steps.filter((_, index) => index !== actualStep - 1 && index !== actualStep));
    setActualStep(actualStep - 1);
  };
  /**
   * Whether the validation record says that the code was accepted. If the response to a correct code is lost,
   * the next try is refused.
   */
  const wasTaken = async (ended: string) => {
    if (ended === 'unknown') mayBeUsedUp.current = true;
    if (!mayBeUsedUp.current) return false;
    const read = await dispatch(getAccountValidation(id));
    return read.ended === 'done' && read.payload.data.phone_validated === true;
  };
  const send = async () => {
    setLoading(true);
    const outcome = await dispatch(sendPhoneCode(id, code));
    if (outcome.ended === 'done' || (await wasTaken(outcome.ended))) leavePhoneSteps();
    else tellUntold(outcome);
    logEvent(SELECT_KYC_PHONE_CODE_CONTINUE);
    setLoading(false);
  };
  const resend = async () => {
    logEvent(SELECT_KYC_PHONE_CODE_NO_RECEIVE);
    setUnsent(false);
    const outcome = await dispatch(sendPhoneCodeAgain(id, 'sms'));
    setUnsent(outcome.ended !== 'done');
    if (outcome.ended !== 'done') return tellUntold(outcome);
    setCode('');
    setSent(sent + 1);
    return pushAlert(t('check_your_phone'), 'ALERT_TYPE_WARNING');
  };

  return (
    <ValidationStepLayout
      title={t('phone_otp_verification_title', { phone })}
      buttonTitle={t('continue')}
      buttonDisabled={errors.length > 0 || Boolean(validation.error)}
      onPressNext={send}
    >
      <View style={styles.start}>
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="MEDIUM"
          text={t('change_phone')}
          onPress={onPressBack}
          testID="btn-change-phone"
        />
      </View>
      <View style={styles.code}>
        <OTPInput
          key={sent}
          maxLength={codeEntry.OTP_DIGITS}
          onChangeText={(text) => {
            forgetError();
            setCode(text);
          }}
          validations={isCode}
          error={errors.length > 0 || Boolean(validation.error)}
          onClickPaste={pastes}
          autoFocus
        />
        {code !== '' &&
          errors.map((text) => (
            <TextView key={text} fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
              {text}
            </TextView>
          ))}
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="MEDIUM"
          text={t('paste_from_clipboard')}
          showIcon
          icon={(size, fill) => (
            <NorvelaSvg name="ContentPaste" width={size} height={size} color={{ fill }} />
          )}
          onPress={() => setPastes(true)}
          testID="btn-paste"
        />
      </View>
      <ResendCode onResend={resend} isUnsent={isUnsent} />
    </ValidationStepLayout>
  );
}

const styles = StyleSheet.create({
  start: { alignItems: 'flex-start' },
  code: { gap: Spacing.space12V, marginTop: Spacing.space12V },
});
