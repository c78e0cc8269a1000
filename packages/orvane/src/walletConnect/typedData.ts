import { hashTypedData } from 'viem/utils';
import { revealed } from './revealed';

interface Field {
  name: string;
  type: string;
}

/** A structured message, whose types are signed together with its values. */
export interface TypedData {
  domain: Record<string, unknown>;
  /** Without `EIP712Domain`: that type follows from the fields of `domain`. */
  types: Record<string, Field[]>;
  primaryType: string;
  message: Record<string, unknown>;
}

const DOMAIN_FIELDS: Field[] = [
  { name: 'name', type: 'string' },
  { name: 'version', type: 'string' },
  { name: 'chainId', type: 'uint256' },
  { name: 'verifyingContract', type: 'address' },
  { name: 'salt', type: 'bytes32' },
];

/** Converts the oldest form of typed data, a list of fields with their values. */
const fromList = (list: (Field & { value: unknown })[]): TypedData => ({
  domain: {},
  types: { Message: list.map(({ name, type }) => ({ name, type })) },
  primaryType: 'Message',
  message: Object.fromEntries(list.map(({ name, value }) => [name, value])),
});

/** In characters. Types have a limit of their own, as they are read again for each part of the message. */
const MAX_TYPES_LENGTH = 10_000;

/**
 * Reads typed data in any of its forms. Returns undefined if the values don't match the types, because it
 * would be unclear what is signed, or if the message is too long to be read.
 */
export function readTypedData(value: unknown): TypedData | undefined {
  try {
    const {
      domain,
      types: allTypes,
      primaryType,
      message,
    } = Array.isArray(value) ? fromList(value) : (value as TypedData);
    const { EIP712Domain = DOMAIN_FIELDS, ...types } = allTypes;
    // A site may add fields to the domain that the domain's type doesn't declare. They aren't signed.
    const signedDomain = Object.fromEntries(EIP712Domain.map(({ name }) => [name, domain?.[name]]));
    const typedData = { domain: signedDomain, types, primaryType, message };
    // If the primary type is missing, only the domain would be signed.
    if (!types[primaryType] || JSON.stringify(types).length > MAX_TYPES_LENGTH) return undefined;
    // Throws if there are too many lines. This comes before anything else that reads the whole message,
    // because a short definition can expand to thousands of lines.
    getTypedDataLines(typedData);
    hashTypedData(typedData);
    return typedData;
  } catch {
    return undefined;
  }
}

/** One value that is signed, with the path of field names that leads to it. */
export interface TypedDataLine {
  names: string[];
  value: string;
}

const toOneLine = (text: unknown) => revealed(String(text).replace(/\s+/g, ' '));
const capitalize = (name: string) => toOneLine(name).replace(/(^|\s)\S/g, (letter) => letter.toUpperCase());

export const isBytes = (value: unknown): value is `0x${string}` =>
  typeof value === 'string' && /^0x([\da-fA-F]{2})*$/.test(value);

/**
 * Returns a single value as it is shown. Throws if the value is written in an unusual way, such as a number
 * with too many digits or text in place of bytes, because other software could read it as something else.
 */
function formatValue(type: string, value: unknown): string {
  const isInteger = /^u?int/.test(type);
  const isExactInteger =
    typeof value === 'number'
      ? Number.isSafeInteger(value)
      : /^(-?\d{1,78}|0x[\da-f]{1,64})$/i.test(`${value}`);
  const isInvalidInteger = isInteger && !isExactInteger;
  const isInvalidBytes = type.startsWith('bytes') && !isBytes(value);
  if (typeof value === 'object' || isInvalidInteger || isInvalidBytes) throw new Error(`This is no ${type}.`);
  return toOneLine(isInteger ? BigInt(value as string) : value);
}

/**
 * The longest message that is shown. `texts` counts names and values together. Customers wouldn't read more,
 * and a phone would need seconds to render it.
 */
const LIMITS = { texts: 1500, characters: 100_000 };

/**
 * Returns everything that is signed and nothing else: fields that a site adds to the message are left out.
 * Show the domain apart from the message, because a message can have a field named "Domain". Throws if the
 * message can't be shown in full.
 */
export function getTypedDataLines({ domain, types, primaryType, message }: TypedData) {
  let texts = 0;
  let characters = 0;
  const createLine = (names: string[], value: string): TypedDataLine[] => {
    texts += names.length + 1;
    characters += names.join('').length + value.length;
    if (texts > LIMITS.texts || characters > LIMITS.characters)
      throw new Error('Nobody would read all of it.');
    return [{ names, value }];
  };
  const getLines = (type: string, value: unknown, names: string[]): TypedDataLine[] => {
    const [, itemType] = /^(.*)\[\d*\]$/.exec(type) ?? [];
    const innerLines =
      itemType !== undefined
        ? (value as unknown[]).map((item, index) => getLines(itemType, item, [...names, String(index)]))
        : types[type]?.map((field) => getFieldLines(field, value, names));
    if (!innerLines) return createLine(names, formatValue(type, value));
    return innerLines.length > 0 ? innerLines.flat() : createLine(names, '-');
  };
  const getFieldLines = ({ name, type }: Field, parent: unknown, names: string[]) =>
    getLines(type, (parent as Record<string, unknown>)[name], [...names, capitalize(name)]);
  const domainFields = DOMAIN_FIELDS.filter(
    ({ name }) => domain[name] !== undefined && domain[name] !== null,
  );
  return {
    message: [...createLine(['PrimaryType'], toOneLine(primaryType)), ...getLines(primaryType, message, [])],
    domain: domainFields.flatMap((field) => getFieldLines(field, domain, ['Domain'])),
  };
}
