import { useFocusEffect } from '@react-navigation/native';
import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { CarouselModal } from '@/components/modals/CarouselModal';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { DashboardCardDeleted } from '../dashboard/DashboardCardDeleted';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { useCreateVirtualCard } from './useCreateVirtualCard';

const PICTURE = { width: 240, height: 150 };

/**
 * Welcome dialog, whose last button creates the virtual card. The customer can close the dialog only if the
 * card couldn't be created, and sees it again at the next visit to the dashboard.
 */
export const OnboardingModal = memo(function OnboardingModal() {
  const { t } = useTranslation();
  const { currency, isCreating, isError, create } = useCreateVirtualCard();
  const [isVisible, setVisible] = useState(true);
  useFocusEffect(() => setVisible(true));

  const handleConfirm = () => {
    logCardEvent(ZeltoCardEvents.SELECT_CARD_WELCOME_MODAL_CONTINUE);
    return create();
  };

  return (
    <>
      {!isVisible && <DashboardCardDeleted hasDeletedCard={false} />}
      <CarouselModal
        isVisible={isVisible}
        closeable={isError}
        onClose={() => setVisible(false)}
        buttonLoading={isCreating}
        onConfirmPress={handleConfirm}
      >
        <CarouselModal.Item
          title={t('zelto_card_onboarding_modal_1_title')}
          description={t('zelto_card_onboarding_modal_1_description')}
          image={<ZeltoSvgIcon name="OnboardingModal1" {...PICTURE} />}
          buttonText={t('zelto_card_onboarding_modal_button_1')}
        />
        <CarouselModal.Item
          title={t('zelto_card_onboarding_modal_2_title')}
          description={t('zelto_card_onboarding_modal_2_description', { currency })}
          image={<ZeltoSvgIcon name="OnboardingModal2" {...PICTURE} />}
          buttonText={t('zelto_card_onboarding_modal_button_2')}
        />
      </CarouselModal>
    </>
  );
});
