import { expect, test } from '@playwright/test';
import { enterApp, startPhone } from './phone/startPhone';

const box = 'Add a Comment...';

test('an Android keyboard goes on after a chosen mention, not in the half-typed name', async () => {
  const { phone, end } = await startPhone('android');
  await enterApp(phone);
  await phone.open('UserCommentsPage');
  await phone.type(box, 'Thanks @oma');
  await phone.press('Omar Reyes @omar');
  await phone.typeMore(box, 'for');
  expect(phone.textIn(box)).toBe('Thanks @omar for');
  end();
});

test('an iPhone’s text that is corrected after the press is posted once', async () => {
  const { phone, service, end } = await startPhone('ios');
  await enterApp(phone);
  await phone.open('UserCommentsPage');

  const corrected = async (text: string, correction: string, delay: number) => {
    await phone.type(box, text, { text: correction, delay });
    await phone.press('Post');
    await phone.press('Post');
    expect(phone.textIn(box)).toBe('');
  };
  await corrected('On the potch', 'On the porch', 30);
  await corrected('Too late, teh', 'Too late, the', 300);

  await phone.type(box, 'One for @oma', { text: 'One for @omaha', delay: 30 });
  await phone.press('Omar Reyes @omar');
  expect(phone.textIn(box)).toBe('One for @omar ');
  await phone.press('Post');

  expect(await service.commands('add_comment_for_feed_item')).toMatchObject([
    { comment: 'On the porch' },
    { comment: 'Too late, teh' },
    { comment: 'One for  ', tagged_people: '{"7":2}' },
  ]);
  expect(phone.complaints).toEqual([]);
  end();
});

test('a pasted password that is too long is refused, and leaves the field as it was', async () => {
  const { phone, end } = await startPhone('ios');
  await enterApp(phone);
  await phone.open('NewPasswordPage');
  await phone.type('Password', 'my-secret');
  await phone.type('Password', 'my-secret-and-more-of-it');
  expect(phone.alert).toBe('The password can contain at most 20 characters.');
  expect(phone.textIn('Password')).toBe('my-secret');
  expect(phone.complaints).toEqual([]);
  end();
});

test('what a link offers to import waits until the user has left what they write', async () => {
  const { phone, end } = await startPhone('ios');
  await enterApp(phone);
  await phone.open('UserCommentsPage');
  await phone.type(box, 'Half a thought');
  await phone.lock();
  await phone.followLink('sonavera://import_url_https://directory.example/id700000001');
  expect(phone.textIn(box)).toBe('Half a thought');
  await phone.press('Back');
  expect(phone.screenReader.stops).toContain('Unsubscribe, button');
  end();
});
