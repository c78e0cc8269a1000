import type { Customer } from './customers.ts';
import type { World } from './world.ts';

/**
 * What a feature remembers about each customer, made at the first look. A reset of the world makes new
 * customers, so it forgets this too.
 */
export function perCustomer<T>(create: (customer: Customer, world: World) => T) {
  const states = new WeakMap<Customer, T>();
  return (customer: Customer, world: World): T => {
    const state = states.has(customer) ? (states.get(customer) as T) : create(customer, world);
    states.set(customer, state);
    return state;
  };
}

/** The same for what belongs to nobody in particular. */
export function perWorld<T>(create: (world: World) => T) {
  const states = new WeakMap<World, T>();
  return (world: World): T => {
    const state = states.has(world) ? (states.get(world) as T) : create(world);
    states.set(world, state);
    return state;
  };
}
