import type { ExpoConfig } from 'expo/config';
import type { ConfigPlugin, Mod } from 'expo/config-plugins';

/**
 * Adds a line to a native source file, above the line that begins with `anchor`. Changes nothing if the file
 * already contains the new line, for example because the project is generated again.
 */
export function insertLineAbove(source: string, anchor: string, line: string): string {
  if (source.includes(line)) return source;
  const lines = source.split('\n');
  const place = lines.findIndex((other) => other.trim().startsWith(anchor));
  if (place < 0) throw new Error(`The native project has no place for "${line}".`);
  const [indent] = lines[place]?.match(/^ */) ?? [];
  return [...lines.slice(0, place), `${indent}${line}`, ...lines.slice(place)].join('\n');
}

/**
 * Creates a config plugin that applies `insertLineAbove` to a native file. `withFile` is Expo's own plugin for that
 * file: `withLine(withAppDelegate, …)`.
 */
export const withLine =
  <File extends { contents: string }>(withFile: ConfigPlugin<Mod<File>>, anchor: string, line: string) =>
  (config: ExpoConfig): ExpoConfig =>
    withFile(config, (native) => {
      native.modResults.contents = insertLineAbove(native.modResults.contents, anchor, line);
      return native;
    });
