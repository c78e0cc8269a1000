export const illustrationNames = [
  'IllustrationAccessFingerPrint',
  'IllustrationAccessMail',
  'IllustrationAccessPin',
  'IllustrationAccessPush',
  'IllustrationAccessSecurity',
  'IllustrationAccessSms',
  'IllustrationAccessZeltoCode',
  'IllustrationEmptyStateBankAccounts',
  'IllustrationEmptyStateFunds',
  'IllustrationEmptyStateMovements',
  'IllustrationEmptyStateQuotes',
  'IllustrationError',
  'IllustrationStateWallet',
  'IllustrationSuccess',
  'IllustrationWarning',
  'OnboardingDefi',
  'illustrationActivateCard',
] as const;

export type IllustrationName = (typeof illustrationNames)[number];
