namespace Country;

/// <summary>Kinds of ways. The numbers are part of the tile format.</summary>
public enum RoadKind : byte
{
    None,
    Road,
    Local,
    Arterial,
    Highway,
    Expressway,
    Path,
    Rail,
}

public static class Roads
{
    /// <summary>Half the width of the carriageway.</summary>
    public static double Half(this RoadKind kind) =>
        kind switch
        {
            RoadKind.Expressway => 12,
            RoadKind.Highway => 9.5,
            RoadKind.Arterial => 8,
            RoadKind.Road => 5.5,
            RoadKind.Local => 4,
            RoadKind.Rail => 6,
            RoadKind.Path => 1.5,
            _ => 0,
        };

    /// <summary>Main roads lead from town to town, over rivers and through forests.</summary>
    public static bool Main(this RoadKind kind) => kind is RoadKind.Arterial or RoadKind.Highway or RoadKind.Expressway;
}
