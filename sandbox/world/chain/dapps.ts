export interface Dapp {
  name: string;
  website: string;
  description: string;
  categories: string[];
}

/** Names of applications by category. The category "gambling" has none. */
const categories: Record<string, string[]> = {
  games: ['Farm Valley', 'Pixel Cup', 'Card Keepers', 'Space Harvest', 'Tiny Kingdoms'],
  defi: ['Lendary', 'Pool Party', 'Steady Vault', 'Yield Yard', 'Bridge Row', 'Rate Lock'],
  exchanges: ['Swap Square', 'Orderly', 'Fair Trade', 'Pair Market'],
  collectibles: ['Hills of Zelto', 'Lantern House', 'Stamp Album'],
  marketplaces: ['Open Stall', 'Gallery Nine', 'Second Hand'],
  social: ['Plaza', 'Voices', 'Common Room'],
  other: ['Name Desk', 'Vote Box', 'Proof Room'],
};
const makers = ['', ' Classic', ' Pro', ' Lab'];

/** The directory of applications, most used first. */
export const dapps: Dapp[] = makers.flatMap((maker) =>
  Object.entries(categories).flatMap(([category, names]) =>
    names.map((name) => ({
      name: `${name}${maker}`,
      website: `https://${`${name}${maker}`.toLowerCase().replace(/\W+/g, '-')}.example`,
      description: `${name}${maker} is open to everybody with a wallet, on every network that it knows.`,
      categories: [category],
    })),
  ),
);

/** One entry has a malicious address instead of a web page. */
const [first] = dapps.filter(({ categories: [category] }) => category === 'other');
if (first) first.website = 'javascript:alert(1)';
