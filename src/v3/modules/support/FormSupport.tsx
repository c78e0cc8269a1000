import { Input, Spacing, TextView } from '@zelto/norvela';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { showUnreadablePhotoError } from '@/app/shared/unreadablePhoto';
import { ImageAttachInput } from '@/components/inputs/ImageAttachInput';
import { ModalPicker } from '@/components/inputs/ModalPicker';
import { TextAreaInput } from '@/components/inputs/TextAreaInput';
import { LoadError } from '@/components/LoadError';
import { requiredLength } from './ticketModel';
import type { useTicket } from './useTicket';

/** The fields of a message to Support. */
export function FormSupport({ ticket }: { ticket: ReturnType<typeof useTicket> }) {
  const { t } = useTranslation();
  const { subject, description, image } = ticket.form;
  const descriptionRef = useRef<TextInputInstance>(null);
  const tooShort = (length?: number) => length && t('not_enough_characters', { charactersAmount: length });
  const subjectError = tooShort(requiredLength('subject', subject));
  const descriptionError = tooShort(requiredLength('description', description));
  const filename = image && (image.filename || image.path.split('/').at(-1)?.slice(0, 40));
  return (
    <View style={styles.form}>
      <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left">
        {t('your_personal_info_never_will_shown')}
      </TextView>
      <Input
        label={t('subject')}
        testID="input-subject"
        inputState={{
          type: subjectError ? 'Error' : subject ? 'Success' : 'Default',
          text: subjectError || undefined,
        }}
        onChangeText={(text) => ticket.write('subject', text)}
        textInputProps={{
          value: subject,
          returnKeyType: 'next',
          autoFocus: subject === '',
          onSubmitEditing: () => descriptionRef.current?.focus(),
        }}
      />
      {ticket.areCategoriesMissing && <LoadError onRetry={ticket.loadCategories} />}
      {ticket.pickers.map(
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
              selectValue={(selected) => ticket.choose(level, selected)}
            />
          ),
      )}
      <TextAreaInput
        ref={descriptionRef}
        label={t('write_question')}
        testID="input-body"
        text={description}
        setText={(text) => ticket.write('description', text)}
        error={Boolean(descriptionError)}
        errorText={descriptionError || undefined}
        success={!descriptionError && description !== ''}
      />
      <ImageAttachInput
        title={t(image ? 'replace_image' : 'attach_screenshot')}
        attach={
          image
            ? t('attached_file', { filename })
            : `${t('file_size_limit')} · ${t('file_extensions_supported')}`
        }
        onChosen={ticket.awaitImage}
        onSelect={ticket.attach}
        onError={showUnreadablePhotoError}
        setAskingPermission={ticket.setAskingPermission}
      />
    </View>
  );
}

const styles = StyleSheet.create({ form: { width: '100%', gap: Spacing.space20V } });
