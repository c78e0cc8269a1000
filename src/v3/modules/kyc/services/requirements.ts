import type { Drawing } from '@/assets/drawings/drawing';
import {
  Validation_alert,
  Validation_cam,
  Validation_dni,
  Validation_scan,
  Validation_user,
} from '@/assets/drawings/validation';

const icons: Readonly<Record<string, Drawing>> = {
  adult: Validation_user,
  photo_dni: Validation_dni,
  photo_adress: Validation_scan,
  selfies: Validation_cam,
  approval: Validation_alert,
};

/** Returns the icon for something that the customer should have at hand, such as an identity document. */
export const getAssetInitialInfo = (row: string): Drawing => icons[row] ?? Validation_user;
