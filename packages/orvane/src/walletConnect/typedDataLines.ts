/** A value with the names that lead to it. */
export interface TypedDataLine {
  names: string[];
  value: string;
}

const capitalize = (name: string) => name.replace(/(^|\s)\S/g, (letter) => letter.toUpperCase());

/** Everything that a structure says, in its order: nothing is signed that isn't shown. */
export function typedDataLines(data: unknown, names: readonly string[] = []): TypedDataLine[] {
  if (typeof data !== 'object' || data === null) return [{ names: [...names], value: String(data) }];
  return Object.entries(data).flatMap(([name, value]) => typedDataLines(value, [...names, capitalize(name)]));
}
