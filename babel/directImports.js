const { createHash } = require('node:crypto');
const { existsSync, readFileSync } = require('node:fs');
const { dirname, join, resolve } = require('node:path');
const { parseSync } = require('@babel/core');

/**
 * Packages whose imports are redirected from the entry file to the file that defines each name. An entry file
 * pulls in everything that it exports, so without this the first screen would load every control of the
 * design system.
 */
const PACKAGES = {
  '@zelto/norvela': join(__dirname, '../packages/norvela/src/index.ts'),
};

const ENDINGS = ['.ts', '.tsx', '/index.ts'];
const fileOf = (from, source) =>
  ENDINGS.map((ending) => resolve(dirname(from), source) + ending).find((file) => existsSync(file));

/** Maps each exported name to the file that defines it and to its name in that file. */
function readEntry(entry) {
  const names = new Map();
  const { program } = parseSync(readFileSync(entry, 'utf8'), {
    filename: entry,
    configFile: false,
    babelrc: false,
    parserOpts: { plugins: ['typescript'] },
  });
  for (const node of program.body) {
    if (!node.source || node.exportKind === 'type') continue;
    const file = fileOf(entry, node.source.value);
    if (node.type === 'ExportAllDeclaration') {
      for (const [name, target] of readEntry(file)) names.set(name, target);
    } else if (node.type === 'ExportNamedDeclaration') {
      for (const { local, exported } of node.specifiers) {
        names.set(exported.name, { file: file.replace(/\.tsx?$/, ''), name: local.name });
      }
    }
  }
  return names;
}

module.exports = ({ types: t }) => {
  const entries = new Map(Object.entries(PACKAGES).map(([name, entry]) => [name, readEntry(entry)]));
  return {
    name: 'direct-imports',
    visitor: {
      ImportDeclaration(path) {
        const names = entries.get(path.node.source.value);
        if (!names || path.node.importKind === 'type') return;
        const imports = path.node.specifiers.flatMap((specifier) => {
          const target = specifier.type === 'ImportSpecifier' && names.get(specifier.imported.name);
          if (!target) return [];
          const direct = t.importSpecifier(specifier.local, t.identifier(target.name));
          return [t.importDeclaration([direct], t.stringLiteral(target.file))];
        });
        // If the entry lacks one of the names, the import stays as it is, and the bundler reports the error.
        const isTypeOnly = (specifier) => specifier.importKind === 'type';
        const found = imports.length + path.node.specifiers.filter(isTypeOnly).length;
        if (found === path.node.specifiers.length) path.replaceWithMultiple(imports);
      },
    },
  };
};

/**
 * A hash of the exported names. It changes with the entry files, so that the bundler doesn't reuse files that
 * were transformed for an older entry.
 */
module.exports.version = createHash('sha256')
  .update(JSON.stringify(Object.values(PACKAGES).map((entry) => [...readEntry(entry)])))
  .digest('hex');
