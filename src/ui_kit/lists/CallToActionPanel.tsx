import type { PictureSource } from '../images/AppImage';
import { EmptyState, type EmptyStateProps } from './EmptyState';

interface Props extends Pick<EmptyStateProps, 'heading' | 'imageSource' | 'style'> {
  /** The text of the line that can be pressed. */
  subTitle: string;
  icon?: PictureSource;
  onPress: () => void;
}

/** The empty state that invites the user to begin something, such as a group. */
export const CallToActionPanel = ({ subTitle, icon, onPress, ...block }: Props) => (
  <EmptyState
    {...block}
    action={{ title: subTitle, icon, onPress, isBold: true }}
    big
    imageSource={block.imageSource ?? null}
    isQuiet
  />
);
