/**
 * Lets Node load the application's drawings as they are: JSX, imports without an extension, and
 * `react-native-svg`, for which plain SVG tags stand in. Import this before any drawing.
 */
import { existsSync, readFileSync } from 'node:fs';
import { registerHooks } from 'node:module';
import { fileURLToPath } from 'node:url';
import { transformSync } from '@babel/core';

const svgTags = new URL('./svgTags.ts', import.meta.url).href;

registerHooks({
  resolve(specifier, context, next) {
    if (specifier === 'react-native-svg') return { url: svgTags, shortCircuit: true };
    if (specifier.startsWith('.') && context.parentURL) {
      for (const extension of ['.tsx', '.ts']) {
        const url = new URL(specifier + extension, context.parentURL);
        if (existsSync(url)) return { url: url.href, shortCircuit: true };
      }
    }
    return next(specifier, context);
  },
  load(url, context, next) {
    if (!/\.tsx?$/.test(url) || url.includes('/node_modules/')) return next(url, context);
    const filename = fileURLToPath(url);
    const result = transformSync(readFileSync(filename, 'utf8'), {
      filename,
      configFile: false,
      babelrc: false,
      plugins: [
        ['@babel/plugin-transform-typescript', { isTSX: filename.endsWith('x') }],
        ['@babel/plugin-transform-react-jsx', { runtime: 'automatic' }],
      ],
    });
    return { format: 'module', source: result?.code ?? '', shortCircuit: true };
  },
});
