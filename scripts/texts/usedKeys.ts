/** A place in the code that shows a text. */
interface UsedKey {
  /** With a star for each part that is only known at run time. */
  key: string;
  line: number;
}

/** Names under which a key travels from one file to another: `titleKey`, `errorKey`, ... */
const KEY_NAME =
  '\\w*(?:[tT]ext|[tT]itle|[lL]abel|[pP]laceholder|[eE]rror|[mM]essage|[dD]escription|[bB]utton|[hH]int)Key';

/** Reads one expression: an attribute's text, or up to the comma, semicolon or bracket that ends it. */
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
    if (depth < 0 || (depth === 0 && !quote && ',;>'.includes(character))) return source.slice(start, at);
  }
  return source.slice(start);
}

/** The whole texts that an expression can result in; those that it only compares with are none. */
function literalsIn(expression: string): string[] {
  const results = expression.replace(/[=!]==?\s*(['"]).*?\1|\[\s*(['"]).*?\2\s*\]/g, '');
  return [...results.matchAll(/(['"`])((?:(?!\1)[^\\\n]|\\.)*)\1/g)]
    .map((match) => (match[2] ?? '').replace(/\$\{[^}]*\}/g, '*'))
    .filter((literal) => /[a-z]/i.test(literal));
}

/**
 * The keys that a file asks for: what it hands to `t` as a literal, and the literals under the names that it
 * hands to `t` (`t(item.title)` makes every `title: '…'` of the file a key) or that end in `titleKey` and the like.
 */
export function usedKeys(source: string): UsedKey[] {
  const found: UsedKey[] = [];
  const names = new Set([KEY_NAME]);
  const read = (start: number) => {
    const expression = expressionAt(source, start);
    const line = source.slice(0, start).split('\n').length;
    for (const key of literalsIn(expression)) found.push({ key, line });
    return expression;
  };
  for (const call of source.matchAll(/(?<![\w$])t\(/g)) {
    const name = /^\s*(?:\w+\??\.)*(\w+)\s*$/.exec(read(call.index + call[0].length))?.[1];
    if (name) names.add(name);
  }
  const assigned = new RegExp(`(?<![\\w$.])(?:${[...names].join('|')})(?:\\??:|=(?![=>]))\\s*\\{?`, 'g');
  for (const value of source.matchAll(assigned)) read(value.index + value[0].length);
  return found;
}
