/*
 * Configures the cards for groups. Most of them spread one of two shared bases, compact rows or
 * tiles, and add a heading, a link and a list. listCard only keeps these settings; the groups are
 * read when a card renders.
 */
import { appName } from '@/core/constants/appInfo';
import { navigablePages } from '@/core/constants/places';
import { groupRows, groupTiles } from '../looks/groupLooks';
import { storedLists } from '../storedLists';
import { listCard } from './ListCard';

const lists = storedLists.groups;
/**
 * After a failure these cards hide their old groups and show the error instead, unless the tab
 * already shows one.
 */
const rows = { look: groupRows('preview'), most: 3, clearsOnFailure: true };
const tiles = { look: groupTiles, most: 10, clearsOnFailure: true };

/**
 * Without a limit all groups are shown. Should the look not be a carousel, a first load draws a
 * single placeholder.
 */
export const RecommendedGroupsCard = listCard({
  heading: `${appName} recommends`,
  list: lists.recommended,
  look: groupTiles,
  clearsOnFailure: true,
});

export const GroupsWithTheMostMembersCard = listCard({
  ...rows,
  heading: 'Groups with the most members',
  isOneLine: true,
  link: ['View more', navigablePages.GroupsWithTheMostMembersPage],
  list: lists.largest,
});

export const MostActiveGroupsCard = listCard({
  ...tiles,
  heading: 'Most active groups',
  link: ['View more', navigablePages.MostActiveGroupsPage],
  list: lists.mostActive,
});

export const DiscoverTheseGroupsCard = listCard({
  ...tiles,
  heading: 'Discover these groups',
  link: ['View more', navigablePages.DiscoverTheseGroupsPage],
  list: lists.toDiscover,
});

export const NewlyCreatedGroupsCard = listCard({
  ...rows,
  heading: 'Newly created groups',
  link: ['View more', navigablePages.NewlyCreatedGroupsPage],
  list: lists.newest,
});
