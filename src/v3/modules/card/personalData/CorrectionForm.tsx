import { Chip, NorvelaButton, Spacing } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { ContainerInputsForms } from './ContainerInputsForms';

interface CorrectionFormProps {
  /** Translated, like the other texts. */
  title: string;
  /** The expected format. */
  hint: string;
  state: 'Default' | 'Success' | 'Error';
  buttonText: string;
  isValid: boolean;
  onConfirm: () => void;
  children: ReactNode;
}

/** Screen for correcting one value, with a hint about its format. */
export function CorrectionForm(props: CorrectionFormProps) {
  const { title, hint, state, buttonText, isValid, onConfirm, children } = props;
  useScreenTitle(title);
  return (
    <ContainerInputsForms>
      {children}
      <View style={styles.hint}>
        <Chip size="Large" icon status={state === 'Default' ? 'Info' : state} title={hint} />
      </View>
      <View style={styles.space} />
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={buttonText}
        disabled={!isValid}
        onPress={onConfirm}
      />
    </ContainerInputsForms>
  );
}

const styles = StyleSheet.create({
  hint: { flexDirection: 'row', marginTop: Spacing.space16V },
  space: { flex: 1 },
});
