import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

interface MethodTextsProps {
  keys: readonly string[];
  /** Numbered, after the texts. */
  stepKeys?: readonly string[];
}

export function MethodTexts({ keys, stepKeys = [] }: MethodTextsProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.texts}>
      {keys.map((textKey) => (
        <TextView key={textKey} fontSize="SubheadlineM" textColor="neutralDark">
          {t(textKey)}
        </TextView>
      ))}
      {stepKeys.map((textKey, index) => (
        <View key={textKey} style={styles.step}>
          <TextView fontType="Bold" fontSize="SubheadlineM" textColor="primary">
            {index + 1}
          </TextView>
          <TextView fontSize="SubheadlineM" textColor="neutralDark" textAlign="Left" style={styles.stepText}>
            {t(textKey)}
          </TextView>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  texts: { width: '100%', gap: Spacing.space12V },
  step: { flexDirection: 'row', gap: 12 },
  stepText: { flex: 1 },
});
