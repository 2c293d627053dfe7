/** One entry of the information panel, as a part of the SDK hands it in. */
export interface ZBPanelEntry {
  /** "label", "labelArea", "button", "inputBox", "newLine"; anything else only takes its room */
  type?: string;
  /** for `getItemText` and `setItemText` */
  name?: string;
  text?: string;
  width?: number;
  height?: number;
  onClick?: () => void;
  onTextChanged?: (text: string) => void;
}

export interface ZBPickerEntry<T = any> {
  text: string;
  value: T;
}

/** `url` is a web address or the path of a file in the game's own build */
export interface ZBPolicy {
  name?: string;
  url?: string;
}

/** What a prompt's button does; a true result keeps the prompt open. */
export type ZBPromptCallback = (() => unknown) | null | undefined;

/** The parts of an advert that the game draws itself. Pictures are web addresses or paths of the game's own. */
export interface ZBNationData {
  title?: string;
  desc?: string;
  icon?: string;
  /** the main picture */
  url?: string;
  /** what the action button says */
  targetTitle?: string;
}

export interface ZBNationRequest {
  nationData?: ZBNationData | null;
  onShow?: (() => void) | null;
  onError?: ((message: string) => void) | null;
  onClick?: (() => void) | null;
  /** `byUser`: closed with the panel's own button */
  onClose?: ((byUser: boolean) => void) | null;
}

/** Place and size as fractions of the screen, 0 to 1; a banner has no height of its own. */
export interface ZBNationStyle {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Everything that the SDK can put over the game. Each engine has a builder that does it. */
export interface IMCPanel {
  show(entries: ZBPanelEntry[]): void;
  close(): void;
  getItemText(name: string): string;
  setItemText(name: string, text: string): void;

  showMsgTip(text: string): void;
  showPickerDialog<T>(
    title: string,
    entries: ZBPickerEntry<T>[],
    onPick: ((value: T) => void) | null,
    keepOpen?: boolean,
  ): void;
  showPromptDialog(title: string, content: string, buttonTexts: string[], callbacks: ZBPromptCallback[]): void;

  showWebView(title: string, url: string): void;
  closeWebView(): void;
  showPrivacyContent(title: string, url: string): void;
  showPrivacyDialog(title: string, policies: ZBPolicy[], buttonTexts: string[], callbacks: ZBPromptCallback[]): void;

  /** x and y: fractions of the screen, from the lower left */
  showReferenceRect(
    name: string,
    x: number,
    y: number,
    width: number,
    height: number,
    anchorX?: number,
    anchorY?: number,
  ): void;
  /** px and py: screen pixels from the upper left */
  showReferenceRectFromViewPoint(
    name: string,
    px: number,
    py: number,
    width: number,
    height: number,
    anchorX?: number,
    anchorY?: number,
  ): void;
  showReferenceRectFromScale(
    name: string,
    x: number,
    y: number,
    widthFraction: number,
    heightFraction: number,
    anchorX?: number,
    anchorY?: number,
  ): void;
  hideReferenceRect(name: string): void;
  hideAllReferenceRects(): void;

  showNationBanner(request: ZBNationRequest | null, style: ZBNationStyle): void;
  closeNationBanner(byUser?: boolean): void;
  showNationInter(request: ZBNationRequest | null): void;
  closeNationInter(byUser?: boolean): void;
  showNationEmbedded(request: ZBNationRequest | null, style: ZBNationStyle): void;
  closeNationEmbedded(byUser?: boolean): void;

  showCompanyMark(picture: string): void;
  showTranslucentView(): void;
  closeTranslucentView(): void;
}
