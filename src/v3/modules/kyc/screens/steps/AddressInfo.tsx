import { Spacing } from '@zelto/norvela';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { segmentSetup } from '@/app/shared/analytics';
import { LoadError } from '@/components/LoadError';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { VALIDATION_EVENTS } from '../../services/events';
import type { StepProps } from '../../services/wizardTypes';
import { useAddressKYC } from './useAddressKYC';

/** Step with the form for the customer's home address. */
export function AddressInfo(props: StepProps) {
  const { t, account } = props;
  const { getters, setters } = useAddressKYC(props);
  const logView = useEffectEvent(() =>
    segmentSetup.screen(VALIDATION_EVENTS.PERSONAL_ADDRESS.VIEW_KYC_PERSONAL_ADDRESS, {
      country: account.data.country,
    }),
  );
  useEffect(() => logView(), []);
  if (getters.retry) return <LoadError onRetry={getters.retry} />;
  return (
    <ValidationStepLayout
      title={t('address_info_title')}
      buttonTitle={t('continue')}
      buttonDisabled={getters.isButtonDisabled}
      onPressNext={setters.onNext}
    >
      <View style={styles.fields}>
        {getters.inputsData.map((field, index) => (
          <View key={field.name}>{setters.inputForKey(field.name, { field, index })}</View>
        ))}
      </View>
    </ValidationStepLayout>
  );
}

const styles = StyleSheet.create({
  fields: { gap: Spacing.space16V, marginTop: Spacing.space12V },
});
