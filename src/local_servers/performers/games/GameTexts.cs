using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Performers;

/// <summary>What performers say and do while they play, by game and occasion (`game_talk.csv`), and the words that games are made of.</summary>
sealed class GameTexts
{
    /// <summary>Beats for which a performer does what belongs to a line.</summary>
    const int Beats = 16;

    /// <summary>What can be said in three bars: a longer line wouldn't end in time where games wait for their viewers.</summary>
    const int MostSigns = 3 * ShowTable.TalkBar / Line.SignTime;

    /// <summary>Buttons on the viewers' screens.</summary>
    const int MostChoices = 4;

    readonly Func<string, CsvTable> table;
    readonly ILookup<string, CsvRow> lines;

    /// <summary>Checks all that games will read of these tables. A mistake costs its own row, not the live in which it would be said.</summary>
    public GameTexts(Func<string, CsvTable> table)
    {
        this.table = table;
        lines = table("game_talk").Rows.ToLookup(row => row["On"]);
        foreach (var row in lines.SelectMany(rows => rows))
        {
            CheckMoves(row);
            if (row["Text"].Length > MostSigns)
                throw row.Error($"has a Text of {row["Text"].Length} signs, where up to {MostSigns} belong");
        }
        foreach (var row in table("quiz").Rows)
            _ = row.Name<LiveGameQuizAnswerType>("Answer");
        foreach (var row in table("minority").Rows)
            CheckChoices(row);
        foreach (var row in table("questions").Rows)
            CheckChoices(row, "replies");
    }

    static void CheckMoves(CsvRow row)
    {
        try
        {
            var evening = new Figures.Evening(row.NumberIfAny("PellomaId") ?? 1, 1, Vector2.Zero);
            evening.Do(0, Beats, row["moves"]);
            // Any other line may follow, and it may come before this one has ended.
            if (evening.Moves.Find(one => one.Move.Ends != Figures.Footing.Feet).Move is { } low)
                throw new FormatException($"'{low.Name}' ends on a knee, from which not every move can follow");
        }
        catch (Exception error) when (error is not SlipException)
        {
            throw row.Error($"can't be played: {error.Message}");
        }
    }

    /// <summary>Each choice has its share of the town's votes, and whatever else belongs to it.</summary>
    static void CheckChoices(CsvRow row, string? others = null)
    {
        // Games receive them in one text, with commas between them.
        if (row["Choices"].Contains(','))
            throw row.Error($"has a comma within \"{row["Choices"]}\", where only 、 can stand");
        var choices = row["Choices"].Split('|').Length;
        if (choices > MostChoices)
            throw row.Error($"has {choices} Choices, where up to {MostChoices} can be shown");
        var votes = row.Numbers("votes");
        if (votes.Length != choices || votes.Any(vote => vote < 0) || votes.Sum() == 0)
            throw row.ErrorIn("votes", $"where {choices} numbers between bars belong");
        if (others is not null && row[others].Split('|').Length != choices)
            throw row.ErrorIn(others, $"where {choices} texts between bars belong");
    }

    /// <summary>Chooses a line for one of these performers. Own words go before those that anybody may say, and a colleague's are better than none. Without any she keeps silent, and the game goes on.</summary>
    public GameLine Choose(string game, string occasion, int pellomaId, Random lot) =>
        Choose(game, occasion, pellomaId, lot, new HashSet<string>()) ?? new GameLine("wait");

    /// <summary>Null when all that fits has been said.</summary>
    public GameLine? Choose(string game, string occasion, int pellomaId, Random lot, IReadOnlySet<string> said)
    {
        CsvRow[] Fitting(string on) =>
            [.. lines[on].Where(row => row["PellomaId"] == "" || row["PellomaId"] == $"{pellomaId}")];
        var fitting = Fitting($"{game}.{occasion}");
        if (fitting.Length == 0)
            fitting = Fitting(occasion);
        if (fitting.Length == 0)
            fitting = [.. lines[$"{game}.{occasion}"]];
        if (fitting.Length == 0)
            Slips.Tell($"game_talk.csv, {game}.{occasion}", "has no line, so that nobody says a word there.");
        fitting = [.. fitting.Where(row => !said.Contains(row["Text"]))];
        if (fitting.Length == 0)
            return null;
        var own = fitting.Where(row => row["PellomaId"] != "").ToArray();
        if (own.Length > 0)
            fitting = own;
        var line = fitting[lot.Next(fitting.Length)];
        return new GameLine(line["moves"], line["Text"]);
    }

    public CsvTable Table(string name) => Slips.LeaveOutRows(() => table(name));
}

readonly record struct GameLine(string Moves, string Text = "")
{
    /// <summary>What stands in a `ShowTable`.</summary>
    public string Part => Text == "" ? Moves : $"{Moves}: {Text}";
}
