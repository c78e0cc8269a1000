import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useLookalikeCheck } from '../history/useHistory';
import { host } from '../host';
import { generateEllipsis } from '../ui/formats';
import { LabelledValue } from '../ui/LabelledValue';
import type { useNameCheck } from './useDestination';

interface DestinationProps {
  address: string;
  /** The name that was resolved to the address, such as "ana.eth". */
  domain?: string;
  /** Whether `domain` still leads to `address`. */
  nameCheck: ReturnType<typeof useNameCheck>;
  isZeltoWallet: boolean;
}

/** The recipient. Warns if the name has a new address, or the address looks like one in the history. */
export function Destination({ address, domain, nameCheck, isZeltoWallet }: DestinationProps) {
  const { t } = useTranslation();
  const hasLookalike = useLookalikeCheck(address);

  if (isZeltoWallet) {
    return (
      <LabelledValue
        text={t('for')}
        value={t('wallet')}
        worth={`(${generateEllipsis({ text: address, to: 4, from: 4 })}) ${t('you').toUpperCase()}`}
      />
    );
  }
  return (
    <>
      <LabelledValue text={t('for')} value={domain ?? address} worth={domain && address} />
      {nameCheck.hasNewAddress && (
        <TextView fontSize="BodyM" textColor="error" textAlign="Left" nativeProps={{ role: 'alert' }}>
          {t('orvane_mobile_name_moved', { name: domain })}
        </TextView>
      )}
      {nameCheck.retry && <host.LoadError onRetry={nameCheck.retry} />}
      {hasLookalike && (
        <TextView fontSize="BodyM" textColor="warningDark" textAlign="Left" nativeProps={{ role: 'alert' }}>
          {t('orvane_mobile_address_twin')}
        </TextView>
      )}
    </>
  );
}
