import { useFocusEffect } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Input } from '@/components/inputs/Input';
import { cardActions } from '@/money/card/cardActions';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { CorrectionForm } from './CorrectionForm';
import { useFieldValidation, useSaveCorrection } from './useUserCardDataValidation';

export default function ChangeBirthdayCard() {
  const { t } = useTranslation();
  const [birthday, setBirthday] = useState('');
  const { isValid, state } = useFieldValidation('birthday', birthday);
  const saveCorrection = useSaveCorrection();
  useFocusEffect(() => logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_PERSONAL_DATA_BIRTHDAY));

  return (
    <CorrectionForm
      title={t('zelto_card_onboarding_change_birthday_title')}
      hint={t('zelto_card_onboarding_change_birthday_chip_text')}
      state={state}
      buttonText={t('zelto_card_onboarding_change_birthday_button')}
      isValid={isValid}
      onConfirm={() => {
        logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_PERSONAL_DATA_BIRTHDAY_CONTINUE);
        saveCorrection(cardActions.setUpdatedBirthday(birthday));
      }}
    >
      <Input
        animatedLabel={false}
        label={t('zelto_card_onboarding_modal_invalid_data_birthday_label')}
        placeholder={t('zelto_card_onboarding_change_birthday_input_placeholder')}
        mask="[00]{/}[00]{/}[0000]"
        keyboard="number-pad"
        autoFocus
        text={birthday}
        onChangeTextCallbackChild={setBirthday}
        success={state === 'Success'}
        error={state === 'Error'}
        testID="card-birthday"
      />
    </CorrectionForm>
  );
}
