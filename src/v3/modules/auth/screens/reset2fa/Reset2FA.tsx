import { Loader, NorvelaButton, NorvelaModal, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { leavePublicScreen } from '@/app/shared/enterHome';
import { useCountdown } from '@/components/amount/useCountdown';
import { Layout } from '@/components/Layout';
import { hideEmail } from '@/lib/core/emails';
import { useResetRequest } from './useResetRequest';

/** Screen that requests the e-mail for recovering a lost second factor, and says that it was sent. */
export default function Reset2FA() {
  const { t } = useTranslation();
  const { username, isFetching, isSent, isThrottled, waitSeconds, requestCount, resend } = useResetRequest();
  return (
    <View style={styles.screen}>
      <Layout
        mainContainerStyle={styles.message}
        bottomComponent={
          <View style={styles.bottom}>
            <TextView fontSize="SubheadlineM" textColor="neutralDark">
              {t('reset2fa_linkButton')}
            </TextView>
            <ResendButton key={requestCount} waitSeconds={waitSeconds} onPress={resend} />
          </View>
        }
      >
        <NorvelaSvg name="IllustrationAccessMail" width={150} height={150} />
        <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
          {t('reset2fa_title')}
        </TextView>
        {isSent && (
          <>
            <TextView fontType="Bold" fontSize="SubheadlineM" style={styles.text}>
              {t('reset2fa_subtitle', { email: hideEmail(username) })}
            </TextView>
            <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.text}>
              {t('reset2fa_description')}
            </TextView>
          </>
        )}
      </Layout>
      {isFetching && <Loader />}
      <SupportNotice show={isThrottled} />
    </View>
  );
}

/** Button that is disabled until a countdown has ended. A new `key` restarts the countdown. */
function ResendButton({ waitSeconds, onPress }: { waitSeconds: number; onPress: () => void }) {
  const { t } = useTranslation();
  const [isWaiting, setWaiting] = useState(true);
  const { remaining } = useCountdown(waitSeconds, () => setWaiting(false));
  const text = isWaiting
    ? t('reset2fa_primaryButtonCoolDown', { timeRemaining: remaining })
    : t('reset2fa_primaryButton');

  return (
    <NorvelaButton
      buttonType="PRIMARY"
      buttonSize="LARGE"
      text={text}
      disabled={isWaiting}
      onPress={onPress}
      testID="btn-resend-reset"
    />
  );
}

/** Dialog shown after too many e-mails were requested. It tells the customer how to contact support. */
function SupportNotice({ show }: { show: boolean }) {
  const { t } = useTranslation();

  const renderStep = (number: string, text: string, emphasis = '') => (
    <TextView fontSize="BodyM" textAlign="Left">
      <TextView fontType="Bold" fontSize="BodyM" textColor="primary">
        {`${number} `}
      </TextView>
      {`${text} `}
      <TextView fontType="Bold" fontSize="BodyM">
        {emphasis}
      </TextView>
    </TextView>
  );

  return (
    <NorvelaModal
      type="News"
      show={show}
      onClose={() => leavePublicScreen('Login')}
      iconProps={{ iconName: 'IllustrationWarning' }}
      title={t('reset2fa_modal_title')}
      subtitle={t('reset2fa_modal_description')}
      buttonProps={{ text: t('reset2fa_modal_button_understand') }}
    >
      <View style={styles.steps}>
        {renderStep(t('reset2fa_number_one'), t('reset2fa_modal_step_one'), t('reset2fa_zelto_web'))}
        {renderStep(t('reset2fa_number_two'), t('reset2fa_modal_step_two'))}
      </View>
    </NorvelaModal>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  message: { justifyContent: 'center' },
  text: { marginTop: Spacing.space16V },
  bottom: { width: '100%', gap: Spacing.space12V },
  steps: { gap: Spacing.space12V, marginVertical: Spacing.space12V },
});
