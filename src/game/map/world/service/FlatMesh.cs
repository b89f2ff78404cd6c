using System.Runtime.InteropServices;
using Country;

namespace Brevant;

/// <summary>Builds meshes that lie flat: strips along lines and areas between rings. Places are units of a tile from its upper left corner; the mesh has its origin at the lower left one.</summary>
sealed class FlatMesh(double side, float height)
{
    readonly List<Vector3> m_Points = [];
    readonly List<int> m_Corners = [];

    public bool IsEmpty => m_Corners.Count == 0;

    public void AddStrip(Spot a, Spot b, double half)
    {
        Spot along = (b - a).Unit * half,
            across = along.Right;
        (a, b) = (a - along * .5, b + along * .5);
        AddQuad(a - across, a + across, b + across, b - across);
    }

    public void AddQuad(Spot a, Spot b, Spot c, Spot d)
    {
        var first = m_Points.Count;
        foreach (var at in (ReadOnlySpan<Spot>)[a, b, c, d])
            m_Points.Add(new((float)at.X, height, (float)(side - at.Y)));
        var isUp = Spot.Cross(b - a, c - a) + Spot.Cross(c - a, d - a) > 0;
        m_Corners.AddRange(
            isUp
                ? [first, first + 1, first + 2, first, first + 2, first + 3]
                : [first, first + 2, first + 1, first, first + 3, first + 2]
        );
    }

    /// <summary>Fills areas by the even-odd rule, in horizontal bands between the corners of the rings.</summary>
    public void AddArea(IReadOnlyList<Spot[]> rings)
    {
        double[] levels = [.. rings.SelectMany(ring => ring).Select(at => at.Y).Distinct().Order()];
        List<(double Low, double High)> crossings = [];
        for (var band = 0; band + 1 < levels.Length; band++)
        {
            var (top, bottom) = (levels[band], levels[band + 1]);
            crossings.Clear();
            foreach (var ring in rings)
                for (int i = 0, before = ring.Length - 1; i < ring.Length; before = i++)
                    if (CrossesAll(ring[before], ring[i], top, bottom))
                        crossings.Add((At(ring[before], ring[i], top), At(ring[before], ring[i], bottom)));
            crossings.Sort((a, b) => (a.Low + a.High).CompareTo(b.Low + b.High));
            for (var i = 0; i + 1 < crossings.Count; i += 2)
                AddQuad(
                    new(crossings[i].Low, top),
                    new(crossings[i + 1].Low, top),
                    new(crossings[i + 1].High, bottom),
                    new(crossings[i].High, bottom)
                );
        }
    }

    static bool CrossesAll(Spot a, Spot b, double top, double bottom) =>
        Math.Min(a.Y, b.Y) <= top && Math.Max(a.Y, b.Y) >= bottom;

    static double At(Spot a, Spot b, double level) => a.X + (b.X - a.X) * (level - a.Y) / (b.Y - a.Y);

    /// <summary>Makes the mesh. Can be called on any thread.</summary>
    public Mesh Make()
    {
        var mesh = new Mesh();
        mesh.SetPositions(CollectionsMarshal.AsSpan(m_Points));
        mesh.SetNormals(Enumerable.Repeat(Vector3.UnitY, m_Points.Count).ToArray());
        mesh.SetTriangles(0, CollectionsMarshal.AsSpan(m_Corners));
        MeshCollider.LookThrough(mesh);
        return mesh;
    }
}
