import type { MentionForm } from './records';

export type SegmentKind = 'text' | 'bold' | 'italics' | 'hashtag' | 'mention' | 'link';

export interface Segment {
  kind: SegmentKind;
  text: string;
}

/** The captured part is what shows; a pattern without one shows its whole match. */
const PATTERNS: readonly [SegmentKind, RegExp][] = [
  ['hashtag', /#\w+/g],
  ['link', /https?:\/\/\S+/g],
  ['bold', /\*\*(.*?)\*\*|\*(.*?)\*/g],
  ['italics', /__(.*?)__|_([^_]+)_/g],
];

/** A text with more marks goes on without them: each is a piece of its own, and thousands would freeze a phone. */
const MOST_MARKS = 200;

const SENTENCE_MARKS = /[.,:;!?'"»”…]/;
const OPENING: Readonly<Record<string, string>> = { ')': '(', ']': '[', '}': '{' };

/**
 * What ends a sentence or a bracket ends no name and no address in it; a bracket that opens within belongs to it.
 * Strangers may write thousands of them, so each is looked at once.
 */
function withoutPunctuation(text: string): string {
  const count = (sign: string) => text.split(sign).length;
  const unopened = new Map(
    Object.entries(OPENING).map(([closing, opening]) => [closing, count(closing) - count(opening)]),
  );
  let end = text.length;
  for (; end > 0; end -= 1) {
    const last = text.charAt(end - 1);
    const left = unopened.get(last) ?? 0;
    if (left > 0) unopened.set(last, left - 1);
    else if (!SENTENCE_MARKS.test(last)) break;
  }
  return text.slice(0, end);
}

/** The light markup of publications, piece by piece. What begins inside another piece belongs to that one. */
export function splitRichText(text: string, { pattern }: MentionForm): Segment[] {
  const matches = [...PATTERNS, ['mention', pattern] as const]
    .flatMap(([kind, expression]) => [...text.matchAll(expression)].map((match) => ({ kind, match })))
    .sort((one, other) => one.match.index - other.match.index);

  const segments: Segment[] = [];
  let marks = 0;
  let position = 0;
  for (const { kind, match } of matches) {
    if (match.index < position) continue;
    marks += 1;
    if (marks > MOST_MARKS) break;
    segments.push({ kind: 'text', text: text.slice(position, match.index) });
    const [matched, ...captured] = match;
    const whole = kind === 'link' || kind === 'mention' ? withoutPunctuation(matched) : matched;
    segments.push({ kind, text: captured.length > 0 ? (captured.find(Boolean) ?? '') : whole });
    position = match.index + whole.length;
  }
  segments.push({ kind: 'text', text: text.slice(position) });
  return segments.filter((segment) => segment.text !== '');
}

/** How long ago, in the largest unit that fits: "59s", "12m", "3h", "40d". A phone's clock may be behind. */
export function formatTimeDifference(date: string, now = Date.now()): string {
  const seconds = Math.max(0, Math.trunc((now - Date.parse(date)) / 1000));
  if (Number.isNaN(seconds)) return '';
  if (seconds < 60) return `${seconds}s`;
  if (seconds < 3600) return `${Math.trunc(seconds / 60)}m`;
  const hours = Math.trunc(seconds / 3600);
  return hours < 24 ? `${hours}h` : `${Math.floor(hours / 24)}d`;
}

/** "9:05 · 3/7/2024", as the language writes it. */
export function formatMoment(date: string, language: string): string {
  const moment = new Date(date);
  if (Number.isNaN(moment.getTime())) return '';
  const time = moment.toLocaleTimeString(language, { hour: 'numeric', minute: '2-digit' });
  return `${time} · ${moment.toLocaleDateString(language)}`;
}
