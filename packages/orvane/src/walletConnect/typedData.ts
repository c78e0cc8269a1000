import { hashTypedData, isHex } from 'viem/utils';
import { revealed } from './revealed';

interface Field {
  name: string;
  type: string;
}

/** A message whose structure is signed with it. */
export interface TypedData {
  domain: Record<string, unknown>;
  /** Without `EIP712Domain`: that type follows from the fields of `domain`. */
  types: Record<string, Field[]>;
  primaryType: string;
  message: Record<string, unknown>;
}

const DOMAIN: Field[] = [
  { name: 'name', type: 'string' },
  { name: 'version', type: 'string' },
  { name: 'chainId', type: 'uint256' },
  { name: 'verifyingContract', type: 'address' },
  { name: 'salt', type: 'bytes32' },
];

/** The oldest form is a list of fields with their values. */
const fromList = (list: (Field & { value: unknown })[]): TypedData => ({
  domain: {},
  types: { Message: list.map(({ name, type }) => ({ name, type })) },
  primaryType: 'Message',
  message: Object.fromEntries(list.map(({ name, value }) => [name, value])),
});

/** Nothing for what doesn't fit its own structure: nobody could tell what would be signed. */
export function readTypedData(given: unknown): TypedData | undefined {
  try {
    const {
      domain,
      types: all,
      primaryType,
      message,
    } = Array.isArray(given) ? fromList(given) : (given as TypedData);
    const { EIP712Domain: _, ...types } = all;
    const typed = { domain: domain ?? {}, types, primaryType, message };
    hashTypedData(typed);
    typedDataLines(typed);
    return typed;
  } catch {
    return undefined;
  }
}

/** One value of the message, with the path of field names that leads to it. */
interface TypedDataLine {
  names: string[];
  value: string;
}

const oneLine = (text: unknown) => revealed(String(text).replace(/\s+/g, ' '));
const capitalize = (name: string) => oneLine(name).replace(/(^|\s)\S/g, (letter) => letter.toUpperCase());

/**
 * A single value. Others read one that is written in an odd way as something else than is shown: a number of too many
 * digits, a text in the place of bytes.
 */
function readValue(type: string, value: unknown): string {
  const isWhole = /^u?int/.test(type);
  const isExact =
    typeof value === 'number' ? Number.isSafeInteger(value) : /^(-?\d+|0x[\da-f]+)$/i.test(`${value}`);
  if (typeof value === 'object' || (isWhole && !isExact) || (type.startsWith('bytes') && !isHex(value)))
    throw new Error(`This is no ${type}.`);
  return oneLine(isWhole ? BigInt(value as string) : value);
}

/**
 * Everything that is signed, and nothing else: what a site adds to the message isn't part of it. The domain comes first,
 * since a message can have a field of that name.
 */
export function typedDataLines({ domain, types, primaryType, message }: TypedData): TypedDataLine[] {
  const linesOf = (type: string, value: unknown, names: string[]): TypedDataLine[] => {
    const [, item] = /^(.*)\[\d*\]$/.exec(type) ?? [];
    const inner =
      item !== undefined
        ? (value as unknown[]).map((entry, index) => linesOf(item, entry, [...names, String(index)]))
        : types[type]?.map((field) => linesOfField(field, value, names));
    if (inner) return inner.length > 0 ? inner.flat() : [{ names, value: '-' }];
    return [{ names, value: readValue(type, value) }];
  };
  const linesOfField = ({ name, type }: Field, of: unknown, names: string[]) =>
    linesOf(type, (of as Record<string, unknown>)[name], [...names, capitalize(name)]);
  const ofDomain = DOMAIN.filter(({ name }) => domain[name] !== undefined && domain[name] !== null);
  return [
    ...ofDomain.flatMap((field) => linesOfField(field, domain, ['Domain'])),
    ...linesOf(primaryType, message, []),
  ];
}
