/*
 * Runs the phone's settings as three pages of which one is visible: main, themes and tunes. A
 * theme is kept as soon as it is picked, and the phone is told on leaving the page. A tune is just
 * played when picked and is kept by the sure button; leaving without it goes back to the kept one.
 * `doShow` leads to the main page and refreshes its two names, also on the way back from the
 * others.
 */
import { cfg } from '../../../../cfg';
import { Label, repeatForever, rotateBy, SceneNode, Sprite } from '../../../../engine';
import { ReuseLayouterVBox } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrPhone } from '../../../manager/mgrPhone';
import type { PhoneAppContext } from './phoneApp';
import { vPhoneSettingMusicItem } from './vPhoneSettingMusicItem';
import { vPhoneSettingThemeItem } from './vPhoneSettingThemeItem';

/** seconds in which the record turns once */
const TURN = 1.8;

const Screen = withNodes(ViewBase, 'node/vPhoneSetting', {
  CC_nodePageMain: SceneNode,
  CC_buttonTheme: ScleableButton,
  CC_buttonMusic: ScleableButton,
  CC_buttonMainBack: ScleableButton,
  CC_labelTheme: Label,
  CC_labelMusic: Label,
  CC_nodePageTheme: SceneNode,
  CC_nodeListTheme: SceneNode,
  CC_buttonThemeBack: ScleableButton,
  CC_spriteLook: Sprite,
  CC_nodePageMusic: SceneNode,
  CC_nodeListMusic: SceneNode,
  CC_buttonMusicBack: ScleableButton,
  CC_buttonMusicSure: ScleableButton,
  CC_spriteRecord: Sprite,
  CC_labelTune: Label,
});

/** far enough apart for thumbs */
const cells = () => new ReuseLayouterVBox().setCellSize(356, 46).setGap(19).setPending(6);
/**
 * Ids from a table of which the player has at least one in the bag; with none the list is empty.
 */
const held = (table: Record<string, { id: number }>) =>
  Object.values(table)
    .map(({ id }) => id)
    .filter((id) => mgrBag.getItemAmount(id) > 0);

/** How the phone looks and which tune the game plays. */
export class vPhoneSetting extends Screen {
  declare context: PhoneAppContext;
  /** with which the home page was drawn */
  private lastThemeId = 0;
  /** picked and heard, but not yet kept */
  private curSelectMusicId = 0;
  /**
   * Both lists are made in `onResourceLoaded`, hence the `!`; the handlers that use them are set
   * up after that.
   */
  private themes!: ReuseList<number>;
  private tunes!: ReuseList<number>;

  static {
    this.requireResourceLoaded('doShow');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.themes = fillWithViews(this.nodeListTheme, {
      layouter: cells(),
      create: () => new vPhoneSettingThemeItem(),
      // The current id is read each time a cell is shown, not when the list is made. So
      // `refreshActiveCells` is enough to move the mark after a choice.
      show: (cell, id: number) => cell.fillData(id, id === mgrPhone.getCurThemeId(), (to) => this.chooseTheme(to)),
    });
    this.tunes = fillWithViews(this.nodeListMusic, {
      layouter: cells(),
      create: () => new vPhoneSettingMusicItem(),
      show: (cell, id: number) => cell.fillData(id, id === this.curSelectMusicId, (to) => this.chooseMusic(to)),
    });
    this.spriteRecord.node.run(repeatForever(rotateBy(TURN, -360)));
    this.onTap(this.buttonMainBack, () => this.context.dialogRef.viewBackToMain(this.context.id));
    this.onTap(this.buttonTheme, () => this.openThemes());
    this.onTap(this.buttonThemeBack, () => this.leaveThemes());
    this.onTap(this.buttonMusic, () => this.openMusic());
    this.onTap(this.buttonMusicBack, () => this.leaveMusic());
    // Stays on the page. As the kept id now equals the picked one, `leaveMusic` finds nothing to
    // take back.
    this.onTap(this.buttonMusicSure, () => {
      mgrPhone.setCurMusicId(this.curSelectMusicId);
      mgrSound.play(104);
    });
    // Comes last, so that lists and tap handlers are in place when the phone hears that the app is
    // there.
    this.context.dialogRef.onViewOpen(this.context.id);
  }

  doShow(): void {
    this.showPage(this.nodePageMain);
    this.labelTheme.text = cfg.get_item_template_db(mgrPhone.getCurThemeId())?.name ?? '';
    this.labelMusic.text = cfg.get_phone_music_db(mgrPhone.getCurMusicId())?.name ?? '';
  }

  private showPage(page: SceneNode): void {
    for (const one of [this.nodePageMain, this.nodePageTheme, this.nodePageMusic]) one.active = one === page;
  }

  // ---- theme

  private openThemes(): void {
    this.showPage(this.nodePageTheme);
    // Filled on the first visit, before a theme can be picked; later `leaveThemes` keeps it up to
    // date.
    this.lastThemeId ||= mgrPhone.getCurThemeId();
    this.themes.setDatas(held(cfg.get_phone_theme_db_map()));
    this.showLook();
  }

  private showLook(): void {
    // A theme without an entry gets look 1.
    this.spriteLook.frame = `2d/ui/phone/look${cfg.get_phone_theme_db(mgrPhone.getCurThemeId())?.idx ?? 1}`;
  }

  private chooseTheme(themeId: number): void {
    if (themeId === mgrPhone.getCurThemeId()) return;
    // Kept first, because both the cells and the large picture ask `mgrPhone` for the current
    // theme.
    mgrPhone.setCurThemeId(themeId);
    this.themes.refreshActiveCells();
    this.showLook();
  }

  private leaveThemes(): void {
    this.doShow();
    const themeId = mgrPhone.getCurThemeId();
    // Compares with the theme the home page has, not with the last pick. Going from theme A to B
    // and back to A before leaving causes no refresh.
    if (themeId === this.lastThemeId) return;
    this.lastThemeId = themeId;
    this.context.dialogRef.refreshTheme();
  }

  // ---- tune

  private openMusic(): void {
    this.showPage(this.nodePageMusic);
    // Starts from the kept tune the first time. After that `leaveMusic` sees to it that the two
    // agree again.
    this.curSelectMusicId ||= mgrPhone.getCurMusicId();
    this.tunes.setDatas(held(cfg.get_phone_music_db_map()));
    this.showTune();
  }

  private showTune(): void {
    this.labelTune.text = cfg.get_phone_music_db(this.curSelectMusicId)?.name ?? '';
    this.spriteRecord.frame = `2d/ui/phone/record/${this.curSelectMusicId}`;
  }

  private chooseMusic(musicId: number): void {
    if (musicId === this.curSelectMusicId) return;
    // Has to be set before the refresh, since the cells compare their id with it. The new tune is
    // heard at once, but `mgrPhone` isn't told yet.
    this.curSelectMusicId = musicId;
    mgrSound.play(cfg.get_phone_music_db(musicId)?.musicId ?? 0);
    this.tunes.refreshActiveCells();
    this.showTune();
  }

  /** what was only tried out ends */
  private leaveMusic(): void {
    this.doShow();
    const musicId = mgrPhone.getCurMusicId();
    // With tune 3 kept and 5 tried out, the ids differ: the pick goes back to 3 and the kept tune
    // is started again. If 5 was confirmed, both are 5 and the music plays on undisturbed.
    if (musicId === this.curSelectMusicId) return;
    this.curSelectMusicId = musicId;
    mgrPhone.playCurMusic();
  }
}
