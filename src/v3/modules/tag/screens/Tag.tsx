import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { setCurrency, setFlow } from '@/api/actions/tagActions';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { plainStorage } from '@/platform/plainStorage';
import { FLOWS } from '@/store/slices/tag';
import { ONBOARDING_KEY } from '../onboardingKey';

/** Leads to the first screen of a transfer and is gone. */
export default function Tag() {
  const dispatch = useDispatch();
  const currency = useRouteParams('Tag')?.currency;
  useEffect(() => {
    let isWanted = true;
    if (currency) dispatch(setCurrency(currency));
    dispatch(setFlow(currency ? FLOWS.CRYPTO_DETAIL : FLOWS.HOME));
    // Whoever can't be remembered is told once more.
    plainStorage
      .getItem(ONBOARDING_KEY)
      .catch(() => null)
      .then((seen) => {
        if (isWanted) navigationService.replace(seen ? 'TagUserSelection' : 'TagOnboarding', { currency });
      });
    return () => {
      isWanted = false;
    };
  }, [currency, dispatch]);
  return null;
}
