import { table } from '../schema/table';

/**
 * Seven notes, with sounds 351 to 357 and pictures numbered alike.
 */
export default table(
  'chorus_note_db',
  [1, 2, 3, 4, 5, 6, 7].map((id) => ({
    id,
    icon1: `2d/ui/chorus/note${id}`,
    icon2: `2d/ui/chorus/noteLit${id}`,
    soundId: 350 + id,
  })),
);
