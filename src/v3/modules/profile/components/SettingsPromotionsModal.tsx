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

/** Dialog to redeem a promotion code and show its benefit. The field is empty each time it opens. */
export function SettingsPromotionsModal(props: SettingsPromotionsModalProps) {
  const { isModalVisible } = props;
  const [visit, setVisit] = useState({ number: 0, isOpen: isModalVisible });
  if (visit.isOpen !== isModalVisible)
    setVisit({ number: visit.number + (isModalVisible ? 1 : 0), isOpen: isModalVisible });
  useEffect(() => {
    if (isModalVisible) logEvent(viewEvent('PromotionsModalSettings'));
  }, [isModalVisible]);
  return <PromotionForm key={visit.number} {...props} />;
}

function PromotionForm({ isModalVisible, toggleModal }: SettingsPromotionsModalProps) {
  const { t } = useTranslation();
  const { code, response, refusal, isSending, stage, type, redeem } = useModalSettings();
  const { info, subtitle } = response
    ? describeBenefit(response, (key, values) => t(key, { ...values }))
    : {};
  const verify = () => {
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
      onPress: verify,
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
      inputError={refusal !== undefined}
      errorInputText={refusal}
      buttonDisabled={stage === 'entry' && code.trim() === ''}
      isLoading={isSending}
    />
  );
}

const styles = StyleSheet.create({ image: { width: 120, height: 120 } });
