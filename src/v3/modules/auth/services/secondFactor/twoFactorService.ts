import { Aborted, ApiFailure } from '@/api/request/answer';
import { ApiFacade } from '@/api/services/ApiFacade';
import { ServiceResponse } from '@/api/services/ServiceResponse';
import type { TwoFactorMethod } from '@/store/slices/login';
import { type MethodType, MethodTypes, type OtpActionType } from './methodTypes';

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
  method: typeof MethodTypes.APP;
  otp: string;
  /** During a login, username and password replace the session. Otherwise both are null. */
  username: string | null;
  password: string | null;
}

type Envelope<Data> = Parameters<typeof ServiceResponse.handleResponseSuccess<Data>>[0];

/** For services that send their failures in an envelope. */
const throwServiceError = (failure: unknown): never => {
  throw ServiceResponse.handleResponseError(failure);
};

/** For services without an envelope: the error code follows from the HTTP status. */
const throwStatusError = (failure: unknown): never => {
  throw ServiceResponse.handleOldResponseError(failure);
};

/** Creates a second factor. It becomes active only once `confirm2faMethod` has sent its first code. */
export async function create2faMethod(body: NewMethod): Promise<TwoFactorMethod> {
  const response = await ApiFacade.postApiPelnaClient<Envelope<TwoFactorMethod>>(
    'api/v2/2fa/devices/',
    body,
  ).catch(throwServiceError);
  return response.data.data;
}

export async function delete2faMethod(persistentId: string, otp: string): Promise<Record<string, never>> {
  const path = `api/2fa/devices/${encodeURIComponent(persistentId)}/`;
  await ApiFacade.deleteApiPelnaClient(path, { otp }).catch(throwStatusError);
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
export async function isMethodGone(persistentId: string): Promise<boolean> {
  const methods = await fetchMethods();
  return methods?.every(({ persistent_id }) => persistent_id !== persistentId) ?? false;
}

/** Registers this installation as the holder of the customer's own code generator. */
export async function updateZeltoGenerator(persistentId: string, body: GeneratorHolder) {
  const response = await ApiFacade.putApiPelnaClient<Envelope<unknown>>(
    `api/v2/2fa/devices/${encodeURIComponent(persistentId)}/`,
    body,
    { withoutSession: body.username !== null },
  ).catch(throwStatusError);
  return ServiceResponse.handleResponseSuccess(response.data);
}

/** Returns whether an action must be confirmed with a one-time code, as `data.needotp`. */
export async function validateNeedOTP(body: { action: OtpActionType; method: MethodType }) {
  const response = await ApiFacade.postApiPelnaClient<Envelope<{ needotp: boolean }>>(
    'api/v2/2fa/actions/',
    body,
  ).catch(throwServiceError);
  return ServiceResponse.handleResponseSuccess(response.data);
}

/**
 * Confirms a second factor with its first code, which works only once. If the request fails, the list of
 * second factors tells whether the code was accepted and only the response was lost.
 */
export async function confirm2faMethod(
  { persistent_id, method }: TwoFactorMethod,
  body: { otp: string },
): Promise<void> {
  try {
    await ApiFacade.putApiPelnaClient(`api/2fa/devices/${encodeURIComponent(persistent_id)}/confirm/`, body);
  } catch (failure) {
    // After a logout, the list would be refused too.
    if (failure instanceof Aborted) throw failure;
    const methods = await fetchMethods();
    if (methods?.some((entry) => entry.persistent_id === persistent_id && entry.confirmed)) return;
    // After a refusal, the application's own generator is removed from the phone. Without the list it must
    // stay, because an earlier try may have used the code and activated the generator.
    throw methods || method !== MethodTypes.APP ? failure : new ApiFailure();
  }
}
