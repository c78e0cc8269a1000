import { Loader, useExclusivePress } from '@zelto/norvela';
import { type ComponentType, useState } from 'react';
import { Layout } from '@/components/Layout';
import { useInnerSteps } from '@/components/useInnerSteps';
import type { PasswordData } from '../../services/passwordActions';

export interface PasswordStepProps {
  /** The passwords typed in the previous steps. */
  data: PasswordData;
  onPressNext: (part: PasswordData) => void;
}

interface PasswordStepsProps {
  steps: readonly ComponentType<PasswordStepProps>[];
  onFinish: (data: PasswordData) => Promise<void>;
}

/** Asks for one password after the other. After going back, the customer has to type that password again. */
export function PasswordSteps({ steps, onFinish }: PasswordStepsProps) {
  const [index, setIndex] = useState(0);
  const [data, setData] = useState<PasswordData>({});
  const [busy, setBusy] = useState(false);

  useInnerSteps({ steps: index, back: () => setIndex(index - 1), isBusy: busy });

  const { run: finish } = useExclusivePress(async (collected: PasswordData) => {
    setBusy(true);
    await onFinish(collected);
    setBusy(false);
  });
  const next = (part: PasswordData) => {
    const collected = { ...data, ...part };
    setData(collected);
    if (index < steps.length - 1) setIndex(index + 1);
    else finish(collected);
  };

  const Step = steps[index];
  if (!Step || busy) return <Loader />;
  return (
    <Layout>
      <Step key={index} data={data} onPressNext={next} />
    </Layout>
  );
}
