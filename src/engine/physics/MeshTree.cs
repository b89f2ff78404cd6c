/*
 * Sorts a mesh's triangles into a tree of boxes, so that a query skips whole groups that are out
 * of reach. Of hands out one tree for each mesh and version, and the constructor builds it through
 * Split. Find and FindAlong walk it with a small stack and return places in the sorted order,
 * which the indexer turns into corners and NumberOf into the mesh's own numbers. What they return
 * are candidates by box, not exact hits.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A mesh's triangles, sorted by place so that the few near something are found at once. Made once for all colliders with the same mesh.</summary>
internal sealed class MeshTree
{
    const int LeafSize = 4;

    /// <summary>
    /// Holds its keys weakly, so a tree doesn't keep its mesh alive. A changed Version makes Of
    /// build a new tree and replace the entry.
    /// </summary>
    static readonly ConditionalWeakTable<Mesh, MeshTree> Known = [];

    readonly int version;
    readonly Vector3[] corners;

    /// <summary>Where each triangle stands in the mesh.</summary>
    readonly int[] numbers;
    readonly List<Node> nodes = [];

    /// <summary>A leaf holds triangles, all others two nodes: the next one and `Other`.</summary>
    record struct Node(Vector3 Minimum, Vector3 Maximum, int First, int Count, int Other);

    MeshTree(Mesh mesh)
    {
        version = mesh.Version;
        List<Vector3> points = [];
        List<int> indices = [];
        mesh.ReadPositions(points);
        for (var part = 0; part < mesh.PartCount; part++)
            indices.AddRange(mesh.Parts[part].Indices.Items);
        // Numbers run on through the parts: with parts of 10 and 6 triangles, number 12 is the
        // third of the second part.
        numbers = [.. Enumerable.Range(0, indices.Count / 3)];
        var centers = new Vector3[numbers.Length];
        // The sum of the corners, not divided by 3, as it only serves to compare triangles with
        // each other.
        for (var i = 0; i < centers.Length; i++)
            centers[i] = points[indices[i * 3]] + points[indices[i * 3 + 1]] + points[indices[i * 3 + 2]];
        corners = new Vector3[indices.Count];
        if (numbers.Length > 0)
            Split(0, numbers.Length, points, indices, centers);
    }

    public int Count => numbers.Length;
    public Vector3 Minimum => nodes.Count > 0 ? nodes[0].Minimum : default;
    public Vector3 Maximum => nodes.Count > 0 ? nodes[0].Maximum : default;

    public IEnumerable<Vector3> Points => corners.Distinct();

    public static MeshTree Of(Mesh mesh)
    {
        if (Known.TryGetValue(mesh, out var tree) && tree.version == mesh.Version)
            return tree;
        tree = new MeshTree(mesh);
        Known.AddOrUpdate(mesh, tree);
        return tree;
    }

    public int NumberOf(int triangle) => numbers[triangle];

    public (Vector3 A, Vector3 B, Vector3 C) this[int triangle] =>
        (corners[triangle * 3], corners[triangle * 3 + 1], corners[triangle * 3 + 2]);

    /// <summary>
    /// Writes the corners of its range in the present order, then sorts that range and lets both
    /// halves write theirs again. The leaves write last, so corners and numbers agree in the end.
    /// Sorting anything after that would break them apart.
    /// </summary>
    void Split(int first, int count, List<Vector3> points, List<int> indices, Vector3[] centers)
    {
        Vector3 minimum = new(float.PositiveInfinity),
            maximum = new(float.NegativeInfinity);
        for (var i = first; i < first + count; i++)
        for (var corner = 0; corner < 3; corner++)
        {
            var point = corners[i * 3 + corner] = points[indices[numbers[i] * 3 + corner]];
            minimum = Vector3.Min(minimum, point);
            maximum = Vector3.Max(maximum, point);
        }
        var index = nodes.Count;
        nodes.Add(new Node(minimum, maximum, first, count, -1));
        if (count <= LeafSize)
            return;
        var size = maximum - minimum;
        // Cuts across the longest side, which keeps the boxes compact.
        var axis =
            size.X >= size.Y && size.X >= size.Z ? 0
            : size.Y >= size.Z ? 1
            : 2;
        Array.Sort(numbers, first, count, Comparer<int>.Create((a, b) => centers[a][axis].CompareTo(centers[b][axis])));
        var half = count / 2;
        Split(first, half, points, indices, centers);
        // The first half begins at index + 1, and the second wherever the list ends once the first
        // is complete. With 10 triangles the root is node 0, its first half takes nodes 1 to 3,
        // and Other becomes 4. Count 0 marks a node that isn't a leaf.
        nodes[index] = nodes[index] with { Count = 0, Other = nodes.Count };
        Split(first + half, count - half, points, indices, centers);
    }

    /// <summary>Empties the list and fills it with the triangles whose boxes touch this one.</summary>
    public void Find(Vector3 minimum, Vector3 maximum, List<int> into)
    {
        into.Clear();
        // Each level leaves at most one node waiting beside the one in hand. As the triangles are
        // halved by count, even an int's worth of them stays far below 64 levels.
        Span<int> waiting = stackalloc int[64];
        var count = 0;
        if (nodes.Count > 0)
            waiting[count++] = 0;
        while (count > 0)
        {
            var index = waiting[--count];
            var node = nodes[index];
            if (!Touch(node, minimum, maximum))
                continue;
            for (var i = node.First; i < node.First + node.Count; i++)
                into.Add(i);
            if (node.Count > 0)
                continue;
            waiting[count++] = node.Other;
            waiting[count++] = index + 1;
        }
    }

    /// <summary>
    /// Equal borders count as touching, so flat boxes, such as that of a level floor, are found
    /// too.
    /// </summary>
    static bool Touch(in Node node, Vector3 minimum, Vector3 maximum) =>
        node.Minimum.X <= maximum.X
        && node.Minimum.Y <= maximum.Y
        && node.Minimum.Z <= maximum.Z
        && node.Maximum.X >= minimum.X
        && node.Maximum.Y >= minimum.Y
        && node.Maximum.Z >= minimum.Z;

    /// <summary>The same for those that a ray may meet. The direction may have any length; the ray ends after so many of it.</summary>
    public void FindAlong(Vector3 from, Vector3 direction, float end, List<int> into)
    {
        into.Clear();
        // A part of the direction that is 0 gives infinity here. In Meets that leaves the axis
        // open if the start lies between the two faces, and rules the box out if it lies beside
        // them.
        var inverse = Vector3.One / direction;
        Span<int> waiting = stackalloc int[64];
        var count = 0;
        if (nodes.Count > 0)
            waiting[count++] = 0;
        while (count > 0)
        {
            var index = waiting[--count];
            var node = nodes[index];
            if (!Meets(node, from, inverse, end))
                continue;
            for (var i = node.First; i < node.First + node.Count; i++)
                into.Add(i);
            if (node.Count > 0)
                continue;
            waiting[count++] = node.Other;
            waiting[count++] = index + 1;
        }
    }

    static bool Meets(in Node node, Vector3 from, Vector3 inverse, float end)
    {
        Vector3 one = (node.Minimum - from) * inverse,
            other = (node.Maximum - from) * inverse;
        float enter = 0,
            leave = end;
        for (var axis = 0; axis < 3; axis++)
        {
            // 0 times infinity: the ray runs along a face
            if (float.IsNaN(one[axis]) || float.IsNaN(other[axis]))
                continue;
            // Narrows the stretch of the ray that is inside the box on all axes so far. A box from
            // 2 to 4 on X, seen from 0 with direction 0.5, is entered at 4 and left at 8, so a ray
            // that ends at 3 misses it.
            enter = MathF.Max(enter, MathF.Min(one[axis], other[axis]));
            leave = MathF.Min(leave, MathF.Max(one[axis], other[axis]));
        }
        return enter <= leave;
    }
}
