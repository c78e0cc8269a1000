import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { LEAVING_TIME } from '../ModalHost/dialogQueue';
import { NorvelaModal } from './NorvelaModal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

it('calls onClose and then the action of the pressed button, and opens again only when show changes to true', async () => {
  const events: string[] = [];
  const draw = (show: boolean) => (
    <NorvelaModal
      type="TextOnly"
      show={show}
      title="¿Cerrar la cuenta?"
      onClose={() => events.push('closed')}
      buttonProps={{ text: 'Cerrar', buttonOnPress: () => events.push('done') }}
    />
  );
  const view = await render(draw(true));
  await fireEvent.press(screen.getByText('Cerrar'));
  expect(events).toEqual(['closed', 'done']);
  await view.rerender(draw(true));
  expect(screen.queryByText('¿Cerrar la cuenta?')).toBeNull();
  await view.rerender(draw(false));
  await view.rerender(draw(true));
  expect(screen.getByText('¿Cerrar la cuenta?')).toBeOnTheScreen();
});

it('opens the next dialog only after the first one has closed', async () => {
  function Flow() {
    const [step, setStep] = useState(1);
    return (
      <>
        <NorvelaModal
          show={step === 1}
          title="Enviar"
          buttonProps={{ text: 'Sí', buttonOnPress: () => setStep(2) }}
        />
        <NorvelaModal show={step === 2} title="Enviado" />
      </>
    );
  }
  await render(<Flow />);
  await fireEvent.press(screen.getByText('Sí'));
  expect(screen.queryByText('Enviado')).toBeNull();
  await act(async () => jest.advanceTimersByTime(LEAVING_TIME));
  expect(screen.getByText('Enviado')).toBeOnTheScreen();
});
