import { NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAccountValidation, sendPhoneCode, sendPhoneCodeAgain } from '@/api/actions/validationActions';
import { logEvent } from '@/app/shared/analytics';
import { pushAlert } from '@/app/shared/pushAlert';
import { ResendCode } from '@/components/identity/ResendCode';
import { OTPInput } from '@/components/inputs/OTPInput';
import { composeValidators, validateOTP } from '@/lib/core/formValidators';
import { codeEntry } from '@/store/constants/security';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { VALIDATION_EVENTS } from '../../services/events';
import { showRequestFailure } from '../../services/failureMessages';
import type { StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_PHONE_CODE, SELECT_KYC_PHONE_CODE_CONTINUE, SELECT_KYC_PHONE_CODE_NO_RECEIVE } =
  VALIDATION_EVENTS.PHONE_VERIFICATION_CODE;

const isCode = (text: string) => /^\d+$/.test(text);

/** Step for the code that was sent to the phone. */
export function ValidateOTP(props: StepProps) {
  const { t, validation, dispatch, onPressBack, setLoading, clearErrors } = props;
  const [code, setCode] = useState('');
  const [shouldPaste, setShouldPaste] = useState(false);
  /** Number of codes sent. Serves as the field's key, so that the field is empty for each new code. */
  const [sentCount, setSentCount] = useState(1);
  const [isUnsent, setUnsent] = useState(false);
  /**
   * Whether a response was lost. The code may have been accepted then, and would be refused the next time, so
   * only the validation record can tell.
   */
  const hasLostResponse = useRef(false);

  const id = validation.data?.id ?? '';
  const phone = validation.data?.phone ?? validation.stored.phone ?? '';
  const errors = composeValidators([validateOTP(code, t('otp_error'))]);
  const hasError = errors.length > 0 || Boolean(validation.error);

  useEffect(() => {
    logEvent(VIEW_KYC_PHONE_CODE);
  }, []);
  // Resets the flag after each press, so that the next press pastes again.
  useEffect(() => {
    if (shouldPaste) setShouldPaste(false);
  }, [shouldPaste]);

  /** Removes both phone steps, so that going back leads to the step before them. */
  const removePhoneSteps = () => {
    const { steps, setSteps, actualStep, setActualStep } = props;
    const phoneStep = actualStep - 1;
    setSteps(steps.filter((_, index) => index !== phoneStep && index !== actualStep));
    setActualStep(phoneStep);
  };
  const isPhoneValidated = async () => {
    const outcome = await dispatch(getAccountValidation(id));
    return outcome.status === 'done' && outcome.payload.data.phone_validated === true;
  };
  const handleSend = async () => {
    setLoading(true);
    const outcome = await dispatch(sendPhoneCode(id, code));
    if (outcome.status === 'unknown') hasLostResponse.current = true;
    const isAccepted = outcome.status === 'done' || (hasLostResponse.current && (await isPhoneValidated()));
    if (isAccepted) removePhoneSteps();
    else showRequestFailure(outcome);
    logEvent(SELECT_KYC_PHONE_CODE_CONTINUE);
    setLoading(false);
  };
  const handleResend = async () => {
    logEvent(SELECT_KYC_PHONE_CODE_NO_RECEIVE);
    setUnsent(false);
    const outcome = await dispatch(sendPhoneCodeAgain(id, 'sms'));
    setUnsent(outcome.status !== 'done');
    if (outcome.status !== 'done') return showRequestFailure(outcome);
    setCode('');
    setSentCount(sentCount + 1);
    return pushAlert(t('check_your_phone'), 'ALERT_TYPE_WARNING');
  };

  return (
    <ValidationStepLayout
      title={t('phone_otp_verification_title', { phone })}
      buttonTitle={t('continue')}
      buttonDisabled={hasError}
      onPressNext={handleSend}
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
          key={sentCount}
          maxLength={codeEntry.OTP_DIGITS}
          onChangeText={(text) => {
            clearErrors();
            setCode(text);
          }}
          validations={isCode}
          error={hasError}
          onClickPaste={shouldPaste}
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
          onPress={() => setShouldPaste(true)}
          testID="btn-paste"
        />
      </View>
      <ResendCode onResend={handleResend} isUnsent={isUnsent} />
    </ValidationStepLayout>
  );
}

const styles = StyleSheet.create({
  start: { alignItems: 'flex-start' },
  code: { gap: Spacing.space12V, marginTop: Spacing.space12V },
});
