import { Input, Loader, NorvelaButton, NorvelaModal, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { accountChange, keepInAccount } from '@/api/actions/accountActions';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { createApi } from '@/api/request/createApi';
import { navigationService } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { Page } from '@/components/Page';
import { cleanInput } from '@/lib/core/strings';
import { tagConstants } from '@/store/constants/tagConstants';
import type { AppDispatch } from '@/store/store';
import { findHandleProblem, refusalOf } from '../tagModel';

/** Screen for changing the customer's payment handle. */
export default function TagEditZeltoTag() {
  const { t } = useTranslation();
  useScreenTitle(t('edit_zelto_tag_title'));
  const dispatch = useDispatch<AppDispatch>();
  const [typed, setTyped] = useState('');
  const handle = cleanInput(typed);
  /** The translation key of the reason why the back end refused the typed handle. */
  const [refusal, setRefusal] = useState<string>();
  const [isSending, setSending] = useState(false);
  const [isDone, setDone] = useState(false);
  const problem = handle === '' ? undefined : (findHandleProblem(handle) ?? refusal);
  const isValid = handle !== '' && !problem;

  const confirm = async () => {
    setSending(true);
    const outcome = await change(accountChange, async () =>
      (await createApi(tagConstants.EDIT_ZELTO_TAG)).patch(endpoints.editZeltoTag, { qz_tag: handle }),
    );
    setSending(false);
    if (outcome.status === 'done') {
      // Only the back end can derive the new UMA address from the handle. Until the account is loaded again,
      // there is none, because the old address belongs to the old handle.
      dispatch(keepInAccount({ qz_tag: handle, uma_handle: null }));
      setDone(true);
    }
    if (outcome.status !== 'refused') return;
    const errorKey = refusalOf(outcome.failure.status);
    setRefusal(errorKey);
    if (!errorKey && !outcome.failure.isShown) pushAlert(outcome.reason);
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
          onChangeText={(text) => {
            setTyped(text);
            setRefusal(undefined);
          }}
          textInputProps={{
            value: typed,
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
        onPress={confirm}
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
        show={isDone}
        onClose={() => {
          setDone(false);
          navigationService.goBack();
        }}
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
