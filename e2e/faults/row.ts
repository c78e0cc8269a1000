import type { Locator, Page } from '@playwright/test';
import type { Control } from '../../sandbox/control.ts';

/** One request, and the way of a customer to it. */
export interface Row {
  name: string;
  /** As the sandbox's faults take it: the host's prefix may be missing, `*` stands for anything. */
  path: string;
  /** Of a request that changes something, and where the path alone doesn't tell it from others. */
  method?: string;
  /** From an empty browser to the screen that sends the request. */
  open(page: Page, sandbox: Control): Promise<unknown>;
  /** Stands while the screen waits for the customer. */
  ready(page: Page): Locator;
  /** Types what is missing, and sends. */
  send(page: Page, sandbox: Control): Promise<unknown>;
  /** To be seen only after the back end has agreed; absent where its agreement shows nothing. */
  success?(page: Page): Locator;
  /** What was typed and must still be there after a failure. */
  kept?(page: Page): [Locator, string];
  /**
   * Nobody pays again before it is known how it has ended, and the customer is told. "unseen": no list of what they have done
   * shows it, so that only its time ends it.
   */
  movesMoney?: true | 'unseen';
  /** Once nobody knows whether it was done, the screen is left: one more press would do it again. */
  isOver?: true;
  /** Sent twice, it does no more than once: it may be called a failure though it was done. */
  isHarmlessTwice?: true;
  /** The form is a sheet: its last button sends, and the back key closes it. */
  isSheet?: true;
  /** The script of the screen that tells how a payment went: it is there before the money leaves. */
  result?: string;
  /** A request behind the customer's back: nobody need hear of its failure. */
  quiet?: true;
}
