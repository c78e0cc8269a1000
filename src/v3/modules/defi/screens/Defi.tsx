import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { navigationService, openRoute, useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { loadIfStale, retry as reload } from '@/money/resources/refresh';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { investmentsResource, offersResource } from '@/money/yields/defiResources';
import type { RootState } from '@/store/rootReducer';
import { DefiDashboard } from '../components/DefiDashboard';
import { DefiOnBoarding } from '../components/DefiOnBoarding';
import { DefiSkeletonDashboard } from '../components/DefiSkeletonDashboard';
import { DefiEventName, logDefiEvent } from '../defiEvents';
import { useFailureToast, useOnFocus, useRegularReload } from '../useDefiLists';
import { useDefiTerms } from '../useDefiTerms';

/** The screens that the `screen` parameter may open. A link can contain any name, so others are ignored. */
const LIST_SCREENS = ['DefiProvidersAndInvestmentsList', 'DefiProvidersForCurrency', 'DefiMovementsList'];

/** Start screen of DeFi. It shows its content only after the customer has accepted any pending terms. */
export default function Defi() {
  const { screen, params } = useRouteParams('Defi') ?? {};
  const investments = useResources(investmentsResource);
  useResources(offersResource);
  // The states above stay "success" if the lists can't be loaded again.
  const hasListFailed = useSelector(({ defi: { dashboard } }: RootState) =>
    Boolean(dashboard.investments.isError || dashboard.providers.isError),
  );
  const terms = useDefiTerms();
  const isReloading = useRegularReload();
  useScreenTitle('DeFi');
  useOnFocus(() => {
    logDefiEvent({ name: DefiEventName.VIEW_DEFI_HOME, type: 'view' });
    loadIfStale(resources.totals, { maxAgeMs: 0 });
  });
  useEffect(() => {
    if (screen && LIST_SCREENS.includes(screen)) openRoute({ name: screen, params: { id: params?.id } });
  }, [screen, params?.id]);

  // The offers aren't required, so that customers can reach their investments even if the offers can't be
  // loaded.
  const requiredStates = [investments.state, terms.state];
  const hasAnyError = requiredStates.includes('error') || hasListFailed;
  const retry = () => {
    reload([investmentsResource, offersResource, resources.totals]);
    terms.load();
  };
  useFailureToast(hasAnyError, retry);

  if (isReloading || requiredStates.includes('loading')) return <DefiSkeletonDashboard />;
  if (requiredStates.includes('error')) {
    return (
      <Page>
        <LoadError onRetry={retry} />
      </Page>
    );
  }
  if (terms.state === 'pending') {
    return (
      <>
        <DefiSkeletonDashboard />
        <DefiOnBoarding link={terms.link} onAccept={terms.accept} onLeave={navigationService.goBack} />
      </>
    );
  }
  return <DefiDashboard />;
}
