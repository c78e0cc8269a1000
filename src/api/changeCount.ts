let changes = 0;

/** The customer has changed something at a back end, or may have. */
export const countChange = (): void => {
  changes += 1;
};

/**
 * For everything that is read: an answer to what was asked before a change may tell of the time before it, and would undo what is
 * shown. It is asked for again, at most once for each change.
 */
export async function askForNow<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const known = changes;
  const answer = await ask();
  return known === changes ? answer : askForNow(ask);
}
