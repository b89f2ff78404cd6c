using Brevant.Net;

namespace LocalServers.Game;

/// How far a user has walked on a day. Once a day he may come further than on the last one.
[Serializable]
class WalkOfDay
{
    /// Metres that a walk goes at least.
    const double ShortestWalk = 500;

    public DateTime Day;
    public double Metres,
        Before;
    public bool IsFarther;

    public static void Count(Call call, UserMovement[]? movements)
    {
        var today = call.Find<WalkOfDay>() ?? new WalkOfDay();
        if (today.Day != call.Now.Date)
            today = new WalkOfDay { Day = call.Now.Date, Before = today.Metres };
        today.Metres += movements?.Sum(step => step.DistanceMoved) ?? 0;
        if (!today.IsFarther && today.Metres > Math.Max(today.Before, ShortestWalk))
        {
            today.IsFarther = true;
            Deeds.Report(call, Deed.WalkFarther);
        }
        call.Save(today);
    }
}
