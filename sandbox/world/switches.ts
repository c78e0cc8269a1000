import { createWorldState } from './state.ts';
import type { World } from './world.ts';

/**
 * What the exchange can switch off and on again: a product or section of the application, a menu entry, an
 * action with a coin, or one direction of a network. A gateway is switched off by `changeFee` without a fee.
 * Without `TRADE`, a coin's trading is suspended. Without `LISTING`, it will be delisted, and without both, its
 * trading has ended for good. Without `INVEST`, its protocols are paused.
 */
export type Switch =
  | `feature ${string}`
  | `menu ${string}`
  | `currency ${string} ${string}`
  | `network ${string} ${'SEND' | 'RECEIVE'}`;

const getSwitchedOff = createWorldState(() => new Set<Switch>());

export const isOn = (name: Switch, world: World): boolean => !getSwitchedOff(world).has(name);

export function flip(name: Switch, position: 'on' | 'off', world: World): void {
  if (position === 'off') getSwitchedOff(world).add(name);
  else getSwitchedOff(world).delete(name);
}
