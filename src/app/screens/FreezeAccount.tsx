import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { showUnknownOutcome } from '@/api/change';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { freezeAccountImg } from '@/assets/bitmaps/shell';
import { Layout } from '@/components/Layout';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { settings } from '@/settings';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import { freezeUser } from '@/v3/modules/auth/services/freezeUser';
import { logout } from '@/v3/modules/auth/services/logout';

/**
 * Logs out and opens the login screen, whether or not the account was frozen: after a stranger's login the
 * customer has to log in again.
 */
async function logOutAndOpenLogin(): Promise<void> {
  await store.dispatch(logout(true));
  navigationService.reset([{ name: 'Onboarding' }, { name: 'Login' }]);
}

/**
 * Screen that freezes the account. The e-mail about a new login links to it, so that the account's owner can
 * stop a stranger who knows the password.
 */
export default function FreezeAccount() {
  const { t } = useTranslation();
  const { jwt } = useRouteParams('FreezeAccount');
  const isBusy = useSelector((state: RootState) => state.login.isLoading);
  useBackKeyOverride(logOutAndOpenLogin);

  const handleFreeze = async () => {
    const outcome = await store.dispatch(freezeUser(jwt, () => undefined));
    // "skipped" means that the button was pressed twice. The first press tells the customer the outcome.
    if (outcome.status === 'skipped') return;
    await logOutAndOpenLogin();
    if (outcome.status === 'done') {
      // The help centre and its tickets need a login, so only the e-mail address is left.
      const advice = t('account_freezed_advice', { mail: settings.supportMail });
      pushAlert(t('account_freezed_ok'), 'ALERT_TYPE_SUCCESS', advice);
    } else if (outcome.status === 'unknown') {
      showUnknownOutcome('unknown_outcome_of_freeze');
    } else {
      // A refusal doesn't prove that the account isn't frozen: the link works only once, and an earlier press
      // may have frozen the account although its response was lost. If it isn't frozen, only a new password
      // keeps the stranger out.
      pushAlert(t('error_handler_title'), 'ALERT_TYPE_ERROR', t('refused_freeze_advice'));
    }
  };

  return (
    <Layout
      showX
      onPressHeaderBtn={logOutAndOpenLogin}
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('freeze_my_account')}
          loading={isBusy}
          onPress={handleFreeze}
        />
      }
    >
      <Image source={freezeAccountImg} style={styles.image} resizeMode="contain" alt="" />
      <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
        {t('freeze_account_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.description}>
        {t('freeze_account_description')}
      </TextView>
    </Layout>
  );
}

const styles = StyleSheet.create({
  image: { width: 240, height: 200, marginVertical: Spacing.space36V },
  description: { marginTop: Spacing.space16V },
});
