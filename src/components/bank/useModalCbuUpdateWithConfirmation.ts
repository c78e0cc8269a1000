import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useExchangeAccount } from '@/money/accounts/useExchangeAccount';
import { remoteKeys } from '@/store/constants/remoteNames';
import { useCopy } from '../copy/useCopy';
import { useIsArgentine } from './useIsArgentine';
import { useRemoteConfigValue } from './useRemoteConfigValue';
import { useShowOnce } from './useShowOnce';

export function useModalCbuUpdateWithConfirmation() {
  const { t } = useTranslation();
  const { copyWithAlert } = useCopy();
  const { value: isEnabled } = useRemoteConfigValue(remoteKeys.RC_CBU_MODAL_UPDATE_CONFIRMATION_ENABLED);
  const isArgentine = useIsArgentine();
  const shouldShow = isArgentine && isEnabled === true;
  const { account } = useExchangeAccount();
  const [isCheck, setCheck] = useState(false);

  const { bank_account_number, bank_account_type, bank_name, owner_name } = account ?? {};
  const { isVisible, close, onShow } = useShowOnce({
    storageKey: '@rcModalUpdateWithConfirmationEnabled',
    shouldShow,
    isReady: bank_account_number !== undefined,
  });

  return {
    bank_account_number,
    bank_account_type,
    bank_name,
    owner_name,
    isVisible,
    onShow,
    isCheck,
    writeToClipboard: () => copyWithAlert(bank_account_number ?? ''),
    onPress: close,
    onPressCheck: () => setCheck(!isCheck),
    t,
  };
}
