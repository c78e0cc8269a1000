/** The customer who is asked whether they would recommend the product, and the words of the question. */
interface Survey {
  email?: string;
  /** When the customer joined, in milliseconds since 1970. The service doesn't ask new customers. */
  createdAt: number;
  externalId?: string;
  properties: Record<string, string | undefined>;
  /** Days after `createdAt` until the first question. */
  firstSurvey: number;
  /** Whether the survey's page offers an option never to be asked again. */
  showOptOut: boolean;
  /** "ES" */
  language: string;
  productName: string;
  /** "a friend" */
  audience: string;
}

/** Asks the survey service whether a question is due for the customer. If so, its page is opened. */
export type ShowSurvey = (survey: Survey) => Promise<void>;

export interface SurveyResponse {
  /** Address of the survey's page; absent if no question is due. */
  page?: string;
}
