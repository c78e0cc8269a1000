/** What the phones' engine has of ES2023's arrays, which the compiler only knows as a whole: all but `toSorted`. */
interface ReadonlyArray<T> {
  findLast<S extends T>(isIt: (value: T, index: number, array: readonly T[]) => value is S): S | undefined;
  findLast(isIt: (value: T, index: number, array: readonly T[]) => unknown): T | undefined;
  findLastIndex(isIt: (value: T, index: number, array: readonly T[]) => unknown): number;
  toReversed(): T[];
  toSpliced(start: number, deleteCount?: number, ...items: T[]): T[];
  with(index: number, value: T): T[];
}

interface Array<T> {
  findLast<S extends T>(isIt: (value: T, index: number, array: T[]) => value is S): S | undefined;
  findLast(isIt: (value: T, index: number, array: T[]) => unknown): T | undefined;
  findLastIndex(isIt: (value: T, index: number, array: T[]) => unknown): number;
  toReversed(): T[];
  toSpliced(start: number, deleteCount?: number, ...items: T[]): T[];
  with(index: number, value: T): T[];
}
