using Brevant.Net;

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

    /// <summary>Each part leads to the one with the next number.</summary>
    StoryPart[] ReadStory()
    {
        var table = Table("episodes");
        StoryPart[] parts = [.. table.Rows.Select(row => new StoryPart(row))];
        foreach (var (i, part) in parts.Index())
            if (part.Episode.MainEpisodeId != i + 1)
                throw table.Error($"lacks the part {i + 1}, or has it elsewhere than after part {i}");
            else if (!HasStory(part.Script) || i > 0 && string.CompareOrdinal(part.Script, parts[i - 1].Script) <= 0)
                throw table
                    .Rows[i]
                    .Error(
                        $"needs a text of its own, with a later number than the part before: stories/{part.Script}.txt"
                    );
        if (parts.LastOrDefault() is not { Episode.IsAfterStory: true })
            throw table.Error("lacks its last part, which goes on for ever");
        foreach (var flag in StoryPart.Lessons)
            if (!Array.Exists(parts, part => part.Flags.Contains(flag)))
                throw table.Error($"lacks the flag {flag}, for which the town waits");
        return parts;
    }

    SideStory ReadSideStory(CsvRow row) =>
        HasStory($"Other/{row.Number("SideEpisodeId"):D8}")
            ? new SideStory(row)
            : throw row.Error($"has the SideEpisodeId {row["SideEpisodeId"]}, for which stories/Other has no text");

    bool HasStory(string name) => File.Exists(Path.Combine(content, "stories", $"{name}.txt"));

    QuestRule[] ReadQuests()
    {
        var table = Table("quests");
        QuestRule[] quests =
        [
            .. table.Rows.Select(row => new QuestRule(row, this)),
            .. Table("prefecture_quests").Rows.Select(row => new QuestRule(row, Tables.GiftItemList)),
        ];
        var first = Numbers.QuestIdForTutorial;
        var lesson = Array
            .Find(Story, part => part.Episode.ClearConditionType == ClearConditionType.ShowSignboard)
            ?.Episode.MainEpisodeId;
        return Array.Exists(quests, rule => rule.Quest.QuestId == first && rule.Part <= lesson)
            ? quests
            : throw table.Error(
                $"lacks the quest {first} (QuestIdForTutorial in constants.csv) for part {lesson}, in which the story shows what quests are"
            );
    }
}
