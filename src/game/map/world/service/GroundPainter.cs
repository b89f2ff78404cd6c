using Country;

namespace Brevant;

/// <summary>
/// Paints a tile's ground as a mask that the shader colours. Red: how far inside a road. Green: how far inside anything paved. Alpha: how far in the water.
/// Blue: the kind of green, or how far inside a marking where it is paved. "How far" is a half on the edge and changes evenly over `Soft` units on either side,
/// so that edges stay sharp at any size.
/// </summary>
sealed class GroundPainter
{
    const float Soft = 3;
    const int Red = 0,
        Green = 1,
        Blue = 2,
        Alpha = 3;

    /// <summary>Units of a tile's side.</summary>
    const float Side = 512;

    /// <summary>Squares reach this far over their border, or a seam of grass would show between two of them, and between one and a pavement.</summary>
    const float Seam = 0.7f;

    /// <summary>Streets whose half width is greater than this have two lanes.</summary>
    const float TwoLanes = 5;

    /// <summary>The dashes between two lanes: how far from the corner they begin, their length, the step from one to the next, and how far before the end they stop.</summary>
    const double FirstDash = 14,
        Dash = 6,
        DashStep = 13,
        LastDash = 10;

    /// <summary>From one stripe of a crossing to the next, and half a stripe's length.</summary>
    const double StripeStep = 2.3,
        HalfStripe = 2.2;

    // Kinds of green; fields come in shades.
    const byte Park = 85,
        Forest = 170,
        Field = 255;

    readonly SegmentData m_Streets;

    /// <summary>The width of the pavement along water.</summary>
    readonly float m_Bank;
    readonly byte[] m_Mask;
    readonly int m_Size;
    readonly float m_Scale;

    GroundPainter(MapViewData view, byte[] mask, int size)
    {
        m_Streets = view.Segment;
        m_Bank = view.AreaWater.IsOutline ? view.AreaWater.OutLine.width : 0;
        m_Mask = mask;
        m_Size = size;
        m_Scale = size / Side;
        Array.Clear(mask);
    }

    /// <summary>`mask` has four bytes for each of `size` x `size` dots, from the lower left. On any thread.</summary>
    public static void Paint(TileMap map, MapViewData view, byte[] mask, int size)
    {
        var painter = new GroundPainter(view, mask, size);
        painter.PaintRegions(map);
        painter.PaintWater(map.Water);
        (Spot A, Spot B, RoadKind Kind)[] strips =
        [
            .. map.Roads.Select(road => (map.Nodes[road.From], map.Nodes[road.To], road.Kind)),
            .. map.Rim,
        ];
        foreach (var (a, b, kind) in strips)
            painter.Pave(a, b, kind);
        foreach (var (a, b, kind) in strips)
            painter.Mark(a, b, kind);
        foreach (var thing in map.Things)
            if (thing.Kind == ThingKind.Stripes)
                painter.Cross(thing);
    }

    void PaintRegions(TileMap map)
    {
        foreach (var region in map.Regions)
        {
            byte tone = region.Kind switch
            {
                RegionKind.Forest => Forest,
                RegionKind.Park => Park,
                RegionKind.Field => (byte)(Field - region.Tone * 7),
                _ => 0,
            };
            if (tone > 0)
                FillConvex(region.Ring, 0.5f, (at, deep) => Blend(at + Blue, tone, deep + 0.5f));
            else if (region.Kind is RegionKind.Plaza or RegionKind.School)
                FillConvex(region.Ring, Soft + Seam, (at, deep) => Raise(at + Green, deep + Seam));
        }
        FillOdd(map.Woods, at => m_Mask[at + Blue] = Forest);
    }

    /// <summary>Paints water with a light shore round it.</summary>
    void PaintWater(IReadOnlyList<Spot[]> rings)
    {
        FillOdd(rings, at => m_Mask[at + Alpha] = 255);
        foreach (var ring in rings)
            for (int i = 0, before = ring.Length - 1; i < ring.Length; before = i++)
                if (!IsBorder(ring[before], ring[i]))
                    Along(ring[before], ring[i], Soft + m_Bank, (at, away) =>
                    {
                        var isWet = m_Mask[at + Alpha] >= 128;
                        var depth = Level(isWet ? away : -away);
                        if (Math.Abs(depth - 128) < Math.Abs(m_Mask[at + Alpha] - 128))
                            m_Mask[at + Alpha] = depth;
                        Raise(at + Green, m_Bank - away);
                        if (away < m_Bank + 1)
                            m_Mask[at + Blue] = 0;
                    });
    }

    /// <summary>Rings are closed along the tile's border; these edges are no shore.</summary>
    static bool IsBorder(Spot a, Spot b) => a.X == b.X && (a.X is 0 or Side) || a.Y == b.Y && (a.Y is 0 or Side);

    void Pave(Spot a, Spot b, RoadKind kind)
    {
        float half = (float)kind.Half(),
            paved = kind switch
            {
                RoadKind.Path => 2.5f,
                RoadKind.Rail => m_Streets.Rail.width / 2 + m_Streets.RailBorder.width,
                RoadKind.Local => half + m_Streets.Border.width,
                RoadKind.Expressway => half + m_Streets.HighwayRoadBorder.width,
                _ => half + m_Streets.ArterialRoadBorder.width,
            };
        var isRoad = kind is not (RoadKind.Path or RoadKind.Rail);
        Along(a, b, paved + Soft, (at, away) =>
        {
            Raise(at + Green, paved - away);
            if (isRoad)
                Raise(at + Red, half - away);
            if (away < paved + 1)
                m_Mask[at + Blue] = 0;
            if (kind != RoadKind.Path)
                m_Mask[at + Alpha] = Math.Min(m_Mask[at + Alpha], Level(away - paved));
        });
    }

    /// <summary>Paints the dashes in the middle of wide streets, and rails.</summary>
    void Mark(Spot a, Spot b, RoadKind kind)
    {
        var way = (b - a).Unit;
        if (kind == RoadKind.Rail)
            foreach (var side in (ReadOnlySpan<double>)[-.5, .5])
            {
                var off = way.Right * (side * m_Streets.Rail.width);
                Line(a + off, b + off, .55f);
            }
        else if (kind.Half() > TwoLanes)
            for (double at = FirstDash, length = (b - a).Length; at + Dash < length - LastDash; at += DashStep)
                Line(a + way * at, a + way * (at + Dash), .5f);
    }

    /// <summary>Paints a crossing for people on foot.</summary>
    void Cross(Thing thing)
    {
        for (var off = 1 - thing.Size; off < thing.Size; off += StripeStep)
        {
            var at = thing.At + thing.Front.Right * off;
            Line(at - thing.Front * HalfStripe, at + thing.Front * HalfStripe, .6f);
        }
    }

    void Line(Spot a, Spot b, float half) =>
        Along(a, b, half + .6f, (at, away) => Raise(at + Blue, (half - away) * Soft * 1.7f));

    void Blend(int at, byte tone, float share) =>
        m_Mask[at] = (byte)float.Lerp(m_Mask[at], tone, Math.Clamp(share, 0, 1));

    void Raise(int at, float deep) => m_Mask[at] = Math.Max(m_Mask[at], Level(deep));

    static byte Level(float deep) => (byte)Math.Clamp(127.5f + deep * (127.5f / Soft), 0, 255);

    /// <summary>Calls for each dot within `reach` of a line, with how far away it is.</summary>
    void Along(Spot a, Spot b, float reach, Action<int, float> dot)
    {
        var length = (float)(b - a).Length;
        if (length < 1e-3f)
            return;
        var (x, y) = ((float)a.X, (float)a.Y);
        var (wayX, wayY) = ((float)(b.X - a.X) / length, (float)(b.Y - a.Y) / length);
        float low = Math.Min(y, (float)b.Y) - reach,
            high = Math.Max(y, (float)b.Y) + reach;
        for (var row = FirstRow(high); row <= LastRow(low); row++)
        {
            var offY = RowAt(row) - y;
            // where the line's band and its two ends cut this row
            float from = float.NegativeInfinity,
                to = float.PositiveInfinity;
            Cut(-wayY, -reach - offY * wayX, ref from, ref to);
            Cut(wayY, -reach + offY * wayX, ref from, ref to);
            Cut(wayX, -reach - offY * wayY, ref from, ref to);
            Cut(-wayX, -(length + reach) + offY * wayY, ref from, ref to);
            for (var column = FirstColumn(from + x); column <= LastColumn(to + x); column++)
            {
                float offX = (column + .5f) / m_Scale - x,
                    along = Math.Clamp(offX * wayX + offY * wayY, 0, length),
                    awayX = offX - along * wayX,
                    awayY = offY - along * wayY,
                    away = MathF.Sqrt(awayX * awayX + awayY * awayY);
                if (away <= reach)
                    dot((row * m_Size + column) * 4, away);
            }
        }
    }

    /// <summary>Keeps the part of a row where slope x at is no less than `least`.</summary>
    static void Cut(float slope, float least, ref float from, ref float to)
    {
        if (slope > 1e-6f)
            from = Math.Max(from, least / slope);
        else if (slope < -1e-6f)
            to = Math.Min(to, least / slope);
        else if (least > 0)
            to = float.NegativeInfinity;
    }

    /// <summary>Calls for each dot in a convex ring and up to `reach` round it, with how deep inside it lies.</summary>
    void FillConvex(Spot[] ring, float reach, Action<int, float> dot)
    {
        var edges = new (float X, float Y, float Off)[ring.Length];
        var count = 0;
        double turn = 0;
        for (var i = 0; i < ring.Length; i++)
            turn += Spot.Cross(ring[i], ring[(i + 1) % ring.Length]);
        for (var i = 0; i < ring.Length; i++)
        {
            Spot a = ring[i],
                edge = ring[(i + 1) % ring.Length] - a;
            if (edge.Length < 1e-3)
                continue;
            var inward = edge.Unit.Right * Math.Sign(turn);
            edges[count++] = ((float)inward.X, (float)inward.Y, (float)-Spot.Dot(inward, a));
        }
        float low = (float)ring.Min(at => at.Y) - reach,
            high = (float)ring.Max(at => at.Y) + reach;
        for (var row = FirstRow(high); row <= LastRow(low); row++)
        {
            float y = RowAt(row),
                from = float.NegativeInfinity,
                to = float.PositiveInfinity;
            foreach (var edge in edges.AsSpan(0, count))
                Cut(edge.X, -reach - edge.Off - edge.Y * y, ref from, ref to);
            for (var column = FirstColumn(from); column <= LastColumn(to); column++)
            {
                float x = (column + .5f) / m_Scale,
                    deep = float.PositiveInfinity;
                foreach (var edge in edges.AsSpan(0, count))
                    deep = Math.Min(deep, edge.X * x + edge.Y * y + edge.Off);
                dot((row * m_Size + column) * 4, deep);
            }
        }
    }

    /// <summary>Calls `dot` for each dot inside the rings, by the even-odd rule.</summary>
    void FillOdd(IReadOnlyList<Spot[]> rings, Action<int> dot)
    {
        if (rings.Count == 0)
            return;
        List<float> crossings = [];
        for (var row = 0; row < m_Size; row++)
        {
            var y = RowAt(row);
            crossings.Clear();
            foreach (var ring in rings)
                for (int i = 0, before = ring.Length - 1; i < ring.Length; before = i++)
                    if (ring[i].Y > y != ring[before].Y > y)
                        crossings.Add(
                            (float)(
                                ring[i].X
                                + (ring[before].X - ring[i].X) * (y - ring[i].Y) / (ring[before].Y - ring[i].Y)
                            )
                        );
            crossings.Sort();
            for (var i = 0; i + 1 < crossings.Count; i += 2)
            for (var column = FirstColumn(crossings[i]); column <= LastColumn(crossings[i + 1]); column++)
                dot((row * m_Size + column) * 4);
        }
    }

    // Rows run from the south to the north.
    float RowAt(int row) => Side - (row + .5f) / m_Scale;

    int FirstRow(float high) => Math.Max(0, (int)MathF.Ceiling((Side - high) * m_Scale - .5f));

    int LastRow(float low) => Math.Min(m_Size - 1, (int)MathF.Floor((Side - low) * m_Scale - .5f));

    int FirstColumn(float from) =>
        from <= 0 ? 0
        : from >= Side ? m_Size
        : (int)MathF.Ceiling(from * m_Scale - .5f);

    int LastColumn(float to) =>
        to >= Side ? m_Size - 1
        : to <= 0 ? -1
        : (int)MathF.Floor(to * m_Scale - .5f);
}
