/** Throws the error with which every control reports an impossible combination of its properties. */
export function getErrors({
  errorTitle,
  errorSubtitle,
}: {
  errorTitle: string;
  errorSubtitle: string;
}): never {
  throw new Error(`${errorTitle}\n${errorSubtitle}`);
}
