import { useFocusEffect } from '@react-navigation/native';
import { Input, NorvelaButton, Spacing } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { Layout } from '@/components/Layout';
import { cleanName } from '@/lib/core/strings';
import { cardActions } from '@/money/card/cardActions';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { useFieldValidation, useSaveCorrection } from './useUserCardDataValidation';

/** Screen for the name of the customer's mother, by which Brazil's card service identifies people. */
export default function ChangeMotherNameCard() {
  const { t } = useTranslation();
  useScreenTitle(t('zelto_card_onboarding_change_mother_name_title'));
  const [name, setName] = useState('');
  const { isValid, state } = useFieldValidation('motherName', name);
  const saveCorrection = useSaveCorrection();
  useFocusEffect(() => logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_PERSONAL_DATA_MOTHER_NAME));

  return (
    <Layout
      showBack={false}
      displayAsView
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('zelto_card_onboarding_change_mother_name_button')}
          disabled={!isValid}
          onPress={() => {
            logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_PERSONAL_DATA_MOTHER_NAME_CONTINUE);
            saveCorrection(cardActions.setUpdatedMotherName(cleanName(name)));
          }}
        />
      }
    >
      <View style={styles.form}>
        <Input
          label={t('zelto_card_onboarding_change_mother_name_input')}
          inputState={{ type: state, text: t('zelto_card_onboarding_change_mother_name_error_input') }}
          textInputProps={{ value: name, autoFocus: true, autoCorrect: false }}
          onChangeText={setName}
          testID="card-mother-name"
        />
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({
  form: { width: '100%', gap: Spacing.space24V, marginTop: Spacing.space8V },
});
