import { CommonActions } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { setHomeSearchMode, setHomeTabIndex } from '@/core/app_state/actions';
import { homePageTabs, searchPageModes } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { Text } from '@/core/Text';
import { CorValues, textStyle } from '@/core/theme';
import type { PictureSource } from '../images/AppImage';
import { CallToActionLine } from './CallToActionLine';
import { EmptyBlock, type EmptyBlockProps } from './EmptyBlock';

interface Props extends EmptyBlockProps {
  heading?: string;
  /** The text of the line that can be pressed. */
  subTitle?: string;
  icon?: PictureSource;
  /** What a press does: "share" looks for podcasts, "list" makes a list. */
  type?: string;
  /** Needed for "share". */
  navigation?: NavigationHandle;
  /** Needed for "list". */
  listPopUpShow?: () => void;
}

/** A quiet empty state that offers a way to fill the list. */
export function EmptyStatePanel({
  heading = '',
  subTitle,
  icon,
  type,
  navigation,
  listPopUpShow,
  children,
  ...block
}: Props) {
  const press = () => {
    if (type === 'share' && navigation) searchPodcasts(navigation);
    if (type === 'list') listPopUpShow?.();
  };
  return (
    <EmptyBlock {...block}>
      {heading ? <Text style={styles.heading}>{heading}</Text> : null}
      {heading && subTitle ? (
        <CallToActionLine
          icon={icon}
          onPress={press}
          style={styles.line}
          text={subTitle}
          textStyle={textStyle('extraExtraLarge-semiBold-linkBlue')}
        />
      ) : null}
      {children}
    </EmptyBlock>
  );
}

function searchPodcasts(navigation: NavigationHandle): void {
  navigation.dispatch(CommonActions.navigate('Search'));
  dispatch(setHomeTabIndex(homePageTabs.search));
  dispatch(setHomeSearchMode(searchPageModes.podcasts));
}

const styles = StyleSheet.create({
  heading: {
    ...textStyle('large-regular-tabTextGrey'),
    marginTop: CorValues.halfPadding,
    textAlign: 'center',
  },
  line: { marginRight: 20, paddingVertical: 16 },
});
