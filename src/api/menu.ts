/**
 * The variants of the navigation menu, chosen by the remote configuration. Each is also the key of its cached
 * menu.
 */
export const MenuABType = {
  /** The built-in tabs, without a menu. Nothing is loaded for it. */
  current: 'current',
  zeltoButton: 'zeltoButton',
  burger: 'burger',
} as const;
export type MenuABType = (typeof MenuABType)[keyof typeof MenuABType];

export const MenuKeys = {
  /** The item of the bottom bar whose children are the menu of the variant "zeltoButton". */
  menu: 'MenuNavBar',
} as const;
