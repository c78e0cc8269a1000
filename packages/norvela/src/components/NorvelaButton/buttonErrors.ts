import { getErrors } from '../../tokens/getErrors';
import type { ButtonType } from './buttonTypes';

const ERROR_TITLE_DEFAULT = 'Error en NorvelaButton';
const ERROR_TEXT_ICON_ONLY_WITHOUT_ICON =
  'No se puede definir iconOnly como verdadero cuando icon no está definido. No se podria mostrar ningun icono.';
const ERROR_TEXT_TEXT_WITH_ICON_ONLY =
  'No se puede definir text cuando iconOnly es verdadero. Ya que si es un icono, no puede tener texto.';
const ERROR_TEXT_LOADING_WITHOUT_PRIMARY_OR_SECONDARY =
  'La variante no existe cuando buttonType es distinto de PRIMARY o SECONDARY, porque solo existe el loading para estos tipos de botones.';
const ErrorTextIconOnlyWithButtonType = (type: ButtonType) =>
  `La variante no existe cuando buttonType es ${type} y iconOnly es verdadero, por temas de diseño esta variante no existe.`;

const neverIconOnly: ButtonType[] = ['TEXT_LINK', 'SEMANTIC_ATTENTION', 'SEMANTIC_CONFIRMATION'];

interface Combination {
  text?: string;
  buttonType: ButtonType;
  icon?: unknown;
  iconOnly?: boolean;
  loading?: boolean;
  errorTitle?: string;
}

/** Throws for combinations that the types forbid, because data and plain JavaScript aren't type-checked. */
export function getConditionsForErrors({
  text,
  buttonType,
  icon,
  iconOnly,
  loading,
  errorTitle = ERROR_TITLE_DEFAULT,
}: Combination) {
  const fail = (errorSubtitle: string) => getErrors({ errorTitle, errorSubtitle });

  if (iconOnly && !icon) fail(ERROR_TEXT_ICON_ONLY_WITHOUT_ICON);
  if (iconOnly && text) fail(ERROR_TEXT_TEXT_WITH_ICON_ONLY);
  if (loading && buttonType !== 'PRIMARY' && buttonType !== 'SECONDARY') {
    fail(ERROR_TEXT_LOADING_WITHOUT_PRIMARY_OR_SECONDARY);
  }
  if (iconOnly && neverIconOnly.includes(buttonType)) fail(ErrorTextIconOnlyWithButtonType(buttonType));
}
