import { ellipse, path, rect, shade } from '../draw';
import { lettering } from '../lettering';
import { type Picture, picturesIn } from '../Picture';

/** The ball draw. */
const balls = picturesIn('2d/ui/lotteryShakeBallResult', 'balls');

const ranks = ['一等奖', '二等奖', '三等奖', '四等奖', '五等奖'].map((text, i) => {
  const colour = ['#f4524a', '#ff9430', '#ffb52e', '#2fabf0', '#36c26b'][i];
  return balls(
    `prize${i + 1}`,
    240,
    120,
    ellipse(120, 104, 96, 12, '#2b140a', 'opacity=".18"') +
      path('M8 40h44v52H8l14-26zM232 40h-44v52h44l-14-26z', shade(colour, 0.62)) +
      rect(30, 20, 180, 76, 20, shade(colour, 0.76)) +
      rect(30, 14, 180, 76, 20, colour) +
      lettering(text, 120, 53, {
        size: 44,
        fill: '#fff',
        align: 'center',
        outline: shade(colour, 0.6),
        outlineWidth: 9,
      }),
  );
});

const pictures: Picture[] = [...ranks];
export default pictures;
