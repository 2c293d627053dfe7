/** as high as its list */
export default (
  <node name="vDebugPickerDialog" width={576} height={1024}>
    <sprite
      frame="2d/ui/kit/darkBox"
      mode="sliced"
      width={420}
      height={760}
      use={{ Layout: { direction: 'vertical', cross: 'center', padding: 15 } }}
    >
      <node name="CC_layoutList" width={390} height={730} />
    </sprite>
  </node>
);
