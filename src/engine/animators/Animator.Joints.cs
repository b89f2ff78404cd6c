namespace Engine;

// The figure that an animator moves.
public sealed partial class Animator
{
    Transform?[]? joints;
    List<Renderer>? renderers;
    int seenInFrame;

    Transform?[] Joints => joints ??= HumanJoints.In(Object);

    /// <summary>Joints of the figure by their human name; null where the figure lacks them.</summary>
    public Transform? Joint(HumanJoint joint) => Joints[(int)joint] is { IsDestroyed: false } found ? found : null;

    public void ReadPose(HumanPose into)
    {
        for (var i = 0; i < HumanJoints.Count; i++)
            if (Joint((HumanJoint)i) is { } joint)
                into.Write((HumanJoint)i, joint.LocalRotation);
        if (Joint(HumanJoint.Hips) is not { } hips)
            return;
        into.BodyPosition = hips.Position;
        into.BodyRotation = hips.Rotation;
    }

    /// <summary>Sets the whole pose at once. It stays while neither a controller nor `Override` moves the figure; otherwise write it in `OnLateFrame`.</summary>
    public void WritePose(HumanPose pose)
    {
        for (var i = 0; i < HumanJoints.Count; i++)
            if (Joint((HumanJoint)i) is { } joint)
                joint.LocalRotation = pose.Read((HumanJoint)i);
        Joint(HumanJoint.Hips)?.Place(pose.BodyPosition, pose.BodyRotation);
    }

    /// <summary>The figure counts as seen for one more frame, so that nothing appears in an old pose when it is switched on.</summary>
    bool MovesJoints()
    {
        if (AnimatesUnseen || IsSeen())
            seenInFrame = Clock.FrameCount;
        return Clock.FrameCount - seenInFrame <= 1;
    }

    /// <summary>True when a camera sees a part of the figure, or when that isn't known.</summary>
    bool IsSeen()
    {
        renderers ??= Object.GetAllInChildren<Renderer>(inactiveToo: true);
        var hasAny = false;
        foreach (var renderer in renderers)
        {
            if (renderer.IsDestroyed)
                continue;
            if (renderer.IsSeen)
                return true;
            hasAny = true;
        }
        return !hasAny || !Card.IsThere;
    }
}
