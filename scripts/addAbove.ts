import type { ExpoConfig } from 'expo/config';
import type { ConfigPlugin, Mod } from 'expo/config-plugins';

/**
 * Adds a line to a native source file, above the one that begins with `anchor`. A project that is generated
 * again may have the line already: then nothing changes.
 */
export function addAbove(source: string, anchor: string, line: string): string {
  if (source.includes(line)) return source;
  const lines = source.split('\n');
  const place = lines.findIndex((other) => other.trim().startsWith(anchor));
  if (place < 0) throw new Error(`The native project has no place for "${line}".`);
  const [indent] = lines[place]?.match(/^ */) ?? [];
  return [...lines.slice(0, place), `${indent}${line}`, ...lines.slice(place)].join('\n');
}

/**
 * Creates a config plugin that applies `addAbove` to a native file. `open` is Expo's own plugin for that
 * file: `withLine(withAppDelegate, …)`.
 */
export const withLine =
  <File extends { contents: string }>(open: ConfigPlugin<Mod<File>>, anchor: string, line: string) =>
  (config: ExpoConfig): ExpoConfig =>
    open(config, (native) => {
      native.modResults.contents = addAbove(native.modResults.contents, anchor, line);
      return native;
    });
