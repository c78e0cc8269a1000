import type { TextColorKey } from '@zelto/norvela';

/** A text from the back end: a translation key and the values to insert. */
export interface ViewText {
  translateKey: string;
  values?: Record<string, unknown> & { amount?: string | number; currency?: string };
  props?: { textColor?: TextColorKey; textColorBold?: TextColorKey };
}

export interface WrappedText {
  text: ViewText;
}

export interface ReferralsInfoData {
  title: WrappedText;
  data: { title: WrappedText; subtitle: WrappedText }[];
}

export interface HistoryRow {
  title: WrappedText;
  subtitle: WrappedText;
  props?: { icon?: string };
  action?: {
    enabled?: boolean;
    top?: boolean;
    icon?: string;
    /** The address to which the reminder is sent. Without one, the default endpoint is used. */
    cta?: string;
    /** Sent with the reminder exactly as it was received. */
    body?: Record<string, unknown>;
    modal?: {
      title?: WrappedText;
      description?: WrappedText;
      button?: { primary: WrappedText; secondary: WrappedText };
    };
  };
}

/** The data of each module that the back end can put on a screen, by the module's code. */
interface Modules {
  home_title: { title: WrappedText; info?: ReferralsInfoData };
  summary: {
    accredited: {
      title: WrappedText;
      amount: { text: { values: { amount: string; currency: string }; textColor?: TextColorKey } };
    };
    pending: WrappedText;
  };
  referrals_description: {
    /** Here `title` is the text itself. Elsewhere a `WrappedText` wraps it. */
    header: { title: ViewText };
    steps: { title: WrappedText; items: { title: WrappedText }[]; subtitle: WrappedText };
    description: WrappedText;
    shareButton: { title: WrappedText; shareData: WrappedText };
  };
  footer: { tyc: WrappedText & { props?: { link?: string } }; empty: WrappedText };
  history_button: WrappedText;
  referrals_history: {
    title: WrappedText;
    /** Despite its name, `collapsed: true` makes a section start open. */
    sections: { title: WrappedText; props?: { collapsed?: boolean }; rows: HistoryRow[] }[];
    info?: ReferralsInfoData;
  };
}

export interface ReferralsLayout {
  rows?: { modules: { code: string; config?: { headerImage?: string }; data: unknown }[] }[];
}

/** Returns the first module with this code. */
export function findModuleByCode<Code extends keyof Modules>(
  layout: ReferralsLayout,
  code: Code,
): { config?: { headerImage?: string }; data: Modules[Code] } | undefined {
  const modules = layout.rows?.flatMap((row) => row.modules);
  const match = modules?.find((module) => module.code === code);
  return match && { config: match.config, data: match.data as Modules[Code] };
}

interface TextPiece {
  text: string;
  isBold: boolean;
}

/** Splits a text into its bold parts, which stand between `<b>` tags, and the rest. */
export const splitBoldText = (text: string): TextPiece[] =>
  text
    .split(/(<b>.*?<\/b>)/)
    .filter(Boolean)
    .map((piece) => ({ text: piece.replace(/<\/?b>/g, ''), isBold: piece.startsWith('<b>') }));

/**
 * Returns the texts of the dialog that confirms a reminder. Without these texts, no reminder can be sent for
 * the row.
 */
export const getReminderTexts = ({ action }: HistoryRow) =>
  action?.modal && Object.keys(action.modal).length > 0 ? action.modal : undefined;
