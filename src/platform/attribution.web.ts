/** Does nothing: only applications from the app stores have an installation to report. */
export async function adjustSetup(): Promise<void> {}

export async function setAdvertisingIdAllowed(): Promise<void> {}

/** Browsers have no advertising identifiers. */
export async function getAdvertisingId(): Promise<string | null> {
  return null;
}
export { getAdvertisingId as getAdId, getAdvertisingId as getGoogleAdId, getAdvertisingId as getIosIdfa };
