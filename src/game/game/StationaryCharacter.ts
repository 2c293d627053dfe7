import { StoryCharacter } from './StoryCharacter';

/** Somebody who never leaves their place. In cut-scenes they only speak and change their pose. */
export class StationaryCharacter extends StoryCharacter {
  override loadBaseData(): void {
    super.loadBaseData();
    this.bGlobalUpdate = false;
  }

  override createAITree(): void {}

  /** whatever they do, they do until something else is asked of them */
  override playAnim(name: string): void {
    this.setAnimation(name);
  }
}
