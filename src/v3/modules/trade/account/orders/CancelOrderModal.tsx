import { NorvelaModal } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';

interface CancelOrderModalProps {
  isVisible: boolean;
  testID: string;
  onConfirm: () => void;
  onBack: () => void;
  onClose: () => void;
}

/** Asks whether an order is really to be cancelled. */
export function CancelOrderModal({ isVisible, testID, onConfirm, onBack, onClose }: CancelOrderModalProps) {
  const { t } = useTranslation();
  return (
    <NorvelaModal
      testID={testID}
      show={isVisible}
      onClose={onClose}
      iconClose
      iconProps={{ iconName: 'IllustrationWarning' }}
      title={t('zeltotrade_orders_detail_modal_title')}
      subtitle={t('zeltotrade_orders_detail_modal_subtitle')}
      buttonProps={{ text: t('zeltotrade_orders_detail_modal_button_primary'), buttonOnPress: onConfirm }}
      buttonSecondaryProps={{
        text: t('zeltotrade_orders_detail_modal_button_secondary'),
        buttonOnPress: onBack,
      }}
    />
  );
}
