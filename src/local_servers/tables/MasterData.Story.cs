using Brevant.Net;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>What there is to do: the story's parts, the small stories and the quests.</summary>
public sealed partial class MasterData
{
    public EnemyKind[] EnemyKinds { get; }

    /// <summary>The main story's parts in their order.</summary>
    internal StoryPart[] Story { get; }

    /// <summary>The small stories in the order in which they are told.</summary>
    internal SideStory[] SideStories { get; }

    /// <summary>The quests in the order in which they open; those of the prefectures come last.</summary>
    internal QuestRule[] Quests { get; }

    /// <summary>What is said beside the walk, by its occasions.</summary>
    internal ILookup<MapGeneralTalkType, TownTalk> Talks { get; }

    StoryPart[] ReadStory()
    {
        var table = Table("episodes");
        StoryPart[] parts = [.. table.Rows.Select(row => new StoryPart(row, EnemyKinds))];
        CheckOrder(table, parts);
        foreach (var flag in StoryPart.Lessons)
            if (!Array.Exists(parts, part => part.Flags.Contains(flag)))
                throw table.Error($"lacks the flag {flag}, for which the town waits");
        return parts;
    }

    /// <summary>Each part leads to the one with the next number, and the last one goes on for ever.</summary>
    void CheckOrder(CsvTable table, StoryPart[] parts)
    {
        var before = "";
        foreach (var (i, part) in parts.Index())
        {
            var row = table.Rows[i];
            if (part.Episode.MainEpisodeId != i + 1)
                throw table.Error($"lacks the part {i + 1}, or has it elsewhere than after part {i}");
            if (!HasStory(part.Script) || string.CompareOrdinal(part.Script, before) <= 0)
                throw row.Error(
                    $"needs a text of its own, with a later number than the part before: stories/{part.Script}.txt"
                );
            if (part.Episode.IsAfterStory != (i == parts.Length - 1))
                throw row.ErrorIn("ClearConditionType", "but WorldAfterClear is for the last part, and for no other");
            before = part.Script;
        }
        // Who has travelled there is away until a later part leads home: nobody would wait for him in his town any more.
        if (
            Array.FindLast(parts, part => part.Place is PlaceKind.FarStation or PlaceKind.HomeStation) is
            { Place: PlaceKind.FarStation }
        )
            throw table.Error("has no HomeStation for place after its last FarStation");
    }

    /// <summary>The game finds a story's text by its teller and number: of two that are alike it would tell the first one twice.</summary>
    SideStory[] ReadSideStories()
    {
        HashSet<(int, int)> known = [];
        List<SideStory> stories = [];
        foreach (var row in Table("side_episodes").Rows)
        {
            var story = ReadSideStory(row);
            if (!known.Add((story.Episode.PellomaId, story.Episode.EpisodeNum)))
                throw row.Error("has the PellomaId and the EpisodeNum of another story");
            stories.Add(story);
        }
        return [.. stories];
    }

    SideStory ReadSideStory(CsvRow row) =>
        HasTale(row.Number("SideEpisodeId"))
            ? new SideStory(row, PartBefore(row))
            : throw row.Error($"has the SideEpisodeId {row["SideEpisodeId"]}, for which stories/Other has no text");

    /// <summary>The part of the story that must be over before something opens; 0 for none. The last one never is.</summary>
    internal int PartBefore(CsvRow row) =>
        (row.NumberIfAny("part") ?? 0) is var part && part < Story.Length
            ? part
            : throw row.ErrorIn("part", $"where {Story.Length - 1} is the last part of the story that ends");

    /// <summary>The small stories of a performer by their numbers, in the order of the album: what he tells in the town, and how quests end.</summary>
    internal int[] TalesOf(int performer) =>
        [
            .. from story in SideStories where story.Episode.PellomaId == performer select story.Episode.SideEpisodeId,
            .. from rule in Quests where rule.Tale > 0 && rule.Teller == performer select rule.Tale,
        ];

    /// <summary>Whether a small story with this number is written.</summary>
    internal bool HasTale(int number) => HasStory($"Other/{number:D8}");

    bool HasStory(string name) => File.Exists(Path.Combine(content, "stories", $"{name}.txt"));

    ILookup<MapGeneralTalkType, TownTalk> ReadTalks()
    {
        var table = Table("talks");
        var talks = table.Rows.Select((row, i) => new TownTalk(row, i + 1)).ToLookup(talk => talk.Type);
        foreach (var type in TownTalk.Lessons)
            if (!talks[type].Any(talk => talk is { Params: "", Chapter: null }))
                Slips.Tell(
                    table.Source,
                    $"lacks a talk of the Type {type} for all parts, after which the game explains something."
                );
        return talks;
    }

    QuestRule[] ReadQuests()
    {
        var table = Table("quests");
        QuestRule[] quests =
        [
            .. table.Rows.Select(row => new QuestRule(row, this)),
            .. Table("prefecture_quests").Rows.Select(row => new QuestRule(row, Tables)),
        ];
        var first = Numbers.QuestIdForTutorial;
        var lesson = Array
            .Find(Story, part => part.Episode.ClearConditionType == ClearConditionType.ShowSignboard)
            ?.Episode.MainEpisodeId;
        var rule = Array.Find(quests, rule => rule.Quest.QuestId == first && rule.Part <= lesson)
            ?? throw table.Error(
                $"lacks the quest {first} (QuestIdForTutorial in constants.csv) for part {lesson}, in which the story shows what quests are"
            );
        return rule.IsForEverybody
            ? quests
            : throw table.Error(
                $"has a quest {first} (QuestIdForTutorial in constants.csv) that not everybody can do at once: it needs a place near by, the RequiredAmount 1, no prefecture and no hours"
            );
    }
}
