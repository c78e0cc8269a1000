/**
 * Writes src/icons/icons.ts: one outline per icon, all on the grid and with the stroke of Material Symbols
 * (rounded, weight 400). Run from the root of the repository: node packages/norvela/scripts/icons.mts
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { drawn, symbols } from './iconSources.mts';

const SYMBOLS = 'node_modules/@material-symbols/svg-400/rounded';
const TARGET = 'packages/norvela/src/icons/icons.ts';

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

const icons: Record<string, string> = { ...drawn };
for (const [name, symbol] of Object.entries(symbols)) icons[name] = outline(symbol);

const lines = Object.keys(icons)
  .sort()
  .map((name) => `  ${name}:\n    '${icons[name]}',`);

writeFileSync(
  TARGET,
  `/** Written by scripts/icons.mts. Outlines on the grid "0 -960 960 960". */\nexport const icons = {\n${lines.join('\n')}\n};\n`,
);
