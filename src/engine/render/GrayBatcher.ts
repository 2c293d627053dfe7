/*
 * Batches textured quads as the default batcher does, but with a shader that ends by turning each
 * pixel into its brightness.
 */
import {
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  ExtensionType,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  roundPixelsBitGl,
  Shader,
} from 'pixi.js';

/** Draws pictures without their colours: things that can't be used now. */
export class GrayBatcher extends DefaultBatcher {
  static override extension = { type: [ExtensionType.Batcher], name: 'gray' as 'default' } as const;

  constructor(options: { maxTextures: number }) {
    super(options);
    // The parent's constructor sets its own name, so this has to come after super.
    (this as { name: string }).name = 'gray';
    const glProgram = compileHighShaderGlProgram({
      name: 'gray-batch',
      bits: [colorBitGl, generateTextureBatchBitGl(options.maxTextures), roundPixelsBitGl, grayBit],
    });
    this.shader = new Shader({
      glProgram,
      resources: { batchSamplers: getBatchSamplersUniformGroup(options.maxTextures) },
    }) as typeof this.shader;
  }
}

/**
 * The weights add up to 1: white stays white, pure red becomes 0.3, and alpha is kept.
 */
const grayBit = {
  name: 'gray-bit',
  fragment: {
    end: 'finalColor = vec4(vec3(dot(finalColor.rgb, vec3(0.3, 0.59, 0.11))), finalColor.a);',
  },
};
