import { useRoute } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import { Loader, refetchChanged } from '@zelto/norvela';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { POAPS } from '../collectibles/poaps';
import { useGetAccount } from '../core/account';
import { pairWithSite } from '../core/pairing';
import { useUser } from '../core/user';
import { host } from '../host';
import { Layout } from '../navigation/Layout';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { claimPoap, getClaimMessage, parseCode } from './claim';

/** How long the scanner stays closed after a refused code, which may still be in view. */
const PAUSE_MS = 3000;

/** Screen that scans one QR code: the connection link of a site, or the code of a badge. */
export default function Camera() {
  const { t } = useTranslation();
  const { selectedChain } = useUser();
  const { address } = useGetAccount();
  const cache = useQueryClient();
  const { key } = useRoute();
  const [isOpen, setOpen] = useState(true);
  const hasScanned = useRef(false);
  // Closes this very screen, since the customer may have opened another one while the badge was claimed.
  const leave = () => walletNavigation.close(key);

  const claim = async (text: string) => {
    const code = parseCode(text);
    if (code && 'page' in code) {
      if (address) host.copy(address);
      host.openLink(code.page);
      leave();
      return;
    }
    if (code) host.showPassingToast(t('orvane_mobile_poap_reading_qr'));
    const result = code && (await claimPoap(selectedChain, code.hash));
    const { textKey, again, isClaimed } = getClaimMessage(result);
    // The cached list of badges lacks the new one.
    if (isClaimed) refetchChanged(cache, { queryKey: [POAPS] });
    const canShowBadge = isClaimed && typeof result === 'object' && result.event;
    const action = canShowBadge
      ? {
          text: t('orvane_mobile_see'),
          onPress: () => walletNavigation.navigate(SCREENS.CLAIMED_POAP, { data: result }),
        }
      : undefined;
    host.showToast(t(textKey), action);
    if (!again) return leave();
    setTimeout(() => {
      hasScanned.current = false;
      setOpen(true);
    }, PAUSE_MS);
  };

  const handleScan = (text: string) => {
    if (hasScanned.current) return;
    hasScanned.current = true;
    setOpen(false);
    if (text.startsWith('wc')) pairWithSite(text).then(leave);
    else claim(text);
  };
  return (
    <Layout>
      {!isOpen && <Loader />}
      <host.CodeScanner
        isVisible={isOpen}
        onRead={handleScan}
        onClose={() => {
          // The scanner calls `onClose` just before `onRead`, so this waits to see whether a code was read.
          if (!hasScanned.current) setTimeout(() => !hasScanned.current && leave(), 0);
        }}
      />
    </Layout>
  );
}
