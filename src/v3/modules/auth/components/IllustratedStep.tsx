import { NorvelaSvg, type NorvelaSvgName, Spacing, TextView } from '@zelto/norvela';
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Step } from '@/components/Step';

interface IllustratedStepProps extends Omit<ComponentProps<typeof Step>, 'asset' | 'subtitle' | 'style'> {
  illustration: NorvelaSvgName;
  size?: number;
  textKeys: readonly string[];
  /** Shown as a numbered list after the texts. */
  stepTextKeys?: readonly string[];
}

/** Page with an illustration and a few texts in the middle of the screen, and the buttons below. */
export function IllustratedStep({
  illustration,
  size = 170,
  textKeys,
  stepTextKeys = [],
  children,
  ...stepProps
}: IllustratedStepProps) {
  const { t } = useTranslation();
  return (
    <Step
      {...stepProps}
      style={styles.page}
      titleStyle={styles.title}
      asset={<NorvelaSvg name={illustration} width={size} height={size} />}
    >
      <View style={styles.texts}>
        {textKeys.map((textKey) => (
          <TextView key={textKey} fontSize="SubheadlineM" textColor="neutralDark">
            {t(textKey)}
          </TextView>
        ))}
        {stepTextKeys.map((textKey, index) => (
          <View key={textKey} style={styles.step}>
            <TextView fontType="Bold" fontSize="SubheadlineM" textColor="primary">
              {index + 1}
            </TextView>
            <TextView
              fontSize="SubheadlineM"
              textColor="neutralDark"
              textAlign="Left"
              style={styles.stepText}
            >
              {t(textKey)}
            </TextView>
          </View>
        ))}
        {children}
      </View>
    </Step>
  );
}

const styles = StyleSheet.create({
  page: { justifyContent: 'center', paddingVertical: Spacing.space24V },
  title: { marginTop: Spacing.space12V, marginBottom: Spacing.space12V },
  texts: { width: '100%', gap: Spacing.space12V },
  step: { flexDirection: 'row', gap: 12 },
  stepText: { flex: 1 },
});
