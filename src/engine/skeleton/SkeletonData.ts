/**
 * Cut-out skeletons: bones carry slots, a skin says which picture stands in a slot.
 * Lengths in design units, y up, angles in degrees counter-clockwise. Art faces left.
 */
export interface BoneData {
  name: string;
  /** parents stand before their children */
  parent?: string;
  x?: number;
  y?: number;
  angle?: number;
  scaleX?: number;
  scaleY?: number;
}

export interface SlotData {
  name: string;
  bone: string;
  /** name of the attachment shown in the setup pose; none: the slot is empty */
  attachment?: string;
}

/** A picture in a slot; its middle lies at x, y of the bone. */
export interface AttachmentData {
  frame: string;
  x?: number;
  y?: number;
  angle?: number;
  scaleX?: number;
  scaleY?: number;
  width?: number;
  height?: number;
  /** 0xrrggbb */
  tint?: number;
}

export type Ease = 'linear' | 'step' | 'sine' | 'out' | 'in';
/** time in seconds, value, easing towards the next key ('sine' when left out) */
export type Key = [time: number, value: number, ease?: Ease];

/** Angles and positions are added to the setup pose, scales multiply it. */
export interface BoneTracks {
  angle?: Key[];
  x?: Key[];
  y?: Key[];
  scaleX?: Key[];
  scaleY?: Key[];
}

export interface SlotTracks {
  /** time and attachment name, null for none */
  attachment?: [time: number, name: string | null][];
  /** 0 to 255 */
  opacity?: Key[];
}

export interface SkeletonAnimation {
  duration: number;
  bones?: Record<string, BoneTracks>;
  slots?: Record<string, SlotTracks>;
  events?: [time: number, name: string][];
}

export interface SkeletonData {
  width: number;
  height: number;
  bones: BoneData[];
  /** in drawing order, the first lies at the back */
  slots: SlotData[];
  /** skin name → slot name → attachment name → picture; "default" fills what a skin leaves out */
  skins: Record<string, Record<string, Record<string, AttachmentData>>>;
  animations: Record<string, SkeletonAnimation>;
}
