import { Loader } from '@zelto/norvela';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useGetAccount } from '../core/account';
import { pairWith } from '../core/pairing';
import { useUser } from '../core/user';
import { host } from '../host';
import { Layout } from '../navigation/Layout';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { claimPoap, hashOf, isClaimPage, verdictOf } from './claim';

/** Reads one code: the link of a site that wants to be connected, or the code of a badge. */
export default function Camera() {
  const { t } = useTranslation();
  const { selectedChain } = useUser();
  const { address } = useGetAccount();
  const [isOpen, setOpen] = useState(true);
  const isTaken = useRef(false);
  const { goBack } = walletNavigation;

  const claim = async (text: string) => {
    if (isClaimPage(text)) {
      if (address) host.copy(address);
      host.openLink(text);
      goBack();
      return;
    }
    const hash = hashOf(text);
    if (hash) host.showToast(t('orvane_mobile_poap_reading_qr'));
    const result = hash ? await claimPoap(selectedChain, hash) : undefined;
    const { textKey, again, isClaimed } = verdictOf(result);
    const see = isClaimed &&
      result && {
        text: t('orvane_mobile_see'),
        onPress: () => walletNavigation.navigate(SCREENS.CLAIMED_POAP, { data: result }),
      };
    host.showToast(t(textKey), see || undefined);
    if (again) {
      isTaken.current = false;
      setOpen(true);
    } else goBack();
  };

  const read = (text: string) => {
    if (isTaken.current) return;
    isTaken.current = true;
    setOpen(false);
    if (text.startsWith('wc')) {
      goBack();
      pairWith(text);
    } else claim(text);
  };
  return (
    <Layout>
      {!isOpen && <Loader />}
      <host.CodeScanner
        isVisible={isOpen}
        onRead={read}
        onClose={() => {
          // It closes by itself once it has read something.
          if (!isTaken.current) setTimeout(() => !isTaken.current && goBack(), 0);
        }}
      />
    </Layout>
  );
}
