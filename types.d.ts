/**
 * The only array methods of ES2023 that the browsers of older phones have. They are declared here because
 * TypeScript's own library for ES2023 arrays would also declare the methods that these browsers lack.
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
