/** Of ES2023's arrays, which the compiler only knows as a whole, the browsers of older phones have no more. */
interface ReadonlyArray<T> {
  findLast<S extends T>(isIt: (value: T, index: number, array: readonly T[]) => value is S): S | undefined;
  findLast(isIt: (value: T, index: number, array: readonly T[]) => unknown): T | undefined;
  findLastIndex(isIt: (value: T, index: number, array: readonly T[]) => unknown): number;
}

interface Array<T> {
  findLast<S extends T>(isIt: (value: T, index: number, array: T[]) => value is S): S | undefined;
  findLast(isIt: (value: T, index: number, array: T[]) => unknown): T | undefined;
  findLastIndex(isIt: (value: T, index: number, array: T[]) => unknown): number;
}
