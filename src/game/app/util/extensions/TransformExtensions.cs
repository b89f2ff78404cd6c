/*
 * Sets or shifts a transform's position and angles, on `Position` and `Angles` or, in the methods
 * with Local in their name, on `LocalPosition` and `LocalAngles`. The Set methods replace a value
 * and the Move methods add to it, so repeating a Move shifts the object again. One-axis setters
 * read the whole vector, change one part and write it all back. One-axis moves call the general
 * move with zeros for the other axes. The animator helpers at the end only ask and change nothing.
 */
namespace Brevant;

/// <summary>Changes one part of a place at a time.</summary>
public static class TransformExtensions
{
    /// <summary>
    /// Replaces all three parts; `SetPosX` and its like keep the other two.
    /// </summary>
    public static void SetPos(this Transform self, float x, float y, float z) => self.Position = new Vector3(x, y, z);

    public static void SetPos(this Transform self, Vector3 position) => self.Position = position;

    public static void SetLocalPos(this Transform self, float x, float y, float z) =>
        self.LocalPosition = new Vector3(x, y, z);

    public static void SetLocalPos(this Transform self, Vector3 position) => self.LocalPosition = position;

    /// <summary>
    /// With 5, a position of (1, 2, 3) becomes (5, 2, 3).
    /// </summary>
    public static void SetPosX(this Transform self, float value) => self.Position = self.Position with { X = value };

    public static void SetPosY(this Transform self, float value) => self.Position = self.Position with { Y = value };

    public static void SetPosZ(this Transform self, float value) => self.Position = self.Position with { Z = value };

    /// <summary>
    /// The value counts in the parent's space, so the same number can mean another place than in
    /// `SetPosX`.
    /// </summary>
    public static void SetLocalPosX(this Transform self, float value) =>
        self.LocalPosition = self.LocalPosition with { X = value };

    public static void SetLocalPosY(this Transform self, float value) =>
        self.LocalPosition = self.LocalPosition with { Y = value };

    public static void SetLocalPosZ(this Transform self, float value) =>
        self.LocalPosition = self.LocalPosition with { Z = value };

    /// <summary>
    /// Moving (1, 2, 3) by (0, 1, 0) gives (1, 3, 3).
    /// </summary>
    public static void MovePos(this Transform self, float x, float y, float z) => self.Position += new Vector3(x, y, z);

    public static void MovePos(this Transform self, Vector3 way) => self.Position += way;

    public static void MoveLocalPos(this Transform self, float x, float y, float z) =>
        self.LocalPosition += new Vector3(x, y, z);

    public static void MoveLocalPos(this Transform self, Vector3 way) => self.LocalPosition += way;

    public static void MovePosX(this Transform self, float value) => self.MovePos(value, 0, 0);

    public static void MovePosY(this Transform self, float value) => self.MovePos(0, value, 0);

    public static void MovePosZ(this Transform self, float value) => self.MovePos(0, 0, value);

    public static void MoveLocalPosX(this Transform self, float value) => self.MoveLocalPos(value, 0, 0);

    public static void MoveLocalPosY(this Transform self, float value) => self.MoveLocalPos(0, value, 0);

    public static void MoveLocalPosZ(this Transform self, float value) => self.MoveLocalPos(0, 0, value);

    /// <summary>Degrees.</summary>
    public static void SetEulerAngleY(this Transform self, float angle) => self.Angles = self.Angles with { Y = angle };

    /// <summary>
    /// Changes the angle relative to the parent, unlike `SetEulerAngleY`, which writes `Angles`.
    /// </summary>
    public static void SetLocalEulerAngleX(this Transform self, float angle) =>
        self.LocalAngles = self.LocalAngles with { X = angle };
}

/// <summary>
/// `IsEndAnim` looks at the current state only: once the animator has gone on to another state it
/// returns false, even if the named one was played through. Reaching `targetTime` exactly counts,
/// so 0.5 is true from the middle on.
/// </summary>
public static class AnimatorExtensions
{
    public static bool IsExsitParameter(this Animator self, string parameterName) => self.HasParameter(parameterName);

    /// <summary>True when the animator is in this state and has played `targetTime` of it; 1 is the end.</summary>
    public static bool IsEndAnim(this Animator self, string stateName, float targetTime) =>
        self.Current() is var state && state.Name == stateName && state.NormalisedTime >= targetTime;
}
