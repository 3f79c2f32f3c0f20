import type { ComponentProps, ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import type { LoadStatus } from '@/ui_kit/loading/LoadStatus';
import { Pending } from '@/ui_kit/loading/Pending';
import { TaggedHeader } from '../comments/TaggedHeader';

interface Props extends ComponentProps<typeof TaggedHeader> {
  loadStatus: LoadStatus;
  /** The error message shown if loading fails. */
  failure: string;
  /** Undefined until the item has loaded. */
  children: ReactNode;
}

/** Shared layout of the pages that show one item in which the user was tagged. */
export const TaggedFrame = ({ loadStatus, failure, children, ...header }: Props) => (
  <PageContainer>
    <TaggedHeader {...header} />
    {children ? (
      <ScrollView
        bounces={false}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
      >
        {children}
      </ScrollView>
    ) : (
      <Pending loadStatus={loadStatus} failure={failure} />
    )}
  </PageContainer>
);

interface LinkProps {
  title: string;
  onPress: () => void;
}

/** A link to the post or discussion that the item belongs to. */
export const ViewParentLink = ({ title, onPress }: LinkProps) => (
  <PressArea onPress={onPress} style={styles.link}>
    <Text style={textStyle('large-semiBold-linkBlue')}>{title}</Text>
  </PressArea>
);

const styles = StyleSheet.create({
  content: { paddingTop: CorValues.padding },
  link: {
    borderTopColor: colours.iconGrey,
    borderTopWidth: StyleSheet.hairlineWidth,
    padding: CorValues.padding,
    paddingLeft: CorValues.padding + CorValues.commentProfilePicSize,
  },
});
