/** Who is asked how likely they are to recommend the product, and in which words. */
interface Survey {
  email?: string;
  /** Milliseconds since 1970: the service leaves new customers alone. */
  createdAt: number;
  externalId?: string;
  phone?: string | null;
  properties: Record<string, string | undefined>;
  /** Days after `createdAt` until the first question. */
  firstSurvey: number;
  /** Whether its page offers never to ask again. */
  showOptOut: boolean;
  /** "ES" */
  language: string;
  productName: string;
  /** "a friend" */
  audience: string;
}

/** The service decides whether a question is due, and shows its page then. */
export type AskSurvey = (survey: Survey) => Promise<void>;

export interface SurveyAnswer {
  /** Address of the question; absent when none is due. */
  page?: string;
}
