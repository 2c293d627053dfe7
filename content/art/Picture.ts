/** One drawing of the pack. The builder turns it into a frame of an atlas. */
export interface Picture {
  /** the path under which the game asks for it */
  path: string;
  width: number;
  height: number;
  /** SVG markup inside the box 0 0 width height, y down */
  svg: string;
  /** pictures of one group lie in the same pages and are loaded together */
  atlas: string;
  /** nine-slice insets: left, top, right, bottom */
  slices?: [number, number, number, number];
  /** pixels per design unit, 2 when left out */
  scale?: number;
}

/** Makes the pictures of one folder, which lie in one atlas: `const effect = picturesIn('2d/effect', 'effects')`. */
export function picturesIn(folder: string, atlas: string, scale?: number) {
  return (name: string, width: number, height: number, svg: string, slices?: Picture['slices']): Picture => ({
    path: `${folder}/${name}`,
    width,
    height,
    svg,
    atlas,
    slices,
    scale,
  });
}
