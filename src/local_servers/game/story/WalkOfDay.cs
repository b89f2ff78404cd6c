using Brevant.Net;

namespace LocalServers.Game;

/// <summary>How far a user has walked on a day. Each part of the way that is more than all of yesterday's counts for quests, once he has walked for them.</summary>
[Serializable]
class WalkOfDay
{
    /// <summary>Metres that he walks at least with such a quest.</summary>
    const double ShortestWalk = 500;

    public DateTime Day;
    public double Metres,
        Before;

    /// <summary>What he had walked on this day when a quest first asked for it.</summary>
    public double? Asked;

    public static void Count(Call call, UserMovement[]? movements)
    {
        var today = call.Find<WalkOfDay>() ?? new WalkOfDay();
        if (today.Day != call.Now.Date)
            today = new WalkOfDay
            {
                Day = call.Now.Date,
                Before = today.Day == call.Now.Date.AddDays(-1) ? today.Metres : 0,
            };
        if (Quests.Open(call).Any(rule => rule.Deed == Deed.WalkFarther))
            today.Asked ??= today.Metres;
        var way = movements?.Sum(step => step.DistanceMoved) ?? 0;
        today.Metres += way;
        if (way > 0 && today.Metres > today.Before && today.Metres - today.Asked > ShortestWalk)
            Deeds.Report(call, Deed.WalkFarther);
        call.Save(today);
    }
}
