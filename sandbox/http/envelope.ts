/** Wraps data in the format in which the newer services respond. */
export function envelope(data: unknown) {
  return { status: 'success', detail: '', code: '0000', data };
}
