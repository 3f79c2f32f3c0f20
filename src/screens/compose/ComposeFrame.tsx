import type { ReactNode } from 'react';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { CorValues } from '@/core/theme';
import { shareIcons } from '@/sharing/shareIcons';
import { Form } from '@/ui_kit/frames/Form';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { SmallImageHeader } from '@/ui_kit/headers/SmallImageHeader';

const headphones: ImageRequireSource = require('../../../final-assets/images/share-icons/headphones.png');

const headers = {
  feed: { heading: 'Post to my feed', imageSource: shareIcons.feed },
  review: { heading: 'Rate & review', imageSource: headphones, fontSize: 22 },
  groupChoice: { heading: 'Post to a group', imageSource: shareIcons.group },
  groupPost: { heading: 'Post to a group', imageSource: shareIcons.direct },
  recommendation: { heading: 'Direct recommend to a friend', imageSource: shareIcons.direct },
  edit: { heading: 'Edit post', imageSource: shareIcons.direct },
};

export interface FrameProps {
  header: keyof typeof headers;
  navigation: NavigationHandle;
  children: ReactNode;
}

/** The layout shared by all pages for composing a post. */
export const ComposeFrame = ({ header, navigation, children }: FrameProps) => (
  <PageContainer>
    <SmallImageHeader fontSize={18} {...headers[header]} navigation={navigation} />
    {children}
  </PageContainer>
);

/** A `ComposeFrame` for a page with inputs. The button stays visible, also above the keyboard. */
export const WritingFrame = ({
  button,
  isSending,
  children,
  ...frame
}: FrameProps & { button: ReactNode; isSending?: boolean }) => (
  <ComposeFrame {...frame}>
    <Form
      contentStyle={styles.fields}
      foot={<View style={styles.foot}>{button}</View>}
      isSending={isSending}
      room={100}
    >
      {children}
    </Form>
  </ComposeFrame>
);

const { halfPadding, padding } = CorValues;

const styles = StyleSheet.create({
  fields: { gap: padding, paddingHorizontal: padding, paddingVertical: halfPadding },
  foot: { padding, paddingTop: halfPadding },
});
