import { settings } from '@/settings';
import { apiGatewayCard } from '../endpoints';
import { createServiceClient, type ServiceOptions } from './serviceClient';

const apiPelnaClient = createServiceClient(settings.hosts.authentication);
const apiKycClient = createServiceClient(settings.hosts.kyc);
const apiWalletClient = createServiceClient(settings.hosts.main);
const apiZeltoCardClient = (country?: string) => createServiceClient(apiGatewayCard(country));

const calls = {
  getApiPelnaClient: apiPelnaClient.get,
  postApiPelnaClient: apiPelnaClient.post,
  putApiPelnaClient: apiPelnaClient.put,
  patchApiPelnaClient: apiPelnaClient.patch,
  deleteApiPelnaClient: apiPelnaClient.delete,

  getApiKycClient: apiKycClient.get,
  postApiKycClient: apiKycClient.post,
  putApiKycClient: apiKycClient.put,
  patchApiKycClient: apiKycClient.patch,
  deleteApiKycClient: apiKycClient.delete,

  getApiWalletClient: apiWalletClient.get,
  postApiWalletClient: apiWalletClient.post,
  putApiWalletClient: apiWalletClient.put,
  patchApiWalletClient: apiWalletClient.patch,
  deleteApiWalletClient: apiWalletClient.delete,

  getApiZeltoCardClient: <Data>(path: string, country?: string, options?: ServiceOptions) =>
    apiZeltoCardClient(country).get<Data>(path, options),
  putApiZeltoCardClient: <Data>(path: string, country?: string, body?: unknown, options?: ServiceOptions) =>
    apiZeltoCardClient(country).put<Data>(path, body, options),
};

type Facade = typeof calls & {
  /** For requests that `cancelRequests` may end: `getApiWalletClient(path, facade.config)`. */
  config: Required<Pick<ServiceOptions, 'cancelToken'>>;
  /** The next requests take the facade that it answers. */
  cancelRequests(): Facade;
};

function createFacade(): Facade {
  const source = new AbortController();
  return {
    ...calls,
    config: { cancelToken: source.signal },
    cancelRequests() {
      source.abort('RequestCancellation');
      return createFacade();
    },
  };
}

/**
 * The way of the newer features to their services. Paths carry the service's version: "api/v2/2fa/actions/". A call
 * resolves with the answer and rejects with an `ApiFailure`.
 */
export const ApiFacade = createFacade();
