import { endpoints } from '@/api/endpoints';
import { createLatestRequest } from '@/api/latest';
import { type LoadOutcome, load } from '@/api/load';
import { getErrorMessage } from '@/api/outcome';
import { type ApiFailure, requireList } from '@/api/request/answer';
import { waitForOutcomes } from '@/api/unknownOutcome';
import { removeDuplicates } from '@/lib/core/removeDuplicates';
import {
  type DefiInvestmentsResponse,
  getAllDataSuccess,
  getAllInvestmentsAndProvidersDetail,
  getInvestmentsFailure,
  getInvestmentsRequest,
  getInvestmentsSuccess,
  getProvidersFailure,
  getProvidersRequest,
  getProvidersSuccess,
  getTermsAndConditionsFailure,
  getTermsAndConditionsRequest,
  getTermsAndConditionsSuccess,
} from '@/store/slices/defi';
import {
  type DefiOperationsState,
  operationsFailure,
  operationsRequest,
  operationsReset,
  operationsSuccess,
} from '@/store/slices/defiOperations';
import type { TermsAndConditionsState } from '@/store/slices/termsAndConditions';
import type { AppThunk } from '@/store/store';
import { type DefiProtocol, getOpportunities, groupOpportunities } from './defiModel';

const toErrorPayload = (failure: ApiFailure) => ({ error: getErrorMessage(failure) });

const investmentsRequest = createLatestRequest();
const providersRequest = createLatestRequest();

/** Loads the customer's investments in DeFi protocols. The old list stays visible meanwhile. */
export const loadInvestments = () =>
  load({
    request: getInvestmentsRequest({ isRefresh: true }),
    isBackground: true,
    latest: investmentsRequest,
    before: waitForOutcomes,
    send: (api, signal) => api.get<DefiInvestmentsResponse>(endpoints.getDefiInvestments, { signal }),
    success: ({ data }) => getInvestmentsSuccess({ ...data, results: requireList(data.results) }),
    failure: (failure) => getInvestmentsFailure(toErrorPayload(failure)),
  });

/** Loads the offers of the DeFi protocols. */
export const getProviders = (): AppThunk<Promise<LoadOutcome>> => async (dispatch) => {
  const outcome = await dispatch(
    load({
      request: getProvidersRequest({ isRefresh: true }),
      isBackground: true,
      latest: providersRequest,
      send: (api, signal) => api.get<{ results?: DefiProtocol[] }>(endpoints.getDefiProviders, { signal }),
      success: ({ data }) => getProvidersSuccess(getOpportunities(requireList(data.results))),
      failure: (failure) => getProvidersFailure(toErrorPayload(failure)),
    }),
  );
  if (outcome.status === 'done') dispatch(getAllData());
  return outcome;
};

const DASHBOARD_INVESTMENTS = 4;

const keyById = <Entry extends { id: number }>(entries: readonly Entry[]): Record<string, Entry> =>
  Object.fromEntries(entries.map((entry) => [entry.id, entry]));

/** Stores the combined data of the dashboard and of the details. */
const getAllData = (): AppThunk => (dispatch, getState) => {
  const { investments, providers, header } = getState().defi.dashboard;
  const { results = [] } = investments.data;
  dispatch(
    getAllDataSuccess([
      {
        header: header.data,
        data: results.slice(0, DASHBOARD_INVESTMENTS),
        footer: providers.data,
        ProtocolsAgruped: groupOpportunities(providers.data),
      },
    ]),
  );
  dispatch(
    getAllInvestmentsAndProvidersDetail({
      investmentsAnnexed: keyById(results),
      providersAnnexed: keyById(providers.data),
    }),
  );
};

/** Loads the terms for DeFi. If the customer's country has none, they count as accepted. */
export const getTermsAndConditions = (code: string) =>
  load({
    request: getTermsAndConditionsRequest(),
    send: (api) => api.get<TermsAndConditionsState['data']>(endpoints.termsAndConditionsUrl),
    success: ({ data }) => {
      const terms = requireList(data?.all).findLast((entry) => entry.code === code);
      return getTermsAndConditionsSuccess(terms ?? { accepted: true });
    },
    failure: (failure) => getTermsAndConditionsFailure(toErrorPayload(failure)),
  });

/** Accepts the terms for DeFi. */
export const setTermsAndConditions = (): AppThunk<Promise<LoadOutcome>> => (dispatch, getState) => {
  const terms = getState().defi.onBoarding.data;
  return dispatch(
    load({
      request: getTermsAndConditionsRequest(),
      send: (api) => api.post(endpoints.aceptedTermsAndConditionsUrl, { tyc: terms.id }),
      success: () => getTermsAndConditionsSuccess({ ...terms, accepted: true }),
      failure: (failure) => getTermsAndConditionsFailure(toErrorPayload(failure)),
      changes: { isResponseComplete: true, reload: () => getTermsAndConditions(terms.code ?? '') },
    }),
  );
};

const movementsRequest = createLatestRequest();

type MovementsPage = NonNullable<DefiOperationsState['data']>;

/** Loads a page of the transactions of one investment, or of all, and appends it to the list. */
export const getMovementsPaginatedList = (page: number, investmentId?: number) =>
  load({
    request: operationsRequest(),
    latest: movementsRequest,
    send: (api, signal) =>
      api.get<MovementsPage>(endpoints.getDeFiMovementsPaginatedList(page, investmentId), { signal }),
    success: ({ data }, { defiOperations }) => {
      const previousPages = defiOperations.data?.results ?? [];
      return operationsSuccess({
        ...data,
        results: removeDuplicates([...previousPages, ...requireList(data.results)]),
      });
    },
    failure: (failure) => operationsFailure(toErrorPayload(failure)),
  });

/** Empties the list when its screen closes, and ignores the response to a running request. */
export const resetMovements = (): AppThunk => (dispatch) => {
  movementsRequest.forget();
  dispatch(operationsReset());
};
