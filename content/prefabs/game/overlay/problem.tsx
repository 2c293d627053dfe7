/** Over somebody for whom a task waits. */
export default (
  <node name="problemMark">
    <sprite name="problem" frame="2d/ui/kit/question" width={34} height={34} />
  </node>
);
