using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// What is said beside the walk. Rules name the occasion, and the game plays the talk that comes with the answer.
static class Talks
{
    const string Scripts = "Tutorial/Scripts/";

    /// Seconds after which it is too late for it.
    const int Patience = 60;

    public static void Tell(Call call, MapGeneralTalkType type, string with = "")
    {
        int chapter = Story.Part(call).Episode.EpisodeNum;
        var fitting = call
            .Master.Talks[type]
            .Where(talk => talk.Params == with && (talk.Chapter == null || talk.Chapter == chapter))
            .ToArray();
        // What belongs to the chapter is said first, then one after another.
        var heard = call.Find<Heard>($"{type}{with}") ?? new Heard();
        var next = fitting
            .Where(talk => talk.Pause is { } pause ? call.Now - heard.At >= pause : heard.Count == 0)
            .OrderByDescending(talk => talk.Chapter != null && Array.IndexOf(heard.Ids, talk.Id) < 0)
            .ThenBy(talk => Array.IndexOf(heard.Ids, talk.Id))
            .FirstOrDefault();
        if (next == null)
            return;
        call.Save(
            new Heard
            {
                At = call.Now,
                Count = heard.Count + 1,
                Ids = [.. heard.Ids.Where(id => id != next.Id), next.Id],
            },
            $"{type}{with}"
        );
        call.Tell(
            new MapGeneralTalk
            {
                MapGeneralTalkId = next.Id,
                Type = type,
                Params = with,
                AssetPath = Scripts + next.Name,
                Ttl = Patience,
            }
        );
    }

    /// Of one occasion, the last talk at the end.
    [Serializable]
    class Heard
    {
        public DateTime At;
        public int Count;
        public int[] Ids = [];
    }
}
