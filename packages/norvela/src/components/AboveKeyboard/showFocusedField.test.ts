import { TextInput } from 'react-native';
import { showFocusedField } from './showFocusedField';

/** A form that was scrolled by 100 and ends at 500, above the keyboard, and a field in a row of it. */
function typeInto(fieldBottom: number) {
  const scrollTo = jest.fn();
  const ends = (bottom: number) => () => ({ bottom });
  const form = {
    scrollTo,
    scrollTop: 100,
    scrollHeight: 900,
    clientHeight: 400,
    getBoundingClientRect: ends(500),
  };
  // Lies beside others in a row that scrolls sideways.
  const row = { scrollTo: jest.fn(), scrollHeight: 60, clientHeight: 60, parentElement: form };
  const field = { getBoundingClientRect: ends(fieldBottom), parentElement: row };
  jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue(field as never);
  showFocusedField();
  return scrollTo.mock.calls;
}

test.each([
  ['in sight', 480, []],
  ['under the keyboard', 700, [[{ y: 100 + 200 + 16 }]]],
])('a field that is %s', (_place, bottom, scrolls) => expect(typeInto(bottom)).toEqual(scrolls));
