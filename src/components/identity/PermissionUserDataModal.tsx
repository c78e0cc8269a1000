import { NorvelaButton, NorvelaModal } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Linking, Platform } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { setAdvertisingIdAllowed } from '@/platform/attribution';
import { plainStorage } from '@/platform/plainStorage';
import { TERMS_PRIVACY_BY_COUNTRY } from '@/store/constants/links';
import { storedKeys } from '@/store/constants/storedKeys';
import type { RootState } from '@/store/rootReducer';

interface PermissionUserDataModalProps {
  /** Where the dialog is shown, for the analytics events. */
  origin?: string;
  /** Called if the user refuses. Without it, the refusal is stored. */
  customClose?: () => void;
  /** Asks again even if a refusal is stored. */
  modalPersist?: boolean;
  /** Leaves the advertising identifier out, because the identity check must not depend on it. */
  isIdentityCheck?: boolean;
}

/** Only Android's store requires the question for the user's consent. */
async function shouldAskForConsent(isRefusalIgnored: boolean): Promise<boolean> {
  if (Platform.OS !== 'android') return false;
  const storedAnswer = await plainStorage.getItem(storedKeys.CONSENT_KEY);
  if (storedAnswer === null) return true;
  return isRefusalIgnored && JSON.parse(storedAnswer) === false;
}

/** Dialog that asks for permission to process the user's data, and stores the answer. */
export function PermissionUserDataModal({
  origin = '',
  customClose,
  modalPersist = false,
  isIdentityCheck = false,
}: PermissionUserDataModalProps) {
  const { t } = useTranslation();
  const country = useSelector((state: RootState) => state.account.data.country);
  const [isVisible, setVisible] = useState(false);
  const logModalEvent = (name: string) =>
    logEvent(actionEvent(`permission_user_data_modal_${name}`, { origin }));

  useEffect(() => {
    let isLatest = true;
    shouldAskForConsent(modalPersist).then(
      (shouldAsk) => {
        if (isLatest) setVisible(shouldAsk);
      },
      () => undefined,
    );
    return () => {
      isLatest = false;
    };
  }, [modalPersist]);

  const accept = async () => {
    try {
      await plainStorage.setItem(storedKeys.CONSENT_KEY, 'true');
      if (!isIdentityCheck) await setAdvertisingIdAllowed(true);
    } catch {
      // The answer couldn't be stored, so the dialog opens again.
      setVisible(true);
    }
    logModalEvent('button_accept');
  };
  const reject = () => {
    logModalEvent('button_reject');
    if (!isIdentityCheck) setAdvertisingIdAllowed(false).catch(() => undefined);
    if (customClose) customClose();
    else plainStorage.setItem(storedKeys.CONSENT_KEY, 'false').catch(() => undefined);
  };
  const openPrivacyPage = () => {
    Linking.openURL(TERMS_PRIVACY_BY_COUNTRY(country)).catch(() => undefined);
    logModalEvent('link_privacy');
  };

  return (
    <NorvelaModal
      type="News"
      priority="notice"
      show={isVisible}
      mustAnswer
      onClose={() => setVisible(false)}
      iconProps={{ iconName: 'IllustrationAccessSecurity' }}
      title={t('terms_and_conditions')}
      subtitle={t(isIdentityCheck ? 'identity_check_consent' : 'mobile_permission_user_data_modal_paragraph')}
      buttonProps={{ text: t('accept'), testID: 'modal-button-tyc-accept', buttonOnPress: accept }}
      buttonSecondaryProps={{ text: t('reject'), testID: 'modal-button-tyc-reject', buttonOnPress: reject }}
    >
      <NorvelaButton
        buttonType="TEXT_LINK"
        buttonSize="LARGE"
        text={t('terms_and_conditions')}
        testID="modal-button-tyc"
        onPress={openPrivacyPage}
      />
    </NorvelaModal>
  );
}
