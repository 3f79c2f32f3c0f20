import { useSelector } from '@/core/store';
import { useKeptPicture } from '@/ui_kit/images/useKeptPicture';
import { pictureOf } from '../track';

/** The URL of the open episode's image. */
export const usePlayingPicture = (): string =>
  useKeptPicture(
    useSelector(({ episodePlayer }) => pictureOf(episodePlayer.playingEpisodeDetails)),
  );
