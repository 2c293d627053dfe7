import { type Renderer, STENCIL_MODES, StencilMaskPipe, type WebGLRenderer } from 'pixi.js';

/** Lets an inverted mask inside another one show only what the outer one shows. */
export class MaskPipe extends StencilMaskPipe {
  static override extension = StencilMaskPipe.extension;

  constructor(private readonly renderer: Renderer) {
    super(renderer);
  }

  override execute(instruction: Parameters<StencilMaskPipe['execute']>[0]): void {
    super.execute(instruction);
    if (instruction.action !== 'pushMaskEnd' || !instruction.inverse) return;
    const { renderTarget, stencil } = this.renderer as WebGLRenderer;
    const { maskStackIndex } = renderTarget.getGpuRenderTarget(renderTarget.renderTarget);
    // the hole has been counted up: around it stands what the outer masks left
    stencil.setStencilMode(STENCIL_MODES.MASK_ACTIVE, maskStackIndex - 1);
  }
}
