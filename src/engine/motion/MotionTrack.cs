using System.Numerics;

namespace Engine;

/// <summary>One value over time, as up to four numbers. A name is stored as the number that `MovedName` gives it.</summary>
internal sealed class MotionTrack(MovedThing thing, float[] times, Vector4[] values, Func<float, float>? ease = null)
{
    public MovedThing Thing => thing;

    public Vector4 At(float time, MovedValue moved)
    {
        var next = Array.BinarySearch(times, time);
        next = next < 0 ? ~next : next + 1;
        if (next == 0)
            return values[0];
        if (next == times.Length || moved.IsStepped)
            return values[next - 1];
        var amount = (time - times[next - 1]) / (times[next] - times[next - 1]);
        return moved.Mix(values[next - 1], values[next], ease is null ? amount : ease(amount));
    }
}

/// <summary>The path of an object, a component and its value. Joints are found by their name alone, wherever they hang.</summary>
internal readonly record struct MovedThing(string Object, string Component, string Value, bool IsJoint = false)
{
    /// <summary>"Tray/Box.Anchored.Y"</summary>
    public static MovedThing Parse(string what)
    {
        int slash = what.LastIndexOf('/'),
            dot = what.IndexOf('.', slash + 1);
        if (dot < 0)
            throw new FormatException($"{what} lacks a component and its value");
        return new MovedThing(slash < 0 ? "" : what[..slash], what[(slash + 1)..dot], what[(dot + 1)..]);
    }

    public override string ToString() => $"{(Object == "" ? "" : Object + "/")}{Component}.{Value}";
}
