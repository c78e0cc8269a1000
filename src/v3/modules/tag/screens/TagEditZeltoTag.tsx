import { Input, Loader, NorvelaButton, NorvelaModal, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { accountChange, updateStoredAccount } from '@/api/actions/accountActions';
import { change, showUnknownOutcome } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { createApi } from '@/api/request/createApi';
import { navigationService } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { Page } from '@/components/Page';
import { cleanInput } from '@/lib/core/strings';
import { tagConstants } from '@/store/constants/tagConstants';
import { store } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';
import { findHandleProblem, getRefusalKey } from '../tagModel';

/** Screen for changing the customer's payment handle. */
export default function TagEditZeltoTag() {
  const { t } = useTranslation();
  useScreenTitle(t('edit_zelto_tag_title'));
  const dispatch = useAppDispatch();
  const [text, setText] = useState('');
  /** The translation key of the reason why the back end refused the typed handle. */
  const [refusalKey, setRefusalKey] = useState<string>();
  const [isSending, setSending] = useState(false);
  const [isSuccessModalOpen, setSuccessModalOpen] = useState(false);

  const handle = cleanInput(text);
  const problem = handle === '' ? undefined : (findHandleProblem(handle) ?? refusalKey);
  const isValid = handle !== '' && !problem;

  const handleChangeText = (typedText: string) => {
    setText(typedText);
    setRefusalKey(undefined);
  };
  const handleConfirm = async () => {
    setSending(true);
    const outcome = await change({ ...accountChange, callerShowsOutcome: true }, async () => {
      const api = await createApi(tagConstants.EDIT_ZELTO_TAG);
      return api.patch(endpoints.editZeltoTag, { qz_tag: handle });
    });
    setSending(false);
    if (outcome.status === 'done') {
      // Only the back end can derive the new UMA address from the handle. Until the account is loaded again,
      // there is none, because the old address belongs to the old handle.
      dispatch(updateStoredAccount({ qz_tag: handle, uma_handle: null }));
      setSuccessModalOpen(true);
    }
    if (outcome.status === 'unknown') {
      // The account has been loaded again, so it shows whether the handle was changed.
      if (store.getState().account.data?.qz_tag === handle) setSuccessModalOpen(true);
      else showUnknownOutcome('unknown_outcome_of_change');
    }
    if (outcome.status === 'refused') {
      const errorKey = getRefusalKey(outcome.failure.status);
      setRefusalKey(errorKey);
      if (!errorKey && !outcome.failure.isShown) pushAlert(outcome.reason);
    }
  };
  const handleCloseSuccessModal = () => {
    setSuccessModalOpen(false);
    navigationService.goBack();
  };

  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <TextView fontSize="BodyM" textAlign="Left">
          {t('edit_zelto_tag_subtitle')}
        </TextView>
        <Input
          accessibilityLabel={t('my_tags_title_zelto_tag')}
          testID="input-edit-zelto-tag"
          inputState={
            problem ? { type: 'Error', text: t(problem) } : { type: isValid ? 'Success' : 'Default' }
          }
          onChangeText={handleChangeText}
          textInputProps={{
            value: text,
            placeholder: t('edit_zelto_tag_input_placeholder'),
            autoCorrect: false,
          }}
        />
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {t('edit_zelto_tag_tooltip_text')}
        </TextView>
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('confirm')}
        testID="btn-edit-zelto-tag-primary"
        disabled={!isValid || isSending}
        onPress={handleConfirm}
      />
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('cancel')}
        testID="btc-edit-zelto-tag-secondary"
        onPress={navigationService.goBack}
      />
      <NorvelaModal
        type="FeedBack"
        show={isSuccessModalOpen}
        onClose={handleCloseSuccessModal}
        iconProps={{ iconName: 'IllustrationSuccess' }}
        title={t('edit_zelto_tag_modal_title')}
        subtitle={t('edit_zelto_tag_modal_subtitle')}
        buttonProps={{ text: t('understood') }}
      />
      {isSending && <Loader />}
    </Page>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.space16V, paddingVertical: Spacing.space8V } });
