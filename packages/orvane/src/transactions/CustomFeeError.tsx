import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { host } from '../host';
import type { TransactionFeeEstimate } from './gasModel';

/** Says why the fees that the customer has set by hand can't be used, and what to do. */
export function CustomFeeError({ estimate }: { estimate?: TransactionFeeEstimate }) {
  const { t } = useTranslation();
  if (!estimate?.customFeeErrorKey) return null;
  return (
    <TextView fontSize="BodyM" textColor="error" textAlign="Left" nativeProps={{ role: 'alert' }}>
      {t(estimate.customFeeErrorKey, { gas: host.formatAmountWithCode(estimate.leastGas) })}
      {`. ${t('orvane_mobile_custom_gas_hint')}`}
    </TextView>
  );
}
