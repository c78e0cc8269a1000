import type { Screen } from '../screen.ts';

export const screens: Screen[] = [
  { customer: 'argentina', route: 'Feed', proof: /^gm!/ },
  { customer: 'argentina', route: 'LensProfile', params: { handle: 'ana.suarez' }, proof: /^gm!/ },
];
