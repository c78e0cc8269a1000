/**
 * The only array methods of ES2023 that the browsers of older phones have. They are declared here because the
 * compiler's own library for ES2023 arrays would add all the others, too.
 */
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
