import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { validatePromoCode } from '@/api/actions/promotionActions';
import { promotionsCode, promotionsSuccess } from '@/assets/bitmaps/rewards';
import { PromotionsModalComponent } from '@/components/modals/PromotionsModalComponent';
import { cleanInput } from '@/lib/core/strings';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';

interface PromotionSheetProps {
  isVisible: boolean;
  onClose: () => void;
}

/**
 * Bottom sheet that checks a promotion code before the account exists. The sign-up sends the code that was
 * checked last, if it is valid.
 */
export function PromotionSheet({ isVisible, onClose }: PromotionSheetProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { stored, validated, isLoading, error } = useSelector((state: RootState) => state.promotion);
  const [code, setCode] = useState(stored.promotion_code ?? '');

  const { image, ...content } = validated
    ? {
        image: promotionsSuccess,
        title: t('promotions_register_title_success_without_info'),
        subtitle: t('promotions_register_subtitle_success'),
        textButton: t('continue_register'),
        onPress: onClose,
      }
    : {
        image: promotionsCode,
        title: t('promotions_register_title_info_without'),
        textButton: t('continue'),
        onPress: () => dispatch(validatePromoCode(cleanInput(code))),
      };

  return (
    <PromotionsModalComponent
      {...content}
      isModalVisible={isVisible}
      toggleModal={onClose}
      image={<Image source={image} style={styles.image} resizeMode="contain" alt="" />}
      showInput={!validated}
      promotionCode={code}
      setPromotionCode={setCode}
      inputError={Boolean(error)}
      errorInputText={t('promotions_input_error')}
      buttonDisabled={!validated && code.trim() === ''}
      isLoading={isLoading}
    />
  );
}

const styles = StyleSheet.create({ image: { width: 120, height: 120 } });
