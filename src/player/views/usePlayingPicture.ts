import { useSelector } from '@/core/store';
import { useImageURL } from '@/ui_kit/images/useImageURL';
import { pictureOf } from '../track';

/** The URL of the open episode's image. */
export const usePlayingPicture = (): string =>
  useImageURL(useSelector(({ episodePlayer }) => pictureOf(episodePlayer.playingEpisodeDetails)));
