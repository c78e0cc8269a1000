/** Names of fields that give access to an account, a login, a card or a wallet, at any depth. */
const SECRET_FIELD = /^(token|key|otp|otp_code|password|pin|new_card_pin|pan|cvv|secret|authorization)$/i;

/** Links from e-mails. What follows these paths is a key that works once, like a login. */
const ONE_TIME_LINK =
  /(authentication\/complete-login|api\/users\/(?:reset-password|confirm-mail)|#\/freeze|api\/v2\/2fa\/reset)[^\s"'<>]*/g;
const SECRET_PARAMETER = /((?:token|key|otp|symKey|secret)(?:=|%3D))[^&#%\s"'<>]+/gi;
/** JSON Web Tokens begin with "eyJ": the Base64 of `{"`. */
const JSON_WEB_TOKEN = /\beyJ[\w-]+\.[\w-]+(?:\.[\w-]*)?/g;
/**
 * Private key of a paper wallet. Its QR code is printed beside the one of the address, so it may be scanned
 * by mistake.
 */
const PRIVATE_KEY = /\b(?:[5KL][1-9A-HJ-NP-Za-km-z]{50,51}|[\da-fA-F]{64})\b/g;

const redactText = (text: string) =>
  text
    .replace(ONE_TIME_LINK, '$1')
    .replace(SECRET_PARAMETER, '$1…')
    .replace(JSON_WEB_TOKEN, '…')
    .replace(PRIVATE_KEY, '…');

/**
 * Returns a copy for analytics and crash reports. Secret fields are removed, and so are secrets within links
 * and texts. Circular references are cut off.
 */
export function redactSecrets<Value>(value: Value): Value {
  return redact(value, []) as Value;
}

function redact(value: unknown, ancestors: object[]): unknown {
  if (typeof value === 'string') return redactText(value);
  if (typeof value !== 'object' || value === null) return value;
  if (ancestors.includes(value)) return undefined;
  const path = [...ancestors, value];
  if (Array.isArray(value)) return value.map((item) => redact(item, path));
  const safeFields = Object.entries(value).filter(
    ([name, field]) => !SECRET_FIELD.test(name) && typeof field !== 'function',
  );
  return Object.fromEntries(safeFields.map(([name, field]) => [name, redact(field, path)]));
}
