import { Spacing } from '@zelto/norvela';
import { Keyboard, StyleSheet, View } from 'react-native';
import { LoadError } from '@/components/LoadError';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import {
  getInputsData,
  getInputsErrorData,
  hasErrors,
  type Inputs,
  needsFieldOfWork,
  normalizeData,
} from '../../services/formModel';
import type { StepProps } from '../../services/wizardTypes';
import { useInputData } from './useInputData';

type Dependencies = Pick<StepProps, 'putAccountValidation' | 'onPressNext' | 'setLoading' | 't'> & {
  inputs: Inputs;
};

function useOccupationValidation({ inputs, putAccountValidation, onPressNext, setLoading, t }: Dependencies) {
  const othersEnabled = needsFieldOfWork(inputs);
  const inputsData = getInputsData(inputs, t);
  const isButtonDisabled = hasErrors(getInputsErrorData(inputsData, othersEnabled));

  const onNext = async () => {
    Keyboard.dismiss();
    setLoading(true);
    const savedRecord = await putAccountValidation(
      normalizeData(inputs, othersEnabled),
      'extra',
      'occupation',
    );
    setLoading(false);
    if (savedRecord) onPressNext();
  };
  return { inputsData, isButtonDisabled, onNext };
}

/** Step for the customer's income and occupation. */
export function Occupation(props: StepProps) {
  const { t } = props;
  const { inputs, inputForKey, retry } = useInputData(props);
  const { inputsData, isButtonDisabled, onNext } = useOccupationValidation({ ...props, inputs });
  if (retry) return <LoadError onRetry={retry} />;
  return (
    <ValidationStepLayout
      title={t('kyc_occupation_label')}
      buttonTitle={t('continue')}
      buttonDisabled={isButtonDisabled}
      onPressNext={onNext}
    >
      <View style={styles.fields}>
        {inputsData.map((field) => (
          <View key={field.name}>{inputForKey(field.name, { field })}</View>
        ))}
      </View>
    </ValidationStepLayout>
  );
}

const styles = StyleSheet.create({
  fields: { gap: Spacing.space16V, marginTop: Spacing.space24V },
});
