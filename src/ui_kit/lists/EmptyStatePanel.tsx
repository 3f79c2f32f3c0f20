import { StyleSheet } from 'react-native';
import { searchPageModes } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { openSearchTab } from '@/core/navigation/homeTabs';
import { textStyle } from '@/core/theme';
import { CallToAction, type CallToActionProps } from './CallToAction';
import { EmptyBlock, type EmptyBlockProps } from './EmptyBlock';

interface Props extends EmptyBlockProps, CallToActionProps {
  /** What a press does: "share" looks for podcasts, "list" makes a list. */
  type?: string;
  /** Needed for "share". */
  navigation?: NavigationHandle;
  /** Needed for "list". */
  listPopUpShow?: () => void;
}

/** A quiet empty state that offers a way to fill the list. */
export function EmptyStatePanel({
  heading,
  subTitle,
  icon,
  type,
  navigation,
  listPopUpShow,
  children,
  ...block
}: Props) {
  const press = () => {
    if (type === 'share' && navigation) openSearchTab(navigation, searchPageModes.podcasts);
    if (type === 'list') listPopUpShow?.();
  };
  return (
    <EmptyBlock {...block}>
      {heading !== '' && (
        <CallToAction
          heading={heading}
          icon={icon}
          lineStyle={styles.line}
          onPress={press}
          subTitle={subTitle}
          textStyle={textStyle('extraExtraLarge-semiBold-linkBlue')}
        />
      )}
      {children}
    </EmptyBlock>
  );
}

const styles = StyleSheet.create({ line: { marginRight: 20, paddingVertical: 16 } });
