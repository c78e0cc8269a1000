/** The variants of the navigation menu, chosen from outside. Each is also the key under which its menu is kept. */
export const MenuABType = {
  /** Built in: no server menu. */
  current: 'current',
  zeltoButton: 'zeltoButton',
  burger: 'burger',
} as const;
export type MenuABType = (typeof MenuABType)[keyof typeof MenuABType];

export const MenuKeys = {
  /** The item of the bar whose children are the menu of the variant "zeltoButton". */
  menu: 'MenuNavBar',
} as const;
