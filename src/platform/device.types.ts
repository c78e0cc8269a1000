/** What the device says about itself and about this installation. */
export interface DeviceInformation {
  /** Stays the same for this installation: the back ends recognise the customer's devices by it. */
  getDeviceId(): Promise<string>;
  /** The name that its owner gave it, else brand and model. */
  getDeviceName(): Promise<string>;
  /** Version of the application. */
  getDeviceVersion(): string;
  getDeviceType(): string;
  getDeviceSystemName(): string;
  getDeviceSystemVersion(): string;
  getDeviceBrand(): string;
  getDeviceModel(): string;
  getDeviceIsEmulator(): boolean;
  /** A browser names itself: some drop another name, some ask the back end first whether it may be sent. */
  setsUserAgent: boolean;
}
