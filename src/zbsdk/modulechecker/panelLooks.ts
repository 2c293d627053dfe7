import { type Action, fadeTo, MAX_Z, moveBy, parallel, sequence } from '../../engine';
import type { PanelText } from './PanelDrawing';

/** Where the two builders differ; everything else they share. Lengths are design units. */
export interface PanelLook {
  /** stacking under the root */
  levels: { panel: number; cover: number; banner: number; inter: number; mark: number };
  /** full covers: a square of this size, the size of the screen when 0 */
  coverSize: number;
  /** prompts, the privacy dialog and rectangles come back when something else took them away */
  returns: boolean;
  /** buttons and boxes of the information panel always have their usual size */
  fixedEntries: boolean;
  input: { placeholder: string; maxLength: number };
  tip: { margin: number; align: 'left' | 'center'; motion: () => Action };
  /** darkness behind prompts and pickers, 0 to 255 */
  shade: number;
  picker: { title: PanelText & { top: number }; noTitle: string; listTop: number; listRoom: number };
  prompt: { title: PanelText; content: PanelText; noContent: string; shrinkCaptions: boolean };
  viewer: { noTitle: string; shrinkTitle: boolean; top: number; bottom: number; color: number; jsonOnly: boolean };
  privacy: {
    size: number;
    area: { width: number; height: number; y: number };
    ownTitle: boolean;
    titleColor: number;
    noticeColor: number;
    linkColor: number;
    outlined: boolean;
    blocks: boolean;
  };
  rect: { opacity: number; fontSize: number };
  advert: {
    shrink: boolean;
    outlined: boolean;
    noText: string;
    textTop: boolean;
    whiteUnderPicture: boolean;
    embeddedName: string;
  };
  /** the company mark's picture lies in the middle instead of at the top of its square */
  markCentred: boolean;
}

const GREY = 0x606060;
const DARK = 0x262626;
const BLUE = 0x6495ed;
const LINK = 0x9cb0de;

/** the game's engine */
export const MAIN_LOOK: PanelLook = {
  levels: { panel: MAX_Z, cover: MAX_Z, banner: MAX_Z - 10, inter: MAX_Z - 11, mark: MAX_Z - 10 },
  coverSize: 2048,
  returns: true,
  fixedEntries: false,
  input: { placeholder: '<<输入框>>', maxLength: 1024 },
  tip: { margin: 0, align: 'left', motion: () => moveBy(1.5, 0, 50) },
  shade: 127,
  picker: {
    title: { size: 40, top: 5, height: 40, overflow: 'shrink', align: 'left' },
    noTitle: '',
    listTop: 45,
    listRoom: 50,
  },
  prompt: {
    title: { y: 115, width: 450, height: 40, size: 32, color: DARK, overflow: 'shrink' },
    content: { y: 5, width: 410, height: 160, size: 24, color: GREY, overflow: 'shrink' },
    noContent: '内容',
    shrinkCaptions: true,
  },
  viewer: { noTitle: '', shrinkTitle: true, top: 60, bottom: 20, color: 0, jsonOnly: false },
  privacy: {
    size: 450,
    area: { width: 400, height: 310, y: 3 },
    ownTitle: true,
    titleColor: 0,
    noticeColor: 0,
    linkColor: LINK,
    outlined: true,
    blocks: true,
  },
  rect: { opacity: 127, fontSize: 18 },
  advert: {
    shrink: true,
    outlined: true,
    noText: '',
    textTop: true,
    whiteUnderPicture: true,
    embeddedName: 'embedded',
  },
  markCentred: false,
};

/** the second engine */
export const ALT_LOOK: PanelLook = {
  levels: { panel: 0, cover: 1000, banner: 1010, inter: 1000, mark: 1000 },
  coverSize: 0,
  returns: false,
  fixedEntries: true,
  input: { placeholder: '', maxLength: 0 },
  tip: {
    margin: 10,
    align: 'center',
    motion: () => sequence(moveBy(1, 0, 100), parallel(moveBy(0.5, 0, 50), fadeTo(0.5, 0))),
  },
  shade: 128,
  picker: {
    title: { size: 36, top: 10, height: 40, overflow: 'none', align: 'left' },
    noTitle: '标题',
    listTop: 50,
    listRoom: 55,
  },
  prompt: {
    title: { y: 140, anchorY: 1, size: 32, color: DARK },
    content: { y: 15, width: 410, size: 24, color: GREY, overflow: 'wrap' },
    noContent: '正文',
    shrinkCaptions: false,
  },
  viewer: { noTitle: '标题', shrinkTitle: false, top: 65, bottom: 5, color: GREY, jsonOnly: true },
  privacy: {
    size: 400,
    area: { width: 350, height: 260, y: 5 },
    ownTitle: false,
    titleColor: GREY,
    noticeColor: GREY,
    linkColor: BLUE,
    outlined: false,
    blocks: false,
  },
  rect: { opacity: 128, fontSize: 30 },
  advert: {
    shrink: false,
    outlined: false,
    noText: 'desc',
    textTop: false,
    whiteUnderPicture: false,
    embeddedName: 'embed',
  },
  markCentred: true,
};
