export interface DeviceLocale {
  /** "es" */
  languageCode?: string;
  /** "AR"; absent when the device only names a language. */
  countryCode?: string;
}
