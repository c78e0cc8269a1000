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
 * Welcome dialog, whose last button creates the virtual card. It can be closed only if that has failed, and
 * opens again at the next visit to the dashboard.
 */
export const OnboardingModal = memo(function OnboardingModal() {
  const { t } = useTranslation();
  const { isCreating, isError, create } = useCreateVirtualCard();
  const [isVisible, setVisible] = useState(true);
  useFocusEffect(() => setVisible(true));

  return (
    <>
      <DashboardCardDeleted hadCard={false} />
      <CarouselModal
        isVisible={isVisible}
        closeable={isError}
        onClose={() => setVisible(false)}
        buttonLoading={isCreating}
        onConfirmPress={() => {
          logCardEvent(ZeltoCardEvents.SELECT_CARD_WELCOME_MODAL_CONTINUE);
          return create();
        }}
      >
        <CarouselModal.Item
          title={t('zelto_card_onboarding_modal_1_title')}
          description={t('zelto_card_onboarding_modal_1_description')}
          image={<ZeltoSvgIcon name="OnboardingModal1" {...PICTURE} />}
          buttonText={t('zelto_card_onboarding_modal_button_1')}
        />
        <CarouselModal.Item
          title={t('zelto_card_onboarding_modal_2_title')}
          description={t('zelto_card_onboarding_modal_2_description')}
          image={<ZeltoSvgIcon name="OnboardingModal2" {...PICTURE} />}
          buttonText={t('zelto_card_onboarding_modal_button_2')}
        />
      </CarouselModal>
    </>
  );
});
