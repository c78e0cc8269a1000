import { getCrc16 } from './crc16.ts';

/** The content of a merchant's QR code. */
export interface PaymentCode {
  merchant: string;
  /** In plain digits. If undefined, the customer types the amount. */
  amount?: string;
}

/** Returns a field of the code: two digits for the tag, two for the length, and the value. */
function encodeField(tag: string, value: string): string {
  const length = String(value.length).padStart(2, '0');
  return `${tag}${length}${value}`;
}

/** CRC-16/CCITT-FALSE, in four hexadecimal digits. */
const getChecksum = (text: string): string =>
  getCrc16(new TextEncoder().encode(text), 0xffff).toString(16).toUpperCase().padStart(4, '0');

/** Tags of the fields, as in every EMV payment code. */
const TAGS = {
  formatVersion: '00',
  usage: '01',
  pixKey: '26',
  merchantCategory: '52',
  currency: '53',
  amount: '54',
  country: '58',
  merchantName: '59',
  merchantCity: '60',
  reference: '62',
};

/** Tag and length of the checksum, which covers them, too. */
const CHECKSUM_HEADER = '6304';

function joinFields(...fields: string[]): string {
  const body = [...fields, CHECKSUM_HEADER].join('');
  return `${body}${getChecksum(body)}`;
}

const ARGENTINE_PESO = '032';
const BRAZILIAN_REAL = '986';
const RESTAURANT = '5812';
/** A code with an amount is for one payment, a code without one can be used again. */
const USAGE = { once: '12', repeated: '11' };

/** Writes the text of a merchant's QR code, in the format that all payment applications in Argentina read. */
export const writePaymentCode = ({ merchant, amount }: PaymentCode): string =>
  joinFields(
    encodeField(TAGS.formatVersion, '01'),
    encodeField(TAGS.usage, amount ? USAGE.once : USAGE.repeated),
    encodeField(TAGS.merchantCategory, RESTAURANT),
    encodeField(TAGS.currency, ARGENTINE_PESO),
    amount ? encodeField(TAGS.amount, amount) : '',
    encodeField(TAGS.country, 'AR'),
    encodeField(TAGS.merchantName, merchant),
    encodeField(TAGS.merchantCity, 'Buenos Aires'),
  );

/** Writes the text of a QR code that pays the exchange by Pix. The payer chooses the amount. */
export const writePixCode = (key: string): string =>
  joinFields(
    encodeField(TAGS.formatVersion, '01'),
    encodeField(TAGS.pixKey, encodeField('00', 'br.gov.bcb.pix') + encodeField('01', key)),
    encodeField(TAGS.merchantCategory, '0000'),
    encodeField(TAGS.currency, BRAZILIAN_REAL),
    encodeField(TAGS.country, 'BR'),
    encodeField(TAGS.merchantName, 'ZELTO'),
    encodeField(TAGS.merchantCity, 'SAO PAULO'),
    encodeField(TAGS.reference, encodeField('05', '***')),
  );

/**
 * Reads a merchant's QR code. Returns undefined if the text is something else or damaged. `id` is the payment
 * id for `payMerchant`.
 */
export function readPaymentCode(text: string): (PaymentCode & { id: string }) | undefined {
  const body = text.slice(0, -4);
  const checksum = text.slice(-4);
  if (!body.startsWith('000201') || getChecksum(body) !== checksum) return undefined;
  const fields = new Map<string, string>();
  let fieldStart = 0;
  while (fieldStart < body.length - CHECKSUM_HEADER.length) {
    const valueStart = fieldStart + 4;
    const tag = body.slice(fieldStart, fieldStart + 2);
    const length = Number(body.slice(fieldStart + 2, valueStart));
    fields.set(tag, body.slice(valueStart, valueStart + length));
    fieldStart = valueStart + length;
  }
  const merchant = fields.get(TAGS.merchantName);
  if (!merchant || fields.get(TAGS.currency) !== ARGENTINE_PESO) return undefined;
  return { merchant, amount: fields.get(TAGS.amount), id: `QR${checksum}` };
}
