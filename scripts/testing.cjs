// Whatever runs tests imports this file first. Their client has the kit page (see src/app/kit), and a
// folder of its own, so that `npm start` doesn't replace it while they run. They use the demo service:
// the settings in the shell and in `.env.local` are for the phones, and may name a real one.
for (const name of Object.keys(process.env)) {
  if (/^(EXPO_PUBLIC_|LINK_HOST$|GOOGLE_SERVICES_FILE$)/.test(name)) delete process.env[name];
}
process.env.EXPO_NO_DOTENV = '1';
process.env.EXPO_PUBLIC_KIT = '1';
process.env.CLIENT_FOLDER = 'build/kit';
// Whatever the shell says: React's test tools need this environment, and many tests expect the times and
// days of UTC.
process.env.NODE_ENV = 'test';
process.env.TZ = 'UTC';
