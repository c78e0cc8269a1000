import { act, render, screen } from '@testing-library/react-native';
import { Loader } from './components/Loader/Loader';
import { setLabelLanguage } from './labels';

test('labels that are already rendered change as soon as another language is chosen', async () => {
  await render(<Loader />);
  for (const [language, spoken] of [
    ['pt', 'Carregando'],
    ['es', 'Cargando'],
    ['fr', 'Loading'],
  ] as const) {
    await act(async () => setLabelLanguage(language));
    expect(screen.getByLabelText(spoken)).toBeOnTheScreen();
  }
});
