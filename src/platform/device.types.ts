/** What the device says about itself and about this installation. */
export interface DeviceInformation {
  /** Stays the same for this installation: the back ends recognise the customer's devices by it. */
  getDeviceId(): Promise<string>;
  /** The name that the owner gave the device, or else its brand and model. */
  getDeviceName(): Promise<string>;
  /** Version of the application. */
  getDeviceVersion(): string;
  getDeviceType(): string;
  getDeviceSystemName(): string;
  getDeviceSystemVersion(): string;
  getDeviceBrand(): string;
  getDeviceModel(): string;
  getDeviceIsEmulator(): boolean;
  /**
   * Whether requests may set the `User-Agent` header. Not in browsers: some ignore the header, and some first
   * ask the back end in a preflight request whether it may be sent.
   */
  canSetUserAgent: boolean;
}
