export interface DeviceLocale {
  /** "es" */
  languageCode?: string;
  /** "AR"; absent when the device tells none. */
  countryCode?: string;
}
