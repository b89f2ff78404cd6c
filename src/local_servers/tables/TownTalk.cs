using Brevant.Net;

namespace LocalServers.Tables;

/// A line of ポトン, the post box, and its occasion.
sealed class TownTalk
{
    const string Speaker = "ポトン",
        Once = "once";

    public MapGeneralTalkType Type { get; }

    /// Where or with whom; empty for all.
    public string With { get; }

    /// The episode during which he says it; 0 for all of them.
    public int Episode { get; }

    /// The least that passes until the next of its kind; none when there is no next one.
    public TimeSpan? Rest { get; }

    /// The name of its script, and what it says, as stories are written.
    public string Story { get; }
    public string Text { get; }

    public TownTalk(CsvRow row, int number)
    {
        Type = Enum.Parse<MapGeneralTalkType>(row["Type"]);
        (With, Episode) = (row["Params"], row["episode"] == "" ? 0 : int.Parse(row["episode"]));
        Rest = row["often"] == Once ? null : TimeSpan.FromMinutes(int.Parse(row["often"]));
        Story = $"Talk/{Type}_{number:D3}";
        Text = $"way\n{string.Join('\n', row["Text"].Split('|').Select(balloon => $"{Speaker}: {balloon}"))}";
    }
}
