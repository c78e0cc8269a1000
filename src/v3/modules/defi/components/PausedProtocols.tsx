import { Alert, NorvelaModal } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Linking } from 'react-native';
import { settings } from '@/settings';

/** Notice that some protocols are paused, with a link to their status. */
export function PausedProtocols({ hideClose = false }: { hideClose?: boolean }) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Alert
        alertType="Info"
        widthAlert="100%"
        titleText={t('defi_card_alert_title')}
        subtitle={t('defi_card_alert_title_description')}
        showAction
        actionName={t('defi_alerts_protocols_know_more')}
        onPressAction={() => setOpen(true)}
        hideClose={hideClose}
      />
      <NorvelaModal
        type="News"
        show={isOpen}
        onClose={() => setOpen(false)}
        title={t('defi_card_alert_title')}
        subtitle={t('defi_alert_protocols_sub_title')}
        iconProps={{ iconName: 'IllustrationWarning' }}
        iconClose
        buttonProps={{
          text: t('defi_alert_buton_consult'),
          buttonOnPress: () => Linking.openURL(settings.pages.serviceStatus).catch(() => undefined),
        }}
      />
    </>
  );
}
