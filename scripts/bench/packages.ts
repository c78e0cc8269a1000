import { readFileSync } from 'node:fs';

interface Section {
  offset: { line: number; column: number };
  map: { sources: string[] };
}

/** Where a module comes from: its package, or its folder in the application. */
function originOf(source: string): string {
  const [, inPackage] = source.match(/.*node_modules\/((?:@[^/]+\/)?[^/]+)/) ?? [];
  return inPackage ?? source.replace(/^\//, '').replace(/\/[^/]*$/, '');
}

/**
 * Returns the packages and folders in a script of the browser build with their size in bytes, largest first.
 * The script's source map has one section for each module.
 */
export function packagesOf(script: string): [origin: string, size: number][] {
  const starts = [0];
  for (const line of readFileSync(script, 'utf8').split('\n')) {
    starts.push((starts.at(-1) ?? 0) + line.length + 1);
  }
  const { sections } = JSON.parse(readFileSync(`${script}.map`, 'utf8')) as { sections: Section[] };
  const modules = sections.map(({ offset, map }) => ({
    start: (starts[offset.line] ?? 0) + offset.column,
    origin: originOf(map.sources[0] ?? ''),
  }));
  const sizes = new Map<string, number>();
  modules.forEach(({ start, origin }, index) => {
    const end = modules[index + 1]?.start ?? starts.at(-1) ?? start;
    sizes.set(origin, (sizes.get(origin) ?? 0) + end - start);
  });
  return [...sizes].sort(([, one], [, other]) => other - one);
}
