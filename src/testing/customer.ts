import { fireEvent, isHiddenFromAccessibility, screen } from '@testing-library/react-native';
import { getRootRoutes } from '@/app/shared/navigation';
import { emitLink, spendInBackground, update, waitFor } from './phone';
import { readTexts } from './readTexts';

export { readTexts };

type Element = typeof screen.container;

/** Finds an element by its test id, label or text. Of several, returns the last one, which lies on top. */
function query(name: string | RegExp): Element | undefined {
  for (const search of [screen.queryAllByTestId, screen.queryAllByLabelText, screen.queryAllByText]) {
    const element = search(name).findLast((match) => !isHiddenFromAccessibility(match));
    if (element) return element;
  }
  return undefined;
}

function find(name: string | RegExp): Element {
  const element = query(name);
  if (!element) throw new Error(`Not on the screen: ${name}`);
  return element;
}

/** Whether the screen shows this test id, label or text. */
export const isShown = (name: string | RegExp): boolean => query(name) !== undefined;

/** Fires an event, but doesn't wait until its handler has ended: that may need the phone's clock to move on. */
const fire = (fireNow: () => Promise<unknown>): Promise<void> =>
  update(async () => {
    void fireNow();
  });

/** Whether the element with this test id, label or text accepts presses. */
export function canPress(name: string | RegExp): boolean {
  const parents: Element[] = [];
  for (let element: Element | null = find(name); element; element = element.parent) parents.push(element);
  const button = parents.find(({ props }) => props.onStartShouldSetResponder);
  const isBlocked = parents.some(({ props }) => props.pointerEvents === 'none');
  return !isBlocked && button?.props.onStartShouldSetResponder() !== false;
}

/**
 * Waits until the element with this test id, label or text accepts presses, and presses it. Returns the texts of
 * the screen afterwards.
 */
export async function press(name: string | RegExp): Promise<string[]> {
  await waitFor(() => {
    if (!canPress(name)) throw new Error(`Accepts no presses: ${name}`);
  });
  await fire(() => fireEvent.press(find(name)));
  return readTexts();
}

/** Waits until the application shows this test id, label or text by itself. Returns the texts of the screen. */
export async function waitForText(name: string | RegExp): Promise<string[]> {
  await waitFor(() => find(name));
  return readTexts();
}

/** Replaces the text of the field with this test id or label. Returns the texts of the screen. */
export async function type(name: string | RegExp, text: string): Promise<string[]> {
  await waitFor(() => find(name));
  await fire(() => fireEvent.changeText(find(name), text));
  return readTexts();
}

/** Presses the enter key in the field with this test id or label. Returns the texts of the screen. */
export async function submit(name: string | RegExp): Promise<string[]> {
  await fire(() => fireEvent(find(name), 'submitEditing'));
  return readTexts();
}

/** Presses keys of the keypad, for an amount or a PIN. Returns the texts of the screen afterwards. */
export async function typeOnKeypad(keys: string): Promise<string[]> {
  await waitFor(() => find(`input-keyboard-${keys[0]}`));
  for (const key of keys) await fire(() => fireEvent.press(find(`input-keyboard-${key}`)));
  return readTexts();
}

/** Scrolls to the end of the list, which then loads its next page. Returns the texts of the screen. */
export async function scrollToEnd(): Promise<string[]> {
  const list = screen.container.queryAll(({ props }) => props.onEndReached).at(-1);
  if (!list) throw new Error('There is no list on the screen');
  await fire(() => fireEvent(list, 'endReached'));
  return readTexts();
}

/** Pulls the list down, which then loads its data again. Returns the texts of the screen. */
export async function pullToRefresh(): Promise<string[]> {
  const list = screen.container.queryAll(({ props }) => props.refreshControl).at(-1);
  if (!list) throw new Error('There is no list to refresh on the screen');
  await fire(async () => list.props.refreshControl.props.onRefresh());
  return readTexts();
}

/** Opens a link, which may come from an e-mail. Returns the texts of the screen that follows. */
export async function openLink(link = ''): Promise<string[]> {
  await emitLink(link.replace(/^http:\/\/[^/]+\//, 'zelto://'));
  return readTexts();
}

/** Leaves the application and returns to it after this time, in milliseconds. Returns the texts of the screen. */
export async function beAwayFor(ms: number): Promise<string[]> {
  await spendInBackground(ms);
  return readTexts();
}

/** The name of the open route. */
export const getScreenName = (): string | undefined => getRootRoutes()?.at(-1)?.name;

/** Joins the texts of a screen, for texts that stand next to each other. */
export const joinTexts = (texts: string[]): string => texts.join(' ');

/** Returns the text that follows a label. Throws if the label isn't there. */
export function getValue(texts: string[], label: string): string {
  if (!texts.includes(label)) throw new Error(`Not on the screen: ${label}`);
  return texts[texts.indexOf(label) + 1] ?? '';
}

/** Reads an amount as Argentines write it: "1.234,50 ARS" is 1234.5. A text without digits is NaN. */
export const parseAmount = (text = ''): number =>
  Number.parseFloat(text.replace(/[^\d,]/g, '').replace(',', '.'));
