import { NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';
import { InfoSheet } from '@/components/InfoSheet';
import { getTimeToExpiry } from '@/money/quotes/swapModel';
import { formatTimeLeft } from './receiveModel';

/**
 * Returns the seconds until an invoice expires, then 0. Undefined during the first second, and if the invoice
 * had already expired.
 */
function useTimeLeft(expiresAt: string): number | undefined {
  const [secondsLeft, setSecondsLeft] = useState<number>();
  useEffect(() => {
    const start = Date.now();
    const startSecond = start - (start % 1000);
    const initialSeconds = Math.floor(getTimeToExpiry(expiresAt, startSecond) / 1000);
    // Written this way, the condition also covers NaN, for an unreadable date.
    if (!(initialSeconds >= 1)) return undefined;
    let ticks = 0;
    const timer = setInterval(() => {
      ticks += 1;
      // The timer stops while the phone sleeps, so the time that has passed on the clock is used if it is
      // longer.
      const elapsed = Math.max(ticks, Math.floor((Date.now() - start) / 1000));
      // The countdown begins with `initialSeconds` at the first tick, when one second has passed.
      const remaining = Math.max(0, initialSeconds + 1 - elapsed);
      setSecondsLeft(remaining);
      if (remaining === 0) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [expiresAt]);
  return secondsLeft;
}

/** Countdown until an invoice expires. */
export function InvoiceTime({ expiresAt }: { expiresAt: string }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const secondsLeft = useTimeLeft(expiresAt);
  const [isExplanationOpen, setExplanationOpen] = useState(false);

  if (secondsLeft === undefined) return null;
  if (secondsLeft === 0) {
    return (
      <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
        {t('invoice_decode_err_adr_0406')}
      </TextView>
    );
  }
  return (
    <>
      <Pressable role="button" hitSlop={12} onPress={() => setExplanationOpen(true)} style={styles.row}>
        <TextView fontSize="BodyM" textColor="neutralLight">
          {t('invoice_time_left_text')}
        </TextView>
        <TextView fontSize="BodyM" fontType="Bold" nativeProps={{ testID: 'invoice-time-left' }}>
          {formatTimeLeft(secondsLeft)}
        </TextView>
        <NorvelaSvg name="Info" width={16} height={16} color={{ fill: theme.textColor.neutralLight }} />
      </Pressable>
      <InfoSheet
        isVisible={isExplanationOpen}
        onClose={() => setExplanationOpen(false)}
        title={t('invoice_time_left_text')}
        text={t('invoice_information_text')}
        testID="btn-receive-crypto-bottom-sheet-time-info"
      />
    </>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 6 } });
