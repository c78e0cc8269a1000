import { NorvelaButton, NorvelaSvg } from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { errorInternet } from '@/assets/bitmaps/shell';
import { CancelConfirmation } from '../modals/CancelConfirmation';
import { CarouselModal } from '../modals/CarouselModal';
import { ModalLimits } from '../modals/ModalLimits';
import { PromotionsModalComponent } from '../modals/PromotionsModalComponent';
import { Modal } from '../unused/Modal';
import { ModalMPCash } from '../unused/ModalMPCash';
import { ZeltoSvgIcon } from '../ZeltoSvgIcon';
import { Page } from './Page';

export function ModalsPage() {
  const { t } = useTranslation();
  const [code, setCode] = useState('');
  const modals: Record<string, (isVisible: boolean, close: () => void) => ReactNode> = {
    CancelConfirmation: (isVisible, close) => (
      <CancelConfirmation
        isModalVisible={isVisible}
        toggleModal={close}
        message={t('cancel_activation')}
        subtitle={t('cancel_validation_subtitle')}
        no_answer={t('no_continue_validation')}
        yes_answer={t('yes_continue_validation')}
        secondaryButton="Something else"
        cross
      />
    ),
    Modal: (isVisible, close) => (
      <Modal
        isVisible={isVisible}
        onPress={close}
        onClose={close}
        onBackdropPress={close}
        image={errorInternet}
        title="No connection"
        subtitle="Check your network and try again"
        cta="Try again"
        ctaSec="Later"
      />
    ),
    CarouselModal: (isVisible, close) => (
      <CarouselModal isVisible={isVisible} closeable onClose={close} onConfirmPress={close}>
        <CarouselModal.Item
          title="Your card is here"
          description="Pay with it wherever you like"
          image={<ZeltoSvgIcon name="OnboardingModal1" />}
          buttonText="Next"
        />
        <CarouselModal.Item
          title="Activate it"
          description="Keep it at hand, you need its last four digits"
          image={<ZeltoSvgIcon name="OnboardingModal2" />}
          link="Terms"
          linkAction="https://zelto.example/terms"
          buttonText="Activate"
        />
      </CarouselModal>
    ),
    PromotionsModalComponent: (isVisible, close) => (
      <PromotionsModalComponent
        isModalVisible={isVisible}
        toggleModal={close}
        image={<NorvelaSvg name="IllustrationSuccess" width={100} height={100} />}
        title="Do you have a code?"
        subtitle="Write it down and get your reward"
        promotionCode={code}
        setPromotionCode={setCode}
        inputError={code.length > 5}
        errorInputText="We don't know this code"
        textButton="Apply"
        onPress={close}
      />
    ),
    ModalLimits: (isVisible, close) => (
      <ModalLimits isVisible={isVisible} onPress={close} data="Daily limit exceeded" />
    ),
    ModalMPCash: (isVisible, close) => <ModalMPCash isVisible={isVisible} onPress={close} />,
  };
  const [visibleModal, setVisibleModal] = useState<string>();
  return (
    <Page>
      {Object.keys(modals).map((name) => (
        <NorvelaButton
          key={name}
          buttonType="SECONDARY"
          text={name}
          testID={`open-${name}`}
          onPress={() => setVisibleModal(name)}
        />
      ))}
      {Object.entries(modals).map(([name, modal]) =>
        modal(visibleModal === name, () => setVisibleModal(undefined)),
      )}
    </Page>
  );
}
