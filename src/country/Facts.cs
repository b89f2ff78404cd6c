namespace Country;

/// <summary>A municipality, or an old town within one: then it has no prefecture of its own (-1).</summary>
public sealed record Town(string Name, int Prefecture, Spot At, int People, double Height)
{
    /// <summary>How far its houses reach, and how dense its middle is.</summary>
    internal double Reach { get; } = Math.Sqrt(People) * 8.2;
    internal double Dense { get; } = Math.Min(.96, .32 + .0152 * Math.Sqrt(Math.Sqrt(People)));

    /// <summary>The last houses stand this many times as far out.</summary>
    internal const double Outskirts = 1.4;

    /// <summary>1 over the square of the distance at which the last houses stand.</summary>
    internal double Narrow { get; } = 1 / (People * 8.2 * 8.2 * 1.96);
}

public sealed record Named(string Name, Spot At, double Size);

/// <summary>What is true of the real country, read from the compact table.</summary>
public sealed class Facts
{
    public List<Spot[]> Coast { get; } = [];
    public List<Spot[]> Lakes { get; } = [];
    public List<Named> LakeNames { get; } = [];
    public List<string> Prefectures { get; } = [];
    public List<(int Prefecture, Spot[] Ring)> Outlines { get; } = [];
    public List<Town> Towns { get; } = [];
    public List<Named> Stations { get; } = [];
    public List<Named> Peaks { get; } = [];
    public List<(string Name, double Width, Spot[] Way)> Rivers { get; } = [];

    /// <summary>Invented ponds and small lakes, each in the middle of one of the districts that the town plan consists of.</summary>
    public List<(Spot At, double Size)> Ponds { get; } = [];

    public Facts(IEnumerable<string>? table = null)
    {
        foreach (var line in table ?? Lines("facts"))
        {
            var part = line.Split(' ');
            switch (part[0])
            {
                case "coast":
                    Coast.Add(Points(part, 1));
                    break;
                case "prefecture":
                    Prefectures.Add(part[1]);
                    break;
                case "outline":
                    Outlines.Add((Prefectures.Count - 1, Points(part, 1)));
                    break;
                case "town":
                    Towns.Add(new(part[1], int.Parse(part[2]), Point(part[3]), int.Parse(part[4]), int.Parse(part[5])));
                    break;
                case "station":
                    Stations.Add(new(part[1], Point(part[2]), 0));
                    break;
                case "peak":
                    Peaks.Add(new(part[1], Point(part[2]), int.Parse(part[3])));
                    break;
                case "river":
                    Rivers.Add((part[1], int.Parse(part[2]), Points(part, 3)));
                    break;
                case "pond":
                    Ponds.AddRange(
                        Points(part, 2)
                            .Select(quarter =>
                                (
                                    new Spot((quarter.X + 1) * Plan.Side, (quarter.Y + 1) * Plan.Side),
                                    double.Parse(part[1])
                                )
                            )
                    );
                    break;
                case "lake":
                    var ring = Points(part, 2);
                    Lakes.Add(ring);
                    LakeNames.Add(new(part[1], ring.Aggregate((a, b) => a + b) * (1.0 / ring.Length), 0));
                    break;
            }
        }
    }

    internal static IEnumerable<string> Lines(string table)
    {
        using var reader = new StreamReader(typeof(Facts).Assembly.GetManifestResourceStream(table)!);
        while (reader.ReadLine() is { } line)
            yield return line;
    }

    static Spot Point(string text)
    {
        var comma = text.IndexOf(',');
        return new(int.Parse(text.AsSpan(0, comma)), int.Parse(text.AsSpan(comma + 1)));
    }

    static Spot[] Points(string[] part, int first)
    {
        var points = new Spot[part.Length - first];
        Spot at = default;
        for (var i = 0; i < points.Length; i++)
            points[i] = at += Point(part[first + i]);
        return points;
    }
}
