export type HttpHeaders = Record<string, string>;

/** A response with a status or headers of its own. Routes that need neither return only the body. */
export class Reply {
  readonly status: number;
  readonly body: unknown;
  readonly headers: HttpHeaders;

  constructor(status: number, body: unknown = undefined, headers: HttpHeaders = {}) {
    this.status = status;
    this.body = body;
    this.headers = headers;
  }
}

/** Thrown anywhere below a route. The request is then answered with `reply`. */
export class Refusal extends Error {
  readonly reply: Reply;

  constructor(status: number, body: string | object, headers: HttpHeaders = {}) {
    const isText = typeof body === 'string';
    super(isText ? body : JSON.stringify(body));
    this.reply = new Reply(status, isText ? { detail: body } : body, headers);
  }
}
