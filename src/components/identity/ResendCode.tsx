import { NorvelaButton, Spacing } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Clock } from './Clock';

const WAIT_SECONDS = 60;

interface ResendCodeProps {
  onResend: () => unknown;
  /** The last code was never sent, so another one can be requested at once. */
  isUnsent?: boolean;
}

/** Button that requests another code, a minute after the last one at the earliest. */
export function ResendCode({ onResend, isUnsent = false }: ResendCodeProps) {
  const { t } = useTranslation();
  const [requestCount, setRequestCount] = useState(0);
  const [canResend, setCanResend] = useState(false);

  const resend = () => {
    setCanResend(false);
    setRequestCount(requestCount + 1);
    return onResend();
  };
  return (
    <View style={styles.box}>
      {!isUnsent && <Clock key={requestCount} startTime={WAIT_SECONDS} onFinish={() => setCanResend(true)} />}
      <NorvelaButton
        buttonType="TEXT_LINK"
        buttonSize="LARGE"
        text={t('i_do_not_receipt_the_code')}
        disabled={!canResend && !isUnsent}
        onPress={resend}
        testID="btn-send-again"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginTop: Spacing.space12V,
  },
});
