import { createWorldState } from './state.ts';
import type { World } from './world.ts';

/**
 * What the exchange can switch off and on again: a product or section of the application, a menu entry, an
 * action with a coin, or one direction of a network. A gateway is switched off by `changeFee` without a fee.
 */
export type Switch =
  | `feature ${string}`
  | `menu ${string}`
  | `currency ${string} ${string}`
  | `network ${string} ${'SEND' | 'RECEIVE'}`;

const off = createWorldState(() => new Set<Switch>());

export const isOn = (what: Switch, world: World): boolean => !off(world).has(what);

export function flip(what: Switch, to: 'on' | 'off', world: World): void {
  if (to === 'off') off(world).add(what);
  else off(world).delete(what);
}
