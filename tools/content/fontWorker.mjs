// Packing a font takes two seconds of one core: each weight has a thread of its own.
import { readFile } from 'node:fs/promises';
import { parentPort, workerData } from 'node:worker_threads';
import subsetFont from 'subset-font';

const { file, characters, format } = workerData;
parentPort.postMessage(await subsetFont(await readFile(file), characters, { targetFormat: format, noHinting: true }));
