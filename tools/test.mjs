// npm test: everything that has to hold, ending with "N passed, N failed".
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import path from 'node:path';
import { prepareBrowser } from './browser.mjs';
import { preparePackages, root, runLocal, runScript, runTool } from './prepare.mjs';

const reports = path.join(root, 'test-results');
const counts = { passed: 0, failed: 0, skipped: 0 };
/**
 * Names of steps and suites, not of single tests, so this list can be shorter than counts.failed.
 */
const failures = [];

function note(name, good) {
  if (good) counts.passed++;
  else {
    counts.failed++;
    failures.push(name);
  }
}

/**
 * Runs one check that counts as a single pass or failure. The result is handed back so that a
 * later step can depend on it; an error thrown by the check is not caught and ends the whole run.
 */
async function step(name, run) {
  console.log(`\n— ${name}`);
  const started = Date.now();
  const good = await run();
  console.log(`  ${good ? 'good' : 'FAILED'} after ${((Date.now() - started) / 1000).toFixed(1)} s`);
  note(name, good);
  return good;
}

/** Runs Vitest and adds its tests to the count. */
async function suite(name, ...args) {
  console.log(`\n— ${name}`);
  const report = path.join(reports, `${name.replaceAll(' ', '-')}.json`);
  // Without this, a Vitest that ends before writing its report would be counted by the numbers of
  // an earlier run.
  rmSync(report, { force: true });
  const good = await runLocal('vitest', [
    'run',
    ...args,
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${report}`,
  ]);
  const result = existsSync(report) ? JSON.parse(readFileSync(report, 'utf8')) : null;
  counts.passed += result?.numPassedTests ?? 0;
  counts.failed += result?.numFailedTests ?? 0;
  counts.skipped += result?.numPendingTests ?? 0;
  // With 40 tests passed and 2 failed, the sums above have already added both failures, so just
  // the name is noted here; note() would count a third.
  if (result?.numFailedTests) failures.push(name);
  // a file that does not even load counts as one failure
  else if (!good || !result?.numTotalTests) note(name, false);
}

await preparePackages();
mkdirSync(reports, { recursive: true });
await step('content', () => runTool('tools/content/build.ts'));
await step('style and layers', () => runScript('lint'));
await step('types', () => runScript('types'));
await suite('unit tests');
// The browser tests run after a good build only; otherwise the failed build stands for them in the
// count.
if (await step('build', () => runLocal('vite', ['build', '--logLevel', 'warn']))) {
  // A sentence saying what is lacking, or nothing when the browser can be used. A lacking browser
  // counts as one failure, so the run can't pass without these tests.
  const missing = prepareBrowser();
  if (missing) {
    console.error(`\n${missing}`);
    note('runs in a browser', false);
  } else await suite('runs in a browser', '--config', 'tests/vitest.config.ts');
}

if (failures.length) console.log(`\nFailed: ${failures.join(', ')}`);
const skipped = counts.skipped ? `, ${counts.skipped} skipped` : '';
console.log(`\n${counts.passed} passed, ${counts.failed} failed${skipped}`);
process.exitCode = counts.failed ? 1 : 0;
