using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>What gifts harden into while nobody comes for them: `enemies.csv` has a line for each kind, and `gifts.csv` says which gift became which.</summary>
public sealed class EnemyKind
{
    /// <summary>How all of the kind move in a battle.</summary>
    public Enemy Pattern { get; }

    /// <summary>What it says when it is freed; a bar parts the lines.</summary>
    public string Word { get; }

    /// <summary>The ids of the gifts.</summary>
    public int[] Gifts { get; }

    public string Name => Pattern.EyeTypeLabel;
    public int Number => (int)Pattern.EyeType;

    EnemyKind(CsvRow row, int[] gifts)
    {
        Pattern = row.Read<Enemy>();
        Word = row["word"];
        Gifts = gifts;
    }

    internal static EnemyKind[] Read(CsvTable kinds, CsvTable gifts)
    {
        var became = gifts.Rows.ToLookup(gift => gift["enemy"]);
        var names = kinds.Rows.Select(row => row["EyeTypeLabel"]).ToHashSet();
        if (became.FirstOrDefault(some => !names.Contains(some.Key)) is { } lost)
            throw lost.First().ErrorIn("enemy", "which enemies.csv lacks");
        return
        [
            .. kinds.Rows.Select(row => new EnemyKind(
                row,
                [.. became[row["EyeTypeLabel"]].Select(gift => gift.Number("Id"))]
            )),
        ];
    }
}
