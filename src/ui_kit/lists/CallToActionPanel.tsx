import type { PictureSource } from '../images/AppImage';
import { EmptyState, type EmptyStateProps } from './EmptyState';

interface Props extends Pick<EmptyStateProps, 'heading' | 'imageSource' | 'style'> {
  /** The label of the action. */
  subTitle: string;
  icon?: PictureSource;
  onPress: () => void;
}

/** An empty state that invites the user to create something, such as a group. */
export const CallToActionPanel = ({ subTitle, icon, onPress, ...block }: Props) => (
  <EmptyState
    {...block}
    action={{ title: subTitle, icon, onPress, isBold: true }}
    big
    imageSource={block.imageSource ?? null}
    isQuiet
  />
);
