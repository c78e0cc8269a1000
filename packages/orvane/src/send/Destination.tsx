import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useTwin } from '../history/useHistory';
import { host } from '../host';
import { Figure } from '../ui/Figure';
import { generateEllipsis } from '../ui/formats';
import type { useNameHolds } from './useDestination';

interface DestinationProps {
  address: string;
  /** The name that was resolved to the address, such as "ana.eth". */
  domain?: string;
  /** Whether `domain` still leads to `address`. */
  name: ReturnType<typeof useNameHolds>;
  isZeltoWallet: boolean;
}

/** The recipient. Warns if the name has a new address, or the address looks like one in the history. */
export function Destination({ address, domain, name, isZeltoWallet }: DestinationProps) {
  const { t } = useTranslation();
  const { hasTwin, isUnknown } = useTwin(address);
  const short = generateEllipsis({ text: address, to: 6, from: 4 });
  if (isZeltoWallet)
    return (
      <Figure text={t('for')} value={t('orvane_mobile_zelto_wallet')} worth={`${short} · ${t('you')}`} />
    );
  return (
    <>
      <Figure text={t('for')} value={domain ?? short} worth={address} />
      {name.hasMoved && (
        <TextView fontSize="BodyM" textColor="error" textAlign="Left" nativeProps={{ role: 'alert' }}>
          {t('orvane_mobile_name_moved', { name: domain })}
        </TextView>
      )}
      {name.retry && <host.Unloaded onRetry={name.retry} />}
      {(hasTwin || isUnknown) && (
        <TextView fontSize="BodyM" textColor="warningDark" textAlign="Left" nativeProps={{ role: 'alert' }}>
          {t(hasTwin ? 'orvane_mobile_address_twin' : 'orvane_mobile_address_unchecked')}
        </TextView>
      )}
    </>
  );
}
