/**
 * Removes duplicates from rows that are loaded page by page. If a new row is added meanwhile, the last row of
 * a page moves to the next page and is loaded again.
 */
export const removeDuplicates = <Row extends { id?: unknown }>(rows: readonly Row[]): Row[] => [
  ...new Map(rows.map((row) => [row.id, row])).values(),
];
