/** Mail applications for iPhones, with the URL scheme that opens each of them. */
export const MAIL_SCHEMES = {
  Mail: 'message',
  Gmail: 'googlegmail',
  Outlook: 'ms-outlook',
  'Yahoo Mail': 'ymail',
  Spark: 'readdle-spark',
  'Proton Mail': 'protonmail',
};
