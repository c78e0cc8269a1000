import {
  getImage,
  Message,
  NorvelaButton,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService, openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { Layout } from '@/components/Layout';
import { LoadingOrError } from '@/components/LoadingOrError';
import { checkValidationAllowed, shouldGoToValidate } from '@/lib/core/identityCheckStatus';
import { identityResource } from '@/money/resources/identityResource';
import { useResources } from '@/money/resources/useResources';
import { useRemoteValueBoolean } from '@/platform/useRemoteValueBoolean';
import type { RootState } from '@/store/rootReducer';
import { getPersonalRows } from '../../services/personalRows';

const CLOSE_ACCOUNT = 'SettingsDisassociateAccount';

/** Screen with the customer's personal data, and a notice if the identity check is missing or in review. */
export default function SettingsPersonalData() {
  const { t } = useTranslation();
  useScreenTitle(t('personal_data'));
  const styles = useThemeAwareObject(createStyles);
  const account = useSelector((state: RootState) => state.account);
  const validation = useSelector((state: RootState) => state.validation);
  const isCvuEnabled = useRemoteValueBoolean('cvu_enabled') ?? false;
  const { state, retry } = useResources(identityResource);
  const isAllowed = checkValidationAllowed(validation, account);
  const shouldValidate = shouldGoToValidate(validation, account);
  // In Argentina, the profile screen opens the screen to close the account.
  const canCloseAccount = account.data.country !== 'AR' && isScreenAvailable(CLOSE_ACCOUNT);

  if (state !== 'success') return <LoadingOrError state={state} retry={retry} />;
  return (
    <Layout
      showBack={false}
      mainContainerStyle={styles.page}
      bottomComponent={
        (shouldValidate || canCloseAccount) && (
          <View style={styles.buttons}>
            {shouldValidate && (
              <NorvelaButton
                buttonType="PRIMARY"
                buttonSize="LARGE"
                text={t('start_use_zelto_button')}
                onPress={() => navigationService.navigate('AccountValidation')}
                testID="btn-settings-data-start-validation"
              />
            )}
            {canCloseAccount && (
              <NorvelaButton
                buttonType="SEMANTIC_ATTENTION"
                buttonSize="LARGE"
                text={t('profile_settings_screen_delete_account_footer_button_title')}
                onPress={() => openRoute({ name: CLOSE_ACCOUNT })}
                testID="btn-settings-data-close-account"
              />
            )}
          </View>
        )
      }
    >
      <TextView fontSize="SubheadlineM" textColor="neutralDark" textAlign="Left">
        {t('this_information')}
      </TextView>
      {!isAllowed && (
        <Message
          disabledOnPress
          icon={getImage('Alert')}
          colorIcon={shouldValidate ? 'error' : 'warning'}
          messageType={shouldValidate ? 'error' : 'info'}
          text={t(
            shouldValidate
              ? 'settings_personal_data_alert_non_validate'
              : 'settings_personal_data_alert_waiting_validate',
          )}
          style={styles.message}
        />
      )}
      <View style={styles.rows}>
        {getPersonalRows(account, isCvuEnabled).map(({ titleKey, value }) => (
          <View key={titleKey} style={styles.row}>
            <TextView fontSize="BodyS" textColor="neutralDark" textAlign="Left">
              {t(titleKey)}
            </TextView>
            <TextView fontSize="SubheadlineM" textAlign="Left" nativeProps={{ selectable: true }}>
              {value}
            </TextView>
          </View>
        ))}
      </View>
    </Layout>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { alignItems: 'stretch', gap: Spacing.space8V, paddingTop: Spacing.space12V },
    message: { marginTop: Spacing.space12V },
    rows: { marginTop: Spacing.space16V },
    row: {
      gap: Spacing.space4V,
      paddingVertical: Spacing.space12V,
      borderTopWidth: 1,
      borderTopColor: theme.stroke.neutralLighter,
    },
    buttons: { width: '100%', gap: Spacing.space12V },
  });
