import { type ScrollViewInstance, TextInput } from 'react-native';

type Place = NonNullable<ReturnType<typeof TextInput.State.currentlyFocusedInput>>['parentElement'];

/** Between the field and the keyboard, in points. */
const MARGIN = 16;

const scrolls = (place: NonNullable<Place>): place is ScrollViewInstance =>
  'scrollTo' in place && place.scrollHeight > place.clientHeight;

/** Scrolls the field that is typed into above the keyboard. Android does so by itself, iOS doesn't. */
export function showFocusedField(): void {
  const field = TextInput.State.currentlyFocusedInput();
  let place = field?.parentElement ?? null;
  while (place && !scrolls(place)) place = place.parentElement;
  if (!field || !place) return;
  const hidden = field.getBoundingClientRect().bottom + MARGIN - place.getBoundingClientRect().bottom;
  if (hidden > 0) place.scrollTo({ y: place.scrollTop + hidden });
}
