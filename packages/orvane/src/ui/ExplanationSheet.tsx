import { BottomSheet, Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

interface ExplanationSheetProps {
  isOpen: boolean;
  onClose: () => void;
  title: string;
  text: string;
  testID: string;
}

/** Bottom sheet that explains a fee or a limit. */
export function ExplanationSheet({ isOpen, onClose, title, text, testID }: ExplanationSheetProps) {
  return (
    <BottomSheet show={isOpen} onClose={onClose} title={title} testID={testID}>
      <View style={styles.content}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {text}
        </TextView>
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: Spacing.space32V } });
