import { TextInput } from 'react-native';
import { FORM_ID, showFocusedField } from './showFocusedField';

const at = (top: number, bottom: number) => () => ({ top, bottom });

/**
 * Focuses a field in a page that is visible from 100 to 500, above the keyboard, and already scrolled by 100.
 * Returns the calls of the page's `scrollTo`.
 */
function typeInto(fieldBottom: number, formBottom?: number) {
  const scrollTo = jest.fn();
  const page = {
    scrollTo,
    scrollTop: 100,
    scrollHeight: 900,
    clientHeight: 400,
    getBoundingClientRect: at(100, 500),
  };
  const form = { id: FORM_ID, parentElement: page, getBoundingClientRect: at(0, formBottom ?? 0) };
  // This row scrolls only sideways, so the page must scroll instead.
  const row = {
    scrollTo: jest.fn(),
    scrollHeight: 60,
    clientHeight: 60,
    parentElement: formBottom ? form : page,
  };
  const field = { getBoundingClientRect: at(fieldBottom - 30, fieldBottom), parentElement: row };
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(field as never);
  showFocusedField();
  return scrollTo.mock.calls;
}

test.each([
  ['already visible', 480, undefined, []],
  ['under the keyboard', 700, undefined, [[{ y: 100 + 200 + 16 }]]],
  ['in a form whose button is under the keyboard', 400, 600, [[{ y: 100 + 100 + 16 }]]],
  ['at the top of a form that is taller than the visible page', 200, 900, [[{ y: 100 + 30 }]]],
])('scrolls just far enough for a field that is %s', (_place, bottom, formBottom, scrolls) =>
  expect(typeInto(bottom, formBottom)).toEqual(scrolls),
);
