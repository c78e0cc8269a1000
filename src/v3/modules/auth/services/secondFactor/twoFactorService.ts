import { ApiFacade } from '@/api/services/ApiFacade';
import { ServiceResponse } from '@/api/services/ServiceResponse';
import type { TwoFactorMethod } from '@/store/slices/login';
import type { MethodType, OtpActionType } from './methodTypes';

/** Identifies this installation of the application and tells how the back end can reach it. */
export interface DeviceFields {
  fcm_id?: string;
  unique_device_id?: string;
  device_name?: string;
}

interface NewMethod extends DeviceFields {
  method: MethodType;
  name: string;
  /** Phone number in international format. */
  number?: string;
  otp?: string;
}

interface GeneratorHolder extends DeviceFields {
  name: string;
  method: typeof import('./methodTypes').MethodTypes.APP;
  otp: string;
  /** During a login, username and password replace the session. Otherwise both are null. */
  username: string | null;
  password: string | null;
}

type Envelope<Data> = Parameters<typeof ServiceResponse.handleResponseSuccess<Data>>[0];

const throwEnvelope = (failure: unknown): never => {
  throw ServiceResponse.handleResponseError(failure);
};

/** For responses without an envelope: the error code comes from the HTTP status. */
const throwStatus = (failure: unknown): never => {
  throw ServiceResponse.handleOldResponseError(failure);
};

const encodeId = (persistentId: string) => encodeURIComponent(persistentId);

/** Creates a second factor. It becomes active only once `confirm2faMethod` has sent its first code. */
export async function create2faMethod(body: NewMethod): Promise<TwoFactorMethod> {
  const response = await ApiFacade.postApiPelnaClient<Envelope<TwoFactorMethod>>(
    'api/v2/2fa/devices/',
    body,
  ).catch(throwEnvelope);
  return response.data.data;
}

export async function delete2faMethod(persistentId: string, otp: string): Promise<Record<string, never>> {
  await ApiFacade.deleteApiPelnaClient(`api/2fa/devices/${encodeId(persistentId)}/`, { otp }).catch(
    throwStatus,
  );
  return {};
}

/** Loads the customer's second factors. Resolves with undefined if that fails. */
const fetchMethods = () =>
  ApiFacade.getApiPelnaClient<TwoFactorMethod[]>('api/2fa/devices/').then(
    ({ data }) => (Array.isArray(data) ? data : undefined),
    () => undefined,
  );

/**
 * Whether the back end no longer knows this second factor. A 404 doesn't prove it, because it may come from a
 * proxy.
 */
export const isMethodGone = async (persistentId: string): Promise<boolean> =>
  (await fetchMethods())?.every(({ persistent_id }) => persistent_id !== persistentId) ?? false;

/** Registers this installation as the holder of the customer's own code generator. */
export async function updateZeltoGenerator(persistentId: string, body: GeneratorHolder) {
  const response = await ApiFacade.putApiPelnaClient<Envelope<unknown>>(
    `api/v2/2fa/devices/${encodeId(persistentId)}/`,
    body,
    { withoutSession: body.username !== null },
  ).catch(throwStatus);
  return ServiceResponse.handleResponseSuccess(response.data);
}

/** Asks the back end whether an action must be confirmed with a one-time code: `data.needotp`. */
export async function validateNeedOTP(question: { action: OtpActionType; method: MethodType }) {
  const response = await ApiFacade.postApiPelnaClient<Envelope<{ needotp: boolean }>>(
    'api/v2/2fa/actions/',
    question,
  ).catch(throwEnvelope);
  return ServiceResponse.handleResponseSuccess(response.data);
}

/**
 * Confirms a second factor with its first code, which works only once. If the request fails, the list of
 * second factors tells whether the code was accepted and only the response was lost.
 */
export async function confirm2faMethod(persistentId: string, body: { otp: string }): Promise<void> {
  try {
    await ApiFacade.putApiPelnaClient(`api/2fa/devices/${encodeId(persistentId)}/confirm/`, body);
  } catch (failure) {
    const method = (await fetchMethods())?.find(({ persistent_id }) => persistent_id === persistentId);
    if (!method?.confirmed) throw failure;
  }
}
