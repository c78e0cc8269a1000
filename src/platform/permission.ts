interface Answer {
  granted: boolean;
}

/** A permission of the device: `get` reads its current state, and `request` asks the user for it. */
interface Permission<Given extends Answer = Answer> {
  get: () => Promise<Given>;
  request: () => Promise<Given>;
  /** Accepts a partial permission, such as some photos instead of all. */
  isEnough?: (answer: Given) => boolean;
}

/** Whether the permission is granted. If it isn't yet, the user is asked for it. */
export async function checkPermission<Given extends Answer>({
  get,
  request,
  isEnough = () => false,
}: Permission<Given>): Promise<boolean> {
  const isGranted = (answer: Given) => answer.granted || isEnough(answer);
  return isGranted(await get()) || isGranted(await request());
}
