/** Puts a line above another one of a native source file. Projects that are changed once more have it already. */
export function addAbove(source: string, anchor: string, line: string): string {
  if (source.includes(line)) return source;
  if (!source.includes(anchor)) throw new Error(`The native project has no place for "${line}".`);
  return source.replace(anchor, () => `${line}\n    ${anchor}`);
}
