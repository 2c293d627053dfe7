import { table } from '../schema/table';

export default table('black_screen_content_db', [
  { id: 1, content: '天黑了。城市把灯一盏一盏点亮，像在数还没回家的人。', bAutoClose: false },
  { id: 2, content: '过了很久，又好像只过了一会儿。', bAutoClose: true },
]);
