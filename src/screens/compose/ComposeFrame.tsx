import type { ReactNode } from 'react';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { goBackPage, type NavigationHandle } from '@/core/navigation';
import { CorValues } from '@/core/theme';
import { Form } from '@/ui_kit/frames/Form';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';

const icons = {
  direct: require('../../../final-assets/images/share-icons/direct_icon.png'),
  feed: require('../../../final-assets/images/share-icons/share-to-my-feed-icon.png'),
  group: require('../../../final-assets/images/share-icons/group_icon.png'),
  headphones: require('../../../final-assets/images/share-icons/headphones.png'),
} satisfies Record<string, ImageRequireSource>;

const headers = {
  feed: { heading: 'Post to my feed', imageSource: icons.feed },
  review: { heading: 'Rate & review', imageSource: icons.headphones, fontSize: 22 },
  groupChoice: { heading: 'Post to a group', imageSource: icons.group },
  groupPost: { heading: 'Post to a group', imageSource: icons.direct },
  recommendation: { heading: 'Direct recommend to a friend', imageSource: icons.direct },
  edit: { heading: 'Edit post', imageSource: icons.direct },
};

export interface FrameProps {
  header: keyof typeof headers;
  navigation: NavigationHandle;
  children: ReactNode;
}

/** What all pages on the way to a post have around them. */
export const ComposeFrame = ({ header, navigation, children }: FrameProps) => (
  <PageContainer>
    <ImageHeader
      fontSize={18}
      {...headers[header]}
      leftImageScale={1}
      onBack={() => goBackPage(1, navigation)}
      smallLeftImage
      textAlign={null}
    />
    {children}
  </PageContainer>
);

/** Such a page to write on. Its button stays in view, also above the keyboard. */
export const WritingFrame = ({
  button,
  children,
  ...frame
}: FrameProps & { button: ReactNode }) => (
  <ComposeFrame {...frame}>
    <Form contentStyle={styles.fields} foot={<View style={styles.foot}>{button}</View>} room={100}>
      {children}
    </Form>
  </ComposeFrame>
);

const { halfPadding, padding } = CorValues;

const styles = StyleSheet.create({
  fields: { gap: padding, paddingHorizontal: padding, paddingVertical: halfPadding },
  foot: { padding, paddingTop: halfPadding },
});
