/** A place in the code that shows a text. */
interface UsedKey {
  /** With a star for each part that is only known at run time. */
  key: string;
  line: number;
}

/** Names under which a key is passed from one file to another: `titleKey`, `errorKey`, `textKeys`, ... */
const KEY_NAME =
  '\\w*(?:[tT]ext|[tT]itle|[lL]abel|[pP]laceholder|[eE]rror|[mM]essage|[dD]escription|[bB]utton|[hH]int|[aA]dvice|[wW]arning|[rR]efusal)Keys?';

/** Functions that take a text key. */
const TRANSLATE = /(?<![\w$])(?:t|tc|useNavigationHeaderTitle)\(/g;

/**
 * Returns the expression that begins at `start`: the text of an attribute, or everything up to the comma,
 * semicolon or bracket that ends the expression.
 */
function expressionAt(source: string, start: number): string {
  const attribute = /="[^"]*"/y;
  attribute.lastIndex = start - 1;
  const text = attribute.exec(source)?.[0];
  if (text) return text.slice(1);
  let depth = 0;
  let quote = '';
  for (let at = start; at < source.length; at++) {
    const character = source.charAt(at);
    if (quote) {
      if (character === '\\') at++;
      else if (character === quote) quote = '';
    } else if (`'"\``.includes(character)) quote = character;
    else if ('([{'.includes(character)) depth++;
    else if (')]}'.includes(character)) depth--;
    // The `>` of an arrow function doesn't end the expression.
    const isEnd = ',;'.includes(character) || (character === '>' && source[at - 1] !== '=');
    if (depth < 0 || (depth === 0 && !quote && isEnd)) return source.slice(start, at);
    if (depth === 0 && character === '}' && source[start] === '{') return source.slice(start, at);
  }
  return source.slice(start);
}

/** Returns where each argument or parameter after an opening bracket begins. */
function argumentsAt(source: string, start: number): number[] {
  const places = [start];
  for (;;) {
    const at = places.at(-1) ?? start;
    const end = at + expressionAt(source, at).length;
    if (source[end] !== ',') return places;
    places.push(end + 1);
  }
}

/** Returns the texts that an expression can result in, without those that it only compares with. */
function literalsIn(expression: string): string[] {
  const results = expression.replace(/[=!]==?\s*(['"]).*?\1|(?<=[\w)\]])\[\s*(['"]).*?\2\s*\]/g, '');
  return [...results.matchAll(/(['"`])((?:(?!\1)[^\\\n]|\\.)*)\1/g)]
    .map((match) => (match[2] ?? '').replace(/\$\{[^}]*\}/g, '*'))
    .filter((literal) => /[a-z]/i.test(literal));
}

/**
 * Yields where the arguments for parameters with one of these names begin, in all calls of the file's own
 * functions.
 */
function* argumentsFor(names: string, source: string): Generator<number> {
  const isNamed = new RegExp(`^\\s*(?:${names})\\??:`);
  for (const definition of source.matchAll(/(?:function (\w+)|const (\w+) = )\(/g)) {
    const parameters = argumentsAt(source, definition.index + definition[0].length);
    const place = parameters.findIndex((at) => isNamed.test(source.slice(at)));
    if (place < 0) continue;
    const call = new RegExp(`(?<!function |[\\w$.])${definition[1] ?? definition[2]}\\(`, 'g');
    for (const { index, 0: opening } of source.matchAll(call)) {
      const at = argumentsAt(source, index + opening.length)[place];
      if (at) yield at;
    }
  }
}

/**
 * Returns the text keys that a file uses: literals passed to `t`, and literals that reach `t` by a name.
 * - `t(item.title)` makes every `title: '…'` of the file a key.
 * - `t(title)` also adds the arguments for a parameter `title` of the file's functions.
 * - `t(TITLES[kind])` and `t(titleOf(kind))` add all of the file's table `TITLES` or function `titleOf`.
 * - `titleKey` and similar names hold keys in every file.
 */
export function usedKeys(source: string): UsedKey[] {
  const found = new Map<string, UsedKey>();
  const read = (start: number) => {
    const expression = expressionAt(source, start);
    const line = source.slice(0, start).split('\n').length;
    for (const key of literalsIn(expression)) found.set(`${line} ${key}`, { key, line });
    return expression;
  };
  const names = new Set<string>();
  const tables = new Set<string>();
  for (const call of source.matchAll(TRANSLATE)) {
    const expression = read(call.index + call[0].length);
    const name = /^\s*(?:\w+\??\.)*(\w+)\s*(?:\?\?.*)?$/.exec(expression)?.[1];
    if (name) names.add(name);
    const table = /^\s*(\w+)[[(]/.exec(expression)?.[1];
    if (table) tables.add(table);
  }
  const readAll = (places: RegExp) => {
    for (const place of source.matchAll(places)) read(place.index + place[0].length);
  };
  const known = [KEY_NAME, ...names, ...tables].join('|');
  readAll(new RegExp(`(?<![\\w$.])(?:${known})(?:\\??:| = |=(?![=>])\\{?)`, 'g'));
  readAll(new RegExp(`const (?:${known}): [^=]*= `, 'g'));
  readAll(new RegExp(`function (?:${[...tables].join('|') || '-'})\\([^]*?\\)[^{)]*(?=\\{)`, 'g'));
  if (names.size > 0) for (const at of argumentsFor([...names].join('|'), source)) read(at);
  return [...found.values()];
}
