import { NorvelaButton, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useInfoHeader } from '@/app/shared/screens/useInfoHeader';
import { showToast } from '@/app/shared/toast';
import { CopyBox } from '@/components/copy/CopyBox';
import { useCopy } from '@/components/copy/useCopy';
import { ProgressRing } from '@/components/identity/ProgressRing';
import { Layout } from '@/components/Layout';
import { CancelConfirmation } from '@/components/modals/CancelConfirmation';
import type { RootState } from '@/store/rootReducer';
import { type CodeResult, totpService } from '@/v3/modules/auth/services/totpService';

const STEP_SECONDS = 30;
/** With this many seconds left, the code may expire before it is typed. */
const LATE_SECONDS = 15;
const COPY_PAUSE_MS = 6_000;

/** Links can contain a code to show. Only digits are shown, since anybody can write a link. */
const ONE_TIME_CODE = /^\d{6}$/;

/**
 * Returns the current code of this device's generator, whichever customer owns it. Undefined if there is no
 * generator.
 */
function useCurrentCode(): CodeResult | undefined {
  const generator = useSelector(({ totp, keychain }: RootState) =>
    totpService.getGenerator(totp, keychain, null, false),
  );
  const [code, setCode] = useState(() => generator && totpService.generateToken(generator));
  useEffect(() => {
    // Each tick reads the clock: after a pause in the background the code is the current one again.
    const timer = setInterval(() => setCode(generator && totpService.generateToken(generator)), 1_000);
    return () => clearInterval(timer);
  }, [generator]);
  return code;
}

/** Screen with the application's own one-time codes, to be typed elsewhere. It works without a login. */
export default function TokenGenerator() {
  const { t } = useTranslation();
  const { token: linkToken = '' } = useRouteParams('TokenGenerator') ?? {};
  const currentCode = useCurrentCode();
  const [isConfirmationOpen, setConfirmationOpen] = useState(false);
  useHelpButton();
  useEffect(() => {
    logEvent(viewEvent('view_2fa_zeltogenerator_token'));
  }, []);

  const fixedToken = ONE_TIME_CODE.test(linkToken) ? linkToken : undefined;
  const ownToken = currentCode?.owner ? currentCode.token : undefined;
  const token = fixedToken ?? ownToken;

  const handleRemove = () => {
    totpService.removeGenerator();
    // Called before `goBack`, because the PIN screen may be the next one in the stack. While it is in front,
    // toasts of other screens wait for the unlock.
    showToast(t('zelto_generator_remove_local'));
    navigationService.goBack();
    logEvent(actionEvent('select_2fa_zeltogenerator_remove_local'));
  };

  return (
    <Layout
      showBack={false}
      mainContainerStyle={!token && styles.nothing}
      bottomComponent={
        currentCode && (
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('totp_remove_local')}
            onPress={() => setConfirmationOpen(true)}
            testID="btn-remove-generator"
          />
        )
      }
    >
      <TextView fontType="Bold" fontSize="HeadelineM" style={styles.title} isHeading>
        {t('otp_description')}
      </TextView>
      {token ? (
        <Code token={token} remaining={fixedToken ? null : currentCode?.remaining} />
      ) : (
        <TextView fontSize="SubheadlineM" textColor="neutralDark">
          {t(currentCode ? 'not_owner_generator_error' : 'import_zelto_generator_notify')}
        </TextView>
      )}
      <CancelConfirmation
        isModalVisible={isConfirmationOpen}
        toggleModal={() => setConfirmationOpen(false)}
        message={t('totp_confirm_remove_modal_message')}
        subtitle={t('totp_confirm_remove_modal_description')}
        subtitleTwo={t('totp_confirm_remove_modal_login')}
        no_answer={t('totp_confirm_remove_modal_no_answer')}
        onCancel={handleRemove}
        yes_answer={t('cancel')}
      />
    </Layout>
  );
}

/** Adds the help button for logged-in customers only, because the help screen needs a login. */
function useHelpButton() {
  const { t } = useTranslation();
  const logged = useSelector((state: RootState) => state.app.logged);
  useInfoHeader({
    label: t('help'),
    onPress: () => navigationService.navigate('TOTPHelp'),
    isHidden: !logged,
  });
}

function Code({ token, remaining }: { token: string; remaining?: number | null }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const [isCopied, setIsCopied] = useState(false);
  useEffect(() => {
    if (!isCopied) return;
    const timer = setTimeout(() => setIsCopied(false), COPY_PAUSE_MS);
    return () => clearTimeout(timer);
  }, [isCopied]);
  const { copySecret } = useCopy();

  const isLate = Boolean(remaining && remaining <= LATE_SECONDS);

  const handleCopy = async () => setIsCopied(await copySecret(token));

  return (
    <>
      <CopyBox
        text={
          <TextView fontType="Bold" fontSize="DisplayL" textColor={isLate ? 'error' : 'neutralDarker'}>
            {`${token.slice(0, 3)} ${token.slice(3)}`}
          </TextView>
        }
        copyText={t('copy_code')}
        disabled={isCopied}
        onCopy={handleCopy}
      />
      {remaining ? (
        <View style={styles.validity}>
          <TextView fontSize="SubheadlineM" textColor="neutralDark">
            {t('code_valid_for')}
          </TextView>
          <ProgressRing
            diameter={40}
            strokeWidth={3}
            color={theme.stroke.primary}
            trackColor={theme.stroke.neutralLighter}
            progress={100 - (100 * remaining) / STEP_SECONDS}
          >
            <TextView fontSize="SubheadlineM" nativeProps={{ role: 'timer' }}>
              {remaining}
            </TextView>
          </ProgressRing>
        </View>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  nothing: { justifyContent: 'center', paddingBottom: Spacing.space40V },
  title: { marginBottom: Spacing.space24V },
  validity: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: Spacing.space24V },
});
