import type { TextColorKey } from '@zelto/norvela';

/** A text from the back end: a translation key and the values to insert. */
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
    /** The address to which the reminder is sent. Without one, the default endpoint is used. */
    cta?: string;
    /** Sent with the reminder exactly as it was received. */
    body?: Record<string, unknown>;
    modal?: { title?: Holder; description?: Holder; button?: { primary: Holder; secondary: Holder } };
  };
}

/** The data of each module that the back end can put on a screen, by the module's code. */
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
    /** Here `title` is the text itself. Elsewhere a `Holder` wraps it. */
    header: { title: ViewText };
    steps: { title: Holder; items: { title: Holder }[]; subtitle: Holder };
    description: Holder;
    shareButton: { title: Holder; shareData: Holder };
  };
  footer: { tyc: Holder & { props?: { link?: string } }; empty: Holder };
  history_button: Holder;
  referrals_history: {
    title: Holder;
    /** Despite its name, `collapsed: true` makes a section start open. */
    sections: { title: Holder; props?: { collapsed?: boolean }; rows: HistoryRow[] }[];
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
  const found = layout.rows?.flatMap(({ modules }) => modules).find((module) => module.code === code);
  return found && { config: found.config, data: found.data as Modules[Code] };
}

interface TextPiece {
  text: string;
  isBold: boolean;
}

/** Splits a text into its bold parts, which stand between `<b>` tags, and the rest. */
export const piecesOf = (text: string): TextPiece[] =>
  text
    .split(/(<b>.*?<\/b>)/)
    .filter(Boolean)
    .map((piece) => ({ text: piece.replace(/<\/?b>/g, ''), isBold: piece.startsWith('<b>') }));

/** Returns the texts of the dialog that confirms a reminder. Without them none can be sent for the row. */
export const reminderOf = ({ action }: HistoryRow) =>
  action?.modal && Object.keys(action.modal).length > 0 ? action.modal : undefined;
