/** The terms of use and the privacy policy, as plain text. */
export const legalTexts = {
  tos: `Terms of use

Welcome to Sonavera. These terms are short, and we mean every one of them.

1. Your account
You need to be at least 13 years old. Pick a name that is yours to use, keep your password to yourself, and tell us if somebody else gets hold of it.

2. What you write
Your reviews, comments and lists belong to you. By posting them you let us show them to the people you have chosen: everybody, your followers, or the members of a group. When you delete something, it is gone for them, too.

3. How we treat each other
Disagree as much as you like, about shows and about taste. Don't threaten, don't harass, don't pretend to be somebody else, and don't advertise where people came to talk. Members can report what breaks these rules, and we read every report.

4. The shows
Episodes belong to the people who make them. We play them from where their makers publish them, without changing them, and a show can disappear from one day to the next when its makers decide so.

5. Tips
Money that you send through a podcaster's tip jar goes straight to them. We take no share, and can't return it.

6. When things go wrong
We do our best to keep the service running, but we can't promise that it always will. We may suspend an account that keeps breaking these rules, and we'll say why.

7. Leaving
You can delete your account in the settings whenever you like. No letter, no waiting period.

If these terms change, we'll tell you in the app at least 30 days before.

Questions? hello@sonavera.example`,

  privacy: `Privacy policy

We would rather know too little about you than too much. Here is what we keep, and why.

What you tell us
Your name, your email address and, if you like, your phone number, so that you can sign in and your friends can find you. Neither the address nor the number shows up on your profile.

What you listen to
We remember which episodes you started and how far you got, so that you can go on where you stopped, on any device. Your followers see what you listened to unless you hide it, and you can hide a single episode or all of them.

Your contacts
When you look for friends, we compare the email addresses and phone numbers in your address book with those of our members. We forget them right after that.

Your device
If you allow notifications, we keep the number under which your phone receives them. It is deleted when you sign out.

What we don't do
We don't sell anything about you, we don't follow you around the web, and we don't listen through your microphone. Podcasts are for your ears, not ours.

Who else sees your data
The companies that run our servers, under contract and for nothing else. Audio comes directly from each show's own publisher, who can see the address of your internet connection, as any website can.

Your rights
Ask us for a copy of everything we know about you, have mistakes corrected, or delete your account in the settings. Deleted means deleted: within 30 days, the copies are gone as well.

Write to us: privacy@sonavera.example`,
} as const;
