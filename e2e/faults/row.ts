import type { Locator, Page } from '@playwright/test';
import type { Control } from '../../sandbox/control.ts';

/** A request, and how a customer gets to it. */
export interface Row {
  name: string;
  /** Written as in the sandbox's faults: the host's prefix may be missing, and `*` matches anything. */
  path: string;
  /** Only for a request that changes something, or that shares its path with others. */
  method?: string;
  /** Goes from an empty browser to the screen that sends the request. */
  open(page: Page, sandbox: Control): Promise<unknown>;
  /** Visible while the screen waits for the customer. */
  ready(page: Page): Locator;
  /** Fills in what is missing and sends the request. */
  send(page: Page, sandbox: Control): Promise<unknown>;
  /** Visible only after the back end has accepted the request. Absent if the screen shows nothing then. */
  success?(page: Page): Locator;
  /** A field, and the typed value that must still be there after a failure. Not with `closesScreen`. */
  kept?(page: Page): [Locator, string];
  /**
   * Until the outcome of this payment is known, no other one can be sent, and the customer is told the
   * outcome. "unseen": the payment is in no list of transactions, so the application can only wait until the
   * back end can no longer be processing it.
   */
  movesMoney?: true | 'unseen';
  /** If the response is lost, the screen is left, because another press could carry out the request again. */
  closesScreen?: true;
  /**
   * Sending the request twice has the same effect as once, so a lost response may be reported as a failure.
   */
  isIdempotent?: true;
  /** The form is a bottom sheet: its last button sends the request, and the back key closes it. */
  isSheet?: true;
  /** Name of the result screen's script, which is loaded before the money leaves. */
  result?: string;
  /** A background request: the customer needn't be told of its failure. */
  quiet?: true;
}
