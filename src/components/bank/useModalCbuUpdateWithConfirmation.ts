import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useExchangeAccount } from '@/money/accounts/useExchangeAccount';
import { remoteKeys } from '@/store/constants/remoteNames';
import { useCopy } from '../copy/useCopy';
import { useIsArgentine } from './useIsArgentine';
import { useRemoteConfigValue } from './useRemoteConfigValue';
import { useShownOnce } from './useShownOnce';

export function useModalCbuUpdateWithConfirmation() {
  const { t } = useTranslation();
  const { copyWithNotice } = useCopy();
  const { value: isOn } = useRemoteConfigValue(remoteKeys.RC_CBU_MODAL_UPDATE_CONFIRMATION_ENABLED);
  const isArgentine = useIsArgentine();
  const isDue = isArgentine && isOn === true;
  const { account } = useExchangeAccount({ isNeeded: isDue });
  const [isCheck, setCheck] = useState(false);

  const { bank_account_number, bank_account_type, bank_name, owner_name } = account ?? {};
  const { isVisible, close, onShow } = useShownOnce({
    mark: '@rcModalUpdateWithConfirmationEnabled',
    isDue,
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
    writeToClipboard: () => copyWithNotice(bank_account_number ?? ''),
    onPress: close,
    onPressCheck: () => setCheck(!isCheck),
    t,
  };
}
