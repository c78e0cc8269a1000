import { cepConstants } from '@/store/constants/cepConstants';
import type { CepAddress } from '@/store/slices/cep';
import { endpoints } from '../endpoints';
import { createLatestRequest } from '../latest';
import { load } from '../load';
import { pathSegment } from '../pathSegment';

const lookups = createLatestRequest();

/**
 * Looks up the address of a Brazilian postal code, as typed. The lookup is a third-party service, so it gets
 * none of our headers.
 */
export const getCEP = (cep: string) =>
  load<CepAddress & { erro?: unknown }, { data?: CepAddress; error?: unknown }>({
    request: cepConstants.REQUEST_GET_CEP,
    send: (api, signal) => api.get(endpoints.CEPUrl(pathSegment(cep, 'text')), { signal }),
    // The lookup sets `erro` if the postal code doesn't exist.
    success: ({ data }) =>
      data.erro
        ? { type: cepConstants.FAILURE_GET_CEP, payload: { error: data.erro } }
        : { type: cepConstants.SUCCESS_GET_CEP, payload: { data } },
    failure: cepConstants.FAILURE_GET_CEP,
    config: async () => ({ headers: {} }),
    latest: lookups,
  });
