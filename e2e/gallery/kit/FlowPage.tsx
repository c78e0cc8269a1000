import { useNavigation } from '@react-navigation/native';
import { NorvelaSvg, TextView } from '@zelto/norvela';
import { type FlowStep, ProgressSteps, type StepPageProps } from '@/components/ProgressSteps';
import { Step } from '@/components/Step';

function Body({ title, onPressNext, onPressBack }: StepPageProps & { title: string }) {
  return (
    <Step
      title={title}
      subtitle="What this step is about, in a sentence or two"
      asset={<NorvelaSvg name="IllustrationAccessPin" width={200} height={200} />}
      buttonTitle="Continue"
      primaryButtonTestId="flow-next"
      onPressNext={() => onPressNext()}
      outlineButtonTitle="Not now"
      outlineButtonPress={onPressBack}
      bottomComponent={<TextView fontSize="BodyS">By continuing you accept the terms</TextView>}
    />
  );
}

const First = (props: StepPageProps) => <Body title="First step" {...props} />;
const Second = (props: StepPageProps) => <Body title="Second step" {...props} />;
const Third = (props: StepPageProps) => <Body title="Third step" {...props} />;

const sharedOptions = { showProgress: true, displayAsView: true };
const steps: FlowStep[] = [
  { name: 'first', page: First, ...sharedOptions },
  { name: 'second', page: Second, ...sharedOptions },
  { name: 'third', page: Third, ...sharedOptions },
];

export function FlowPage() {
  const navigation = useNavigation();
  return <ProgressSteps steps={steps} onFinish={() => navigation.goBack()} />;
}
