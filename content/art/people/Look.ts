import type { Recolour } from '../draw';

export type Garment =
  | 'collar'
  | 'tie'
  | 'open'
  | 'apron'
  | 'stripe'
  | 'vest'
  | 'hood'
  | 'coat'
  | 'tang'
  | 'scarf'
  | 'dots'
  | 'overalls'
  | 'chain'
  | 'sash'
  | 'badge'
  | 'wrap'
  | 'zip';

export type Hat = 'cap' | 'hard' | 'peaked' | 'straw' | 'beret' | 'wool' | 'cook';

/** What somebody looks like. Heads are icons of the set, everything else is drawn. */
export interface Look {
  /** icon without its skin tone: "man", "woman-curly-hair" */
  head: string;
  hair?: string;
  /** further colours of the head */
  recolour?: Recolour;
  tan?: boolean;
  top: string;
  bottom: string;
  /** a dress in the colour of the top, or a skirt of its own colour */
  skirt?: true | string;
  garment?: Garment[];
  /** second colour: tie, apron, stripes, scarf */
  accent?: string;
  sleeve?: string;
  short?: boolean;
  legs?: string;
  shoes?: string;
  hat?: [Hat, string];
  glasses?: 'dark' | 'round';
  earrings?: boolean;
  /** icon in the left hand, its size and its turn */
  prop?: [icon: string, size: number, angle?: number];
  /** size beside a grown-up */
  size?: number;
  /** colour behind the head on plates and portraits */
  card: string;
}
