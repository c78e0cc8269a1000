import { Loader } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { getAccountData } from '@/api/actions/accountActions';
import { KycSchema } from '@/store/constants/accountConstants';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { checkCanQuessaUpgrade, getQuessaUpgradeStartValidation } from '../../services/premium';
import { QuessaUpgradeIntro } from './QuessaUpgradeIntro';
import { QuessaUpgradeWebview } from './QuessaUpgradeWebview';

function useQuessaUpgrade() {
  const dispatch = useAppDispatch();
  const { data, isLoading } = useSelector((state: RootState) => state.account);
  const language = useSelector((state: RootState) => state.user.data?.language ?? '');
  // Reloads the account: the customer may have applied for the programme or joined it since the last load.
  const [isReloaded, setReloaded] = useState(false);
  useEffect(() => {
    dispatch(getAccountData(true)).then(() => setReloaded(true));
  }, [dispatch]);

  return {
    canQuessaUpgrade: checkCanQuessaUpgrade(data.is_otc_applicant, data.is_otc_account, data.schemas),
    country: data.country ?? '',
    language,
    isAccountLoading: isLoading || !isReloaded,
  };
}

/**
 * Screen for joining the premium programme. This requires another identity check, which runs on a web page.
 */
export default function QuessaUpgradeRoot() {
  const { canQuessaUpgrade, country, language, isAccountLoading } = useQuessaUpgrade();
  const dispatch = useAppDispatch();
  const [isStarting, setStarting] = useState(false);
  /** Parameters of the web page. Undefined until the validation has been started. */
  const [pageParams, setPageParams] = useState<{ token: string; kycId: string }>();

  const startValidation = async () => {
    setStarting(true);
    const { token, kyc_id: kycId, brivo } = (await dispatch(getQuessaUpgradeStartValidation())) ?? {};
    if (token && kycId && brivo) setPageParams({ token, kycId });
    setStarting(false);
  };

  if (pageParams) {
    return (
      <QuessaUpgradeWebview {...pageParams} country={country} schema={KycSchema.QUESSA} language={language} />
    );
  }
  if (isStarting || isAccountLoading) return <Loader />;
  return <QuessaUpgradeIntro startValidation={startValidation} canQuessaUpgrade={canQuessaUpgrade} />;
}
