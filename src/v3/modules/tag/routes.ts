import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import type { TagContact } from '@/store/slices/tag';

/** A transfer to a payment handle, as it is passed from screen to screen. */
interface TagTransfer {
  receiver: TagContact;
  currency: string;
  /** Plain digits. */
  amount: string;
  reason: string;
}

declare module '@/app/shared/routes' {
  interface RouteParams {
    /** `currency` is the ticker of the currency to send. If it is missing, the customer chooses one. */
    Tag: { currency?: string } | undefined;
    TagOnboarding: { currency?: string } | undefined;
    /** `qztag` is the handle that is already filled in when the search opens. */
    TagUserSelection: { qztag?: string; currency?: string } | undefined;
    TagConfirm: TagTransfer;
    TagEditZeltoTag: undefined;
    TagSelectCurrency: Pick<TagTransfer, 'receiver'>;
    TagInput: Pick<TagTransfer, 'receiver' | 'currency'>;
    TagMyTags: undefined;
    TagResult: { id: string };
  }
}

export const TagScreens = createScreenGroup({
  key: 'TAG_SCREENS_GROUP_KEY',
  screens: [
    {
      name: 'Tag',
      component: lazyScreen(() => import('./screens/Tag')),
      options: customHeader({ isTransparent: true }),
    },
    {
      name: 'TagOnboarding',
      component: lazyScreen(() => import('./screens/TagOnboarding')),
      options: customHeader({ backgroundColor: 'primaryLightest' }),
    },
    {
      name: 'TagUserSelection',
      component: lazyScreen(() => import('./screens/TagUserSelection')),
      options: customHeader(),
    },
    {
      name: 'TagConfirm',
      needs: ['receiver', 'currency', 'amount'],
      resultScreens: ['TagResult'],
      component: lazyScreen(() => import('./screens/TagConfirm')),
      options: customHeader(),
    },
    {
      name: 'TagEditZeltoTag',
      component: lazyScreen(() => import('./screens/TagEditZeltoTag')),
      options: customHeader(),
    },
    {
      name: 'TagSelectCurrency',
      needs: ['receiver'],
      component: lazyScreen(() => import('./screens/TagSelectCurrency')),
      options: customHeader(),
    },
    {
      name: 'TagInput',
      needs: ['receiver', 'currency'],
      component: lazyScreen(() => import('./screens/TagInput')),
      options: customHeader(),
    },
    {
      name: 'TagMyTags',
      component: lazyScreen(() => import('./screens/TagMyTags')),
      options: customHeader(),
    },
    {
      name: 'TagResult',
      needs: ['id'],
      component: lazyScreen(() => import('./screens/TagResult')),
      options: { ...noHeader, presentation: 'modal' },
      params: { id: '' },
    },
  ],
});
