import type { Customer } from './customers.ts';
import type { World } from './world.ts';

/**
 * Returns a function that reads a feature's state for a customer. `create` runs when a customer's state is
 * first read. A reset of the world creates new customers, so their state starts anew.
 */
export function createCustomerState<T>(create: (customer: Customer, world: World) => T) {
  const states = new WeakMap<Customer, T>();
  return (customer: Customer, world: World): T => {
    if (!states.has(customer)) states.set(customer, create(customer, world));
    return states.get(customer) as T;
  };
}

/** Like `createCustomerState`, for state that belongs to no customer. */
export function createWorldState<T>(create: (world: World) => T) {
  const states = new WeakMap<World, T>();
  return (world: World): T => {
    if (!states.has(world)) states.set(world, create(world));
    return states.get(world) as T;
  };
}
