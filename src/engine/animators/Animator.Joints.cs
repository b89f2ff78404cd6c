namespace Engine;

// The figure that an animator moves.
public sealed partial class Animator
{
    Dictionary<HumanJoint, Transform>? joints;

    /// Joints of the figure by their human name; none where the figure lacks them.
    public Transform? Joint(HumanJoint joint) => throw null!;
    public void ReadPose(HumanPose into) => throw null!;
    /// At once. It stays while neither a controller nor `Override` moves the figure; otherwise write it in `OnLateFrame`.
    public void WritePose(HumanPose pose) => throw null!;
}
