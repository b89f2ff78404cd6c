using Brevant.Net;

namespace LocalServers.Game;

/// <summary>
/// What is explained to a player, and when: one thing at a time.
/// At home the next one comes with each visit. In the town he has some minutes after each to try it out, and the same after a scene.
/// </summary>
static class Lessons
{
    static readonly TimeSpan s_Pause = TimeSpan.FromMinutes(5);

    /// <summary>The part of the story that ends with a whole bouquet.</summary>
    const int BouquetPart = 1;

    /// <summary>The item that a player gets with his first lesson about something, because he needs it there.</summary>
    static readonly Dictionary<DividedTutorialFlag, int> s_Needed = new()
    {
        [DividedTutorialFlag.StartFishingEpisode] = FishingRules.FirstRod,
        [DividedTutorialFlag.Consume70PercentOfStamina] = ConsumableItem.MaxRecoverItemID,
        [DividedTutorialFlag.OutOfStamina] = ConsumableItem.MaxRecoverItemID,
    };

    /// <summary>Begins one in the town. False while it is too early for that.</summary>
    public static bool Begin(Call call)
    {
        if (call.Since(call.Find<LastScene>()?.At ?? default) < s_Pause)
            return false;
        PutOff(call);
        return true;
    }

    /// <summary>Called for a scene: the next lesson in the town waits.</summary>
    public static void PutOff(Call call) => call.Save(new LastScene { At = call.Now });

    /// <summary>First the way to the lives, once there is a bouquet to give; then what follows when it has been given; then the furniture.</summary>
    public static void TeachAtHome(Call call)
    {
        if (!Story.IsOver(call, BouquetPart))
            return;
        if (!call.HasDone(DividedTutorialFlag.OpenLive))
            Teach(call, DividedTutorialFlag.OpenLive);
        else if (
            !SpeakOfFirstLive(call)
            && Story.Part(call).Episode.EpisodeNum >= call.Master.Numbers.MyRoomStartEpisodeNum
        )
            Teach(call, DividedTutorialFlag.OpenMyRoom);
    }

    /// <summary>Lets him hear about his bouquet once it has been given, wherever he goes after that live. False when there is nothing to tell.</summary>
    public static bool SpeakOfFirstLive(Call call)
    {
        var isNews =
            Story.IsOver(call, BouquetPart)
            && Story.Progress(call).MainEpisodeId != BouquetPart
            && !call.HasDone(DividedTutorialFlag.FirstWatchedLive);
        if (isNews)
            Teach(call, DividedTutorialFlag.FirstWatchedLive);
        return isNews;
    }

    /// <summary>Makes the client explain something new. The flag is kept only when the client reports the end (`End`), so a player who closes the game before sees it again.</summary>
    static void Teach(Call call, DividedTutorialFlag flag)
    {
        var user = call.User;
        user.DividedTutorialFlag |= 1L << (int)flag - 1;
        call.Tell(user);
    }

    /// <summary>The client reports what it has explained, or begins to explain.</summary>
    public static void End(Call call, DividedTutorialFlag flag)
    {
        if (call.HasDone(flag))
            return;
        // Also when the bag is full: the lesson looks for it there.
        if (s_Needed.TryGetValue(flag, out var item))
            new Holdings(call).Add(CommonItem.Of(CommonItemType.ConsumableItem, item), 1);
        if (flag == DividedTutorialFlag.UseTutorialRecoveryItem)
            Walk.EndLesson(call);
        call.Raise(flag);
    }

    /// <summary>When the town last explained something, or played a scene.</summary>
    [Serializable]
    class LastScene
    {
        public DateTime At;
    }
}
