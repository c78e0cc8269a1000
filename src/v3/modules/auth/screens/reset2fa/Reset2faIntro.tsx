import { useQuery } from '@tanstack/react-query';
import { NorvelaButton, NorvelaModal, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { set2faUuid, setSecretPhrase, setSecretToken } from '@/api/actions/accountActions';
import { toFailedOutcome } from '@/api/outcome';
import { TOO_MANY_REQUESTS } from '@/api/request/answer';
import { leavePublicScreen } from '@/app/shared/enterHome';
import { navigationService, useRouteParams, waitForRoute } from '@/app/shared/navigation';
import { appQueryClient } from '@/app/shared/queryClient';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { showToast } from '@/app/shared/toast';
import { requestCameraAndMicrophone } from '@/components/capture/requestCameraAndMicrophone';
import { Layout } from '@/components/Layout';
import { hideEmail } from '@/lib/core/emails';
import { setAskingPermission } from '@/store/appActions';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { IllustratedStep } from '../../components/IllustratedStep';
import { CheckReset2FA, GetDataFromReset2fa } from '../../services/reset2fa';

/** Checks the recovery link, if `isEnabled` is true, and stores the data that the next screens need. */
function useResetLink(isEnabled: boolean) {
  const dispatch = useAppDispatch();
  const linkUuid = useRouteParams('Reset2faIntro')?.uuid;
  const storedUuid = useSelector((state: RootState) => state.account.uuid);
  const uuid = linkUuid ?? storedUuid;
  const checkQuery = useQuery(CheckReset2FA(isEnabled ? uuid : ''));
  const resetCheck = checkQuery.data?.data;
  const sentenceQuery = useQuery(GetDataFromReset2fa(resetCheck));
  const sentence = sentenceQuery.data?.sentence;

  const failedOutcome = checkQuery.error && toFailedOutcome(checkQuery.error);
  const isExpired = failedOutcome?.status === 'refused' && failedOutcome.failure.status !== TOO_MANY_REQUESTS;
  const isError = (checkQuery.isError && !isExpired) || sentenceQuery.isError;

  useEffect(() => {
    dispatch(set2faUuid(uuid));
  }, [dispatch, uuid]);
  useEffect(() => {
    if (resetCheck) dispatch(setSecretToken(resetCheck.token, resetCheck.kyc_id));
  }, [dispatch, resetCheck]);
  useEffect(() => {
    if (sentence) dispatch(setSecretPhrase(sentence));
  }, [dispatch, sentence]);
  useEffect(() => {
    if (isError) navigationService.navigate('Error');
  }, [isError]);

  return { hasLink: uuid !== '', isExpired, isReady: Boolean(sentence) };
}

/** Asks for access to the camera and the microphone as soon as `isReady` is true. */
function useRecordingPermissions(isReady: boolean) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();

  const requestPermissions = useEffectEvent(() =>
    requestCameraAndMicrophone(t, (isAsking) => dispatch(setAskingPermission(isAsking))),
  );
  useEffect(() => {
    if (!isReady) return;
    requestPermissions();
    // While `askingPermission` is set, the application locks later than usual. A browser's permission prompt
    // may still be open when the customer leaves this screen, so the flag is cleared here.
    return () => {
      dispatch(setAskingPermission(false));
    };
  }, [isReady, dispatch]);
}

/** Screen opened by the link in a recovery e-mail. Explains what the video is for and how to record it. */
export default function Reset2faIntro() {
  const { t } = useTranslation();
  const username = useSelector(({ login }: RootState) => (login.attempt ?? login.stored)?.username);
  const { hasLink, isExpired, isReady } = useResetLink(Boolean(username));
  const [isModalOpen, setModalOpen] = useState(false);

  const redirectToLogin = useEffectEvent(async () => {
    await waitForRoute('Login');
    leavePublicScreen('Login');
    if (!username) showToast(t('reset2fa_log_in_first'));
  });
  useEffect(() => {
    // The recovery needs the login that was entered on this device.
    if (!username || !hasLink) redirectToLogin();
  }, [username, hasLink]);

  useRecordingPermissions(isReady);

  if (isExpired) return <LinkExpired />;
  if (!isReady) return <LoadingScreen hasOwnHeader goBack={() => leavePublicScreen()} />;

  const recordingTips = [
    t('reset2faIntro_list_item_1'),
    t('reset2faIntro_list_item_2'),
    t('reset2faIntro_list_item_3'),
    t('reset2faIntro_list_item_4'),
    t('reset2faIntro_list_item_5'),
  ];

  return (
    <Layout
      showBack={false}
      showX
      onPressHeaderBtn={() => leavePublicScreen()}
      mainContainerStyle={styles.content}
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('reset2faIntro_button_primary')}
          onPress={() => setModalOpen(true)}
          testID="reset2fa-intro-button-primary-1"
        />
      }
    >
      <NorvelaSvg name="IllustrationAccessSecurity" width={150} height={150} />
      <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
        {t('reset2faIntro_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.text}>
        {t('reset2faIntro_description_1')}
        <TextView fontType="Bold" fontSize="SubheadlineM" textColor="neutralDark">
          {hideEmail(username ?? '')}
        </TextView>
        {t('reset2faIntro_description_2')}
      </TextView>
      <View style={styles.tips}>
        {recordingTips.map((tip) => (
          <View key={tip} style={styles.tip}>
            <TextView fontSize="SubheadlineM" textColor="primary">
              •
            </TextView>
            <TextView fontSize="SubheadlineM" textColor="neutralDark" textAlign="Left" style={styles.tipText}>
              {tip}
            </TextView>
          </View>
        ))}
      </View>
      <NorvelaModal
        type="TextOnly"
        show={isModalOpen}
        onClose={() => setModalOpen(false)}
        title={t('reset2faIntro_modal_title')}
        subtitle={t('reset2faIntro_modal_subtitle')}
        buttonProps={{
          text: t('reset2faIntro_button_primary'),
          testID: 'reset2fa-intro-button-primary',
          buttonOnPress: () => navigationService.navigate('Reset2faLifeProof'),
        }}
        buttonSecondaryProps={{
          text: t('reset2faIntro_button_secondary'),
          testID: 'reset2fa-intro-button-secondary',
        }}
      />
    </Layout>
  );
}

/** Shown if the recovery link has expired or was already used. */
function LinkExpired() {
  const { t } = useTranslation();
  // The customer needs another e-mail, even if the last one was sent only minutes ago.
  useEffect(() => appQueryClient.removeQueries({ queryKey: ['Reset2FA'] }), []);
  return (
    <Layout showBack={false}>
      <IllustratedStep
        illustration="IllustrationWarning"
        size={150}
        title={t('reset2fa_link_over_title')}
        textKeys={[]}
        buttonTitle={t('continue')}
        primaryButtonTestId="btn-link-over"
        onPressNext={() => leavePublicScreen('Login')}
      >
        <TextView fontSize="SubheadlineM" textColor="neutralDark">
          {t('reset2fa_link_over_description', { option: t('recover_second_factor') })}
        </TextView>
      </IllustratedStep>
    </Layout>
  );
}

const styles = StyleSheet.create({
  content: { justifyContent: 'center' },
  text: { marginTop: Spacing.space16V },
  tip: { flexDirection: 'row', gap: 12 },
  tipText: { flex: 1 },
  tips: { width: '100%', gap: Spacing.space8V, marginTop: Spacing.space20V },
});
