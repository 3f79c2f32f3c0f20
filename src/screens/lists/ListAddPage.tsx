import { useRef, useState } from 'react';
import { type ImageRequireSource, ScrollView, StyleSheet } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import { AboveKeyboard } from '@/platform/keyboard';
import { SearchField } from '@/ui_kit/fields/SearchField';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import type { PageProps } from '../page';
import { AddSearchResults } from './AddSearchResults';
import { ListenedEpisodesPanel, type ListenedHandle } from './ListenedEpisodesPanel';
import { ListHeaderBar } from './ListHeaderBar';
import { ShowAddPanel } from './ShowAddPanel';
import type { Picking } from './usePicking';

const titleImage: ImageRequireSource = require('../../../final-assets/images/list-header.png');

/** Lets the user pick items for a list, or the attachment for a group post. */
export function ListAddPage({ navigation, route: { params } }: PageProps<'ListAddPage'>) {
  const { playlistID = null, itunesID, isFromGroup = false } = params;
  const [searchInput, setSearchInput] = useState('');
  const picking = { playlistID, isFromGroup, navigation };

  const body = () => {
    if (itunesID)
      return <ShowAddPanel {...picking} itunesID={itunesID} searchInput={searchInput} />;
    if (searchInput === '') return <Listened {...picking} />;
    return <AddSearchResults {...picking} searchInput={searchInput} />;
  };

  return (
    <PageContainer>
      <ListHeaderBar
        navigation={navigation}
        title={isFromGroup ? 'Add to Post' : 'Add to list'}
        titleImage={titleImage}
      />
      <SearchField
        font="medium-light-headingBlack"
        maxLength={100}
        placeholder="Search"
        placeholderColour={colours.buttonGrey}
        search={{ text: searchInput, changeText: setSearchInput }}
        style={styles.search}
      />
      <AboveKeyboard>{body()}</AboveKeyboard>
    </PageContainer>
  );
}

function Listened(picking: Picking) {
  const panel = useRef<ListenedHandle>(null);
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      onScroll={(event) => panel.current?.scrolled(event)}
      scrollEventThrottle={100}
      showsVerticalScrollIndicator={false}
    >
      <ListenedEpisodesPanel {...picking} ref={panel} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  search: { margin: CorValues.padding, marginBottom: CorValues.halfPadding },
});
