const { createHash } = require('node:crypto');
const { existsSync, readFileSync } = require('node:fs');
const { dirname, join, resolve } = require('node:path');
const { parseSync } = require('@babel/core');

/**
 * Code names a package by its entry; the bundler gets the file behind each name. Without this the first screen
 * would carry every control of the design system, because an entry pulls in all that it lists.
 */
const PACKAGES = {
  '@zelto/norvela': join(__dirname, '../packages/norvela/src/index.ts'),
};

const ENDINGS = ['.ts', '.tsx', '/index.ts'];
const fileOf = (from, source) =>
  ENDINGS.map((ending) => resolve(dirname(from), source) + ending).find((file) => existsSync(file));

/** Exported name → the file that defines it and its name there. */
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
        // A name that the entry doesn't have stays as it was, so that the bundler complains about it.
        const isTypeOnly = (specifier) => specifier.importKind === 'type';
        const found = imports.length + path.node.specifiers.filter(isTypeOnly).length;
        if (found === path.node.specifiers.length) path.replaceWithMultiple(imports);
      },
    },
  };
};

/** Changes with the entries, so that the bundler doesn't keep files that were transformed for older ones. */
module.exports.version = createHash('sha256')
  .update(JSON.stringify(Object.values(PACKAGES).map((entry) => [...readEntry(entry)])))
  .digest('hex');
