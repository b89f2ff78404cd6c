using Brevant.Net;

namespace LocalServers.Game;

/// <summary>How far a user has walked on a day. Each part of the way that is more than all of yesterday's counts for quests.</summary>
[Serializable]
class WalkOfDay
{
    /// <summary>Metres that a walk goes at least.</summary>
    const double ShortestWalk = 500;

    public DateTime Day;
    public double Metres,
        Before;

    public static void Count(Call call, UserMovement[]? movements)
    {
        var today = call.Find<WalkOfDay>() ?? new WalkOfDay();
        if (today.Day != call.Now.Date)
            today = new WalkOfDay
            {
                Day = call.Now.Date,
                Before = today.Day == call.Now.Date.AddDays(-1) ? today.Metres : 0,
            };
        var way = movements?.Sum(step => step.DistanceMoved) ?? 0;
        today.Metres += way;
        if (way > 0 && today.Metres > Math.Max(today.Before, ShortestWalk))
            Deeds.Report(call, Deed.WalkFarther);
        call.Save(today);
    }
}
