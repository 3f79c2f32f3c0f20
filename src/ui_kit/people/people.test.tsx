import '@/testing/phone';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { images } from '../images/images';
import { MemberPictures } from './MemberPictures';
import { ProfilePicture } from './ProfilePicture';
import { UserBadges } from './UserBadges';

const edit = images['final-images/edit-icon.png'];
const podcaster = images['final-images/podcaster-badge.png'];
const influencer = images['final-images/influencer-tick.png'];
const unknown = images['final-images/default-profile-image.png'];

const picture = { uri: 'https://pictures.example/1.png' };
const drawn = () => screen.container.queryAll(({ props }) => 'source' in props);
const sources = () => drawn().map(({ props }) => [props.source].flat()[0]);
const styles = () => drawn().map(({ props }) => StyleSheet.flatten(props.style));

test.each([
  [{}, []],
  [{ influencer: true }, [influencer]],
  [{ influencer: true, userType: 'podcaster' }, [podcaster]],
  [{ influencer: true, userType: 'podcaster', editMe: true }, [edit]],
  [{ userType: 'listener' }, []],
])('a profile picture with %j has at most one badge', async (marks, badges) => {
  await render(<ProfilePicture size={100} source={picture} {...marks} />);
  expect(sources()).toEqual([picture, ...badges]);
});

test('a profile picture is round or square, and its badge keeps to its corner', async () => {
  await render(<ProfilePicture influencer size={120} source={picture} />);
  const [round, badge] = styles();
  expect(round).toMatchObject({ borderRadius: 60, height: 120, width: 120 });
  expect(badge).toMatchObject({ right: (-0.38 * 120) / 15, top: (-0.38 * 120) / 13, width: 45.6 });

  await screen.rerender(<ProfilePicture editMe isSquare size={120} source={{ uri: '' }} />);
  const [square, mark] = styles();
  expect(square).toMatchObject({ borderRadius: 6 });
  expect(mark).toMatchObject({ bottom: -7, right: -4 });
});

test('a profile picture is a button only while it can be pressed', async () => {
  const press = jest.fn();
  await render(<ProfilePicture onPress={press} source={picture} />);
  await fireEvent.press(screen.getByRole('button', { name: 'Profile picture' }));
  expect(press).toHaveBeenCalledTimes(1);
  await screen.rerender(<ProfilePicture onPress={press} picClickDisabled source={picture} />);
  expect(screen.queryByRole('button')).toBeNull();
});

test.each([
  [{}, []],
  [{ isInfluencer: true, userType: 'podcaster' }, [influencer, podcaster]],
  [{ userType: 'none' }, []],
])('a person with %j has the badges %j', async (person, badges) => {
  await render(<UserBadges {...person} />);
  expect(sources()).toEqual(badges);
});

const at = (name: string) => `https://pictures.example/${name}.png`;
const [a, b, c, d] = ['a', 'b', 'c', 'd'].map(at) as [string, string, string, string];

test.each([
  [5, [], [], '5 Members'],
  [0, [a, b], [a, b], '0 Members'],
  [1, [a, b, c], [a], '1 Member'],
  [12, [a, b, c, d], [a, b, c], '12 Members'],
  [5, [a], [a, unknown, unknown], '5 Members'],
])('%d members with the pictures %j', async (memberCount, memberPictures, shown, text) => {
  await render(<MemberPictures memberCount={1} memberPictures={memberPictures} />);
  await screen.rerender(
    <MemberPictures memberCount={memberCount} memberPictures={memberPictures} />,
  );
  expect(sources()).toEqual(shown.map((uri) => (typeof uri === 'string' ? { uri } : uri)));
  expect(screen.getByText(text)).toBeTruthy();
});

test('a group without members or pictures draws nothing', async () => {
  await render(<MemberPictures memberCount={0} />);
  expect(screen.toJSON()).toBeNull();
});
