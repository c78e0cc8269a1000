import type { NorvelaSvgName } from '@zelto/norvela';
import type { MethodType } from './methodTypes';

interface MethodPage {
  /** The part that names this kind in analytics events, as in `view_2fa_sms`. */
  event: string;
  titleKey: string;
  intro: {
    illustration: NorvelaSvgName;
    size: number;
    textKeys: string[];
    stepTextKeys?: string[];
    buttonKey: string;
  };
  detail: { illustration: NorvelaSvgName; textKeys: string[] };
}

const zeltoCodeTextKeys = [
  'create_2fa_zelto_generator_intro_text_1',
  'create_2fa_zelto_generator_intro_text_2',
  'create_2fa_zelto_generator_intro_text_3',
];

/**
 * Texts and pictures for each kind of second factor: `intro` is shown before one is added, `detail` for an
 * existing one.
 */
export const methodPages: Record<MethodType, MethodPage> = {
  sms: {
    event: 'sms',
    titleKey: 'create_2fa_sms_intro_title',
    intro: {
      illustration: 'IllustrationAccessSms',
      size: 150,
      textKeys: ['create_2fa_sms_intro_text'],
      buttonKey: 'create_2fa_sms_intro_button',
    },
    detail: { illustration: 'IllustrationAccessSms', textKeys: ['create_2fa_sms_intro_text'] },
  },
  generator: {
    event: 'generator',
    titleKey: 'create_2fa_generator_intro_title',
    intro: {
      illustration: 'IllustrationAccessZeltoCode',
      size: 170,
      textKeys: ['create_2fa_generator_intro_subtitle', 'create_2fa_generator_intro_text_1'],
      stepTextKeys: [
        'create_2fa_generator_intro_text_2',
        'create_2fa_generator_intro_text_3',
        'create_2fa_generator_intro_text_4',
      ],
      buttonKey: 'create_2fa_generator_intro_button',
    },
    detail: {
      illustration: 'IllustrationAccessSecurity',
      textKeys: ['detail_2fa_generator_intro_subtitle'],
    },
  },
  app: {
    event: 'zeltogenerator',
    titleKey: 'create_2fa_zelto_generator_intro_title',
    intro: {
      illustration: 'IllustrationAccessZeltoCode',
      size: 170,
      textKeys: zeltoCodeTextKeys,
      buttonKey: 'create_2fa_zelto_generator_intro_button',
    },
    detail: { illustration: 'IllustrationAccessZeltoCode', textKeys: zeltoCodeTextKeys },
  },
  push: {
    event: 'push',
    titleKey: 'create_2fa_push_intro',
    intro: {
      illustration: 'IllustrationAccessPush',
      size: 200,
      textKeys: ['create_2fa_push_intro_text'],
      buttonKey: 'create_2fa_push_intro_button_prymary',
    },
    detail: { illustration: 'IllustrationAccessPush', textKeys: ['create_2fa_push_intro_text'] },
  },
};
