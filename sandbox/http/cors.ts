import type { IncomingHttpHeaders } from 'node:http';
import type { HttpHeaders } from './refusal.ts';

const allowedHeaders = [
  'Authorization',
  'Cache-Control',
  'Content-Type',
  'Country',
  'QZ-Accept-Language',
  'Referral-Code',
  'User-Agent',
  'VERSION',
  'x-access-token',
  'X-CSRFToken',
  'X-Mobile-Device-Id',
  'X-Orvane-Chain-Id',
  'x-session-id',
];

/** The response headers that the application reads. */
const exposedHeaders = [
  'age',
  'cf-ray',
  'date',
  'retry-after',
  'x-email-access',
  'X-Email-Not-Confirmed',
  'x-email-with-code',
  'x-orvane-token',
  'x-session-expires',
  'x-session-id',
  'x-zelto-jwt',
  'x-zelto-otp',
];

/** Returns the caller's own origin instead of `*`, because some clients send cookies. */
export function getCorsHeaders({ origin }: IncomingHttpHeaders): HttpHeaders {
  if (!origin) return {};
  return {
    'Access-Control-Allow-Origin': origin,
    'Access-Control-Allow-Credentials': 'true',
    'Access-Control-Expose-Headers': exposedHeaders.join(', '),
    Vary: 'Origin',
  };
}

export const preflightHeaders: HttpHeaders = {
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
  'Access-Control-Allow-Headers': allowedHeaders.join(', '),
  'Access-Control-Max-Age': '86400',
};
