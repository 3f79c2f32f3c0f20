import { fileURLToPath } from 'node:url';
import { startDemoService } from './service.ts';
import { demoPassword } from './world/people.ts';

const { port } = await startDemoService({
  port: Number(process.env.PORT ?? 8080),
  clientFolder: fileURLToPath(new URL('../dist', import.meta.url)),
});

console.log(`Sonavera is running at http://localhost:${port}`);
console.log(`Sign in as dana@sonavera.example with the password ${demoPassword}`);
