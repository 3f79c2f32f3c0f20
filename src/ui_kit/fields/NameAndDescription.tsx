import { type ComponentProps, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ToastMessageTypes } from '@/core/constants/notices';
import { showToast } from '@/core/toast';
import { FormTextField } from './FormTextField';

export interface Naming {
  name: string;
  description: string;
}

/**
 * Form state for the name and the description of a list or a group. A field that the user hasn't
 * edited follows the stored record.
 */
export function useNameAndDescription({ name = '', description = '' }: Partial<Naming> = {}) {
  const [edits, setEdits] = useState<Partial<Naming>>({});
  const [showError, setShowError] = useState(false);
  const texts: Naming = { name, description, ...edits };

  return {
    /** The texts that the user has edited. Like `texts`, they are untrimmed. */
    edits,
    texts,
    showError,
    change: (changed: Partial<Naming>) => {
      setEdits((before) => ({ ...before, ...changed }));
      setShowError(false);
    },
    /** Returns both values trimmed. If either is empty, shows its error and returns undefined. */
    check: (): Naming | undefined => {
      const trimmed = { name: texts.name.trim(), description: texts.description.trim() };
      if (trimmed.name && trimmed.description) return trimmed;
      // An untouched field keeps following the record.
      setEdits(
        Object.fromEntries(Object.entries(edits).map(([field, text]) => [field, text.trim()])),
      );
      setShowError(true);
      return undefined;
    },
  };
}

/** For a page whose fields, with their own messages, may be scrolled out of sight. */
export const showMissing = (subject: 'Group' | 'List') =>
  showToast(
    ToastMessageTypes.ERROR,
    'Invalid details.',
    `${subject} name and description cannot be empty`,
  );

interface Field
  extends Omit<ComponentProps<typeof FormTextField>, 'value' | 'onChange' | 'errorMessage'> {
  /** The error message for when `check` finds the field empty. */
  missing?: string;
}

export interface NamingFields {
  name: Field;
  description: Field;
}

interface Props {
  form: ReturnType<typeof useNameAndDescription>;
  fields: NamingFields;
  style?: StyleProp<ViewStyle>;
}

export function NameAndDescription({ form, fields, style }: Props) {
  const field = (key: keyof Naming, { missing, ...props }: Field) => (
    <FormTextField
      id={key}
      {...props}
      errorMessage={form.showError && form.texts[key] === '' ? missing : ''}
      onChange={({ text }) => form.change({ [key]: text })}
      value={form.texts[key]}
    />
  );
  return (
    <View style={[styles.fields, style]}>
      {field('name', fields.name)}
      {field('description', { multiline: true, showCount: true, ...fields.description })}
    </View>
  );
}

const styles = StyleSheet.create({ fields: { gap: 8 } });
