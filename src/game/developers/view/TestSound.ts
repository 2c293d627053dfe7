/*
 * Lists the rows of the sound table and plays or stops them from a small menu, while two sliders
 * set the music and effect volumes. The menu reads the list's chosen row when it is pressed, and
 * both sliders go through follow.
 */
import type { SoundRow } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { host, SceneNode, Slider } from '../../../engine';
import { mgrSound } from '../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { SceneBase } from '../../../zbframework/view/SceneBase';
import { withNodes } from '../../../zbframework/view/withNodes';
import { DebugList } from '../../component/DebugList';
import { DebugMenu } from '../../component/DebugMenu';

const Screen = withNodes(SceneBase, '_devtest/TestSound', {
  CC_nodeMenu: SceneNode,
  CC_layoutList: SceneNode,
  CC_sliderMusic: Slider,
  CC_sliderEffect: Slider,
});

/** Every sound of the game, to be heard. */
export class TestSound extends Screen {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const list = new DebugList<SoundRow>(
      this.layoutList,
      ({ id, type, name }) => `${id}[${type}]-${name}`,
      () => {},
    );
    list.setDatas(Object.values(cfg.get_sound_db_map()));
    const play = () => {
      if (list.chosen) mgrSound.play(list.chosen.id);
      else mgrTip.showMsgTip('请先选择一个声音');
    };
    this.nodeMenu.addChild(
      new DebugMenu([
        ['播放', play],
        ['停止', () => mgrSound.stopAll()],
      ]),
    );
    this.follow(this.sliderMusic, mgrSound.getMusicVolmue(), (volume) => {
      host.log('onSlideSliderMusic', volume);
      mgrSound.setMusicVomue(volume);
    });
    this.follow(this.sliderEffect, mgrSound.getEffectVolume(), (volume) => {
      host.log('onSlideSliderEffect', volume);
      mgrSound.setEffectVolume(volume);
    });
  }

  private follow(slider: Slider, volume: number, moved: (volume: number) => void): void {
    // The slider takes the present volume before the listener exists, so this first setting isn't
    // reported back as a change. Later slides pass on whatever the slider holds at that moment.
    slider.progress = volume;
    slider.node.on('slide', () => moved(slider.progress));
  }
}
