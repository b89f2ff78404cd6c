using System.Numerics;

namespace Engine;

/// <summary>
/// A figure's pose that fits any human figure: place and turn of the body in the world, and a number of -1 to 1 for each movement of a joint.
/// Recorded data depends on their order, which therefore never changes.
/// </summary>
public sealed class HumanPose
{
    public const int MuscleCount = 95;
    public Vector3 BodyPosition;
    public Quaternion BodyRotation;
    public float[] Muscles = new float[MuscleCount];

    /// <summary>Joints with three movements, all but the fingers; these have two. They follow one another as in `HumanJoint`.</summary>
    const int Body = 25;

    /// <summary>How a joint is turned against its parent, as recorders without a figure know it. Kept as the axis of the turn, as long as the part of half a turn.</summary>
    public void Write(HumanJoint joint, Quaternion turn)
    {
        if (turn.W < 0)
            turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var movement = axis.Unit() * (2 * MathF.Atan2(axis.Length(), turn.W) / MathF.PI);
        var first = FirstOf(joint);
        if ((int)joint >= Body)
        {
            (Muscles[first], Muscles[first + 1]) = (movement.Y, movement.Z);
            return;
        }
        (Muscles[first], Muscles[first + 1], Muscles[first + 2]) = (movement.X, movement.Y, movement.Z);
    }

    internal Quaternion Read(HumanJoint joint)
    {
        var first = FirstOf(joint);
        var movement =
            (int)joint >= Body
                ? new Vector3(0, Muscles[first], Muscles[first + 1])
                : new Vector3(Muscles[first], Muscles[first + 1], Muscles[first + 2]);
        return Rotations.Around(movement, movement.Length() * 180);
    }

    static int FirstOf(HumanJoint joint) => (int)joint < Body ? (int)joint * 3 : Body * 3 + ((int)joint - Body) * 2;
}
