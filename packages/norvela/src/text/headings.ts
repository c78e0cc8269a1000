import { createContext } from 'react';
import type { TextInstance } from 'react-native';

/** The headings of a screen or dialog. Screen readers begin at the first one. */
export class Headings {
  private readonly mounted = new Set<TextInstance>();

  /** The ref of each heading. */
  readonly ref = (heading: TextInstance | null) => {
    if (!heading) return undefined;
    this.mounted.add(heading);
    return () => {
      this.mounted.delete(heading);
    };
  };

  getFirst(): TextInstance | undefined {
    return [...this.mounted][0];
  }
}

export const HeadingsContext = createContext(new Headings());
