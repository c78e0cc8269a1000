import { Loader } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { setCurrency, setFlow } from '@/api/actions/tagActions';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { FeatureUnavailable } from '@/components/FeatureUnavailable';
import { useTag } from '@/money/gateways/useGateways';
import { plainStorage } from '@/platform/plainStorage';
import { FLOWS } from '@/store/slices/tag';
import { useAppDispatch } from '@/store/useAppDispatch';
import { ONBOARDING_KEY } from '../onboardingKey';

/**
 * Entry of a transfer to a payment handle. Replaces itself with the first screen, unless such transfers are
 * closed at the moment.
 */
export default function Tag() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const currency = useRouteParams('Tag')?.currency;
  const { state, isTagUnavailable } = useTag();
  const isClosed = isTagUnavailable(currency);
  const canStart = state !== 'loading' && !isClosed;
  useEffect(() => {
    if (!canStart) return;
    let isOpen = true;
    if (currency) dispatch(setCurrency(currency));
    dispatch(setFlow(currency ? FLOWS.CRYPTO_DETAIL : FLOWS.HOME));
    // If storage can't be read, the onboarding is shown again.
    plainStorage
      .getItem(ONBOARDING_KEY)
      .catch(() => null)
      .then((onboardingRecord) => {
        const firstScreen = onboardingRecord ? 'TagUserSelection' : 'TagOnboarding';
        if (isOpen) navigationService.replace(firstScreen, { currency });
      });
    return () => {
      isOpen = false;
    };
  }, [canStart, currency, dispatch]);

  if (isClosed) return <FeatureUnavailable text={t('zelto_tag_closed')} />;
  return state === 'loading' ? <Loader /> : null;
}
