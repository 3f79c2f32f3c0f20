import { fileURLToPath } from 'node:url';
import { startDemoService } from './service.ts';

await startDemoService({
  port: Number(process.env.PORT ?? 8080),
  clientFolder: fileURLToPath(new URL('../dist', import.meta.url)),
});
