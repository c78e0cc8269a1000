/**
 * Writes src/icons/icons.ts, and the Web3 wallet's own ones: one outline per icon, all on the grid and with the stroke
 * of Material Symbols (rounded, weight 400). Run from the root of the repository: node packages/norvela/scripts/icons.mts
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { drawn, symbols, walletSymbols } from './iconSources.mts';

const SYMBOLS = 'node_modules/@material-symbols/svg-400/rounded';
const TARGET = 'packages/norvela/src/icons/icons.ts';
const WALLET_TARGET = 'packages/orvane/src/ui/symbols.ts';

/** Rounds to a tenth of a grid unit, which is a 400th of a point at the size of 24. */
function compact(path: string): string {
  let previous = '';
  return path.replace(/([a-zA-Z])|(-?\d*\.?\d+)[\s,]*/g, (_, command: string, number: string) => {
    if (command) {
      previous = command;
      return command;
    }
    const rounded = String(Math.round(Number(number) * 10) / 10).replace(/^(-?)0\./, '$1.');
    const glued = /[a-zA-Z]$/.test(previous) || rounded.startsWith('-');
    previous = rounded;
    return glued ? rounded : ` ${rounded}`;
  });
}

function outline(symbol: string): string {
  const svg = readFileSync(`${SYMBOLS}/${symbol}.svg`, 'utf8');
  const path = svg.match(/ d="([^"]+)"/)?.[1];
  if (!path) throw new Error(`${symbol} has no outline`);
  return compact(path);
}

function write(target: string, drawnByHand: Record<string, string>, sources: Record<string, string>): void {
  const icons = { ...drawnByHand };
  for (const [name, symbol] of Object.entries(sources)) icons[name] = outline(symbol);
  const lines = Object.keys(icons)
    .sort()
    .map((name) => `  ${name}:\n    '${icons[name]}',`);
  const note = 'Written by packages/norvela/scripts/icons.mts. Outlines on the grid "0 -960 960 960".';
  writeFileSync(target, `/** ${note} */\nexport const icons = {\n${lines.join('\n')}\n};\n`);
}

write(TARGET, drawn, symbols);
write(WALLET_TARGET, {}, walletSymbols);
