import type { EventParams } from './analytics.types';

export interface Purchase {
  currency: string;
  shipping: number;
  tax: number;
  transaction_id: string;
  value: number;
}

/** The second analytics service, which advertisers and campaigns read. */
export interface MobileAnalytics {
  logEvent(name: string, params?: EventParams): Promise<void>;
  logPurchase(purchase: Purchase): Promise<void>;
}
