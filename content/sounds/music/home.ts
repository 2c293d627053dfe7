/** The tune of the city, that several pieces play in their own way. */
export const HOME = {
  verse: 'G Em7 C D | G Em7 C:2 D:2 G',
  bridge: 'C D Bm7 Em7 | C D G Am7:2 D7:2',
  tune: `D5/1 B4/.5 A4/.5 G4/1 B4/1 | E5/1.5 D5/.5 B4/2 | E5/1 D5/.5 E5/.5 G5/1 E5/1 | D5/3 _/1
    | D5/1 B4/.5 A4/.5 G4/1 B4/1 | E5/1 G5/.5 E5/.5 D5/1 B4/1 | A4/1 C5/.5 B4/.5 A4/1 F#4/1 | G4/3 _/1`,
  bridgeTune: `G5/1 E5/.5 G5/.5 A5/1 G5/1 | F#5/1 E5/.5 D5/.5 A4/2 | D5/1 F#5/.5 D5/.5 B4/1 D5/1 | E5/3 _/1
    | G5/1 E5/.5 D5/.5 C5/1 E5/1 | D5/1 A4/.5 D5/.5 F#5/2 | G5/1.5 E5/.5 D5/1 B4/1 | C5/2 A4/1 F#4/1`,
};
