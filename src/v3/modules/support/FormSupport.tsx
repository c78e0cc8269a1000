import { Input, Spacing, TextView } from '@zelto/norvela';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { showUnreadablePhotoError } from '@/app/shared/unreadablePhoto';
import { ImageAttachInput } from '@/components/inputs/ImageAttachInput';
import { ModalPicker } from '@/components/inputs/ModalPicker';
import { TextAreaInput } from '@/components/inputs/TextAreaInput';
import { LoadError } from '@/components/LoadError';
import { getRequiredLength } from './ticketModel';
import type { useTicket } from './useTicket';

function getSubjectState(subject: string, error?: string) {
  if (error) return { type: 'Error', text: error } as const;
  return { type: subject ? 'Success' : 'Default' } as const;
}

/** The fields of a message to Support. */
export function FormSupport({ ticket }: { ticket: ReturnType<typeof useTicket> }) {
  const { t } = useTranslation();
  const { subject, description, image } = ticket.form;
  const descriptionRef = useRef<TextInputInstance>(null);

  const getLengthError = (field: 'subject' | 'description', text: string) => {
    const minLength = getRequiredLength(field, text);
    return minLength ? t('not_enough_characters', { charactersAmount: minLength }) : undefined;
  };
  const subjectError = getLengthError('subject', subject);
  const descriptionError = getLengthError('description', description);
  const filename = image && (image.filename || image.path.split('/').at(-1)?.slice(0, 40));

  return (
    <View style={styles.form}>
      <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left">
        {t('your_personal_info_never_will_shown')}
      </TextView>
      <Input
        label={t('subject')}
        testID="input-subject"
        inputState={getSubjectState(subject, subjectError)}
        onChangeText={(text) => ticket.changeText('subject', text)}
        textInputProps={{
          value: subject,
          returnKeyType: 'next',
          autoFocus: subject === '',
          onSubmitEditing: () => descriptionRef.current?.focus(),
        }}
      />
      {ticket.isCategoriesError && <LoadError onRetry={ticket.loadCategories} />}
      {ticket.categoryPickers.map(
        ({ level, options, value }) =>
          options.length > 0 && (
            <ModalPicker
              key={level}
              showLabel
              transformOptions
              label={t(level === 0 ? 'ask_type' : 'ask_subtype')}
              placeholder={t('placeholder_picker')}
              options={options}
              value={value}
              selectValue={(selected) => ticket.selectCategory(level, selected)}
            />
          ),
      )}
      <TextAreaInput
        ref={descriptionRef}
        label={t('write_question')}
        testID="input-body"
        text={description}
        setText={(text) => ticket.changeText('description', text)}
        error={Boolean(descriptionError)}
        errorText={descriptionError}
        success={!descriptionError && description !== ''}
      />
      <ImageAttachInput
        title={t(image ? 'replace_image' : 'attach_screenshot')}
        attach={
          image
            ? t('attached_file', { filename })
            : `${t('file_size_limit')} \n ${t('file_extensions_supported')}`
        }
        onChosen={ticket.startReadingImage}
        onSelect={ticket.attach}
        onError={showUnreadablePhotoError}
        setAskingPermission={ticket.setAskingPermission}
      />
    </View>
  );
}

const styles = StyleSheet.create({ form: { width: '100%', gap: Spacing.space20V } });
