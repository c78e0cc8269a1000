import { useFocusEffect } from '@react-navigation/native';
import { Input, Spacing } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getFlagEmoji } from '@/lib/core/countryNames';
import { stripSeparators } from '@/lib/core/digits';
import { cardActions } from '@/money/card/cardActions';
import { accountCountrySelector } from '@/store/selectors';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { CorrectionForm } from './CorrectionForm';
import { getCardCountrySettings, toCardCountry } from './personalDataModel';
import { useFieldValidation, useSaveCorrection } from './useUserCardDataValidation';

export default function ChangePhoneNumberCard() {
  const { t } = useTranslation();
  const country = toCardCountry(useSelector(accountCountrySelector)) ?? 'AR';
  const { phoneCode } = getCardCountrySettings(country);
  const [digits, setDigits] = useState('');
  const phone = digits && phoneCode + stripSeparators(digits);
  const { isValid, state } = useFieldValidation('phone', phone);
  const saveCorrection = useSaveCorrection();
  useFocusEffect(() => logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_PERSONAL_DATA_PHONE));

  return (
    <CorrectionForm
      title={t('zelto_card_onboarding_change_phone_title')}
      hint={t('zelto_card_onboarding_change_phone_chip_text')}
      state={state}
      buttonText={t('zelto_card_onboarding_change_phone_number_button')}
      isValid={isValid}
      onConfirm={() => {
        logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_PERSONAL_DATA_PHONE_CONTINUE);
        saveCorrection(cardActions.setUpdatedPhone(phone));
      }}
    >
      <View style={styles.fields}>
        <Input
          disabled
          checkPass={false}
          label={t('zelto_card_onboarding_change_phone_area_code_input')}
          inputState={{ type: 'Success' }}
          textInputProps={{ value: `${getFlagEmoji(country)} ${phoneCode}` }}
          style={styles.code}
        />
        <Input
          checkPass={false}
          label={t('zelto_card_onboarding_change_phone_input')}
          inputState={{ type: state }}
          textInputProps={{ value: digits, keyboardType: 'number-pad', autoFocus: true }}
          onChangeText={setDigits}
          style={styles.number}
          testID="card-phone"
        />
      </View>
    </CorrectionForm>
  );
}

const styles = StyleSheet.create({
  fields: { flexDirection: 'row', gap: Spacing.space16H },
  code: { width: 110 },
  number: { flex: 1, minWidth: 0 },
});
