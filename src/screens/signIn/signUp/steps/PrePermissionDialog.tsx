/*
 * Draws a permission question in the style of the current platform and reports the answer through
 * `onAllow` or `onDecline`. The `permission` prop picks the texts from `wordings`, and the
 * platform picks the layout. Both layouts share the box, the ruled lines and `DialogButton`. No
 * permission is requested here, and the dialog keeps no state, so the caller decides what follows
 * an answer and when the dialog goes away.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { appName } from '@/core/constants/appInfo';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { AppImage } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';

/**
 * The Android text and the iOS headings begin with a space because they are appended directly to
 * the app's name. Without it, the name and the next word would run together.
 */
const wordings = {
  CONTACTS: {
    android: ' to access your contacts?',
    ios: {
      heading: ' Would Like to Access Your Contacts',
      description:
        "This will help us find your friends who are already onboard. (And not to worry! We don't store the information).",
      allow: 'OK',
    },
  },
  NOTIFICATIONS: {
    android: ' to send you notifications?',
    ios: {
      heading: ' Would Like to Send You Notifications',
      description:
        'Notifications may include alerts, sounds, and icon badges. These can be configured in Settings.',
      allow: 'Allow',
    },
  },
};

export interface PrePermissionDialogProps {
  /**
   * Derived from `wordings`, so a new entry there becomes a valid permission. It needs both an
   * `android` and an `ios` part, since each layout reads its own.
   */
  permission: keyof typeof wordings;
  onAllow: () => void;
  onDecline: () => void;
}

/** An in-app imitation of the system's permission dialog. */
export const PrePermissionDialog = (props: PrePermissionDialogProps) =>
  AppManager.platformIsIOS() ? <IOSDialog {...props} /> : <AndroidDialog {...props} />;

/**
 * The two answers sit side by side, each with `flex: 1`, so they get equal widths whatever their
 * titles. Declining comes first and in regular weight, allowing second and in bold.
 */
function IOSDialog({ permission, onAllow, onDecline }: PrePermissionDialogProps) {
  const { heading, description, allow } = wordings[permission].ios;
  return (
    <View style={[styles.box, ios.box]}>
      <View style={ios.texts}>
        <Text style={ios.heading}>{`"${appName}"${heading}`}</Text>
        <Text style={ios.description}>{description}</Text>
      </View>
      <View style={[ios.answers, styles.ruled]}>
        <DialogButton onPress={onDecline} style={ios.decline} title="Don't Allow" />
        <DialogButton isBold onPress={onAllow} style={ios.allow} title={allow} />
      </View>
    </View>
  );
}

/**
 * The answers are stacked here, with "Allow" on top and both in bold. Each button carries its own
 * top rule, which separates it from whatever is above.
 */
const AndroidDialog = ({ permission, onAllow, onDecline }: PrePermissionDialogProps) => (
  <View style={[styles.box, android.box]}>
    <AppImage source={images['final-images/share-icon-blue.png']} style={android.icon} />
    <Text style={android.heading}>
      Allow <Text style={textStyle('large-bold-black')}>{appName}</Text>
      {wordings[permission].android}
    </Text>
    <DialogButton isBold onPress={onAllow} style={styles.ruled} title="Allow" />
    <DialogButton isBold onPress={onDecline} style={styles.ruled} title="Deny" />
  </View>
);

interface DialogButtonProps {
  title: string;
  isBold?: boolean;
  onPress: () => void;
  style: StyleProp<ViewStyle>;
}

/**
 * The caller's `style` comes after `styles.answer` and wins where both set the same property.
 * Leaving out `isBold` gives the regular weight.
 */
const DialogButton = ({ title, isBold, onPress, style }: DialogButtonProps) => (
  <PressArea onPress={onPress} style={[styles.answer, style]}>
    <Text style={textStyle(isBold ? 'large-semiBold-okButtonBlue' : 'large-regular-okButtonBlue')}>
      {title}
    </Text>
  </PressArea>
);

const styles = StyleSheet.create({
  box: { backgroundColor: colours.white, borderRadius: 13 },
  ruled: { borderTopColor: colours.tabOutlineGrey, borderTopWidth: StyleSheet.hairlineWidth },
  answer: { alignItems: 'center', height: 44, justifyContent: 'center' },
});

/**
 * The "4D" appended to the colour is an alpha of 77/255, about 30%, which works only while
 * `colours.black` is a six-digit hex colour. A width of 200 / 3 is about 66.7% of the screen.
 */
const ios = StyleSheet.create({
  box: { boxShadow: `0 2px 6px ${colours.black}4D`, width: AppManager.getPercentageWidth(200 / 3) },
  texts: { gap: 5, padding: CorValues.padding },
  heading: {
    ...textStyle('large-bold-black'),
    lineHeight: CorValues.alertboxTitleLineHeight,
    textAlign: 'center',
  },
  description: {
    ...textStyle('small-regular-black'),
    lineHeight: CorValues.alertboxDescLineHeight,
    textAlign: 'center',
  },
  answers: { flexDirection: 'row' },
  decline: { flex: 1 },
  allow: {
    borderLeftColor: colours.tabOutlineGrey,
    borderLeftWidth: StyleSheet.hairlineWidth,
    flex: 1,
  },
});

/**
 * The width of 100 / 1.2 is about 83.3% of the screen, wider than the iOS box. `paddingTop: 0`
 * cancels the top part of `padding`, because the icon's vertical margin already makes that gap.
 */
const android = StyleSheet.create({
  box: {
    boxShadow: `0 1px 5px ${colours.black}4D`,
    width: AppManager.getPercentageWidth(100 / 1.2),
  },
  icon: { alignSelf: 'center', height: 23, marginVertical: 19.2, width: 23 },
  heading: {
    ...textStyle('large-regular-black'),
    lineHeight: 23,
    padding: CorValues.padding,
    paddingTop: 0,
    textAlign: 'center',
  },
});
