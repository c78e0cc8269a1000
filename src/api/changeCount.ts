interface Question {
  address: string;
  isOutdated: boolean;
}

/** Requests that have no response yet, in the order in which they were sent. */
const questions = new Set<Question>();

/**
 * Marks the running requests as outdated. Called when the customer has changed something at a back end, or
 * may have.
 */
export function countChange(): void {
  for (const question of questions) question.isOutdated = true;
}

/**
 * Reads data, and repeats the request if its response may be out of date and would undo what is already
 * shown. That is the case if the customer has changed something meanwhile, or if a later request to the same
 * address was answered first. Each change causes one repetition at most.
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
