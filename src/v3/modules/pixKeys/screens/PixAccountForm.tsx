import { Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { change } from '@/api/change';
import { ApiFacade } from '@/api/services/ApiFacade';
import { navigationService, useCloseScreen } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { PixInput } from '@/components/accounts/PixInput';
import { ModalPicker } from '@/components/inputs/ModalPicker';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { normalizePixKey, type PixTypeName, pixTypeNames, pixTypesConfig } from '@/money/accounts/pixKeys';
import { isPixKeySaved, reloadPixKeys } from '@/money/accounts/savedAccounts';

/** HTTP statuses of refusals that are about the key itself. */
const INVALID_KEY_STATUSES: (number | undefined)[] = [400, 404, 409, 422];

/** Screen to save one of the customer's own Pix keys. The back end finds out who owns the key. */
export default function PixAccountForm() {
  const { t } = useTranslation();
  const [type, setType] = useState<PixTypeName>('CPF');
  const [pixKey, setPixKey] = useState('');
  const [isSending, setSending] = useState(false);
  const closeScreen = useCloseScreen();
  useNavigationHeaderTitle('pix_account_form_title');

  const { isValid, errorKey } = pixTypesConfig[type];
  const isInvalid = pixKey !== '' && !isValid(pixKey);

  const handleSave = async () => {
    setSending(true);
    const pix_key = normalizePixKey(type, pixKey);
    const outcome = await change({ reload: reloadPixKeys }, () =>
      ApiFacade.postApiWalletClient('api/v3/pix/keys/', { pix_key }),
    );
    setSending(false);
    if (outcome.status === 'refused') {
      const isInvalidKey = INVALID_KEY_STATUSES.includes(outcome.failure.status);
      showToast(t(isInvalidKey ? 'pix_account_form_invalid_pix_error' : 'error_handler_title'));
      return;
    }
    // If the response was lost, the reloaded list shows whether the key was saved.
    const isSaved = outcome.status === 'done' || (outcome.status === 'unknown' && isPixKeySaved(pix_key));
    if (isSaved) closeScreen();
  };

  return (
    <Page>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left">
          {t('pix_account_form_subtitle')}
        </TextView>
        <ModalPicker
          showLabel
          label={t('cashout_pix_Select_key_type')}
          placeholder={t('cashout_pix_Select_key_type')}
          options={pixTypeNames.map((name) => ({ label: t(pixTypesConfig[name].labelKey), value: name }))}
          value={type}
          selectValue={(name) => setType(name as PixTypeName)}
        />
        <PixInput
          type={type}
          value={pixKey}
          onChangeType={setType}
          onChangeText={setPixKey}
          inputState={isInvalid ? { type: 'Error', text: t(errorKey) } : { type: 'Default' }}
        />
      </ScrollView>
      <View style={styles.buttons}>
        <NorvelaButton
          testID="btn-pix-account-form-continue"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('continue')}
          disabled={pixKey === '' || isInvalid}
          onPress={handleSave}
        />
        <NorvelaButton
          testID="btn-pix-account-form-cancel"
          buttonType="TERTIARY"
          buttonSize="LARGE"
          text={t('cancel')}
          onPress={() => navigationService.goBack()}
        />
      </View>
      {isSending && <Loader />}
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space24V, paddingVertical: 8 },
  buttons: { gap: Spacing.space8V },
});
