// The routes of every feature and of the shell, one line each. The order of the lines means nothing: the registry
// sorts the groups, and git keeps both lines when two people add one on the same day.
export * as activity from '@/v3/modules/activity/routes';
export * as auth from '@/v3/modules/auth/routes';
export * as balance from '@/v3/modules/balance/routes';
export * as bankAccounts from '@/v3/modules/bankAccounts/routes';
export * as bankUsd from '@/v3/modules/bankUsd/routes';
export * as buy from '@/v3/modules/buy/routes';
export * as card from '@/v3/modules/card/routes';
export * as currency from '@/v3/modules/currency/routes';
export * as deposit from '@/v3/modules/deposit/routes';
export * as kyc from '@/v3/modules/kyc/routes';
export * as landings from '@/v3/modules/landings/routes';
export * as pay from '@/v3/modules/pay/routes';
export * as pixKeys from '@/v3/modules/pixKeys/routes';
export * as priceAlerts from '@/v3/modules/priceAlerts/routes';
export * as prices from '@/v3/modules/prices/routes';
export * as profile from '@/v3/modules/profile/routes';
export * as receive from '@/v3/modules/receive/routes';
export * as sell from '@/v3/modules/sell/routes';
export * as send from '@/v3/modules/send/routes';
export * as social from '@/v3/modules/social/routes';
export * as swap from '@/v3/modules/swap/routes';
export * as tag from '@/v3/modules/tag/routes';
export * as withdraw from '@/v3/modules/withdraw/routes';
export * as common from './groups/commonScreens';
export * as menu from './groups/menuScreens';
export * as shared from './groups/sharedScreens';
