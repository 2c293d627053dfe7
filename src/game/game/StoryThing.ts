import { Condition } from '../manager/Condition';
import { BuildingBase } from './framework/BuildingBase';

/** Something that the story brings into the city and takes away again, always while nobody looks. */
export class StoryThing extends BuildingBase {
  private bThere = false;

  override loadBaseData(): void {
    super.loadBaseData();
    // its time may come while the figure is far away
    this.bGlobalUpdate = true;
    this.comeOrGo();
  }

  override tryLoadRes(): void {
    if (this.bThere) super.tryLoadRes();
  }

  override update(dt: number): void {
    super.update(dt);
    this.opacity = this.bThere ? 255 : 0;
  }

  override updateLazy(): void {
    if (!this.active) this.comeOrGo();
  }

  private comeOrGo(): void {
    this.bThere = Condition.tryAnalysisCondition(this.feedback?.Condition);
  }
}
