import { perWorld } from './state.ts';
import type { World } from './world.ts';

/**
 * What the exchange can switch off, and on again: a product or a section of the application, an entry of its menus, what can be
 * done with a coin, and a direction of a network. Gateways have no fee then (`changeFee`).
 */
export type Switch =
  | `feature ${string}`
  | `menu ${string}`
  | `currency ${string} ${string}`
  | `network ${string} ${'SEND' | 'RECEIVE'}`;

const off = perWorld(() => new Set<Switch>());

export const isOn = (what: Switch, world: World): boolean => !off(world).has(what);

export function flip(what: Switch, to: 'on' | 'off', world: World): void {
  if (to === 'off') off(world).add(what);
  else off(world).delete(what);
}
