import type { ExpoConfig } from 'expo/config';
import type { ConfigPlugin, Mod } from 'expo/config-plugins';

/** Puts a line above another one of a native source file. Projects that are changed once more have it already. */
export function addAbove(source: string, anchor: string, line: string): string {
  if (source.includes(line)) return source;
  const lines = source.split('\n');
  const place = lines.findIndex((other) => other.trim().startsWith(anchor));
  if (place < 0) throw new Error(`The native project has no place for "${line}".`);
  const [indent] = lines[place]?.match(/^ */) ?? [];
  return [...lines.slice(0, place), `${indent}${line}`, ...lines.slice(place)].join('\n');
}

/** A plugin that does so in the file that `open` brings, which is one of Expo's: `withLine(withAppDelegate, …)`. */
export const withLine =
  <File extends { contents: string }>(open: ConfigPlugin<Mod<File>>, anchor: string, line: string) =>
  (config: ExpoConfig): ExpoConfig =>
    open(config, (native) => {
      native.modResults.contents = addAbove(native.modResults.contents, anchor, line);
      return native;
    });
