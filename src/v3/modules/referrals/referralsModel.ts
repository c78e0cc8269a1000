import type { TextColorKey } from '@zelto/norvela';

/** A text that the server names by its key, with what goes into it. */
export interface ViewText {
  translateKey: string;
  values?: Record<string, unknown> & { amount?: string | number; currency?: string };
  props?: { textColor?: TextColorKey; textColorBold?: TextColorKey };
}

export interface Holder {
  text: ViewText;
}

export interface ReferralsInfoData {
  title: Holder;
  data: { title: Holder; subtitle: Holder }[];
}

export interface HistoryRow {
  title: Holder;
  subtitle: Holder;
  props?: { icon?: string };
  action?: {
    enabled?: boolean;
    top?: boolean;
    icon?: string;
    /** Where the reminder goes; the usual address when absent. */
    cta?: string;
    /** Sent exactly as it came. */
    body?: Record<string, unknown>;
    modal?: { title?: Holder; description?: Holder; button?: { primary: Holder; secondary: Holder } };
  };
}

/** What the back end composes, by the code of the module. */
interface Modules {
  home_title: { title: Holder; info?: ReferralsInfoData };
  summary: {
    accredited: {
      title: Holder;
      amount: { text: { values: { amount: string; currency: string }; textColor?: TextColorKey } };
    };
    pending: Holder;
  };
  referrals_description: {
    /** A text itself, without a holder. */
    header: { title: ViewText };
    steps: { title: Holder; items: { title: Holder }[]; subtitle: Holder };
    description: Holder;
    shareButton: { title: Holder; shareData: Holder };
  };
  footer: { tyc: Holder & { props?: { link?: string } }; empty: Holder };
  history_button: Holder;
  referrals_history: {
    title: Holder;
    /** A section that is "collapsed" starts open. */
    sections: { title: Holder; props?: { collapsed?: boolean }; rows: HistoryRow[] }[];
    info?: ReferralsInfoData;
  };
}

export interface ReferralsLayout {
  rows?: { modules: { code: string; config?: { headerImage?: string }; data: unknown }[] }[];
}

/** The first module of a code, row by row. */
export function findModuleByCode<Code extends keyof Modules>(
  layout: ReferralsLayout,
  code: Code,
): { config?: { headerImage?: string }; data: Modules[Code] } | undefined {
  const found = layout.rows?.flatMap(({ modules }) => modules).find((module) => module.code === code);
  return found && { config: found.config, data: found.data as Modules[Code] };
}

interface TextPiece {
  text: string;
  isBold: boolean;
}

/** A text with its parts between b tags set apart. */
export const piecesOf = (text: string): TextPiece[] =>
  text
    .split(/(<b>.*?<\/b>)/)
    .filter(Boolean)
    .map((piece) => ({ text: piece.replace(/<\/?b>/g, ''), isBold: piece.startsWith('<b>') }));

/** The dialog that asks before a reminder is sent; rows without one aren't reminded. */
export const reminderOf = ({ action }: HistoryRow) =>
  action?.modal && Object.keys(action.modal).length > 0 ? action.modal : undefined;
