import { NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';

const IMAGE_SIZE = 148;

export interface UnavailableNoticeProps {
  /** Says what is switched off, in plain words. */
  text: string;
  /** Button that leads to an alternative. Without it, the button goes back to the previous screen. */
  alternative?: { text: string; onPress: () => void };
}

/** The content of `FeatureUnavailable`, without the `Page` around it. */
export function UnavailableNotice({ text, alternative }: UnavailableNoticeProps) {
  const { t } = useTranslation();
  return (
    <>
      <View style={styles.closed}>
        <NorvelaSvg name="IllustrationWarning" width={IMAGE_SIZE} height={IMAGE_SIZE} />
        <TextView fontSize="SubheadlineM" nativeProps={{ role: 'alert' }}>
          {text}
        </TextView>
      </View>
      <NorvelaButton
        testID="btn-closed"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={alternative?.text ?? t('back')}
        onPress={alternative?.onPress ?? navigationService.goBack}
      />
    </>
  );
}

const styles = StyleSheet.create({
  closed: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space24V },
});
