/*
 * Starts the test service on the given port, or 3300, handing it a callback that reads and parses
 * data.json on every call, then prints its address.
 */
import { readFileSync } from 'node:fs';
import { TestService } from './TestService';

const PORT = 3300;
const DATA = new URL('./data.json', import.meta.url);

/** npm run service [port] */
export async function main([port = String(PORT)]: string[]): Promise<void> {
  const service = new TestService(() => JSON.parse(readFileSync(DATA, 'utf8')));
  const address = await service.start(+port);
  console.log(`Test service on ${address}; edit tests/service/data.json while it runs.`);
  console.log(`Build or serve the game with VITE_SDK_SERVICE=${address}`);
}
