import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { leaderboardIds } from '@/core/constants/server';
import { cogModalTypes, showModal } from '@/core/dialogs/ModalHost';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { setIndieOnly, setLeaderboardTimeIndex } from '@/state/charts/LeaderboardActionCreators';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { ToggleSwitch } from '@/ui_kit/buttons/ToggleSwitch';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { BackArrow } from '@/ui_kit/headers/BackArrow';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { periodIn, periods } from './periods';

interface Props {
  headerText?: string;
  onBackButtonHandler?: () => void;
  /** Shows the "Indie only" switch. */
  showToggleButton?: boolean;

  // Not used by the app yet.

  /** Shows the period selector. */
  showMenu?: boolean;
}

interface FrameProps extends Pick<Props, 'headerText' | 'showToggleButton'> {
  navigation: NavigationHandle;
  /** Usually a `LeaderboardList`, which reads the header's filters from the store. */
  children: ReactNode;
}

/** The layout of a chart page. */
export const LeaderboardFrame = ({ navigation, children, ...header }: FrameProps) => (
  <PageContainer>
    <LeaderboardHeader
      {...header}
      onBackButtonHandler={() => AppManager.goBackPage(1, navigation)}
    />
    {children}
  </PageContainer>
);

/** The header of a chart. Its filters live in the store and are reset on unmount. */
export const LeaderboardHeader = ({
  headerText = '',
  onBackButtonHandler,
  showToggleButton = true,
  showMenu = true,
}: Props) => (
  <View style={styles.header}>
    <View style={styles.top}>
      <BackArrow maxSize={16} onBack={onBackButtonHandler} style={styles.back} />
      <ScaledIcon
        maxHeight={50}
        maxWidth={50}
        source={images['final-images/leaderboard/SonaveraLogo.png']}
      />
      <Text numberOfLines={1} role="heading" style={styles.title}>
        {headerText}
      </Text>
    </View>
    {(showMenu || showToggleButton) && (
      <View style={styles.bar}>
        {showMenu && <PeriodSelector />}
        {showToggleButton && <IndieSwitch />}
      </View>
    )}
  </View>
);

function PeriodSelector() {
  const current = useSelector(periodIn);
  useEffect(() => () => void dispatch(setLeaderboardTimeIndex(leaderboardIds.WEEK)), []);

  const menu = periods.map(({ index, label }) => ({
    text: label,
    action: () => {
      if (index !== current.index) dispatch(setLeaderboardTimeIndex(index));
    },
  }));
  return (
    <PressArea
      onPress={() => showModal(cogModalTypes.cogMenu, { type: 'MENU', menu })}
      style={styles.choice}
    >
      <Text style={styles.label}>{current.label}</Text>
      <ScaledIcon
        size={0.6}
        source={images['final-images/leaderboard/leaderboard-header-down-arrow.png']}
      />
    </PressArea>
  );
}

function IndieSwitch() {
  const isIndieOnly = useSelector(({ leaderboard }) => leaderboard.isIndieOnly);
  useEffect(() => () => void dispatch(setIndieOnly(false)), []);
  return (
    <View style={[styles.choice, styles.atEnd]}>
      <Text style={styles.label}>Indie only</Text>
      <ToggleSwitch
        aria-label="Indie only"
        isActive={isIndieOnly}
        switchPressed={(isOn) => dispatch(setIndieOnly(isOn))}
        // The id of every switch in the settings and the charts.
        testID="auto-hide-episodes"
      />
    </View>
  );
}

const { halfPadding, padding } = CorValues;

const styles = StyleSheet.create({
  header: { borderBottomColor: colours.lightGreyOutline, borderBottomWidth: 1 },
  top: { alignItems: 'center', flexDirection: 'row', height: 66, paddingRight: padding },
  back: { alignSelf: 'stretch', justifyContent: 'center', paddingHorizontal: padding },
  title: { ...textStyle('22-bold-black'), flex: 1, marginLeft: 12 },
  bar: { flexDirection: 'row', height: 50, paddingHorizontal: padding },
  choice: { alignItems: 'center', flexDirection: 'row', gap: halfPadding },
  atEnd: { marginLeft: 'auto' },
  label: textStyle('large-semiBold-black'),
});
