/*
 * Shrinks the things near a line between two points and lets them grow back. Gather stores each
 * one's full matrix, so it must run while they stand at full size; Step then moves the share down
 * while the room is open and up after Close.
 */
namespace Brevant;

/// A strip of the town whose trees and small things sink away for a while.
sealed class ClearedRoom(Vector3 from, Vector3 to)
{
    const float Seconds = 0.45f;

    readonly List<(CrowdGroup Group, int Index, Matrix4x4 Full)> m_Things = [];
    float m_Share = 1;

    public Vector3 From => from;
    public Vector3 To => to;
    public bool IsOpen { get; private set; } = true;

    /// Everything stands again.
    public bool IsFull => !IsOpen && m_Share == 1;

    public void Gather(CrowdGroup group, float width)
    {
        // A cheap test first: half the diagonal of the bounds plus the strip's length covers every
        // place from which the group could reach the strip.
        var reach = group.Bounds.Size.Length() / 2 + Vector3.Distance(from, to);
        if (Vector3.Distance(group.Bounds.Center, from) > reach + width)
            return;
        for (var i = 0; i < group.Places.Length; i++)
            if (DistanceTo(group.Places[i].Translation) < width)
                m_Things.Add((group, i, group.Places[i]));
    }

    /// Over the ground.
    float DistanceTo(Vector3 place)
    {
        Vector2 way = new(to.X - from.X, to.Z - from.Z),
            off = new(place.X - from.X, place.Z - from.Z);
        // The clamp makes the strip's ends round. Both ends must lie apart over the ground, as the
        // squared length is the divisor.
        var share = Math.Clamp(Vector2.Dot(off, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(off, way * share);
    }

    public void Close() => IsOpen = false;

    public void Step(float seconds)
    {
        // A step of 0.09 seconds moves the share by 0.2.
        var share = Math.Clamp(m_Share + (IsOpen ? -seconds : seconds) / Seconds, 0, 1);
        if (share != m_Share)
            Show(m_Share = share);
    }

    public void Restore() => Show(1);

    // the place itself moves with the world
    void Show(float share)
    {
        // Eases both ends of the movement: 0.25 becomes about 0.16, while 0, 0.5 and 1 stay.
        share = share * share * (3 - 2 * share);
        foreach (var (group, index, full) in m_Things)
        {
            // Scaling the matrix also scales its translation and M44, so both are set anew.
            var now = full * share;
            (now.Translation, now.M44) = (group.Places[index].Translation, 1);
            group.Places[index] = now;
        }
    }
}
