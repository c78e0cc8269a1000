import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Chip } from './Chip';

const impossible: [ReactElement, string][] = [
  // @ts-expect-error
  [<Chip key={0} status="Accent" icon />, 'La variante Accent no puede tener un icono'],
  // @ts-expect-error
  [<Chip key={1} type="Corner" icon />, 'El tipo Corner no puede tener un icono'],
  // @ts-expect-error
  [<Chip key={2} type="Dot" status="Info" icon />, 'El tipo Dot no puede tener un icono'],
  // @ts-expect-error
  [<Chip key={3} type="Dot" status="Zlt" />, 'El tipo Dot no esta disponible en el estado Zlt'],
];

it.each(impossible)('refuses an impossible combination (%#)', async (chip, reason) => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  await expect(render(chip)).rejects.toThrow(`Chip Error\n${reason}`);
});
