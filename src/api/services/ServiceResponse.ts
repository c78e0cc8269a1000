import { ApiFailure } from '../request/answer';

const MESSAGES: Record<string, string> = {
  '0001': 'Internal error',
  '0002': 'Database error',
  '0003': 'Bad request',
  '0004': 'Not found error',
  '0005': 'Conflict error',
  '0006': 'Service unavailable error',
  '0007': 'Throttled error',
  '0008': 'Unauthorized',
  '0009': 'Forbidden',
  '0010': 'Method not allowed',
  '0011': 'Not acceptable',
  '0012': 'Unsupported media type',
  '0013': 'Not implemented',
  '0014': 'Bad gateway',
  '0015': 'Gateway timeout',
  '0016': 'Request timeout',
  old: 'Old Response',
};

const UNAVAILABLE = '0006';
const UNAUTHORIZED = '0008';

/** Codes by HTTP status, for services that send failures without an envelope. */
const CODE_OF_STATUS: Record<number, string> = {
  400: '0003',
  401: '0008',
  403: '0009',
  404: '0004',
  409: '0005',
};

const HANDLED_CODES = ['0003', '0005', 'old'];

interface Envelope<Data> {
  status: string;
  detail: string;
  code: string;
  data: Data;
}

/** The envelope in which the newer services respond. Failures without one are put into an envelope, too. */
export class ServiceResponse<Data = unknown> implements Envelope<Data> {
  constructor(
    readonly status: string,
    readonly detail: string,
    readonly code: string,
    readonly data: Data,
  ) {}

  static handleResponseSuccess<Data>(body: Envelope<Data>): ServiceResponse<Data> {
    return new ServiceResponse(body.status, body.detail, body.code, body.data);
  }

  /** Returns the envelope of a failure, for services that send failures in one. */
  static handleResponseError(failure: unknown): ServiceResponse {
    if (!(failure instanceof ApiFailure) || !failure.status) {
      return ServiceResponse.createResponseError(UNAVAILABLE, failure);
    }
    const { status, data } = failure;
    const hasEnvelope = 'status' in data;
    if (status >= 500 && !hasEnvelope) return ServiceResponse.createResponseError(UNAVAILABLE, data);
    // A 401 without an envelope means that the session was refused: the service itself has not answered.
    if (status === 401 && !hasEnvelope) return ServiceResponse.createResponseError(UNAUTHORIZED, data);
    return ServiceResponse.handleResponseSuccess(data as unknown as Envelope<unknown>);
  }

  /**
   * Puts a failure into an envelope, for services that send failures without one. The code follows from the
   * HTTP status.
   */
  static handleOldResponseError(failure: unknown): ServiceResponse {
    if (!(failure instanceof ApiFailure) || !failure.status) {
      return ServiceResponse.createResponseError(UNAVAILABLE, failure);
    }
    const code = failure.status >= 500 ? UNAVAILABLE : (CODE_OF_STATUS[failure.status] ?? 'old');
    return ServiceResponse.createResponseError(code, failure.data);
  }

  /** Creates an envelope for a failure that has none. */
  static createResponseError<Data>(code: string, data: Data): ServiceResponse<Data> {
    return new ServiceResponse('error', MESSAGES[code] ?? '', code, data);
  }

  /** Whether a screen handles this code itself. */
  isAHandleResponse(): boolean {
    return HANDLED_CODES.includes(this.code) || !(this.code in MESSAGES);
  }
}
