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
  rawBody: unknown;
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
   * `parts` itself, and with `any` it reads `rawBody`, for bodies that have several shapes.
   */
  reads?: 'fields' | 'form' | 'any';
  /** Returns the body of the response, or a `Reply` with a status or headers of its own. */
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

/** Returns the pattern of a route's path, with a named group for each parameter. */
function createPattern(path: string): RegExp {
  const escapedPath = path.replace(/[.?]/g, '\\$&');
  const pathWithGroups = escapedPath.replace(/:(\w+)/g, '(?<$1>[^/]+)');
  return new RegExp(`^${pathWithGroups}$`);
}

/** Creates a route that checks headers, query and body before `definition.answer` gets the request. */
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
    pattern: createPattern(path),
    async answer(received, params, world) {
      const caller = identifyCaller(received, needs, world);
      const request = {
        params,
        query: readFields(query ?? {}, received.query),
        search: received.search,
        body: reads === 'fields' ? readFields(body ?? {}, readJson(received)) : {},
        parts: reads === 'form' ? readForm(received) : [],
        rawBody: reads === 'any' ? readJson(received) : undefined,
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

interface RouteMatch {
  matchedRoute: Route;
  /** Path parameters as in the URL, with percent-encoding. */
  encodedParams: Record<string, string>;
}

/** Returns the routes whose path matches, whatever their method. */
function findRoutes(services: Service[], path: string): RouteMatch[] {
  const matches: RouteMatch[] = [];
  for (const { prefix, routes } of services) {
    if (!path.startsWith(`${prefix}/`)) continue;
    for (const candidate of routes) {
      const match = candidate.pattern.exec(path.slice(prefix.length));
      if (match) matches.push({ matchedRoute: candidate, encodedParams: match.groups ?? {} });
    }
  }
  return matches;
}

/** Answers a request with the service and the route that it is for. */
export async function answerRequest(
  services: Service[],
  received: ReceivedRequest,
  world: World,
): Promise<Reply> {
  const matches = findRoutes(services, received.path);
  if (matches.length === 0) throw new Refusal(404, 'Not found.');
  const countParams = ({ encodedParams }: RouteMatch) => Object.keys(encodedParams).length;
  // A route with a fixed segment takes precedence over one with a parameter.
  const [bestMatch] = matches
    .filter(({ matchedRoute }) => matchedRoute.method === received.method)
    .sort((a, b) => countParams(a) - countParams(b));
  if (!bestMatch) throw new Refusal(405, `Method "${received.method}" not allowed.`);
  const { matchedRoute, encodedParams } = bestMatch;
  return matchedRoute.answer(received, decodeParams(encodedParams), world);
}

function decodeParams(encodedParams: Record<string, string>): Record<string, string> {
  try {
    return Object.fromEntries(
      Object.entries(encodedParams).map(([name, value]) => [name, decodeURIComponent(value)]),
    );
  } catch {
    // The percent-encoding is malformed.
    throw new Refusal(404, 'Not found.');
  }
}

const exchangeHeaders = ['authorization', 'x-mobile-device-id', 'qz-accept-language', 'country'];

/** Returns who sends a request. Refuses the request if it lacks a header that the route needs. */
function identifyCaller({ headers }: ReceivedRequest, needs: Needs, world: World) {
  const getHeader = (name: string) => String(headers[name] ?? '');
  const deviceId = getHeader('x-mobile-device-id');
  const language = getHeader('qz-accept-language');
  const anonymousCaller = { deviceId, language, customer: undefined, session: undefined };
  if (needs === 'nothing') {
    const leakedHeader = exchangeHeaders.find((name) => headers[name]);
    if (leakedHeader) throw new Refusal(403, `The header ${leakedHeader} has no business here.`);
    return anonymousCaller;
  }

  const authenticate = () => {
    const authentication = world.sessions.authenticate(getHeader('authorization'));
    if (language) authentication.customer.language = language;
    return { ...anonymousCaller, ...authentication };
  };
  if (needs === 'token') return authenticate();
  if (!deviceId.trim()) throw new Refusal(400, 'The header X-Mobile-Device-Id is missing.');
  if (needs === 'deviceId') return anonymousCaller;
  if (!/^[a-z]{2}(-[A-Z]{2})?$/.test(language))
    throw new Refusal(400, 'The header QZ-Accept-Language must be a language such as "es" or "es-AR".');
  if (needs === 'device') return anonymousCaller;
  return authenticate();
}

/** Returns the parsed body, or an empty object if there is none. */
function readJson({ headers, body }: ReceivedRequest): unknown {
  if (body === undefined) return {};
  const contentType = headers['content-type'] ?? '';
  if (!/^application\/json\b/i.test(contentType))
    throw new Refusal(415, `Unsupported media type "${contentType}" in request.`);
  // Only a body that isn't valid JSON is still a text.
  if (typeof body === 'string') throw new Refusal(400, 'JSON parse error.');
  return body;
}

function readForm({ parts }: ReceivedRequest): Part[] {
  if (!parts) throw new Refusal(415, 'A multipart form is expected.');
  return parts;
}
