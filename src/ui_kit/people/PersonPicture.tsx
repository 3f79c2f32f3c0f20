import { getImageURI } from '@/core/addresses/pictures';
import { images } from '../images/images';
import { ProfilePicture } from './ProfilePicture';
import type { Person } from './person';

interface Props {
  person: Person;
  size: number;
  /** Shows an influencer's tick on the picture. */
  hasTick?: boolean;
  onPress?: () => void;
}

/** A `ProfilePicture` for a `Person`. A silhouette shows while the image is missing. */
export const PersonPicture = ({ person, hasTick = false, ...picture }: Props) => (
  <ProfilePicture
    {...picture}
    influencer={hasTick && person.is_influencer}
    source={getImageURI(person.profile_image)}
    fallback={images['final-images/profile_icon.png']}
  />
);
