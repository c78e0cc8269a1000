import type { ExpoConfig } from 'expo/config';

/** Apple's names for the data that leaves the phone, with its purposes. All of it is tied to the customer. */
const COLLECTED_DATA = {
  Name: ['AppFunctionality'],
  EmailAddress: ['AppFunctionality', 'Analytics'],
  PhoneNumber: ['AppFunctionality'],
  PhysicalAddress: ['AppFunctionality'],
  PaymentInfo: ['AppFunctionality'],
  // Balances and investments, which analytics events contain too.
  OtherFinancialInfo: ['AppFunctionality', 'Analytics'],
  // The face, by which the identity check recognises customers.
  SensitiveInfo: ['AppFunctionality'],
  PhotosorVideos: ['AppFunctionality'],
  AudioData: ['AppFunctionality'],
  CustomerSupport: ['AppFunctionality'],
  SearchHistory: ['Analytics'],
  // Marketing messages are addressed by it.
  UserID: ['AppFunctionality', 'Analytics', 'DeveloperAdvertising'],
  DeviceID: ['AppFunctionality', 'Analytics', 'DeveloperAdvertising'],
  PurchaseHistory: ['AppFunctionality', 'Analytics'],
  ProductInteraction: ['Analytics'],
  CrashData: ['AppFunctionality'],
  // From the identity check, such as the birthday and the number of the document.
  OtherDataTypes: ['AppFunctionality'],
};

/**
 * Declares to Apple which data is collected. The reasons for calling some functions of iOS aren't listed here,
 * because CocoaPods adds those of each package.
 */
export const withPrivacy = (config: ExpoConfig): ExpoConfig => ({
  ...config,
  ios: {
    ...config.ios,
    privacyManifests: {
      NSPrivacyCollectedDataTypes: Object.entries(COLLECTED_DATA).map(([name, purposes]) => ({
        NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${name}`,
        NSPrivacyCollectedDataTypeLinked: true,
        NSPrivacyCollectedDataTypeTracking: name === 'DeviceID',
        NSPrivacyCollectedDataTypePurposes: purposes.map(
          (purpose) => `NSPrivacyCollectedDataTypePurpose${purpose}`,
        ),
      })),
      // The service that tells which advertisement led to an installation uses this host only for customers who
      // allow that. For all others, iOS blocks it.
      NSPrivacyTracking: true,
      NSPrivacyTrackingDomains: ['consent.adjust.com'],
    },
  },
});
