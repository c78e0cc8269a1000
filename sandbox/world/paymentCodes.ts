/** The content of a merchant's QR code. */
export interface PaymentCode {
  merchant: string;
  /** In plain digits. If undefined, the customer types the amount. */
  amount?: string;
}

const field = (tag: string, value: string) => `${tag}${String(value.length).padStart(2, '0')}${value}`;

/** CRC-16/CCITT-FALSE, in four hexadecimal digits. */
function checksum(text: string): string {
  let sum = 0xffff;
  for (const character of text) {
    sum ^= character.charCodeAt(0) << 8;
    for (let bit = 0; bit < 8; bit++) sum = (sum & 0x8000 ? (sum << 1) ^ 0x1021 : sum << 1) & 0xffff;
  }
  return sum.toString(16).toUpperCase().padStart(4, '0');
}

/** Writes the text of a merchant's QR code, in the format that all payment applications in Argentina read. */
export function writePaymentCode({ merchant, amount }: PaymentCode): string {
  const body = [
    field('00', '01'),
    field('01', amount ? '12' : '11'),
    field('52', '5812'),
    field('53', '032'),
    amount ? field('54', amount) : '',
    field('58', 'AR'),
    field('59', merchant),
    field('60', 'Buenos Aires'),
    '6304',
  ].join('');
  return body + checksum(body);
}

/**
 * Reads a merchant's QR code. Returns undefined if the text is something else or damaged. `id` is the payment
 * id for `pay`.
 */
export function readPaymentCode(text: string): (PaymentCode & { id: string }) | undefined {
  const [body, sum] = [text.slice(0, -4), text.slice(-4)];
  if (!body.startsWith('000201') || checksum(body) !== sum) return undefined;
  const fields = new Map<string, string>();
  for (let at = 0; at < body.length - 4; ) {
    const end = at + 4 + Number(body.slice(at + 2, at + 4));
    fields.set(body.slice(at, at + 2), body.slice(at + 4, end));
    at = end;
  }
  const merchant = fields.get('59');
  if (!merchant || fields.get('53') !== '032') return undefined;
  return { merchant, amount: fields.get('54'), id: `QR${sum}` };
}
