namespace Pictures;

/// <summary>A piece of furniture as it stands in a room, from the solids of its picture: as large as its cells allow, its middle over theirs. What hangs has its back on the wall, and its cells go up it.</summary>
sealed class RoomModel
{
    public const float Cell = .25f;
    const float Gap = .01f,
        Level = .02f,
        Unseen = .004f;

    readonly Part[] parts;
    readonly int width,
        depth;
    readonly bool hangs;

    public Bounds Bounds { get; }

    /// <summary>`corners` multiplies the number of vertices, for a model that is looked at alone and from near by.</summary>
    public RoomModel(Part[] piece, int width, int depth, bool hangs = false, float corners = 1)
    {
        this.width = width;
        this.depth = depth;
        this.hangs = hangs;
        var box = Around(piece);
        var by = MathF.Min(
            (width * Cell - 2 * Gap) / box.Size.X,
            (depth * Cell - 2 * Gap) / (hangs ? box.Size.Y : box.Size.Z)
        );
        var middle = (box.Min + box.Max) / 2;
        parts = piece.At(-middle.X, hangs ? -middle.Y : -box.Min.Y, hangs ? -box.Min.Z : -middle.Z).Sized(by);
        if (hangs)
            parts = parts.At(0, depth * Cell / 2);
        Bounds = Around(parts);
        // Parts without a mould search for their surface: more coarsely in large pieces.
        var fine = Math.Clamp(.5f / Bounds.Size.Length(), .3f, 1.2f) * corners;
        parts =
        [
            .. parts.Select(part =>
                part is Moulded moulded ? moulded with { Fine = fine, Corners = corners } : part with { Fine = fine }
            ),
        ];
    }

    static Bounds Around(Part[] parts) =>
        parts.Select(part => (part as Moulded)?.Bounds ?? part.Solid.Bounds).Aggregate((all, next) => all.Join(next));

    public Mesh Build()
    {
        var mesh = new Mesh();
        foreach (var part in parts)
        {
            var own = part.Build();
            var others = parts.Where(other => other != part).Select(other => other.Solid).ToArray();
            own.Remove((a, b, c) => IsHidden(own.Points[a], own.Points[b], own.Points[c], others));
            mesh.Append(own);
        }
        // The floor or the wall behind it takes light too. Corners that lie in a neighbour would darken all of a large face.
        mesh.Shade([
            .. parts.Select(part => part.Solid),
            new Solid(point => hangs ? point.Z : point.Y, Bounds.Grow(1)),
        ]);
        for (var i = 0; i < mesh.Points.Count; i++)
            if (Array.Exists(parts, part => part.Solid.Distance(mesh.Points[i]) < -.002f))
                mesh.Openness[i] = MathF.Max(mesh.Openness[i], .8f);
        return mesh;
    }

    /// <summary>Whether a triangle lies in other solids all over, or on the floor or wall.</summary>
    bool IsHidden(Vector3 a, Vector3 b, Vector3 c, Solid[] others)
    {
        var longest = MathF.Max(Vector3.Distance(a, b), MathF.Max(Vector3.Distance(b, c), Vector3.Distance(c, a)));
        var steps = Math.Clamp((int)(longest / .06f), 2, 16);
        for (var i = 0; i <= steps; i++)
        for (var j = 0; j <= steps - i; j++)
        {
            var point = a + (b - a) * i / steps + (c - a) * j / steps;
            if (
                (hangs ? point.Z : point.Y) > Unseen
                && !Array.Exists(others, other => other.Bounds.Holds(point) && other.Distance(point) < -Unseen)
            )
                return false;
        }
        return true;
    }

    /// <summary>How high things stand on it, in metres, and for each cell whether there is room: from left to right as the game sees it, which mirrors models, and from the front to the back.</summary>
    public (float Height, bool[] Free) Top()
    {
        float[][] heights =
        [
            .. from row in Enumerable.Range(0, depth)
            from column in Enumerable.Range(0, width)
            let x = ((width - 1) / 2f - column) * Cell
            let z = ((depth - 1) / 2f - row) * Cell
            select (float[])
                [
                    HeightAt(x, z),
                    HeightAt(x - .07f, z - .07f),
                    HeightAt(x + .07f, z - .07f),
                    HeightAt(x - .07f, z + .07f),
                    HeightAt(x + .07f, z + .07f),
                ],
        ];
        var top = heights.MaxBy(cell => heights.Count(other => IsLevel(other, cell[0])))![0];
        return (top, [.. heights.Select(cell => IsLevel(cell, top))]);

        static bool IsLevel(float[] cell, float top) => cell.All(height => MathF.Abs(height - top) < Level);
    }

    /// <summary>How high the surface lies that rain would meet.</summary>
    float HeightAt(float x, float z)
    {
        var near = parts.Where(part => part.Solid.Bounds.Holds(new(x, part.Solid.Bounds.Min.Y, z))).ToArray();
        var y = Bounds.Max.Y + .01f;
        for (var step = 0; step < 60 && y > 0; step++)
        {
            var free = near.Length == 0 ? y : near.Min(part => part.Solid.Distance(new(x, y, z)));
            if (free < .001f)
                return y;
            y -= free;
        }
        return 0;
    }
}
