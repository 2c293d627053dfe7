/** A picture file that holds many frames. Its pixels are `scale` times the design size. */
export interface PageEntry {
  url: string;
  scale: number;
}

/** One picture inside a page. `r` counts page pixels, everything else design units. */
export interface FrameEntry {
  /** index of the page */
  p: number;
  /** x, y, width, height in the page */
  r: [number, number, number, number];
  /** for trimmed pictures: offset of the kept part from the upper left corner, and the full size */
  t?: [number, number, number, number];
  /** nine-slice insets: left, top, right, bottom */
  s?: [number, number, number, number];
}

export type FileType =
  'json' | 'text' | 'binary' | 'picture' | 'audio' | 'sound' | 'skeleton' | 'clip' | 'particle' | 'template';

/** Small files travel inside the list: hundreds of requests would take longer than their bytes. */
export type FileEntry = { type: FileType; url: string } | PackedFile;

export interface PackedFile {
  type: FileType;
  data: unknown;
  /** members of the data that others have as well, by their place in the list's parts */
  parts?: Record<string, number>;
}

/** The list of everything that can be loaded by path; the builder writes it, the page reads it first. */
export interface AssetList {
  pages: PageEntry[];
  frames: Record<string, FrameEntry>;
  files: Record<string, FileEntry>;
  parts?: unknown[];
}
