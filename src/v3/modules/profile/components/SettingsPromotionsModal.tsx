import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { promotionsCode, promotionsPending, promotionsSuccess } from '@/assets/bitmaps/rewards';
import { PromotionsModalComponent } from '@/components/modals/PromotionsModalComponent';
import { describeBenefit } from '../promotionModel';
import { useModalSettings } from '../services/useModalSettings';

interface SettingsPromotionsModalProps {
  isModalVisible: boolean;
  toggleModal: () => void;
}

/** Dialog to redeem a promotion code and show its benefit. The field is empty each time the dialog opens. */
export function SettingsPromotionsModal(props: SettingsPromotionsModalProps) {
  const { isModalVisible } = props;
  /** Each opening has its own number. As the form's key, the number resets the form. */
  const [opening, setOpening] = useState({ number: 0, isOpen: isModalVisible });
  if (opening.isOpen !== isModalVisible) {
    const number = isModalVisible ? opening.number + 1 : opening.number;
    setOpening({ number, isOpen: isModalVisible });
  }
  useEffect(() => {
    if (isModalVisible) logEvent(viewEvent('PromotionsModalSettings'));
  }, [isModalVisible]);
  return <PromotionForm key={opening.number} {...props} />;
}

function PromotionForm({ isModalVisible, toggleModal }: SettingsPromotionsModalProps) {
  const { t } = useTranslation();
  const { code, response, isRefused, isSending, stage, type, redeem } = useModalSettings();
  const { info, subtitle } = response
    ? describeBenefit(response, (key, values) => t(key, { ...values }))
    : {};

  const startValidation = () => {
    toggleModal();
    navigationService.navigate('AccountValidation');
  };

  const stageProps = {
    entry: {
      image: promotionsCode,
      title: t('promotions_settings_title_info'),
      textButton: t('continue'),
      onPress: redeem,
    },
    success: {
      image: promotionsSuccess,
      title: t('promotions_settings_title_success', { info }),
      subtitle,
      textButton: t('promotions_settings_button_already_active'),
      onPress: toggleModal,
    },
    pending: {
      image: promotionsPending,
      title: t('promotions_settings_title_pending'),
      subtitle: t('promotions_settings_subtitle_pending'),
      textButton: t('promotions_settings_button_pending'),
      onPress: startValidation,
    },
  }[stage];

  return (
    <PromotionsModalComponent
      {...stageProps}
      isModalVisible={isModalVisible}
      toggleModal={toggleModal}
      image={<Image source={stageProps.image} style={styles.image} resizeMode="contain" alt="" />}
      showInput={stage === 'entry'}
      promotionCode={code}
      setPromotionCode={type}
      inputError={isRefused}
      errorInputText={t('promotions_input_error')}
      buttonDisabled={stage === 'entry' && code.trim() === ''}
      isLoading={isSending}
    />
  );
}

const styles = StyleSheet.create({ image: { width: 120, height: 120 } });
