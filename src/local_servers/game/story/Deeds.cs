using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The one place to which all rules report what a user did. Quests, the story and all else that waits for deeds hear of it here.</summary>
static class Deeds
{
    /// <summary>Some answers carry the quests that this cleared; other quests wait in the list, with a notice.</summary>
    public static (Quest[] Cleared, Quest[] Progressed) Report(Call call, Deed deed, params string[] with) =>
        Report(call, deed, 1, with);

    public static (Quest[] Cleared, Quest[] Progressed) Report(Call call, Deed deed, int times, params string[] with)
    {
        Story.Hear(call, deed, with, times);
        Talks.Hear(call, deed);
        GameRecords.Hear(call, deed, with, times);
        return Quests.Hear(call, deed, with, times);
    }
}
