/** Throws the error with which buttons and chips report an impossible combination of properties. */
export function getErrors({
  errorTitle,
  errorSubtitle,
}: {
  errorTitle: string;
  errorSubtitle: string;
}): never {
  throw new Error(`${errorTitle}\n${errorSubtitle}`);
}
