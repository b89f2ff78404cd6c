using LocalServers.Tables;

namespace LocalServers.Performers;

/// <summary>What performers say and do while they play, by game and occasion (`game_talk.csv`), and the words that games are made of.</summary>
sealed class GameTexts(Func<string, CsvTable> table)
{
    readonly Lazy<ILookup<string, CsvRow>> lines = new(() => table("game_talk").Rows.ToLookup(row => row["On"]));

    /// <summary>Chooses a line for one of these performers. Own words go before those that anybody may say.</summary>
    public GameLine Choose(string game, string occasion, int pellomaId, Random lot) =>
        Choose(game, occasion, pellomaId, lot, new HashSet<string>())!.Value;

    /// <summary>Null when all that fits has been said.</summary>
    public GameLine? Choose(string game, string occasion, int pellomaId, Random lot, IReadOnlySet<string> said)
    {
        CsvRow[] Fitting(string on) =>
            [.. lines.Value[on].Where(row => row["PellomaId"] == "" || row["PellomaId"] == $"{pellomaId}")];
        var fitting = Fitting($"{game}.{occasion}");
        if (fitting.Length == 0)
            fitting = Fitting(occasion);
        if (fitting.Length == 0)
            throw new InvalidDataException($"game_talk.csv has no line for {game}.{occasion}");
        fitting = [.. fitting.Where(row => !said.Contains(row["Text"]))];
        if (fitting.Length == 0)
            return null;
        var own = fitting.Where(row => row["PellomaId"] != "").ToArray();
        if (own.Length > 0)
            fitting = own;
        var line = fitting[lot.Next(fitting.Length)];
        return new GameLine(line["moves"], line["Text"]);
    }

    public CsvTable Table(string name) => table(name);
}

readonly record struct GameLine(string Moves, string Text);
