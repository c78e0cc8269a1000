interface Answer {
  granted: boolean;
}

/** The two questions that every device facility answers: whether the application may use it, and may it now. */
interface Permission<Given extends Answer = Answer> {
  get: () => Promise<Given>;
  request: () => Promise<Given>;
  /** Accepts a partial permission, such as some photos instead of all. */
  isEnough?: (answer: Given) => boolean;
}

/** Asks the user for leave, unless they have given it. */
export async function checkPermission<Given extends Answer>({
  get,
  request,
  isEnough = () => false,
}: Permission<Given>): Promise<boolean> {
  const isGiven = (answer: Given) => answer.granted || isEnough(answer);
  return isGiven(await get()) || isGiven(await request());
}
