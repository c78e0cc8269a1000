/** The form in which the newer services answer. */
export function envelope(data: unknown) {
  return { status: 'success', detail: '', code: '0000', data };
}
