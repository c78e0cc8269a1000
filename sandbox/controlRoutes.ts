import type { Control } from './control.ts';
import { isRecord } from './http/fields.ts';
import { Refusal } from './http/refusal.ts';
import type { ReceivedRequest } from './http/request.ts';

/**
 * Calls a function of the control over HTTP, for browser tests and curl: POST /control/<function> with a JSON
 * array of the arguments. The response is the function's result.
 */
export async function answerControl(
  { method, path, body }: ReceivedRequest,
  control: Control,
): Promise<unknown> {
  const name = path.slice('/control/'.length);
  // `world` is no function, but the whole state.
  const isFunctionName = Object.hasOwn(control, name) && name !== 'world';
  const controlFunction: unknown = isFunctionName ? control[name as keyof Control] : undefined;
  if (typeof controlFunction !== 'function') throw new Refusal(404, `No such function: ${name}`);
  if (method !== 'POST') throw new Refusal(405, 'The control takes POST.');
  const isEmptyRecord = isRecord(body) && Object.keys(body).length === 0;
  const functionArguments = body === undefined || isEmptyRecord ? [] : body;
  if (!Array.isArray(functionArguments)) throw new Refusal(400, 'The body must be the list of arguments.');
  try {
    return (await controlFunction(...functionArguments)) ?? null;
  } catch (error) {
    throw new Refusal(400, String(error));
  }
}
