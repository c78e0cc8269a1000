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
  deleteApiKycClient: <Data>(path: string, options?: ServiceOptions) =>
    apiKycClient.delete<Data>(path, undefined, options),

  getApiWalletClient: apiWalletClient.get,
  postApiWalletClient: apiWalletClient.post,
  putApiWalletClient: apiWalletClient.put,
  patchApiWalletClient: apiWalletClient.patch,
  deleteApiWalletClient: <Data>(path: string, options?: ServiceOptions) =>
    apiWalletClient.delete<Data>(path, undefined, options),

  getApiZeltoCardClient: <Data>(path: string, country?: string, options?: ServiceOptions) =>
    apiZeltoCardClient(country).get<Data>(path, options),
  putApiZeltoCardClient: <Data>(path: string, country?: string, body?: unknown, options?: ServiceOptions) =>
    apiZeltoCardClient(country).put<Data>(path, body, options),
};

type Facade = typeof calls & {
  /** Options for requests that `cancelRequests` may cancel: `getApiWalletClient(path, facade.config)`. */
  config: Required<Pick<ServiceOptions, 'cancelToken'>>;
  /** Cancels all requests with this `config`. Returns a new facade for the next ones. */
  cancelRequests(): Facade;
};

function createFacade(): Facade {
  const controller = new AbortController();
  return {
    ...calls,
    config: { cancelToken: controller.signal },
    cancelRequests() {
      controller.abort('RequestCancellation');
      return createFacade();
    },
  };
}

/**
 * Sends the requests of the newer features to their services. Paths are relative to the service's address:
 * "api/v2/2fa/actions/". A call resolves with the response and rejects with an `ApiFailure`.
 */
export const ApiFacade = createFacade();
