using System.Text.RegularExpressions;
using LocalServers.Tables;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>A step of a scene: what somebody says or is asked, or an operation by its name.</summary>
abstract record StoryStep
{
    /// <summary>Where it stands in the text, counted from 1.</summary>
    public int Line { get; init; }

    /// <summary>The steps of which only some come, by what the player answers.</summary>
    public virtual IEnumerable<StoryStep> Inner => [];
}

/// <summary>`Words` stand before the colon: moves, moods and shots.</summary>
record StoryLine(string Who, string[] Words, string Text) : StoryStep;

sealed record StoryQuestion(string Who, string[] Words, string Text, (string Label, StoryStep[] Steps)[] Answers)
    : StoryLine(Who, Words, Text)
{
    public override IEnumerable<StoryStep> Inner => Answers.SelectMany(answer => answer.Steps);
}

/// <summary>What comes of the answer that the player gave on the way here; nothing if nobody asked him, or he didn't listen.</summary>
sealed record StoryMemory((string Label, StoryStep[] Steps)[] Answers) : StoryStep
{
    public override IEnumerable<StoryStep> Inner => Answers.SelectMany(answer => answer.Steps);
}

sealed record StoryOrder(string Operation, string[] Values) : StoryStep
{
    /// <summary>The order points at something that the player sees behind the people.</summary>
    public bool PointsAtScreen => Operation.StartsWith("BgFocus");

    /// <summary>The order is a cut-scene.</summary>
    public bool IsCutScene => Operation == "SequenceStart";

    /// <summary>The order has the screen to itself until it is over, or until the player has answered.</summary>
    public bool HasScreen =>
        PointsAtScreen || IsCutScene || Operation is StoryOrders.Picture or StoryOrders.Choice or StoryOrders.Confirm;
}

/// <summary>People in one place. A step back goes to the paragraph before.</summary>
sealed record StoryScene(string Place, string Hour, string? Music, (string Who, string Spot)[] People)
{
    public int Line { get; init; }
    public List<StoryStep[]> Paragraphs { get; } = [];
}

/// <summary>A piece of a story: `start`, `arrival` and `end` have scenes. `way` has talk while walking, or a scene by its name, each with what it waits for ("near 300").</summary>
sealed record StoryPiece(string Name)
{
    public List<StoryScene> Scenes { get; } = [];
    public List<(string When, StoryStep[] Steps)> Talks { get; } = [];
}

/// <summary>A story as it is written: `content/stories`. An error names the line.</summary>
static partial class StoryText
{
    static readonly string[] PieceNames = ["start", "way", "arrival", "end"];

    const string Memory = "answered";

    public static StoryPiece[] Read(string text)
    {
        if (text.Contains(CsvTable.Unreadable))
            throw new FormatException("this isn't written in UTF-8, as which all stories are saved");
        List<StoryPiece> pieces = [];
        StoryScene? scene = null;
        var when = "";
        foreach (var block in Blocks(text))
        {
            var rest = block;
            if (PieceNames.Contains(rest[0].Text))
            {
                if (pieces.Exists(known => known.Name == rest[0].Text))
                    throw Error(rest[0], "the story has this piece already, and all its scenes belong there");
                pieces.Add(new StoryPiece(rest[0].Text));
                scene = null;
                when = "";
                rest = rest[1..];
            }
            if (pieces.Count == 0)
                pieces.Add(new StoryPiece(""));
            var piece = pieces[^1];
            if (rest.Length > 0 && piece.Name == "way")
            {
                if (Condition().IsMatch(rest[0].Text))
                {
                    when = rest[0].Text;
                    rest = rest[1..];
                }
                if (rest.Length > 0)
                    piece.Talks.Add((when, Steps(rest)));
            }
            else if (rest.Length > 0 && rest[0].Text.StartsWith("scene "))
                piece.Scenes.Add(scene = Scene(rest));
            else if (rest.Length > 0)
                (scene ?? throw Error(rest[0], "this belongs to no scene")).Paragraphs.Add(Steps(rest));
        }
        return [.. pieces];
    }

    readonly record struct Line(int Number, int Indent, string Text);

    /// <summary>What stands between empty lines, without remarks. Wide spaces, which Japanese keyboards write, are as good as others.</summary>
    static IEnumerable<Line[]> Blocks(string text)
    {
        List<Line> block = [];
        var number = 0;
        foreach (var line in text.Replace("\r", "").Replace("\t", "  ").Replace('\u3000', ' ').Split('\n').Append(""))
        {
            number++;
            if (line.StartsWith('#'))
                continue;
            if (line.Trim() != "")
                block.Add(new Line(number, line.Length - line.TrimStart(' ').Length, line.Trim()));
            else if (block.Count > 0)
            {
                yield return [.. block];
                block.Clear();
            }
        }
    }

    static StoryScene Scene(Line[] block)
    {
        if (
            block[0].Text.Split(' ') is not ([_, var place, var hour, .. var music] and { Length: <= 4 })
            || block.Length > 2
        )
            throw Error(block[0], "a scene has a place, an hour and its music, and below that its people");
        // Without people one hears them, and sees the place.
        var people = block[1..]
            .SelectMany(line => line.Text.Split(',', StringSplitOptions.TrimEntries))
            .Select(one =>
                one.Split(' ') is [var who, var spot] ? (who, spot) : throw Error(block[1], $"where is {one}?")
            );
        return new StoryScene(place, hour, music.FirstOrDefault(), [.. people]) { Line = block[0].Number };
    }

    static StoryStep[] Steps(ReadOnlySpan<Line> block)
    {
        List<StoryStep> steps = [];
        while (block.Length > 0)
        {
            var count = 1;
            while (count < block.Length && block[count].Indent > block[0].Indent)
                count++;
            steps.Add(Step(block[0], block[1..count]) with { Line = block[0].Number });
            block = block[count..];
        }
        return [.. steps];
    }

    static StoryStep Step(Line line, ReadOnlySpan<Line> inner)
    {
        if (line.Text == Memory)
            return new StoryMemory(Answers(inner));
        if (Speech().Match(line.Text) is not { Success: true } speech)
            return line.Text.Split(' ') is [var operation, .. var values] && inner.Length == 0
                ? new StoryOrder(operation, values)
                : throw Error(line, "nothing belongs below an operation");
        var words = speech.Groups["words"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var text = speech.Groups["text"].Value;
        if (words is ["ask", .. var asked])
            return asked is [var who, .. var how] && inner.Length > 0
                ? new StoryQuestion(who, how, text, Answers(inner))
                : throw Error(line, "a question says who asks, and has its answers below it");
        foreach (var more in inner)
            text += Operation().IsMatch(more.Text)
                ? throw Error(more, "an operation begins where spoken lines do, or it is read out")
                : "\n" + more.Text;
        return new StoryLine(words[0], words[1..], text);
    }

    static (string, StoryStep[])[] Answers(ReadOnlySpan<Line> inner)
    {
        List<(string, StoryStep[])> answers = [];
        while (inner.Length > 0)
        {
            var count = 1;
            while (count < inner.Length && inner[count].Indent > inner[0].Indent)
                count++;
            answers.Add((inner[0].Text, Steps(inner[1..count])));
            inner = inner[count..];
        }
        return [.. answers];
    }

    static FormatException Error(Line line, string text) => new($"line {line.Number}, \"{line.Text}\": {text}");

    [GeneratedRegex("^([A-Z][a-z]+){2,}( |$)")]
    private static partial Regex Operation();

    [GeneratedRegex("^(?<words>[^:：]+)[:：] ?(?<text>.*)$")]
    private static partial Regex Speech();

    [GeneratedRegex(@"^((near|battles) \d+|inside)$")]
    private static partial Regex Condition();
}
