import { BottomSheet, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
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
  const { t } = useTranslation();
  return (
    <BottomSheet show={isOpen} onClose={onClose} title={title} testID={testID}>
      <View style={styles.content}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {text}
        </TextView>
        <NorvelaButton buttonType="PRIMARY" buttonSize="LARGE" text={t('understood')} onPress={onClose} />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.space16V } });
