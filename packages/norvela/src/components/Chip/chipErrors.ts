import { getErrors } from '../../tokens/getErrors';
import { type ChipStatus, type ChipType, isGradient } from './chipTypes';

const TITLE_CHIP_ERROR = 'Chip Error';
const getErrorStatusWhenShowIcon = (status: ChipStatus) => `La variante ${status} no puede tener un icono`;
const getErrorTypeWhenShowIcon = (type: ChipType) => `El tipo ${type} no puede tener un icono`;
const getErrorTypeWhenStatusIsIncorrect = (type: ChipType, status: ChipStatus) =>
  `El tipo ${type} no esta disponible en el estado ${status}`;

/** Throws for combinations that the types forbid, because data and plain JavaScript aren't type-checked. */
export function getChipErrors({ status, icon, type }: { status: ChipStatus; icon: boolean; type: ChipType }) {
  const fail = (errorSubtitle: string) => getErrors({ errorTitle: TITLE_CHIP_ERROR, errorSubtitle });

  if (icon && type === 'Default' && isGradient(status)) fail(getErrorStatusWhenShowIcon(status));
  if (icon && type !== 'Default') fail(getErrorTypeWhenShowIcon(type));
  if (type === 'Dot' && (status === 'Zlt' || status === 'Info')) {
    fail(getErrorTypeWhenStatusIsIncorrect(type, status));
  }
}
