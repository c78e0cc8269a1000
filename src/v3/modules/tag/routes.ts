import { createScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { customHeader, noHeader } from '@/app/shared/screens/headers';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';

declare module '@/app/shared/routes' {
  interface RouteParams {
    /** `currency` is the ticker of what is sent; without one the customer chooses. */
    Tag: { currency?: string } | undefined;
    TagOnboarding: undefined;
    /** `qztag` is a handle to begin with. */
    TagUserSelection: { qztag?: string } | undefined;
    TagConfirm: undefined;
    TagEditZeltoTag: undefined;
    TagSelectCurrency: undefined;
    TagInput: undefined;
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
      endsOn: ['TagResult'],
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
      component: lazyScreen(() => import('./screens/TagSelectCurrency')),
      options: customHeader(),
    },
    { name: 'TagInput', component: lazyScreen(() => import('./screens/TagInput')), options: customHeader() },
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
