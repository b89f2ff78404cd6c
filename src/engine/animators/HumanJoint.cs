/*
 * Numbers the joints of a human figure and finds them in a skeleton by the names of its objects.
 * In walks a figure's tree and fills an array indexed by HumanJoint, while TryFind looks up a
 * single name. HumanPose builds its layout of muscles on the same numbers, so the order of the
 * enum is part of the data.
 */
namespace Engine;

/// <summary>
/// HumanPose gives the first 25 joints, Hips to RightToes, three numbers each and the ten after
/// them two: 25 * 3 + 10 * 2 = 95, its MuscleCount. Inserting or moving a member shifts the place
/// of recorded values.
/// </summary>
public enum HumanJoint
{
    Hips,
    Spine,
    Chest,
    UpperChest,
    Neck,
    Head,
    Jaw,
    LeftEye,
    RightEye,
    LeftShoulder,
    LeftUpperArm,
    LeftLowerArm,
    LeftHand,
    RightShoulder,
    RightUpperArm,
    RightLowerArm,
    RightHand,
    LeftUpperLeg,
    LeftLowerLeg,
    LeftFoot,
    LeftToes,
    RightUpperLeg,
    RightLowerLeg,
    RightFoot,
    RightToes,
    /// <summary>
    /// Value 25, where HumanPose changes to two numbers a joint: this one has muscles 75 and 76,
    /// and RightLittle, value 34, has 93 and 94.
    /// </summary>
    LeftThumb,
    LeftIndex,
    LeftMiddle,
    LeftRing,
    LeftLittle,
    RightThumb,
    RightIndex,
    RightMiddle,
    RightRing,
    RightLittle,
}

/// <summary>What human joints are called in the skeletons that we use.</summary>
public static class HumanJoints
{
    /// <summary>
    /// Serves as an array length for indexes cast from HumanJoint, which works because the values
    /// run from 0 without gaps.
    /// </summary>
    internal static readonly int Count = Enum.GetValues<HumanJoint>().Length;

    /// <summary>
    /// Names must match exactly, including case.
    /// </summary>
    static readonly Dictionary<string, HumanJoint> ByName = new()
    {
        ["bone_pelvis"] = HumanJoint.Hips,
        ["bone_spine01"] = HumanJoint.Spine,
        ["bone_spine02"] = HumanJoint.Chest,
        ["bone_spine03"] = HumanJoint.UpperChest,
        ["bone_neck"] = HumanJoint.Neck,
        ["bone_head"] = HumanJoint.Head,
        ["bone_jaw"] = HumanJoint.Jaw,
        ["bone_eye_l"] = HumanJoint.LeftEye,
        ["bone_eye_r"] = HumanJoint.RightEye,
        ["bone_shoulder_l"] = HumanJoint.LeftShoulder,
        ["bone_arm_l"] = HumanJoint.LeftUpperArm,
        ["bone_forearm_l"] = HumanJoint.LeftLowerArm,
        ["bone_hand_l"] = HumanJoint.LeftHand,
        ["bone_shoulder_r"] = HumanJoint.RightShoulder,
        ["bone_arm_r"] = HumanJoint.RightUpperArm,
        ["bone_forearm_r"] = HumanJoint.RightLowerArm,
        ["bone_hand_r"] = HumanJoint.RightHand,
        ["bone_leg_l"] = HumanJoint.LeftUpperLeg,
        ["bone_shin_l"] = HumanJoint.LeftLowerLeg,
        ["bone_foot_l"] = HumanJoint.LeftFoot,
        ["bone_toes_l"] = HumanJoint.LeftToes,
        ["bone_leg_r"] = HumanJoint.RightUpperLeg,
        ["bone_shin_r"] = HumanJoint.RightLowerLeg,
        ["bone_foot_r"] = HumanJoint.RightFoot,
        ["bone_toes_r"] = HumanJoint.RightToes,
        ["bone_finger_11_l"] = HumanJoint.LeftThumb,
        ["bone_finger_21_l"] = HumanJoint.LeftIndex,
        ["bone_finger_31_l"] = HumanJoint.LeftMiddle,
        ["bone_finger_41_l"] = HumanJoint.LeftRing,
        ["bone_finger_51_l"] = HumanJoint.LeftLittle,
        ["bone_finger_11_r"] = HumanJoint.RightThumb,
        ["bone_finger_21_r"] = HumanJoint.RightIndex,
        ["bone_finger_31_r"] = HumanJoint.RightMiddle,
        ["bone_finger_41_r"] = HumanJoint.RightRing,
        ["bone_finger_51_r"] = HumanJoint.RightLittle,
    };

    /// <summary>False for joints that no human pose knows, such as those of hair.</summary>
    public static bool TryFind(string name, out HumanJoint joint) => ByName.TryGetValue(name, out joint);

    /// <summary>One place for each human joint, the highest that has its name.</summary>
    internal static Transform?[] In(SceneObject figure)
    {
        // Joints that the figure lacks stay null.
        var joints = new Transform?[Count];
        Find(figure, joints);
        return joints;
    }

    static void Find(SceneObject at, Transform?[] joints)
    {
        // A parent is visited before its children, and branches in order, so the first match
        // stays. Of two objects with the same name in separate branches, the one in the earlier
        // branch is kept, even if it lies deeper.
        if (ByName.TryGetValue(at.Name, out var joint))
            joints[(int)joint] ??= at.Transform;
        // A destroyed child is skipped together with all below it.
        foreach (var child in at.Children)
            if (!child.IsDestroyed)
                Find(child, joints);
    }
}
