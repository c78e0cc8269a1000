/** Installations come from the stores; a page has none to report. */
export async function adjustSetup(): Promise<void> {}

export async function allowAdvertisingId(): Promise<void> {}

/** Browsers have no such identifiers. */
export async function getAdvertisingId(): Promise<string | null> {
  return null;
}
export { getAdvertisingId as getAdId, getAdvertisingId as getGoogleAdId, getAdvertisingId as getIosIdfa };
