/*
 * Collects the gallery entries for the four kinds of page header, from the plain PageHeader to the
 * bar used by tabs and lists. Each entry pairs a name with a finished element, and the variants
 * differ only in the props they pass. The small helpers ahead of the array hold what several
 * entries share: an idle handler, a bottom border, a link text and pictures. Nothing here has
 * state, so a header looks the same however often its buttons are pressed.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import { PageHeaderBar } from '@/ui_kit/headers/PageHeaderBar';
import { TitleHeader } from '@/ui_kit/headers/TitleHeader';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import type { Look } from './Look';

/**
 * Several headers get this as onBack or as the action at the right. One ImageHeader entry leaves
 * onBack out on purpose, to show the header without a way back, so do not add it there for the
 * sake of symmetry.
 */
const nothing = () => {};
/**
 * Shared by the three ImageHeader entries that are laid out in a row, so that their lower edge can
 * be seen against the gallery. The hairline width is the thinnest line the platform draws, which
 * is why it is read from StyleSheet and not written as a number.
 */
const line = {
  borderBottomColor: colours.sectionBorderColor,
  borderBottomWidth: StyleSheet.hairlineWidth,
};
/**
 * Returns an element and is called as a plain function, not used as a component. The PageHeaderBar
 * entries pass its result as their children, which gives both bars the same link style with a
 * different text.
 */
const link = (text: string) => <Text style={textStyle('large-semiBold-linkBlue')}>{text}</Text>;
/**
 * The two row entries with this picture differ in heading length, width and alignment, so a
 * difference between them comes from those props and not from the image.
 */
const friends = images['final-images/friends-listened.png'];
/**
 * Pictures are looked up by their path as the key, so a renamed asset has to be renamed here as
 * well.
 */
const backArrow = images['final-images/onboarding/back-arrow.png'];

/**
 * The order runs from simple to special within each component. To add a variant, give it a name
 * that says what differs from its neighbours, and change as few props as possible: the row
 * entries, for example, keep smallLeftImage and leftImageScale={1} throughout, and the third swaps
 * the back button for a text button by showBackButton={false} and showRightText.
 */
export const headers: Look[] = [
  {
    name: 'PageHeader',
    look: (
      <PageHeader
        onBack={nothing}
        rightComponent={<Text style={textStyle('regular-regular-headingBlack')}>Clear all</Text>}
        title="All downloads"
      />
    ),
  },
  {
    name: 'PageHeader, white, with a picture at the right',
    look: (
      <PageHeader
        headerBgColour={colours.white}
        onBack={nothing}
        rightAction={nothing}
        rightImage={images['final-images/cog-icon-headingblack.png']}
        rightLabel="Settings"
        style={{ borderBottomWidth: StyleSheet.hairlineWidth }}
        title="A title that takes more than its line"
      />
    ),
  },
  {
    name: 'TitleHeader',
    look: <TitleHeader onBack={nothing} title="Follow requests" />,
  },
  {
    name: 'TitleHeader, stacked',
    look: (
      <TitleHeader
        leftImage={images['final-images/onboarding/sonavera-logo.png']}
        onBack={nothing}
        style={{ alignItems: 'center', flexDirection: 'column', paddingBottom: 16 }}
        title="Welcome to Sonavera"
        titleTextStyle={textStyle('onboardingTitle-bold-black')}
      />
    ),
  },
  {
    name: 'ImageHeader',
    look: (
      <ImageHeader
        heading="Forgot password?"
        imageSource={images['final-images/headphones-icon-black.png']}
        onBack={nothing}
        subTitle="It happens. Please enter your email address and we will send you instructions to reset your password."
      />
    ),
  },
  {
    name: 'ImageHeader, without a way back',
    look: (
      <ImageHeader
        heading="People to follow"
        imageBackgroundColour={colours.followIconColour}
        imageSource={images['final-images/follow-icon-black.png']}
      />
    ),
  },
  {
    name: 'ImageHeader, a large picture',
    look: (
      <ImageHeader
        bigImage
        imageSource={images['final-images/microphone-icon.png']}
        onBack={nothing}
        rightElement={
          <ScaledIcon size={0.65} source={images['final-images/vertical-submenu-icon.png']} />
        }
        style={{ backgroundColor: colours.podcasterBlue }}
      />
    ),
  },
  {
    name: 'ImageHeader, in a row',
    look: (
      <ImageHeader
        heading="Invite Friends"
        imageSource={friends}
        leftImageScale={1}
        onBack={nothing}
        smallLeftImage
        style={line}
      />
    ),
  },
  {
    name: 'ImageHeader, in a row with a long heading',
    look: (
      <ImageHeader
        heading="Groups with the most members"
        headerWidth="65%"
        imageSource={friends}
        leftImageScale={1}
        onBack={nothing}
        smallLeftImage
        style={line}
        textAlign="left"
      />
    ),
  },
  {
    name: 'ImageHeader, in a row with a button',
    look: (
      <ImageHeader
        heading="Notifications"
        headerWidth="100%"
        imageSource={images['final-images/alerts-icon.png']}
        leftImageScale={1}
        onRightButtonPress={nothing}
        rightText="Turn on alerts"
        rightTextStyles={textStyle('medium-semiBold-linkBlue')}
        showBackButton={false}
        showRightText
        smallLeftImage
        style={line}
      />
    ),
  },
  {
    name: 'PageHeaderBar, of a tab',
    look: (
      <PageHeaderBar
        headphones
        leftImage={images['final-images/headphones-icon-black.png']}
        rightAction={nothing}
        style={{ borderBottomWidth: StyleSheet.hairlineWidth }}
        title="Sonavera"
      >
        {link('Invite Friends')}
      </PageHeaderBar>
    ),
  },
  {
    name: 'PageHeaderBar, of a list',
    look: (
      <PageHeaderBar
        leftAction={nothing}
        leftImage={backArrow}
        rightAction={nothing}
        style={{ borderBottomWidth: StyleSheet.hairlineWidth }}
        title="Edit List"
        titleImage={images['final-images/library-icon.png']}
      >
        {link('Save')}
      </PageHeaderBar>
    ),
  },
];
