import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { RefusalModal } from '../modals/RefusalModal';

/** Dialog that says that the payment code for a cash deposit couldn't be created. */
export function ModalMPCash({ isVisible, onPress }: { isVisible: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  return (
    <RefusalModal
      isVisible={isVisible}
      buttonText={t('cash_in_mp_cash_error_modal_button')}
      onPress={onPress}
    >
      <TextView fontSize="SubheadlineM" fontType="Bold" isHeading>
        {t('cash_in_mp_cash_error_modal_title')}
      </TextView>
    </RefusalModal>
  );
}
