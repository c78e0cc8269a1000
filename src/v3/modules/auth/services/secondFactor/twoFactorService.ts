import { ApiFacade } from '@/api/services/ApiFacade';
import { ServiceResponse } from '@/api/services/ServiceResponse';
import type { TwoFactorMethod } from '@/store/slices/login';
import type { MethodType, OtpActionType } from './methodTypes';

/** How the service reaches this installation of the application. */
export interface DeviceFields {
  fcm_id?: string;
  unique_device_id?: string;
  device_name?: string;
}

interface NewMethod extends DeviceFields {
  method: MethodType;
  name: string;
  /** International form. */
  number?: string;
  otp?: string;
}

interface GeneratorHolder extends DeviceFields {
  name: string;
  method: typeof import('./methodTypes').MethodTypes.APP;
  otp: string;
  /** In place of a session. */
  username: string | null;
  password: string | null;
}

type Envelope<Data> = Parameters<typeof ServiceResponse.handleResponseSuccess<Data>>[0];

const throwEnvelope = (failure: unknown): never => {
  throw ServiceResponse.handleResponseError(failure);
};

/** For answers without an envelope: the code comes from the status. */
const throwStatus = (failure: unknown): never => {
  throw ServiceResponse.handleOldResponseError(failure);
};

const device = (persistentId: string) => encodeURIComponent(persistentId);

/** The new device; it counts only once `confirm` has taken its first code. */
export async function create2faMethod(body: NewMethod): Promise<TwoFactorMethod> {
  const answer = await ApiFacade.postApiPelnaClient<Envelope<TwoFactorMethod>>(
    'api/v2/2fa/devices/',
    body,
  ).catch(throwEnvelope);
  return answer.data.data;
}

export async function delete2faMethod(persistentId: string, otp: string): Promise<Record<string, never>> {
  await ApiFacade.deleteApiPelnaClient(`api/2fa/devices/${device(persistentId)}/`, { otp }).catch(
    throwStatus,
  );
  return {};
}

/** The customer's methods; nothing when they can't be read. */
const knownMethods = () =>
  ApiFacade.getApiPelnaClient<TwoFactorMethod[]>('api/2fa/devices/').then(
    ({ data }) => (Array.isArray(data) ? data : undefined),
    () => undefined,
  );

/** Whether the service knows this method no more. A 404 may come from somebody in between. */
export const isMethodGone = async (persistentId: string): Promise<boolean> =>
  (await knownMethods())?.every(({ persistent_id }) => persistent_id !== persistentId) ?? false;

/** Makes this installation the holder of the user's own code generator. */
export async function updateZeltoGenerator(persistentId: string, body: GeneratorHolder) {
  const answer = await ApiFacade.putApiPelnaClient<Envelope<unknown>>(
    `api/v2/2fa/devices/${device(persistentId)}/`,
    body,
    { withoutSession: body.username !== null },
  ).catch(throwStatus);
  return ServiceResponse.handleResponseSuccess(answer.data);
}

/** Whether an action must be proved with a one-time code: `data.needotp`. */
export async function validateNeedOTP(question: { action: OtpActionType; method: MethodType }) {
  const answer = await ApiFacade.postApiPelnaClient<Envelope<{ needotp: boolean }>>(
    'api/v2/2fa/actions/',
    question,
  ).catch(throwEnvelope);
  return ServiceResponse.handleResponseSuccess(answer.data);
}

/** A code is taken once. After a failure the list tells whether it has been: its answer may have been lost. */
export async function confirm2faMethod(persistentId: string, body: { otp: string }): Promise<void> {
  try {
    await ApiFacade.putApiPelnaClient(`api/2fa/devices/${device(persistentId)}/confirm/`, body);
  } catch (failure) {
    const method = (await knownMethods())?.find(({ persistent_id }) => persistent_id === persistentId);
    if (!method?.confirmed) throw failure;
  }
}
