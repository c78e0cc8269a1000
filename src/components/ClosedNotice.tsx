import { NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';

const PICTURE_SIZE = 148;

export interface ClosedProps {
  /** What is closed, in plain words. */
  text: string;
  /** Another way to what the customer wants; without one they go back to where they came from. */
  wayOn?: { text: string; onPress: () => void };
}

/** What `Closed` says, without the page around it. */
export function ClosedNotice({ text, wayOn }: ClosedProps) {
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
        text={wayOn?.text ?? t('back')}
        onPress={wayOn?.onPress ?? navigationService.goBack}
      />
    </>
  );
}

const styles = StyleSheet.create({
  closed: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space24V },
});
