/*
 * Frames an empty 464 by 800 node for a list inside the titled love book.
 */
import { LoveBook } from '../kit';

export default (
  <node>
    <LoveBook title="恋爱app" width={548} height={884} y={-8}>
      <sprite frame="2d/love/list" mode="sliced" width={472} height={808} y={-20}>
        <node name="CC_nodeList" width={464} height={800} />
      </sprite>
    </LoveBook>
  </node>
);
