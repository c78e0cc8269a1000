import { type ScrollViewInstance, TextInput } from 'react-native';

type Place = NonNullable<ReturnType<typeof TextInput.State.currentlyFocusedInput>>['parentElement'];

/**
 * The `nativeID` for a form in the middle of a scrolling page. The form must end with its submit button,
 * which is kept visible too.
 */
export const FORM = 'form';

/** Space between the field and the keyboard, in points. */
const MARGIN = 16;
/** Space for the label above a field, in points. */
const LABEL = 40;

const scrolls = (place: NonNullable<Place>): place is ScrollViewInstance =>
  'scrollTo' in place && place.scrollHeight > place.clientHeight;

/**
 * Scrolls the focused field above the keyboard, and also the end of its form if there is room for both.
 * Android scrolls to the field by itself, iOS doesn't.
 */
export function showFocusedField(): void {
  const field = TextInput.State.currentlyFocusedInput();
  let form: Place = null;
  let place = field?.parentElement ?? null;
  while (place && !scrolls(place)) {
    if (place.id === FORM) form = place;
    place = place.parentElement;
  }
  if (!field || !place) return;
  const visibleArea = place.getBoundingClientRect();
  const fieldArea = field.getBoundingClientRect();
  const formOverflow = form ? form.getBoundingClientRect().bottom + MARGIN - visibleArea.bottom : 0;
  const hidden = Math.max(
    fieldArea.bottom + MARGIN - visibleArea.bottom,
    Math.min(formOverflow, fieldArea.top - LABEL - visibleArea.top),
  );
  if (hidden > 0) place.scrollTo({ y: place.scrollTop + hidden });
}
