/** Where iPhones read mails, and the scheme that opens it. */
export const MAIL_SCHEMES = {
  Mail: 'message',
  Gmail: 'googlegmail',
  Outlook: 'ms-outlook',
  'Yahoo Mail': 'ymail',
  Spark: 'readdle-spark',
  'Proton Mail': 'protonmail',
};
