import { useNavigation } from '@react-navigation/native';
import { Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { type ComponentType, useState } from 'react';
import { KeyboardAvoidingView, Platform, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { playHaptic } from '@/platform/haptics';
import { BackwardChevron } from './HeaderControls';
import { useSwallowedBack } from './useSwallowedBack';

export interface StepPageProps {
  /** To the next step, or to the end after the last one. */
  onPressNext: (data?: Record<string, unknown>) => void;
  onPressBack: () => void;
}

export interface FlowStep<PageProps = StepPageProps> {
  name: string;
  page: ComponentType<PageProps>;
  /** Whether the header may show the chevron. */
  back?: boolean;
  /** The content takes exactly the visible height. */
  displayAsView?: boolean;
}

interface ProgressStepsProps {
  steps: readonly FlowStep[];
  onFinish: (data?: Record<string, unknown>) => void;
  /** The chevron shows on the last step too. */
  alwaysBack?: boolean;
}

/** Several steps on one screen, with the way back through them by chevron and hardware key. */
export function ProgressSteps({ steps, onFinish, alwaysBack = false }: ProgressStepsProps) {
  const styles = useThemeAwareObject(createStyles);
  const navigation = useNavigation();
  const [index, setIndex] = useState(0);
  const step = steps[index];
  const isLast = index + 1 >= steps.length;

  const onPressBack = () => {
    if (index > 0) setIndex(index - 1);
    else if (navigation.canGoBack()) navigation.goBack();
  };
  const onPressNext = (data?: Record<string, unknown>) => {
    if (Platform.OS === 'ios') playHaptic('impactMedium');
    if (isLast) onFinish(data);
    else setIndex(index + 1);
  };

  useSwallowedBack(onPressBack);

  if (!step) return null;
  const Page = step.page;
  const showBack = (step.back ?? true) && (!isLast || alwaysBack);
  return (
    <SafeAreaView style={styles.screen}>
      <KeyboardAvoidingView style={styles.fill} behavior="padding" enabled={Platform.OS === 'ios'}>
        <ScrollView
          bounces={false}
          directionalLockEnabled
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={step.displayAsView ? styles.fill : styles.grow}
        >
          <View style={styles.header}>{showBack && <BackwardChevron onPress={onPressBack} />}</View>
          <View style={styles.page}>
            <Page key={step.name} onPressNext={onPressNext} onPressBack={onPressBack} />
          </View>
        </ScrollView>
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    fill: { flex: 1 },
    grow: { flexGrow: 1 },
    header: { height: 44, width: '100%', paddingHorizontal: Spacing.space12H },
    page: { flex: 1, alignItems: 'center', paddingHorizontal: Spacing.space24H },
  });
