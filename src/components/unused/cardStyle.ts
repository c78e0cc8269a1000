import { Spacing } from '@zelto/norvela';

export const cardStyle = { width: '100%', gap: Spacing.space8V } as const;
