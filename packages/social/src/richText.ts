import type { MentionForm } from './records';

export type SegmentKind = 'text' | 'bold' | 'italics' | 'hashtag' | 'mention' | 'link';

export interface Segment {
  kind: SegmentKind;
  text: string;
}

/** Only the captured part of a match is shown. If a pattern has no group, the whole match is shown. */
const PATTERNS: readonly [SegmentKind, RegExp][] = [
  ['hashtag', /#\w+/g],
  ['link', /https?:\/\/\S+/g],
  ['bold', /\*\*(.*?)\*\*|\*(.*?)\*/g],
  ['italics', /__(.*?)__|_([^_]+)_/g],
];

/**
 * How many marks of a text are formatted. The rest is plain text, because each mark is an element of its own,
 * and thousands would freeze a phone.
 */
const MAX_MARKS = 200;

/** Splits a publication's text into segments by its markup. Markup inside another segment is ignored. */
export function splitRichText(text: string, { pattern }: MentionForm): Segment[] {
  const matches = [...PATTERNS, ['mention', pattern] as const]
    .flatMap(([kind, expression]) => [...text.matchAll(expression)].map((match) => ({ kind, match })))
    .sort((first, second) => first.match.index - second.match.index);

  const segments: Segment[] = [];
  let markCount = 0;
  let position = 0;
  for (const { kind, match } of matches) {
    const isInsideSegment = match.index < position;
    if (isInsideSegment) continue;
    markCount += 1;
    if (markCount > MAX_MARKS) break;
    segments.push({ kind: 'text', text: text.slice(position, match.index) });

    const [wholeMatch, ...captures] = match;
    const capturedText = captures.find(Boolean) ?? '';
    segments.push({ kind, text: captures.length > 0 ? capturedText : wholeMatch });
    position = match.index + wholeMatch.length;
  }
  segments.push({ kind: 'text', text: text.slice(position) });
  return segments.filter((segment) => segment.text !== '');
}

/**
 * Returns how long ago a date was, in the largest unit that fits: "59s", "12m", "3h", "40d". A phone's clock
 * may be behind, so a date in the future counts as now.
 */
export function formatTimeDifference(date: string, now = Date.now()): string {
  const seconds = Math.max(0, Math.trunc((now - Date.parse(date)) / 1000));
  if (Number.isNaN(seconds)) return '';
  if (seconds < 60) return `${seconds}s`;
  if (seconds < 3600) return `${Math.trunc(seconds / 60)}m`;
  const hours = Math.trunc(seconds / 3600);
  return hours < 24 ? `${hours}h` : `${Math.floor(hours / 24)}d`;
}

/** Returns time and date in the format of a language, such as "9:05 · 3/7/2024". */
export function formatMoment(date: string, language: string): string {
  const moment = new Date(date);
  if (Number.isNaN(moment.getTime())) return '';
  const time = moment.toLocaleTimeString(language, { hour: 'numeric', minute: '2-digit' });
  return `${time} · ${moment.toLocaleDateString(language)}`;
}
