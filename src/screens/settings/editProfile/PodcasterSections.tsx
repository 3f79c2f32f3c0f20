/*
 * Draws two sections of the profile editor: claimed podcasts with the indie switch, and tip jars
 * with the sheet for adding one. Their contents come from the `profile` prop, and the single piece
 * of local state is whether the sheet is shown. Removing an entry or flipping the switch calls an
 * action and edits nothing here, so a row disappears once a new `profile` arrives without it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { toggleUsersIndiePodcasterStatus } from '@/state/account/OnboardingActionCreators';
import { giveUpClaim } from '@/state/user/ownProfile';
import type { UserProfile } from '@/state/user/records';
import { deleteTipJar } from '@/state/user/UserActionCreators';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { ToggleSwitch } from '@/ui_kit/buttons/ToggleSwitch';
import { SectionBand } from '@/ui_kit/headers/SectionBand';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { TipJarServiceSheet } from '../../tips/TipJarServiceSheet';

interface Props {
  /**
   * Fields may be absent while the profile is incomplete, so each section has to cope with
   * undefined values.
   */
  profile: Partial<UserProfile>;
  navigation: NavigationHandle;
}

/**
 * Both the visible question and the switch's label. The "Yes" or "No" beside it is hidden from
 * screen readers, because the switch already announces its state.
 */
const indieQuestion = 'Are you an indie podcaster?';

/**
 * `podcast_id` is the React key as well as the argument for giving up a claim, so it must be
 * unique within the list.
 */
export function MyPodcasts({ profile, navigation }: Props) {
  // Defaults replace undefined but not null, so the list must be an array or absent. A profile of
  // `{}` gives no rows, a switch that is off and the text "No".
  const { claimed_podcasts: shows = [], is_indie: isIndie = false } = profile;
  const claim = () =>
    AppManager.gotoPage(navigablePages.claimSearch, { editProfile: true }, false, navigation);

  return (
    <>
      <SectionBand description="Let us know which podcasts are yours." title="MY PODCASTS" />
      {shows.map(({ podcast_id, title = '' }) => (
        <RemovableRow key={podcast_id} onRemove={() => giveUpClaim(podcast_id)} title={title} />
      ))}
      <View style={styles.block}>
        <ContinueButton
          buttonText={shows.length > 1 ? 'Claim another podcast' : 'Claim your podcast'}
          canContinue
          onNext={claim}
        />
        <View style={styles.indie}>
          <Text style={styles.question}>{indieQuestion}</Text>
          <Text aria-hidden style={textStyle('large-regular-darkTextGrey')}>
            {isIndie ? 'Yes' : 'No'}
          </Text>
          <ToggleSwitch
            aria-label={indieQuestion}
            isActive={isIndie}
            switchPressed={(isOn) => dispatch(toggleUsersIndiePodcasterStatus(isOn))}
          />
        </View>
      </View>
    </>
  );
}

/**
 * `service_type` identifies a jar everywhere here: it is the key, the title, the argument for
 * deletion and the parameter of the form. That relies on at most one jar for each service.
 */
export function MyTipJars({ profile, navigation }: Props) {
  // `tips_enabled` has no default, so undefined counts as not approved. The pending note needs a
  // jar as well: no jars hides it, one jar with undefined shows it, and one jar with true hides
  // it.
  const { tip_jars: jars = [], tips_enabled: areApproved } = profile;
  // The sheet stays in the tree and is switched through `visible`. The button sets this to true
  // and the sheet's `onClose` sets it back.
  const [isSheetShown, setSheetShown] = useState(false);
  // Opens the form for the service of the pressed row, whereas a new jar starts from the sheet.
  const edit = (selectedService: string) =>
    AppManager.gotoPage(navigablePages.tipJarForm, { selectedService }, false, navigation);

  return (
    <>
      <SectionBand description="Link payments to receive tips." title="MY TIP JARS" />
      {jars.map(({ service_type }) => (
        <RemovableRow
          key={service_type}
          onPress={() => edit(service_type)}
          onRemove={() => dispatch(deleteTipJar(service_type))}
          title={service_type}
        />
      ))}
      <View style={styles.block}>
        {jars.length > 0 && !areApproved && (
          <View style={styles.pending}>
            <Text style={textStyle('regular-regular-newTextGrey')}>Pending Sonavera approval.</Text>
            <PressArea hitSlop={12} onPress={AppManager.openSupportChat}>
              <Text style={textStyle('regular-semiBold-linkBlue')}>
                Contact us to activate tip jar
              </Text>
            </PressArea>
          </View>
        )}
        <ContinueButton
          buttonText={jars.length > 0 ? 'Add another tip jar' : 'Add a tip jar'}
          canContinue
          onNext={() => setSheetShown(true)}
        />
        <Text style={styles.note}>
          Please note: Tip jars are currently visible to Android listeners only due to Apple's
          policies.
        </Text>
      </View>
      <TipJarServiceSheet
        navigation={navigation}
        onClose={() => setSheetShown(false)}
        visible={isSheetShown}
      />
    </>
  );
}

interface RowProps {
  /**
   * Cut to one line on screen, but used in full in the label of the remove button.
   */
  title: string;
  /**
   * Without it the title can't be pressed, as with claimed shows, while the bin still works.
   */
  onPress?: () => void;
  /**
   * Runs on the first press: the row itself asks for no confirmation.
   */
  onRemove: () => void;
}

/** A claimed show or a tip jar, with a remove button. */
const RemovableRow = ({ title, onPress, onRemove }: RowProps) => (
  <View style={styles.row}>
    <PressArea disabled={!onPress} onPress={onPress} style={styles.title}>
      <Text numberOfLines={1} style={textStyle('large-semiBold-headingBlack')}>
        {title}
      </Text>
    </PressArea>
    <PressArea aria-label={`Remove ${title}`} onPress={onRemove} style={styles.bin}>
      <ScaledIcon source={images['final-images/trash-icon.png']} />
    </PressArea>
  </View>
);

/**
 * The `pending` block aligns its children to the start, so the support link is only as wide as its
 * text instead of stretching across the section.
 */
const styles = StyleSheet.create({
  block: { gap: CorValues.padding, padding: CorValues.padding },
  indie: { alignItems: 'center', flexDirection: 'row', gap: CorValues.halfPadding },
  question: { ...textStyle('large-semiBold-headingBlack'), flex: 1 },
  pending: { alignItems: 'flex-start', gap: 4 },
  note: { ...textStyle('medium-regular-linkBlue'), lineHeight: 19 },
  row: {
    borderBottomColor: colours.sectionBorderColor,
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    marginHorizontal: CorValues.padding,
    minHeight: 52,
  },
  title: { flex: 1, justifyContent: 'center' },
  bin: { alignItems: 'flex-end', justifyContent: 'center', minWidth: 44 },
});
