import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useMissingPlace } from '@/app/shared/missingPlaces';

interface UnloadedProps {
  onRetry: () => unknown;
  /** Why there is nothing, where more is known than that it couldn't be loaded. */
  reason?: string;
  /** The connection is to blame. */
  isOffline?: boolean;
  /** Of the button. */
  testID?: string;
}

/** In place of a list that couldn't be loaded: an empty one would say something else. */
export function Unloaded({ onRetry, reason, isOffline = false, testID }: UnloadedProps) {
  const { t } = useTranslation();
  useMissingPlace();
  return (
    <View style={styles.unloaded}>
      <TextView fontSize="SubheadlineM" textColor="neutralDark" nativeProps={{ role: 'alert' }}>
        {reason ?? t(isOffline ? 'bad_connection_description' : 'couldnt_load')}
      </TextView>
      <NorvelaButton
        testID={testID}
        buttonType="SECONDARY"
        buttonSize="LARGE"
        text={t('error_handler_action')}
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
