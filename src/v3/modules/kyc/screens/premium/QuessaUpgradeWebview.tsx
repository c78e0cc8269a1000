import { Loader, NorvelaModal } from '@zelto/norvela';
import { useState } from 'react';
import { navigationService, useCloseScreen } from '@/app/shared/navigation';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { BrivoWebview } from '../web/BrivoWebview';
import { useBrivoWebview } from '../web/useBrivoWebview';

interface QuessaUpgradeWebviewProps {
  token: string;
  kycId: string;
  country: string;
  schema: string;
  language: string;
}

/** Web page with the identity check for the premium programme. */
export function QuessaUpgradeWebview(props: QuessaUpgradeWebviewProps) {
  const [isExitModalOpen, setExitModalOpen] = useState(false);
  const closeScreen = useCloseScreen();
  const showExitModal = () => setExitModalOpen(true);
  const webviewProps = useBrivoWebview(closeScreen, showExitModal);
  return (
    <>
      <BrivoWebview {...props} {...webviewProps} showExitModal={showExitModal} loader={<Loader />} />
      <QuessaUpgradeExitModal show={isExitModalOpen} setExitAttemp={setExitModalOpen} />
    </>
  );
}

interface QuessaUpgradeExitModalProps {
  show: boolean;
  setExitAttemp: (isOpen: boolean) => void;
}

function QuessaUpgradeExitModal({ show, setExitAttemp }: QuessaUpgradeExitModalProps) {
  const { t } = useCountryTranslation();
  return (
    <NorvelaModal
      show={show}
      onClose={() => setExitAttemp(false)}
      title={t('zelto_quessa_upgrade_webview_exit_title')}
      subtitle={t('zelto_quessa_upgrade_webview_exit_subtitle')}
      iconProps={{ iconName: 'IllustrationWarning' }}
      buttonProps={{ text: t('zelto_quessa_upgrade_webview_exit_no'), testID: 'btn-quessa-stay' }}
      buttonSecondaryProps={{
        text: t('zelto_quessa_upgrade_webview_exit_yes'),
        testID: 'btn-quessa-leave',
        buttonOnPress: navigationService.goBack,
      }}
    />
  );
}
