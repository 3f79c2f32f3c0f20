import { View } from 'react-native';
import { sidePadding } from '@/ui_kit/CommonStyles';
import { PlainField, type TextChange } from '@/ui_kit/fields/PlainField';
import { longestEmail } from '@/ui_kit/fields/validators';

interface Props {
  email?: string;
  onChange?: (event: TextChange, key: 'email') => void;
  onSubmit?: () => void;
}

/** The field for the address that receives the password reset email. */
export const EmailField = ({ email = '', onChange, onSubmit }: Props) => (
  <View style={sidePadding}>
    <PlainField
      keyboardType="email-address"
      label="Email"
      maxLength={longestEmail}
      onChange={(event) => onChange?.(event, 'email')}
      onSubmitEditing={onSubmit}
      returnKeyType="send"
      value={email}
    />
  </View>
);
