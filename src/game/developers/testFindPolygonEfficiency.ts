import { host } from '../../engine';
import { MapLoader } from '../component/MapLoader';
import { mgrGame } from '../manager/mgrGame';

const COUNT = 1_000_000;

/** How quickly the mesh of the city tells where a point lies. The city has to have been entered before. */
export function testFindPolygonEfficiency(): void {
  const { width, height } = MapLoader;
  const points = Array.from({ length: COUNT }, () => ({
    x: (host.random() - 0.5) * width,
    y: (host.random() - 0.5) * height,
  }));
  const start = host.uptime();
  for (const point of points) mgrGame.findPolygon(point);
  const elapsed = Math.max(1, (host.uptime() - start) * 1000);
  host.error(`${COUNT}次查询多边形测试的耗时为: ${elapsed}毫秒\n频率(count / ms)为: ${COUNT / elapsed}`);
}
