/**
 * Colours of the illustrations, from the product's colour scales. They don't follow the theme, because a
 * picture is the same in the light and the dark one.
 */
export const violet = {
  100: '#F7F1FF',
  200: '#EFE2FF',
  300: '#E4CEFF',
  350: '#C9A4FF',
  400: '#A973FF',
  500: '#843AF9',
  600: '#690ED8',
  700: '#4F06A7',
  800: '#3F258F',
  900: '#1F1D4C',
};
/** The violet of one-colour icons, equally legible on dark and light backgrounds. */
export const tint = '#8F4BFF';
export const sun = {
  200: '#FFF3B0',
  300: '#FFE64C',
  400: '#FFC93D',
  500: '#FFB300',
  600: '#FF8D17',
  700: '#DB6E00',
};
export const green = { 200: '#C6F1DD', 300: '#6FDAA6', 400: '#01D281', 500: '#02B771', 600: '#02995F' };
export const red = { 400: '#FF6654', 500: '#E8402B', 600: '#D21A30' };
export const pink = { 300: '#F5AFCB', 400: '#E88FB4', 500: '#CF6E97' };
export const sky = { 200: '#DDF5FD', 300: '#AFE4F5', 400: '#6CC6E6', 500: '#3D9DC4' };
export const gray = {
  200: '#ECECF0',
  300: '#D8D9E2',
  400: '#A5A7AF',
  500: '#8E8E8E',
  600: '#6C6C6C',
};
export const white = '#FFFFFF';
/** The white of paper and screens, which stands out from a white background. */
export const paper = '#FDFCFF';
