import type { Page } from '@playwright/test';
import type { everyWidget } from '../../sandbox/services/vorrel/home.ts';

/** A screen that shows the customer data from the back ends. */
export interface Screen {
  /** The part of the e-mail address before "@zelto.test". */
  customer: string;
  route: string;
  params?: object;
  /** A text that is visible once all data is loaded. */
  proof: string | RegExp;
  /** Presses buttons and types texts until the screen is reached, if its route alone doesn't lead there. */
  steps?(page: Page): Promise<unknown>;
  /** Needed where other screens have the same route and parameters. */
  name?: string;
  /**
   * The widgets of the home screen, for tests of the home screen itself. All screens of a customer in one
   * file have the same ones.
   */
  widgets?: typeof everyWidget | 'usual';
}
