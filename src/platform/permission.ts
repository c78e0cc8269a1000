interface PermissionStatus {
  granted: boolean;
}

/** A permission of the device: `get` reads its current status, and `request` asks the user for it. */
interface Permission<Status extends PermissionStatus> {
  get: () => Promise<Status>;
  request: () => Promise<Status>;
  /** Accepts a partial permission, such as some photos instead of all. */
  isEnough?: (status: Status) => boolean;
}

/** Whether the permission is granted. If it isn't yet, the user is asked for it. */
export async function checkPermission<Status extends PermissionStatus>({
  get,
  request,
  isEnough = () => false,
}: Permission<Status>): Promise<boolean> {
  const isGranted = (status: Status) => status.granted || isEnough(status);
  return isGranted(await get()) || isGranted(await request());
}
