import type { Screen } from '../screen.ts';

export const screens: Screen[] = [
  { customer: 'argentina', route: 'Settings', proof: 'Bank accounts' },
  { customer: 'espana', route: 'Settings', proof: 'Bank accounts' },
  { customer: 'argentina', route: 'SettingsPersonalData', proof: 'Suárez' },
  { customer: 'argentina', route: 'AccountState', proof: 'Your account is verified' },
  { customer: 'argentina', route: 'Limits', proof: /^Daily limit/ },
  { customer: 'brasil', route: 'Limits', proof: /^Monthly limit/ },
  { customer: 'argentina', route: 'ListMethods2fa', proof: 'Available methods' },
  { customer: 'argentina', route: 'Referrals', proof: 'Credited' },
  { customer: 'argentina', route: 'ReferralsHistory', proof: 'Julia M.' },
  { customer: 'argentina', route: 'SupportSubmitTicket', proof: 'What is it about?' },
];
