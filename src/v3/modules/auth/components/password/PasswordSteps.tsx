import { Loader } from '@zelto/norvela';
import { type ComponentType, useState } from 'react';
import { navigationService } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { useSwallowedBack } from '@/components/useSwallowedBack';
import type { PasswordData } from '../../services/passwordActions';

export interface PasswordStepProps {
  /** What the steps before this one have brought. */
  data: PasswordData;
  onPressNext: (part: PasswordData) => void;
}

interface PasswordStepsProps {
  steps: readonly ComponentType<PasswordStepProps>[];
  onFinish: (data: PasswordData) => Promise<void>;
}

/** Asks for passwords one by one. Going back to one means typing it again. */
export function PasswordSteps({ steps, onFinish }: PasswordStepsProps) {
  const [index, setIndex] = useState(0);
  const [data, setData] = useState<PasswordData>({});
  const [busy, setBusy] = useState(false);

  const goBack = () => {
    if (busy) return;
    if (index === 0) navigationService.goBack();
    else setIndex(index - 1);
  };
  useSwallowedBack(goBack);

  const next = async (part: PasswordData) => {
    const collected = { ...data, ...part };
    setData(collected);
    if (index < steps.length - 1) {
      setIndex(index + 1);
      return;
    }
    setBusy(true);
    await onFinish(collected);
    setBusy(false);
  };

  const Step = steps[index];
  if (!Step || busy) return <Loader />;
  return (
    <Layout onPressHeaderBtn={goBack}>
      <Step key={index} data={data} onPressNext={next} />
    </Layout>
  );
}
