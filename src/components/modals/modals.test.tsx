import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { changeLanguage } from '@/i18n/i18n';
import { CancelConfirmation, type CancelConfirmationProps } from './CancelConfirmation';
import { CarouselModal } from './CarouselModal';
import { ModalLimits } from './ModalLimits';

beforeAll(() => changeLanguage('en'));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const settle = () => act(async () => jest.advanceTimersByTime(1000));
const press = (text: string) => fireEvent.press(screen.getByText(text));

const question = (props: Partial<CancelConfirmationProps>) => (
  <CancelConfirmation
    isModalVisible
    toggleModal={() => undefined}
    message="Leave?"
    no_answer="Stay"
    yes_answer="Leave now"
    {...props}
  />
);

test('each button calls toggleModal before its own action, the main button with true', async () => {
  const calls: unknown[] = [];
  const log = (name: string) => (detail?: unknown) => calls.push([name, detail].filter(Boolean).join(' '));
  await render(
    question({
      toggleModal: log('toggle'),
      onCancel: log('stay'),
      proceed: log('leave'),
      secondaryButton: 'Later',
      onSecondaryButton: log('later'),
    }),
  );
  await press('Stay');
  await press('Leave now');
  await press('Later');
  expect(calls).toEqual(['toggle true', 'stay', 'toggle', 'leave', 'toggle', 'later']);
});

function Flow({ proceed }: Pick<CancelConfirmationProps, 'proceed'>) {
  const [isOpen, setOpen] = useState(true);
  return question({ isModalVisible: isOpen, toggleModal: () => setOpen(!isOpen), proceed });
}

test('ignores a second tap while the sheet is closing', async () => {
  const proceed = jest.fn();
  await render(<Flow proceed={proceed} />);
  const { onClick } = screen.getByRole('button', { name: 'Leave now' }).props;
  await act(async () => onClick({}));
  await act(async () => onClick({}));
  await settle();
  expect(proceed).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Leave?')).toBeNull();
});

test('calls onModalHide when the sheet has closed, but not when the whole screen is unmounted', async () => {
  const onModalHide = jest.fn();
  const { rerender, unmount } = await render(question({ onModalHide }));
  await rerender(question({ onModalHide, isModalVisible: false }));
  await settle();
  expect(onModalHide).toHaveBeenCalledTimes(1);

  await rerender(question({ onModalHide }));
  await unmount();
  expect(onModalHide).toHaveBeenCalledTimes(1);
});

test('the carousel confirms on its last page, and opens at the first page again', async () => {
  const onConfirmPress = jest.fn();
  const carousel = (isVisible: boolean) => (
    <CarouselModal isVisible={isVisible} onConfirmPress={onConfirmPress}>
      <CarouselModal.Item title="One" buttonText="Next" />
      <CarouselModal.Item title="Two" buttonText="Done" />
    </CarouselModal>
  );
  const { rerender } = await render(carousel(true));
  await press('Next');
  expect(onConfirmPress).not.toHaveBeenCalled();
  await press('Done');
  expect(onConfirmPress).toHaveBeenCalledTimes(1);

  await rerender(carousel(false));
  await settle();
  await rerender(carousel(true));
  expect(screen.getByText('Next')).toBeOnTheScreen();
});

test('a carousel without pages can be confirmed', async () => {
  const onConfirmPress = jest.fn();
  await render(<CarouselModal isVisible onConfirmPress={onConfirmPress} />);
  await fireEvent.press(screen.getAllByRole('button').at(-1) as never);
  expect(onConfirmPress).toHaveBeenCalledTimes(1);
});

test('ModalLimits shows the message of the back end, and its button calls onPress', async () => {
  const onPress = jest.fn();
  await render(<ModalLimits isVisible onPress={onPress} data="Daily limit exceeded" />);
  expect(screen.getByText('Daily limit exceeded')).toBeOnTheScreen();
  await press('Go to dashboard');
  expect(onPress).toHaveBeenCalledTimes(1);
});
