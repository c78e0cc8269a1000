import type { IncomingHttpHeaders } from 'node:http';
import type { Customer } from '../world/customers.ts';
import type { Session } from '../world/sessions.ts';
import type { World } from '../world/world.ts';
import { type Fields, readFields, type Values } from './fields.ts';
import type { Part } from './multipart.ts';
import { Refusal, Reply } from './refusal.ts';
import type { ReceivedRequest } from './request.ts';

/**
 * What a request must carry. `session`: an access token, the device and the language. `device`: the device
 * and the language. `deviceId`: only the device. `token`: only an access token, because the Web3 wallet's
 * clients send neither device nor language. `nothing`: none of these, because outside services don't know the
 * exchange's headers.
 */
export type Needs = 'session' | 'token' | 'device' | 'deviceId' | 'nothing';

type ParameterNames<Path extends string> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? Name | ParameterNames<Rest>
  : Path extends `${string}:${infer Name}`
    ? Name
    : never;

interface ServiceRequest<Path extends string, Body extends Fields, Query extends Fields, N extends Needs> {
  params: Record<ParameterNames<Path>, string>;
  body: Values<Body>;
  query: Values<Query>;
  /** The unparsed query, for names that appear several times. */
  search: string;
  parts: Part[];
  /** The JSON body, without any check of its fields. */
  given: unknown;
  headers: IncomingHttpHeaders;
  /** Language of the caller's texts: "es-AR", "pt", "en", … */
  language: string;
  deviceId: string;
  /** The address by which the caller reached the server. */
  origin: string;
  customer: N extends 'session' | 'token' ? Customer : undefined;
  session: N extends 'session' | 'token' ? Session : undefined;
}

interface RouteDefinition<Path extends string, Body extends Fields, Query extends Fields, N extends Needs> {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** Must match exactly, also in its trailing slash. `:name` stands for one segment. */
  path: Path;
  needs: N;
  body?: Body;
  query?: Query;
  /**
   * How the body is read. `fields`, the default, checks it against `body`. With `form` the route reads
   * `parts` itself, and with `any` it reads `given`, for bodies that have several shapes.
   */
  reads?: 'fields' | 'form' | 'any';
  /** Returns the body of the response, or a `Reply` if the status isn't 200. */
  answer(request: ServiceRequest<Path, Body, Query, N>, world: World): unknown;
}

export interface Route {
  method: string;
  pattern: RegExp;
  needs: Needs;
  answer(received: ReceivedRequest, params: Record<string, string>, world: World): Promise<Reply>;
}

export interface Service {
  /** Path prefix of the host that this service stands for. */
  prefix: string;
  routes: Route[];
}

export function route<
  const Path extends string,
  N extends Needs,
  Body extends Fields = Record<never, never>,
  Query extends Fields = Record<never, never>,
>(definition: RouteDefinition<Path, Body, Query, N>): Route {
  const { method, path, needs, body, query, reads = 'fields' } = definition;
  return {
    method,
    needs,
    pattern: new RegExp(`^${path.replace(/[.?]/g, '\\$&').replace(/:(\w+)/g, '(?<$1>[^/]+)')}$`),
    async answer(received, params, world) {
      const caller = identify(received, needs, world);
      const request = {
        params,
        query: readFields(query ?? {}, received.query),
        search: received.search,
        body: reads === 'fields' ? readFields(body ?? {}, readJson(received)) : {},
        parts: reads === 'form' ? readForm(received) : [],
        given: reads === 'any' ? readJson(received) : undefined,
        headers: received.headers,
        origin: received.origin,
        ...caller,
      };
      world.scheduler.catchUp();
      const result = await definition.answer(request as ServiceRequest<Path, Body, Query, N>, world);
      return result instanceof Reply ? result : new Reply(200, result);
    },
  };
}

export async function answerFrom(
  services: Service[],
  received: ReceivedRequest,
  world: World,
): Promise<Reply> {
  const matches = services
    .filter(({ prefix }) => received.path.startsWith(`${prefix}/`))
    .flatMap(({ prefix, routes }) =>
      routes.flatMap((candidate) => {
        const match = candidate.pattern.exec(received.path.slice(prefix.length));
        return match ? [{ candidate, groups: match.groups ?? {} }] : [];
      }),
    );
  if (matches.length === 0) throw new Refusal(404, 'Not found.');
  // A route with a fixed segment takes precedence over one with a parameter.
  const [found] = matches
    .filter(({ candidate }) => candidate.method === received.method)
    .sort((one, other) => Object.keys(one.groups).length - Object.keys(other.groups).length);
  if (!found) throw new Refusal(405, `Method "${received.method}" not allowed.`);
  return found.candidate.answer(received, decodeParams(found.groups), world);
}

function decodeParams(groups: Record<string, string> = {}): Record<string, string> {
  try {
    return Object.fromEntries(
      Object.entries(groups).map(([name, value]) => [name, decodeURIComponent(value)]),
    );
  } catch {
    throw new Refusal(404, 'Not found.');
  }
}

function identify({ headers }: ReceivedRequest, needs: Needs, world: World) {
  const header = (name: string) => String(headers[name] ?? '');
  const deviceId = header('x-mobile-device-id');
  const language = header('qz-accept-language');
  const anonymous = { deviceId, language, customer: undefined, session: undefined };
  if (needs === 'nothing') {
    const ours = ['authorization', 'x-mobile-device-id', 'qz-accept-language', 'country'].find(
      (name) => headers[name],
    );
    if (ours) throw new Refusal(403, `The header ${ours} has no business here.`);
    return anonymous;
  }
  const authenticated = () => ({ ...anonymous, ...world.sessions.authenticate(header('authorization')) });
  if (needs === 'token') return authenticated();
  if (!deviceId.trim()) throw new Refusal(400, 'The header X-Mobile-Device-Id is missing.');
  if (needs === 'deviceId') return anonymous;
  if (!/^[a-z]{2}(-[A-Z]{2})?$/.test(language))
    throw new Refusal(400, 'The header QZ-Accept-Language must be a language such as "es" or "es-AR".');
  if (needs === 'device') return anonymous;
  return authenticated();
}

/** Returns the parsed body, or an empty object if there is none. */
function readJson({ headers, body }: ReceivedRequest): unknown {
  if (body === undefined) return {};
  if (!/^application\/json\b/i.test(headers['content-type'] ?? ''))
    throw new Refusal(415, `Unsupported media type "${headers['content-type'] ?? ''}" in request.`);
  if (typeof body === 'string') throw new Refusal(400, 'JSON parse error.');
  return body;
}

function readForm({ parts }: ReceivedRequest): Part[] {
  if (!parts) throw new Refusal(415, 'A multipart form is expected.');
  return parts;
}
