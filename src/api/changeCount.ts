let changes = 0;

/** The customer has changed something at a back end, or may have. */
export const countChange = (): void => {
  changes += 1;
};

let questions = 0;
/** The last question that has an answer, by address. */
const answered = new Map<string, number>();

/**
 * For everything that is read. An answer to what was asked before a change may tell of the time before it, and would undo what is
 * shown: it is asked for again, at most once for each change. So is one that a later question to the same address has overtaken.
 */
export async function askForNow<Answer>(address: string, ask: () => Promise<Answer>): Promise<Answer> {
  const known = changes;
  questions += 1;
  const question = questions;
  const answer = await ask();
  if (known !== changes || question < (answered.get(address) ?? 0)) return askForNow(address, ask);
  answered.set(address, question);
  return answer;
}
