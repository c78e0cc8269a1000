import { BottomSheet, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

interface InfoSheetProps {
  isVisible: boolean;
  onClose: () => void;
  title: string;
  text: string;
  testID?: string;
}

/** Bottom sheet that explains one thing on a screen. */
export function InfoSheet({ isVisible, onClose, title, text, testID }: InfoSheetProps) {
  const { t } = useTranslation();
  return (
    <BottomSheet show={isVisible} onClose={onClose} title={title}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.text}>
        {text}
      </TextView>
      <NorvelaButton
        testID={testID}
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('understood')}
        onPress={onClose}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ text: { marginBottom: Spacing.space24V } });
