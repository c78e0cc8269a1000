import { Loader, useExclusivePress, useStepTitle } from '@zelto/norvela';
import { type ComponentType, useState } from 'react';
import { Layout } from '@/components/Layout';
import { useInnerSteps } from '@/components/useInnerSteps';
import type { PasswordData } from '../../services/passwordActions';

export interface PasswordStepProps {
  /** The passwords typed in the previous steps. */
  data: PasswordData;
  /** Called with the password typed in this step. */
  onPressNext: (stepData: PasswordData) => void;
}

interface PasswordStepsProps {
  steps: readonly ComponentType<PasswordStepProps>[];
  onFinish: (data: PasswordData) => Promise<void>;
}

/** Asks for one password after the other. After going back, the customer has to type that password again. */
export function PasswordSteps({ steps, onFinish }: PasswordStepsProps) {
  const [stepIndex, setStepIndex] = useState(0);
  const [data, setData] = useState<PasswordData>({});
  const [isBusy, setBusy] = useState(false);

  useStepTitle(stepIndex);
  useInnerSteps({ steps: stepIndex, back: () => setStepIndex(stepIndex - 1), isBusy });

  const { run: finish } = useExclusivePress(async (allData: PasswordData) => {
    setBusy(true);
    await onFinish(allData);
    setBusy(false);
  });

  const handleNext = (stepData: PasswordData) => {
    const newData = { ...data, ...stepData };
    setData(newData);
    if (stepIndex < steps.length - 1) setStepIndex(stepIndex + 1);
    else finish(newData);
  };

  const Step = steps[stepIndex];
  if (!Step || isBusy) return <Loader />;
  return (
    <Layout>
      <Step key={stepIndex} data={data} onPressNext={handleNext} />
    </Layout>
  );
}
