/**
 * Tells what a busy player meets for the first time on each day of the story, and which days need more:
 * node tools/run.mjs tools/check/days.ts [day]
 */
import { readFile } from 'node:fs/promises';
import path from 'node:path';
import { Tools } from '../../src/zbframework/utils/Tools';
import { emptyDays, FirstMeetings } from './newEveryDay';

export async function main([day]: string[]): Promise<number> {
  const { files } = JSON.parse(await readFile('generated/assets.json', 'utf8'));
  const packed = await readFile(path.join('generated', files['cfg/cfg'].url), 'utf8');
  const tables = JSON.parse(Tools.decompress(packed));
  const { days } = new FirstMeetings(tables);
  if (day) console.log(days[Number(day)]?.join('\n'));
  else for (const [index, things] of days.entries()) if (index) console.log(`${index}\t${things.length}`);
  const empty = emptyDays(tables);
  console.log(empty.join('\n') || '每天都有新鲜事');
  return empty.length ? 1 : 0;
}
