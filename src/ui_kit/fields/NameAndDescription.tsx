import { type ComponentProps, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FormTextField } from './FormTextField';

export interface Naming {
  name: string;
  description: string;
}

/** The name and the description of a list or a group, while they are written. */
export function useNameAndDescription({ name = '', description = '' }: Partial<Naming> = {}) {
  const [texts, setTexts] = useState<Naming>({ name, description });
  const [showError, setShowError] = useState(false);

  return {
    /** As typed. */
    texts,
    showError,
    change: (changed: Partial<Naming>) => {
      setTexts((before) => ({ ...before, ...changed }));
      setShowError(false);
    },
    /** Both without the blanks around them. Nothing if one is missing: its field says so then. */
    check: (): Naming | undefined => {
      const trimmed = { name: texts.name.trim(), description: texts.description.trim() };
      if (trimmed.name && trimmed.description) return trimmed;
      setTexts(trimmed);
      setShowError(true);
      return undefined;
    },
  };
}

interface Field
  extends Omit<ComponentProps<typeof FormTextField>, 'value' | 'onChange' | 'errorMessage'> {
  /** Said below it when `check` has found it empty. */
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
