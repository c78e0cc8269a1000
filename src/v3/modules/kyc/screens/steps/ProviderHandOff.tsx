import { Spacing } from '@zelto/norvela';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHideFromRecording } from '@/app/shared/useHideFromRecording';
import { BackX } from '@/components/HeaderControls';
import { MetaMapWebView, VeriffWebView } from '@/platform/identityWebViews';
import { readMetaMapToken } from '../../services/providerToken';
import type { StepProps } from '../../services/wizardTypes';

/** Frame around an outside provider's page, with a close button of our own in case the page doesn't load. */
function HandOff({ onPressExit, children }: { onPressExit: () => void; children: ReactNode }) {
  useHideFromRecording();
  return (
    <View style={styles.screen}>
      <BackX onPress={onPressExit} style={styles.exit} />
      {children}
    </View>
  );
}

/** Step in which an outside provider checks documents and face. Cancelling there opens the home screen. */
export function VeriffValidation({ t, provider, onPressNext, onPressExit, onExitJumio }: StepProps) {
  return (
    <HandOff onPressExit={onPressExit}>
      <VeriffWebView
        title={t('validation_short_title')}
        sessionUrl={provider?.providerToken ?? ''}
        onEnd={(status) => (status === 'done' ? onPressNext() : onExitJumio())}
      />
    </HandOff>
  );
}

export function MetaMapValidation({ t, provider, onPressNext, onPressExit, onExitJumio }: StepProps) {
  const flow = readMetaMapToken(provider?.providerToken);
  const hasFlow = flow !== undefined;
  const exit = useEffectEvent(onExitJumio);
  useEffect(() => {
    if (!hasFlow) exit();
  }, [hasFlow]);
  if (!flow) return null;
  return (
    <HandOff onPressExit={onPressExit}>
      <MetaMapWebView
        title={t('validation_short_title')}
        {...flow}
        onEnd={(event) => (event === 'verificationSuccess' ? onPressNext() : onExitJumio())}
      />
    </HandOff>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  exit: { alignSelf: 'flex-end', marginRight: Spacing.space12H },
});
