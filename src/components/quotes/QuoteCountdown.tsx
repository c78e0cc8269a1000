import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { type Deadline, useSecondsLeft } from '@/money/quotes/deadline';

interface QuoteCountdownProps {
  deadline: Deadline | undefined;
  /** Tells the user why there is no newer price. */
  error?: string;
}

/** Countdown of the price's validity. A component of its own, so that nothing else renders every second. */
export function QuoteCountdown({ deadline, error }: QuoteCountdownProps) {
  const { t } = useTranslation();
  const seconds = useSecondsLeft(deadline);

  if (error) {
    return (
      <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
        {error}
      </TextView>
    );
  }
  return (
    <TextView fontSize="BodyM" textColor="neutralLight" nativeProps={{ role: 'timer' }}>
      {t(seconds > 0 ? 'transactions_swap_update_price' : 'transactions_swap_finding_price')}
      {seconds > 0 && (
        <TextView fontSize="BodyM" fontType="Bold" textColor="primary">
          {` ${seconds} ${t('seconds', { count: seconds })}`}
        </TextView>
      )}
    </TextView>
  );
}
