export interface Dapp {
  name: string;
  website: string;
  description: string;
  categories: string[];
}

/** Names of applications by category. The category "gambling" has none. */
const namesByCategory: Record<string, string[]> = {
  games: ['Farm Valley', 'Pixel Cup', 'Card Keepers', 'Space Harvest', 'Tiny Kingdoms'],
  defi: ['Lendary', 'Pool Party', 'Steady Vault', 'Yield Yard', 'Bridge Row', 'Rate Lock'],
  exchanges: ['Swap Square', 'Orderly', 'Fair Trade', 'Pair Market'],
  collectibles: ['Hills of Zelto', 'Lantern House', 'Stamp Album'],
  marketplaces: ['Open Stall', 'Gallery Nine', 'Second Hand'],
  social: ['Plaza', 'Voices', 'Common Room'],
  other: ['Name Desk', 'Vote Box', 'Proof Room'],
};
/** Each application exists in several editions, so that the directory has many entries. */
const editions = ['', ' Classic', ' Pro', ' Lab'];

function createDapp(name: string, category: string): Dapp {
  const domain = name.toLowerCase().replace(/\W+/g, '-');
  return {
    name,
    website: `https://${domain}.example`,
    description: `${name} is open to everybody with a wallet, on every network that it knows.`,
    categories: [category],
  };
}

/** The directory of applications, most used first. */
export const dapps: Dapp[] = editions.flatMap((edition) =>
  Object.entries(namesByCategory).flatMap(([category, names]) =>
    names.map((name) => createDapp(`${name}${edition}`, category)),
  ),
);

// One entry has a malicious address instead of a web page.
const maliciousDapp = dapps.find(({ categories }) => categories[0] === 'other');
if (maliciousDapp) maliciousDapp.website = 'javascript:alert(1)';
