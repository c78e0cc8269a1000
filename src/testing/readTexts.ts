import { act, isHiddenFromAccessibility, screen } from '@testing-library/react-native';
import { hasPendingRequests } from '@/api/testing/testSandbox';

type Element = typeof screen.container;
const getText = (node: Element | string): string =>
  typeof node === 'string' ? node : node.children.map(getText).join('');

/** Returns the visible texts from top to bottom. A text field counts with its value. */
function getTexts(): string[] {
  const elements = screen.container.queryAll(
    ({ type, parent }) => type === 'TextInput' || (type === 'Text' && parent?.type !== 'Text'),
  );
  return elements
    .filter((element) => !isHiddenFromAccessibility(element))
    .map((element) => element.props.value ?? getText(element))
    .filter((text) => text.trim() !== '');
}

/** Waits until all requests have a response and the texts have stopped changing, and returns the texts. */
export async function readTexts(): Promise<string[]> {
  const texts = getTexts();
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  const isSettled = !hasPendingRequests() && getTexts().join() === texts.join();
  return isSettled ? texts : readTexts();
}
