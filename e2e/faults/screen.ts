import type { Page } from '@playwright/test';
import type { everyWidget } from '../../sandbox/services/vorrel/home.ts';

/** A screen that tells a customer what it has read. */
export interface Screen {
  /** What stands before "@zelto.test". */
  customer: string;
  route: string;
  params?: object;
  /** Stands there once everything has been read. */
  proof: string | RegExp;
  /** What is pressed and typed on the way to it. */
  steps?(page: Page): Promise<unknown>;
  /** Where route and parameters don't tell it from others. */
  name?: string;
  /** What the home shows, for its own rows: the same for all screens of a customer in one file. */
  widgets?: typeof everyWidget | 'usual';
}
