import { getImageURI } from '@/core/addresses/pictures';
import { images } from '../images/images';
import { ProfilePicture } from './ProfilePicture';
import type { Person } from './person';

interface Props {
  person: Person;
  size: number;
  /** An influencer's tick sits on the picture. */
  hasTick?: boolean;
  onPress?: () => void;
}

/** A silhouette stands in while there is no picture, or none that can be loaded. */
export const PersonPicture = ({ person, hasTick = false, ...picture }: Props) => (
  <ProfilePicture
    {...picture}
    influencer={hasTick && person.is_influencer}
    source={getImageURI(person.profile_image)}
    standIn={images['final-images/profile_icon.png']}
  />
);
