/** Puts a line above another one of a native source file. Projects that are changed once more have it already. */
export function addAbove(source: string, anchor: string, line: string): string {
  if (source.includes(line)) return source;
  const lines = source.split('\n');
  const place = lines.findIndex((other) => other.trim().startsWith(anchor));
  if (place < 0) throw new Error(`The native project has no place for "${line}".`);
  const [indent] = lines[place]?.match(/^ */) ?? [];
  return [...lines.slice(0, place), `${indent}${line}`, ...lines.slice(place)].join('\n');
}
