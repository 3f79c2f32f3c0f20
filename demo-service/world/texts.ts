/** The names and texts that the seeded data is generated from. */

export const firstNames = [
  ...['Aiko', 'Alma', 'Anders', 'Bruno', 'Carmen', 'Cyrus', 'Daria', 'Elif', 'Emeka', 'Esther'],
  ...['Farid', 'Freya', 'Gael', 'Hana', 'Henrik', 'Imani', 'Ivo', 'Jasper', 'Joana', 'Kaia'],
  ...['Kofi', 'Leif', 'Lucía', 'Malik', 'Maren', 'Mika', 'Nadia', 'Nico', 'Noemi', 'Otis'],
  ...['Paloma', 'Quinn', 'Rafi', 'Rhea', 'Ronan', 'Saskia', 'Selma', 'Tariq', 'Thea', 'Tomás'],
  ...['Uma', 'Valentin', 'Vera', 'Wanda', 'Xenia', 'Yusra', 'Zane', 'Zofia', 'Arlo', 'Bianca'],
  ...[
    'Corin',
    'Delphine',
    'Ezra',
    'Flora',
    'Gideon',
    'Hattie',
    'Idris',
    'Junia',
    'Kasper',
    'Linnea',
  ],
] as const;

/**
 * The spreads join the rows into one flat list of 27 names, and `as const` keeps it a readonly
 * tuple, which `pick` accepts. The length matters as much as the content: `pick` scales its
 * fraction by it, so a fraction of 0.5 gives index 13, "Laurier", but with a 28th name at the end
 * it would give index 14, "Mensah". Adding a name can therefore change what the same seed
 * produces.
 */
export const lastNames = [
  ...['Abara', 'Almqvist', 'Baptiste', 'Brook', 'Castellan', 'Dahl', 'Eriksen', 'Fontaine'],
  ...['Goswami', 'Hargrove', 'Ibarra', 'Jansky', 'Kimura', 'Laurier', 'Mensah', 'Nightingale'],
  ...['Okafor', 'Pereira', 'Quist', 'Rosenfeld', 'Sahin', 'Thistle', 'Urquhart', 'Varga'],
  ...['Whitcombe', 'Yilmaz', 'Zeller'],
] as const;

export const biographies = [
  'Listens while cooking, burns the onions',
  'One more episode, then bed',
  'Night-shift nurse, daytime napper',
  'History on the way to work, comedy on the way home',
  'Teacher. Slow runner. Fast talker.',
  'I review everything I finish 🎧',
  'Making a small show about small boats',
  'Long walks, longer episodes',
  'Mostly science, sometimes ghosts',
  'Parent of two, listener of many',
  '',
  'Looking for the perfect road-trip show',
  'Collects first episodes',
  'Radio kid, still',
  'Ask me about moss',
] as const;

/** Reviews and posts. `@someone` becomes a mention. */
export const reviewTexts = [
  'I had to sit in the car until this one was over.',
  'Calm, clever and never too long.',
  'The last ten minutes changed how I see the whole thing.',
  'Made me laugh out loud on a very quiet train.',
  'A little slow at the start, then I couldn’t stop.',
  '@someone you were right, this is wonderful',
  'Perfect for a rainy Sunday.',
  'Great guest, great questions, lovely sound.',
  'Listen to this with headphones!',
  'I learned three things and forgot my stop.',
  'Not my favourite of theirs, but still better than most.',
  'If you only hear one episode this week, take this one. @someone @someone',
  'The music alone is worth it 🎶',
  'Sent it to my whole family.',
  'I disagree with almost all of it and enjoyed every minute.',
  'Short, warm and to the point.',
  'Can somebody recommend more like this? @someone maybe?',
  'Third time listening. Still finding new details.',
  'Beautifully told.',
  'I needed that today.',
] as const;

/** Text-only posts, without a show, episode or list. */
export const thoughtTexts = [
  'What is everybody listening to this weekend?',
  'Headphones on, phone away. Good night!',
  'I’m looking for a show to fold laundry to. Ideas?',
  'Finally caught up with everything. I give it two days.',
  '@someone and I are starting a listening club on Sundays. Join us!',
] as const;

export const commentTexts = [
  'So true!',
  'Adding this to my list.',
  'Thanks @someone for the tip',
  'The part about the letters got me, too.',
  'I’d start with the second episode, to be honest.',
  'Haha, exactly what I thought',
  '@someone have you heard this one?',
  'Wait for the ending…',
  'Listening right now 🎧',
  'Their best so far.',
  'Does anybody know the song at the end?',
  'I think it’s the one from the first season',
  'Couldn’t agree more',
  'Hm, I found it a bit long.',
  'This made my morning.',
  'Who else listens at night?',
] as const;

/**
 * A `Discussion` belongs to a show and has no episode or post, so these texts speak of a show in
 * general and name none. One of the five has a mention, in the middle of the text and after a full
 * sentence. Like comments, discussions store their text and the positions of mentions separately.
 */
export const discussionTexts = [
  'Which episode would you give to somebody new here?',
  'I miss the old opening music. Anybody else?',
  'Theory: the neighbour knew from the start. @someone what do you say?',
  'Is there a place to read more about this season’s sources?',
  'Just finished everything. What now?',
] as const;

export const recommendationTexts = [
  'This made me think of you!',
  'Perfect for your commute',
  'You have to hear the ending',
  'Remember what we talked about last week?',
  '',
] as const;

/** Templates for episode titles. */
export const episodeTitles = [
  '{Topic}',
  'Why we can’t stop talking about {topic}',
  '{Topic}, from the beginning',
  'What {topic} taught us',
  'A quiet hour with {topic}',
  'The trouble with {topic}',
  'Everything we got wrong about {topic}',
  'Your questions about {topic}',
  '{Topic}: a second look',
  'In praise of {topic}',
  'Field notes on {topic}',
  'Before and after {topic}',
] as const;

/**
 * Used for the shows from `planShow`, where `draft` receives the bare topic and not the episode's
 * title. The topic goes in with its case unchanged, so each template has it in the middle of a
 * sentence or after a colon. Write "{topic}" once and in lower case: `draft` replaces the first
 * occurrence and doesn't know "{Topic}", which would stay in the note as it is.
 */
export const episodeNotes = [
  'This week we take our time with {topic}, and somebody turns up with cake.',
  'We asked you about {topic}. You wrote back, at length, and beautifully.',
  'Recorded on location: {topic}, and a surprising amount of wind.',
  'Everything starts with {topic}. The rest is a long story, told in the right order this time.',
  'A guest who has spent twenty years on {topic} explains why she isn’t done yet.',
] as const;

/**
 * The placeholder here is the plural "{topics}", which `planShow` fills with up to two of the
 * category's topics, joined by "and". With "rivers" and "bread", the first template reads
 * "Unhurried conversations about rivers and bread, for everybody who likes to look twice." Each
 * template has the placeholder once, because a second one wouldn't be replaced. The paragraph tags
 * are added by `planShow`, so they don't belong in these texts.
 */
export const showNotes = [
  'Unhurried conversations about {topics}, for everybody who likes to look twice.',
  'Every week a new story about {topics}. Made with care and too much coffee.',
  'Stories, voices and a little music: {topics}, and whatever we find on the way.',
  'The show for people who thought they knew enough about {topics}.',
] as const;

/** The episode titles of "The Long Way Home" combine one of `ways` with one of `ends`. */
export const journeys = {
  ways: [
    'The night ferry',
    'A slow train',
    'The last bus',
    'On foot',
    'A borrowed bicycle',
    'The mail boat',
    'Two tickets',
    'The long road',
    'A wrong turn',
    'The winter sledge',
    'By canal',
  ],
  ends: [
    'to Aldermoor',
    'to the salt flats',
    'across the Vindel hills',
    'to my grandmother’s door',
    'through Port Esmeray',
    'to the island of clocks',
    'past the lighthouse at Skarn',
    'to the end of the line',
    'over the Karst pass',
    'to a house with blue shutters',
    'towards the sea',
  ],
} as const;

/** The headlines of "Signal Daily", two per episode. */
export const headlines = [
  'harbour talks resume',
  'a record apple harvest',
  'the tram line that waited twenty years',
  'schools try a later bell',
  'what the river level tells us',
  'a small town buys its cinema',
  'the price of bread',
  'night trains are back',
  'the vote nobody expected',
  'a museum returns a drum',
  'storm season, explained',
  'the bridge is open again',
  'doctors by bicycle',
  'how the budget passed',
  'a quiet week at the border',
  'the island without cars',
  'new rules for old houses',
  'wolves, sheep and patience',
  'the census in five numbers',
  'a library opens at night',
  'fishing nets made of hemp',
  'the longest match',
  'power from the tide',
  'who repairs the roads',
  'an election by post',
  'the seed vault at forty',
] as const;

/** The episodes of "Deep Kitchen", as [title, notes]. */
export const kitchenEpisodes = [
  ['Stock, and why it takes all day', 'Bones, one onion, no hurry. What happens in hour six?'],
  ['Salt before, salt after', 'The same tomato twice, and an argument about pasta water.'],
  [
    'The onion episode',
    'Sliced, sweated, browned, burnt: four onions that taste like four dishes.',
  ],
  [
    'Bread for people without time',
    'Five minutes in the evening, five in the morning, a real loaf.',
  ],
  ['Leftovers with dignity', 'Yesterday’s rice has plans for tonight.'],
  ['One pot, nine people', 'A stew for the night when everybody brings a friend.'],
  ['The knife you actually need', 'You can give the other eleven away.'],
  ['Soup season', 'Three soups, and what to do with the last spoonful of each.'],
] as const;

/** Templates for the known shows' episode notes. `{topic}` becomes the episode's title. */
export const journeyNotes = [
  'Where does the road lead this time? {topic}. Bring a scarf.',
  'A listener sent us one line: “{topic}”. So we went.',
  'This week’s journey: {topic}. With two strangers, one thermos and no hurry.',
  '{topic}, recorded on the way, wind and all.',
] as const;
/**
 * The topic is the whole episode title, such as "Harbour talks resume, and the price of bread",
 * which `newsEpisodes` has already capitalised. That is why a template can begin with the
 * placeholder. Three templates serve 620 episodes, so the notes differ mainly by their headlines.
 */
export const newsNotes = [
  'This morning: {topic}. Then you’re ready for the day.',
  'Two stories before the second coffee: {topic}.',
  '{topic}: we call the people who were there, and ask what comes next.',
] as const;
/**
 * An array although it has one entry, because `draft` picks from a list. The pick then always
 * lands on index 0, but still uses up one number of the random sequence. The text has no
 * placeholder, so the replacement leaves it unchanged and all three episodes of "Gone Quiet" share
 * it. The list mustn't become empty: `pick` would return undefined, and the `replace` on it would
 * throw.
 */
export const silentNotes = ['A microphone, an empty room, and nobody in it.'] as const;

/** [name, description, private] */
export const groupTexts = [
  ['Slow Radio Society', 'For shows without hurry, and people without hurry.', true],
  ['Commute Club', 'What are you hearing between home and work?', false],
  ['True Crime Kitchen', 'Cold cases and warm soup.', false],
  ['Indie Makers', 'Microphones, edits and honest feedback for makers of small shows.', false],
  ['Parents With Headphones', 'Ten quiet minutes at a time.', false],
  ['The Science Bench', 'Curious people sitting next to each other.', false],
  ['Running Commentary', 'Long runs, long episodes.', false],
  ['Lost Histories', 'Empires, canals, buttons.', false],
  ['Comedy After Dark', 'Laughing quietly so as not to wake anybody.', false],
  [
    'Language Learners',
    'Listening our way into new languages. Beginners are welcome, and so are mistakes: tell us what you heard, how much of it you understood, and which word you will keep.',
    false,
  ],
  ['Sound Designers’ Table', 'Door creaks are our love language. Members only.', true],
  ['Sunday Papers', 'One story a week, talked through properly.', false],
] as const;

/**
 * Rows of [title, description], the two text fields of a `Playlist`. `as const` makes each row a
 * tuple of two strings, so destructuring it gives two definite values; without it, TypeScript
 * would infer rows of any length. The texts promise a mood or a purpose and name no show or
 * episode, so they don't depend on particular `items`.
 */
export const playlistTexts = [
  ['Rainy Sunday', 'Blanket, tea, and these.'],
  ['Road trip north', 'Nine hours of good company.'],
  ['Start here', 'First episodes that hooked me.'],
  ['Falling asleep', 'Soft voices only.'],
  ['Kitchen company', 'For chopping, stirring and waiting.'],
  ['Ten-minute wonders', 'Short and very good.'],
  ['Learn something', 'You’ll be fun at dinner.'],
  ['Laughing on the bus', 'Sorry, fellow passengers.'],
  ['Stories that stay', 'I still think about every one of them.'],
  ['For Mum', 'She asked what she should listen to.'],
] as const;

/** Shows that are only in the podcast directory, as [title, artist, category]. */
export const directoryTexts = [
  ['The Teapot Expedition', 'Kettle & Compass', 'leisure'],
  ['Ninety Seconds of Jazz', 'Orla Finnbar', 'music'],
  ['A Field Guide to Neighbours', 'Hedgerow Audio', 'society'],
  ['The Long Lunch Break', 'Matteo Ahlström', 'business'],
  ['Daily Dose of Lichen', 'Dr Pernille Foss', 'science'],
  ['Signal Fires', 'Hilltop Radio', 'history'],
  ['Deep Water Kitchen', 'Chef Amadou Vell', 'hobbies'],
  ['Quiet Please, Library', 'The Returns Desk', 'books'],
  ['Night Bus Poetry', 'Last Stop Audio', 'art'],
  ['The Way of the Wasp', 'Ludmila Harker', 'science'],
  ['Home Is a Verb', 'Suitcase Row', 'society'],
  ['Gone Fishing, Back Never', 'Old Pier Radio', 'sport'],
] as const;
