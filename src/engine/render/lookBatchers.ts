/*
 * Supplies the batchers that shapes choose by `batcherName`. The base one packs meshes with a
 * colour for each rectangle; the others inherit that packing and swap in a shader with one more
 * step at the end of its fragment stage. The name in `extension` and the one on the instance must
 * both match a `BatcherName`.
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
import type { BatcherName, Mesh } from './Shape';

/** Lets every rectangle of a mesh have a colour of its own. */
class ShapeBatcher extends DefaultBatcher {
  static override extension = { type: [ExtensionType.Batcher], name: 'shapes' as 'default' } as const;

  constructor(options: { maxTextures: number }) {
    super(options);
    (this as { name: string }).name = 'shapes';
  }

  override packAttributes(
    mesh: Mesh,
    floats: Float32Array,
    integers: Uint32Array,
    index: number,
    textureId: number,
  ): void {
    const { colors } = mesh;
    // Without a colour list the mesh has a single tint, which the default packing handles.
    if (!colors) {
      super.packAttributes(mesh, floats, integers, index, textureId);
      return;
    }
    const { a, b, c, d, tx, ty } = mesh.transform;
    const { positions, uvs, attributeSize } = mesh;
    const opacity = mesh.owner.groupAlpha * mesh.alpha;
    // The texture's slot sits in the upper 16 bits and the rounding flag in the lower: slot 3 with
    // rounding is 0x00030001.
    const texture = (textureId << 16) | mesh.roundPixels;
    let at = index;
    // Six values for each corner, in the order the default batch geometry expects; one more or
    // less would shift all that follow. `i >> 2` gives four corners one colour: corners 4 to 7
    // read `colors[1]`.
    for (let i = 0; i < attributeSize; i++) {
      const x = positions[i * 2];
      const y = positions[i * 2 + 1];
      const color = colors[i >> 2];
      floats[at++] = a * x + c * y + tx;
      floats[at++] = b * x + d * y + ty;
      floats[at++] = uvs[i * 2];
      floats[at++] = uvs[i * 2 + 1];
      // Only the alpha byte is scaled: 0x80 at opacity 0.5 becomes 0x40. Opacity must not exceed
      // 1, or the product could outgrow the byte and lose its top bits.
      integers[at++] = (color & 0xffffff) | (((color >>> 24) * opacity) << 24);
      integers[at++] = texture;
    }
  }
}

/** A batcher that changes the finished colour of every pixel. */
function batcherFor(name: BatcherName, code: string) {
  return class extends ShapeBatcher {
    static override extension = { type: [ExtensionType.Batcher], name: name as 'default' } as const;

    constructor(options: { maxTextures: number }) {
      super(options);
      (this as { name: string }).name = name;
      // The added code runs after `finalColor` has been set from `outColor`, the texture's colour,
      // and `vColor`, the tint, so it can use all three.
      const glProgram = compileHighShaderGlProgram({
        name: `${name}-batch`,
        bits: [
          colorBitGl,
          generateTextureBatchBitGl(options.maxTextures),
          roundPixelsBitGl,
          { name: `${name}-bit`, fragment: { end: code } },
        ],
      });
      const resources = { batchSamplers: getBatchSamplersUniformGroup(options.maxTextures) };
      this.shader = new Shader({ glProgram, resources }) as typeof this.shader;
    }
  };
}

export const lookBatchers = [
  ShapeBatcher,
  // things that can't be used now
  batcherFor('gray', 'finalColor = vec4(vec3(dot(finalColor.rgb, vec3(0.3, 0.59, 0.11))), finalColor.a);'),
  batcherFor('flat', 'finalColor = vColor * outColor.a;'),
  // masks know no half-transparent pixels
  batcherFor('cutout', 'if (outColor.a * vColor.a < 0.1) discard;'),
];
