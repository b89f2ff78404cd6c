/*
 * Builds the album from the master data: one set for each performer who has tales, its pages
 * numbered from 1. A page takes its name and text from a side story, or else from the quest tied
 * to the tale. Building it also changes saved state, since a known page is marked as shown.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The album of small stories: those that performers tell in the town, and those with which quests end.</summary>
static class Tales
{
    public static SideEpisodeSet[] Album(Call call) =>
        [
            .. from performer in call.Master.Performers
            let tales = call.Master.TalesOf(performer.PellomaId)
            where tales.Length > 0
            select new SideEpisodeSet
            {
                PellomaId = performer.PellomaId,
                Episodes = [.. tales.Select((tale, i) => Page(call, performer.PellomaId, tale, i + 1))],
            },
        ];

    /// <summary>
    /// Open is asked only about a known tale, because it saves a mark: a locked one marked early
    /// would never turn up as unread.
    /// </summary>
    static SideEpisode Page(Call call, int performer, int tale, int number)
    {
        var (name, description, isKnown) = Find(call, tale);
        return new SideEpisode
        {
            SideEpisodeId = tale,
            PellomaId = performer,
            EpisodeNum = number,
            Name = name,
            Description = description,
            Status = isKnown ? Open(call, tale) : SideEpisodeStatus.Lock,
        };
    }

    static (string Name, string Description, bool IsKnown) Find(Call call, int tale)
    {
        if (Array.Find(call.Master.SideStories, story => story.Episode.SideEpisodeId == tale) is { } told)
            return (told.Episode.Name, told.Episode.Description, SideStories.IsTold(call, told));
        // A tale that is no side story must have a quest rule; it is known once that quest is
        // Received.
        var quest = Quests.For(call, Array.Find(call.Master.Quests, rule => rule.Tale == tale)!);
        return (quest.Title, quest.Description, quest.Status == QuestStatus.Received);
    }

    /// <summary>A story that the player has heard since he last opened the album is unread, once.</summary>
    static SideEpisodeStatus Open(Call call, int tale)
    {
        var id = tale.ToString();
        if (call.Find<Shown>(id) is not null)
            return SideEpisodeStatus.Cleared;
        call.Save(new Shown(), id);
        return SideEpisodeStatus.Unread;
    }

    [Serializable]
    class Shown;
}
