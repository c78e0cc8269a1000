import { isHiddenFromAccessibility, screen } from '@testing-library/react-native';
import { hasPendingRequests } from '@/api/testing/testSandbox';
import { wait } from './phone';

type Element = typeof screen.container;
const getText = (node: Element | string): string =>
  typeof node === 'string' ? node : node.children.map(getText).join('');

/**
 * Returns the visible texts from top to bottom. A text field counts with its value. Spaces at which a line can't
 * break are replaced by usual ones.
 */
export function getTexts(): string[] {
  const elements = screen.container.queryAll(
    ({ type, parent }) => type === 'TextInput' || (type === 'Text' && parent?.type !== 'Text'),
  );
  return elements
    .filter((element) => !isHiddenFromAccessibility(element))
    .map((element) => String(element.props.value ?? getText(element)).replaceAll('\u00a0', ' '))
    .filter((text) => text.trim() !== '');
}

/** In milliseconds. A button ignores presses for 500 after its text has changed, and a search starts 500 after a key. */
const QUIET_MS = 600;

/** Waits until all requests have a response and the texts have stopped changing, and returns the texts. */
export async function readTexts(): Promise<string[]> {
  const texts = getTexts();
  await wait(QUIET_MS);
  const isSettled = !hasPendingRequests() && getTexts().join() === texts.join();
  return isSettled ? texts : readTexts();
}
