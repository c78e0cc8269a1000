/** The device's advertising identifier, as far as its owner lets applications read it. */
export async function getAdvertisingId(): Promise<string | null> {
  return null;
}
