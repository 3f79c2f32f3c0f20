/*
 * Shows the image components side by side with the same few sources: a picture bundled with the
 * app, generated covers and an address that is missing. Using one source at several sizes makes
 * differences in scaling easy to see.
 */
import { View } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import { AppImage } from '@/ui_kit/images/AppImage';
import { AssetSizedImage } from '@/ui_kit/images/AssetSizedImage';
import { AutoSizeImage } from '@/ui_kit/images/AutoSizeImage';
import { images as appPictures } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import type { Look } from './Look';
import { missingPicture, picture } from './sampleImages';

/**
 * The "as const" keeps values such as 'row' and 'wrap' as literal types, which the style of a View
 * requires.
 */
const row = {
  alignItems: 'center',
  flexDirection: 'row',
  flexWrap: 'wrap',
  gap: 16,
  padding: 16,
} as const;
/**
 * All four AppImages share this fixed size and grey background, so that they differ only in their
 * source.
 */
const box = { backgroundColor: colours.defaultGrey, borderRadius: 8, height: 80, width: 80 };
const cover = { uri: picture('L', '#8b5e83') };
const wideCover = { uri: picture('W', '#3d6b8e', 60) };
const missing = { uri: missingPicture };
/**
 * The import is renamed to appPictures because this module exports its own array called images.
 */
const logo = appPictures['final-images/sonavera_logo.png'];

/**
 * The covers are given a width of 100 and no height, which leaves the height to AutoSizeImage.
 */
export const images: Look[] = [
  {
    name: 'Pictures of the app, at an address, missing, without an address',
    look: (
      <View style={row}>
        <AppImage source={logo} style={box} />
        <AppImage source={cover} style={box} />
        <AppImage source={missing} style={box} />
        <AppImage source={{ uri: '' }} style={box} />
      </View>
    ),
  },
  {
    name: 'Icons in the sizes of the theme',
    look: (
      <View style={row}>
        <ScaledIcon />
        <ScaledIcon size={CorValues.smallIconSize} source={logo} />
        <ScaledIcon size={CorValues.mediumIconSize} source={logo} />
        <ScaledIcon size={CorValues.largeIconSize} source={logo} />
        <ScaledIcon maxWidth={20} source={logo} />
        <AssetSizedImage size={0.9} source={logo} />
      </View>
    ),
  },
  {
    name: 'Covers that keep their proportions; one is on its way',
    look: (
      <View style={row}>
        <AutoSizeImage source={cover} width={100} />
        <AutoSizeImage source={wideCover} width={100} />
        <AutoSizeImage source={{ uri: '' }} width={100} />
      </View>
    ),
  },
];
