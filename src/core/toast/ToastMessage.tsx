import { StyleSheet, View } from 'react-native';
import type { ToastMessageTypes } from '../constants/notices';
import { Text } from '../text/Text';
import { colours, textStyle } from '../theme';
import { Touchable } from '../touch/Touchable';

export type ToastType = (typeof ToastMessageTypes)[keyof typeof ToastMessageTypes];

interface Props {
  type?: ToastType;
  title?: string;
  body?: string;
  onHide: () => void;
}

const looks: Record<ToastType, { icon: string; colour: string }> = {
  success: { icon: '🎉', colour: colours.successGreen },
  info: { icon: 'ⓘ', colour: colours.lightBlue },
  error: { icon: '⚠', colour: colours.red },
};

export function ToastMessage({ type = 'info', title, body, onHide }: Props) {
  const { icon, colour } = looks[type];
  return (
    <View
      aria-live="assertive"
      role="alert"
      style={[styles.row, { borderLeftColor: colour }]}
      testID="toast"
    >
      <Text style={styles.icon}>{icon}</Text>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {body ? <Text style={styles.body}>{body}</Text> : null}
      </View>
      <Touchable aria-label="Close" hitSlop={10} onPress={onHide} role="button">
        <Text style={styles.close}>×</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    backgroundColor: colours.white,
    borderColor: colours.sectionBorderColor,
    borderLeftWidth: 6,
    borderRadius: 8,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: 16,
    maxWidth: 480,
    paddingHorizontal: 14,
    paddingVertical: 12,
    boxShadow: '0 6px 20px rgba(0, 0, 0, 0.12)',
  },
  icon: { fontSize: 18 },
  texts: { flex: 1, gap: 2 },
  title: textStyle('regular-bold-headingBlack'),
  body: textStyle('medium-regular-darkTextGrey'),
  close: { ...textStyle('22-regular-iconGrey'), lineHeight: 24, minWidth: 24, textAlign: 'center' },
});
