import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useRegisterLoadError } from '@/app/shared/shownLoadErrors';

interface LoadErrorProps {
  onRetry: () => unknown;
  /** Replaces the default message if the cause of the failure is known. */
  reason?: string;
  /** Whether the connection is the cause. The default message then says so. */
  isOffline?: boolean;
  /** Test id of the retry button. */
  testID?: string;
}

/** Shown instead of data that couldn't be loaded. An empty list would say that there are no entries. */
export function LoadError({ onRetry, reason, isOffline = false, testID }: LoadErrorProps) {
  const { t } = useTranslation();
  useRegisterLoadError();
  return (
    <View style={styles.unloaded}>
      <TextView fontSize="SubheadlineM" textColor="neutralDark" nativeProps={{ role: 'alert' }}>
        {reason ?? t(isOffline ? 'bad_connection_description' : 'couldnt_load')}
      </TextView>
      <NorvelaButton
        testID={testID}
        buttonType="SECONDARY"
        buttonSize="LARGE"
        text={t('try_again')}
        onPress={onRetry}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  unloaded: {
    flex: 1,
    width: '100%',
    justifyContent: 'center',
    gap: Spacing.space24V,
    padding: Spacing.space20H,
  },
});
