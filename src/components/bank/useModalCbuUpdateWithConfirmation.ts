import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { getZeltoBankAccounts } from '@/api/actions/zeltoBankAccountActions';
import { remoteKeys } from '@/store/constants/remoteNames';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { useCopy } from '../copy/useCopy';
import { useIsArgentine } from './useIsArgentine';
import { useRemoteConfigValue } from './useRemoteConfigValue';
import { useShownOnce } from './useShownOnce';

export function useModalCbuUpdateWithConfirmation() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const { copyWithNotice } = useCopy();
  const { value: isOn } = useRemoteConfigValue(remoteKeys.RC_CBU_MODAL_UPDATE_CONFIRMATION_ENABLED);
  const isArgentine = useIsArgentine();
  const account = useSelector((state: RootState) => state.zeltoBankAccounts.data?.[0]);
  const [isCheck, setCheck] = useState(false);

  useEffect(() => {
    dispatch(getZeltoBankAccounts());
  }, [dispatch]);

  const { bank_account_number, bank_account_type, bank_name, owner_name } = account ?? {};
  const { isVisible, close, onShow } = useShownOnce({
    mark: '@rcModalUpdateWithConfirmationEnabled',
    isDue: isArgentine && isOn === true,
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
