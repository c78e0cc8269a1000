import { BottomSheet, Input, Loader, NorvelaButton, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface PromotionsModalProps {
  /** Called to close the sheet. */
  toggleModal: () => void;
  isModalVisible: boolean;
  image?: ReactNode;
  title: string;
  subtitle?: string;
  onPress: () => void;
  promotionCode: string;
  setPromotionCode: (code: string) => void;
  showInput?: boolean;
  inputError?: boolean;
  inputSuccess?: boolean;
  errorInputText?: string;
  textButton: string;
  headerStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  /** Shows a loader instead of everything else. */
  isLoading?: boolean;
  buttonDisabled?: boolean;
}

/** Bottom sheet that asks for a promotion code and shows the result. */
export function PromotionsModalComponent({
  toggleModal,
  isModalVisible,
  image,
  title,
  subtitle,
  onPress,
  promotionCode,
  setPromotionCode,
  showInput = true,
  inputError = false,
  inputSuccess = false,
  errorInputText,
  textButton,
  headerStyle,
  buttonStyle,
  isLoading = false,
  buttonDisabled = false,
}: PromotionsModalProps) {
  const { t } = useTranslation();
  const validType = inputSuccess ? 'Success' : 'Default';
  const inputType = inputError && promotionCode ? 'Error' : validType;
  return (
    <BottomSheet show={isModalVisible} onClose={() => toggleModal()} accessibilityLabel={title}>
      {isLoading ? (
        <View style={styles.loading}>
          <Loader />
        </View>
      ) : (
        <View>
          <View style={[styles.header, headerStyle]}>
            {image}
            <TextView fontSize="SubheadlineL" fontType="Bold" textColor="neutralDark" isHeading>
              {title}
            </TextView>
            {subtitle ? (
              <TextView fontSize="BodyM" textColor="neutralLight">
                {subtitle}
              </TextView>
            ) : null}
          </View>
          {showInput && (
            <Input
              label={t('promotions_input_label')}
              testID="input-promo"
              onChangeText={setPromotionCode}
              inputState={{ type: inputType, text: errorInputText }}
              textInputProps={{ value: promotionCode, returnKeyType: 'go', autoCorrect: false }}
            />
          )}
          <View style={[styles.button, buttonStyle]}>
            <NorvelaButton
              buttonType="PRIMARY"
              buttonSize="LARGE"
              text={textButton}
              disabled={buttonDisabled}
              testID="btn-submit-promo"
              onPress={onPress}
            />
          </View>
        </View>
      )}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  loading: { height: 260 },
  header: { alignItems: 'center', gap: 12, marginBottom: 24 },
  button: { marginTop: 32 },
});
