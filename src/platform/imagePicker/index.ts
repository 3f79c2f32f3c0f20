import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import type { ImagePicker } from './types';

export const imagePicker: ImagePicker = {
  pick: async ({ fromCamera, width, height }) => {
    if (fromCamera && !(await requestCameraPermissionsAsync()).granted) {
      throw new Error('The camera may not be used');
    }
    const launch = fromCamera ? launchCameraAsync : launchImageLibraryAsync;
    const { assets } = await launch({
      mediaTypes: 'images',
      allowsEditing: true,
      aspect: [width, height],
      quality: 1,
    });
    const picture = assets?.[0];
    if (!picture) return null;
    const resized = await ImageManipulator.manipulate(picture.uri)
      .resize({ width, height })
      .renderAsync();
    const { uri } = await resized.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 });
    return { path: uri, mime: 'image/jpeg' };
  },
};
