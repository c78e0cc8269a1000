import { CheckBox, NorvelaButton, NorvelaModal, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { closeAccount } from '@/api/actions/accountActions';
import { navigationService } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { Layout } from '@/components/Layout';
import { useInnerSteps } from '@/components/useInnerSteps';
import { useAppDispatch } from '@/store/useAppDispatch';

const ILLUSTRATION_SIZE = 140;

/** Screen to request that the account is closed. The rest happens by e-mail, not in the application. */
export default function SettingsDisassociateAccount() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const [isAccepted, setAccepted] = useState(false);
  const [isSending, setSending] = useState(false);
  const [isRequested, setRequested] = useState(false);
  const { leave } = useInnerSteps({ steps: 0, back: navigationService.goBack, isBusy: isSending });

  const handleCloseAccount = async () => {
    setSending(true);
    const outcome = await dispatch(closeAccount());
    setSending(false);
    if (outcome.status === 'done') setRequested(true);
    if (outcome.status === 'refused' && !outcome.isShown) pushAlert(outcome.reason);
  };
  const handleConfirmationClose = () => {
    // Ignores a second tap, which can reach the dialog while it is closing.
    if (!isRequested) return;
    setRequested(false);
    leave();
  };

  return (
    <Layout
      showBack={false}
      mainContainerStyle={styles.page}
      bottomComponent={
        <View style={styles.buttons}>
          <NorvelaButton
            buttonType="SEMANTIC_ATTENTION"
            buttonSize="LARGE"
            text={t('profile_settings_screen_delete_account_footer_button_title')}
            testID="disassociate-account-semantic-attention-button"
            disabled={!isAccepted || isSending || isRequested}
            onPress={handleCloseAccount}
          />
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('profile_settings_screen_delete_account_footer_button_subtitle')}
            testID="disassociate-account-tertiary-button"
            disabled={isSending}
            onPress={navigationService.goBack}
          />
        </View>
      }
    >
      <NorvelaSvg name="IllustrationWarning" width={ILLUSTRATION_SIZE} height={ILLUSTRATION_SIZE} />
      <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
        {t('profile_settings_screen_delete_account_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralDark">
        {t('profile_settings_screen_delete_account_subtitle_3')}
        <TextView fontSize="SubheadlineM" fontType="Bold">
          {t('profile_settings_screen_delete_account_subtitle_4')}
        </TextView>
        {t('profile_settings_screen_delete_account_subtitle_5')}
      </TextView>
      <View style={styles.conditions}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {t('profile_settings_screen_delete_account_body_title')}
        </TextView>
        <DotRowSettings text={t('profile_settings_screen_delete_account_content_title')} />
        <DotRowSettings text={t('profile_settings_screen_delete_account_footer_title')} />
      </View>
      <CheckBox
        type="Large"
        text={t('understand_these_conditions')}
        testID="checkbox-close-account"
        disabled={isSending}
        onPress={setAccepted}
      />
      <NorvelaModal
        show={isRequested}
        // Called each time the dialog closes, also by its button.
        onClose={handleConfirmationClose}
        title={t('profile_settings_modal_delete_account_title')}
        subtitle={t('profile_settings_modal_delete_account_subtitle')}
        iconProps={{ iconName: 'IllustrationSuccess' }}
        buttonProps={{
          text: t('profile_settings_modal_delete_account_button_title'),
          testID: 'disassociate-account-modal-success-button',
        }}
      />
    </Layout>
  );
}

const DotRowSettings = ({ text }: { text: string }) => (
  <View style={styles.row}>
    <TextView fontSize="BodyM" fontType="Bold" textColor="neutralLight">
      {'•'}
    </TextView>
    <TextView fontSize="BodyM" textAlign="Left" style={styles.text}>
      {text}
    </TextView>
  </View>
);

const styles = StyleSheet.create({
  page: { gap: Spacing.space16V, paddingBottom: Spacing.space16V },
  conditions: { width: '100%', gap: Spacing.space8V },
  row: { flexDirection: 'row', gap: Spacing.space12H, width: '100%' },
  text: { flex: 1 },
  buttons: { width: '100%', gap: Spacing.space12V },
});
