import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { CommonStyles } from '@/ui_kit/CommonStyles';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { useImageURL } from '@/ui_kit/images/useImageURL';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { ListImageMosaic } from '@/ui_kit/tiles/ListImageMosaic';

export interface RowContent {
  title?: string;
  description?: string;
  /** The name of the person who recommended the item. */
  influencer?: string;
  /** The default podcast icon shows until it has loaded, or if there is none. */
  coverImage?: string;
  /** The images of a list, shown as a mosaic in place of the cover. */
  imageArray?: string[];
}

interface Props extends RowContent {
  itemPressed?: () => void;
  /** Without this callback, the row ends in an arrow instead of a button. */
  buttonPressed?: () => void;
  buttonTitle?: string;
}

/** The row of the library's full lists. */
export function LibraryListRow({
  itemPressed,
  buttonPressed,
  buttonTitle = '',
  ...content
}: Props) {
  const { title = '', description = '', influencer } = content;
  return (
    <View style={styles.row}>
      <Touchable onPress={itemPressed} role="button" style={styles.item}>
        {({ pressed }) => (
          <>
            <View style={[styles.picture, pressed && styles.pressed]}>
              <Picture {...content} />
            </View>
            <View style={styles.texts}>
              <Text numberOfLines={1} style={styles.title}>
                {title}
              </Text>
              {description !== '' && (
                <Text numberOfLines={1} style={styles.description}>
                  {description}
                </Text>
              )}
              <Text numberOfLines={2} style={[CommonStyles.description, styles.influencer]}>
                {influencer ? `from ${influencer}` : ' '}
              </Text>
            </View>
            {!buttonPressed && (
              <ScaledIcon
                size={CorValues.headerIconSize}
                source={images['final-images/ic_forward-small.png']}
              />
            )}
          </>
        )}
      </Touchable>
      {buttonPressed && (
        <PressArea
          aria-label={`${buttonTitle} ${description || title}`}
          hitSlop={10}
          onPress={buttonPressed}
          style={[CommonStyles.plainButton, styles.button]}
        >
          <Text style={styles.buttonTitle}>{buttonTitle}</Text>
        </PressArea>
      )}
    </View>
  );
}

function Picture({ coverImage, imageArray }: RowContent) {
  const uri = useImageURL(coverImage);
  if (imageArray)
    return <ListImageMosaic imageArray={imageArray} imageHeight={50} imageWidth={50} />;
  return (
    <ProfilePicture
      fallback={images['final-images/podcasts_icon.png']}
      size={pictureSize}
      source={{ uri }}
    />
  );
}

const { padding, searchResultPicSize: pictureSize } = CorValues;

const styles = StyleSheet.create({
  row: { ...CommonStyles.ruledRow, padding },
  item: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: padding },
  // A fixed size keeps the text of all rows aligned, although a mosaic is smaller than a cover.
  picture: {
    alignItems: 'center',
    height: pictureSize,
    justifyContent: 'center',
    width: pictureSize,
  },
  pressed: { opacity: 0.5 },
  texts: { flex: 1 },
  title: textStyle('regular-semiBold-black'),
  description: textStyle('regular-regular-black'),
  influencer: textStyle('small-regular-grey'),
  button: { backgroundColor: colours.introduceIconColour },
  buttonTitle: textStyle('small-semiBold-headingBlack'),
});
