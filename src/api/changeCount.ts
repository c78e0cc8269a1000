interface Question {
  address: string;
  isOutdated: boolean;
}

/** Those that are on their way, in the order in which they were asked. */
const questions = new Set<Question>();

/** The customer has changed something at a back end, or may have. */
export function countChange(): void {
  for (const question of questions) question.isOutdated = true;
}

/**
 * For everything that is read. An answer to what was asked before a change may tell of the time before it, and would undo what is
 * shown: it is asked for again, at most once for each change. So is one that a later question to the same address has overtaken.
 */
export async function askForNow<Answer>(address: string, ask: () => Promise<Answer>): Promise<Answer> {
  const question = { address, isOutdated: false };
  questions.add(question);
  try {
    const answer = await ask();
    if (!question.isOutdated) {
      for (const earlier of questions) {
        if (earlier === question) break;
        if (earlier.address === address) earlier.isOutdated = true;
      }
      return answer;
    }
  } finally {
    questions.delete(question);
  }
  return askForNow(address, ask);
}
