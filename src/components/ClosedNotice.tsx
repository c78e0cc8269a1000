import { NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';

const PICTURE_SIZE = 148;

export interface ClosedNoticeProps {
  /** Says what is switched off, in plain words. */
  text: string;
  /** Button that leads to an alternative. Without it, the button goes back to the previous screen. */
  alternative?: { text: string; onPress: () => void };
}

/** The content of `FeatureClosed`, without the `Page` around it. */
export function ClosedNotice({ text, alternative }: ClosedNoticeProps) {
  const { t } = useTranslation();
  return (
    <>
      <View style={styles.closed}>
        <NorvelaSvg name="IllustrationWarning" width={PICTURE_SIZE} height={PICTURE_SIZE} />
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
