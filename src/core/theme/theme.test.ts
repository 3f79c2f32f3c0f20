import { type TextStyleKey, textStyle } from '.';

test.each([
  ['large-semiBold-black', 16, 'ProximaNova-Semibold', '500', '#000000'],
  ['17-bold-headingBlack', 17, 'ProximaNova-Bold', '700', '#333333'],
  ['medium-medium', 14, 'ProximaNova-Semibold', '400', undefined],
  ['large-regular-heading', 16, 'ProximaNova-Regular', '300', undefined],
  ['nobody-knows-this', undefined, 'ProximaNova-Regular', undefined, undefined],
])('styles text by %s', (key, fontSize, fontFamily, fontWeight, color) => {
  expect({ fontSize, fontWeight, color, ...textStyle(key as TextStyleKey) }).toEqual({
    fontSize,
    fontFamily,
    fontWeight,
    color,
  });
});
