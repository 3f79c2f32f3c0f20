import { fileURLToPath } from 'node:url';
import { startDemoService } from './service.ts';
import { demoPassword } from './world/people.ts';

const wanted = process.env.PORT ?? '8080';
const client = process.env.CLIENT_FOLDER ?? 'dist';
const { port } = await startDemoService({
  port: Number(wanted),
  clientFolder: fileURLToPath(new URL(`../${client}`, import.meta.url)),
}).catch((failure) => {
  if (!failure.code) throw failure;
  const reason = failure.code === 'EADDRINUSE' ? 'is in use' : `can’t be used (${failure.code})`;
  console.error(`Port ${wanted} ${reason}: set PORT to a free one.`);
  process.exit(1);
});

console.log(`Sonavera is running at http://localhost:${port}`);
console.log(`Sign in as dana@sonavera.example with the password ${demoPassword}`);
