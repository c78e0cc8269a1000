import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { host } from '../host';

interface FeeUnavailableProps {
  /**
   * Whether the network says that the transaction would fail. If so, no retry is offered, because it wouldn't
   * help.
   */
  wouldFail: boolean;
  retry: () => unknown;
}

/** Shown instead of the fee of a transaction that can't be sent. */
export function FeeUnavailable({ wouldFail, retry }: FeeUnavailableProps) {
  const { t } = useTranslation();
  if (!wouldFail) return <host.LoadError onRetry={retry} />;
  return (
    <TextView fontSize="BodyM" textColor="error" textAlign="Left" nativeProps={{ role: 'alert' }}>
      {t('orvane_mobile_gas_error')}
    </TextView>
  );
}
