import { Spacing, TextView } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getCEP } from '@/api/actions/cepActions';
import { updateValidation } from '@/api/actions/validationActions';
import { logEvent } from '@/app/shared/analytics';
import { OTPInput } from '@/components/inputs/OTPInput';
import { composeValidators, validateCEP } from '@/lib/core/formValidators';
import { identity } from '@/store/constants/identity';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { VALIDATION_EVENTS, withParams } from '../../services/events';
import { hideNotSentToast, showRequestFailure } from '../../services/failureMessages';
import type { StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_PERSONAL_CEP, SELECT_KYC_PERSONAL_CEP_CONTINUE } = VALIDATION_EVENTS.BR_CEP;

/** Looks up a Brazilian postal code (CEP) and fills in the address from it. */
function useCEPValidation({
  registerStep,
  onPressNext,
  setLoading,
}: Pick<StepProps, 'registerStep' | 'onPressNext' | 'setLoading'>) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const record = useSelector((state: RootState) => state.validation.data);
  const country = useSelector((state: RootState) => state.account.data?.country ?? 'BR');
  const [cep, setCep] = useState(() => String(record?.postal_code ?? '').replaceAll('-', ''));
  const [isNotFound, setNotFound] = useState(false);

  const isComplete = cep.length === identity.CEP_DIGITS;
  const validations = composeValidators([validateCEP(isComplete && cep, t('cep_error'))]);
  const hasError = validations.length > 0;
  const errorsText = !hasError && isNotFound ? [t('cep_error')] : validations;

  const handleCepChange = (text: string) => {
    setNotFound(false);
    setCep(text);
  };
  const handlePressNext = async () => {
    setLoading(true);
    const outcome = await dispatch(getCEP(cep));
    setLoading(false);
    if (outcome.status !== 'done') return showRequestFailure(outcome);
    hideNotSentToast();
    const cepAddress = outcome.payload.data;
    if (!cepAddress) return setNotFound(true);
    const address = {
      address: cepAddress.logradouro,
      city: cepAddress.localidade,
      district: cepAddress.bairro,
      state: `BR.${cepAddress.uf}`,
      postal_code: cepAddress.cep,
    };
    // Clears the unsent answers in `typed`, because an address among them would replace the one found here.
    dispatch(updateValidation({ data: { ...record, ...address }, typed: {} }));
    logEvent(withParams(SELECT_KYC_PERSONAL_CEP_CONTINUE, { country }));
    registerStep('cep');
    onPressNext();
  };
  return {
    getters: { cep, error: isNotFound, hasError, errorsText, validations },
    setters: { handleCepChange, handlePressNext },
  };
}

/** Step for the postal code, which saves the customer from typing the rest of the address. */
export function CEP(props: StepProps) {
  const { t } = props;
  const { getters, setters } = useCEPValidation(props);
  useEffect(() => {
    logEvent(VIEW_KYC_PERSONAL_CEP);
  }, []);
  return (
    <ValidationStepLayout
      title={t('cep_title')}
      buttonTitle={t('continue')}
      buttonDisabled={getters.hasError}
      onPressNext={setters.handlePressNext}
    >
      <View style={styles.code}>
        <OTPInput
          maxLength={identity.CEP_DIGITS}
          value={getters.cep}
          onChangeText={setters.handleCepChange}
          validations={(text) => /^\d+$/.test(text)}
          error={getters.hasError || getters.error}
          accessibilityLabel={t('cep_title')}
          autoComplete="postal-code"
          textContentType="postalCode"
          autoFocus
        />
        {getters.cep !== '' &&
          getters.errorsText.map((text) => (
            <TextView key={text} fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
              {text}
            </TextView>
          ))}
      </View>
    </ValidationStepLayout>
  );
}

const styles = StyleSheet.create({ code: { gap: Spacing.space12V, marginTop: Spacing.space24V } });
