export const ReferralsEvents = {
  SELECT_REFERRALS_SHARE: 'select_referrals_share',
  SELECT_HOME_REFERRALS: 'select_home_referrals',
  SELECT_REFERRALS_HISTORY: 'select_referrals_history',
  SELECT_REFERRALS_REMINDER: 'select_referrals_reminder',
  SELECT_REFERRALS_REMINDER_CONTINUE: 'select_referrals_reminder_continue',
} as const;
