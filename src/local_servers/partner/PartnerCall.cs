using System.Collections;
using Engine;

namespace LocalServers.Partner;

/// A performer phones one viewer after another, until one comes.
sealed class PartnerCall(PartnerStage stage)
{
    /// Seconds that a phone rings, with one for the way, and that who has answered may need until he is there.
    public const float RingTime = 12,
        ArrivalTime = 60;

    double end;

    /// Who was called last; null while the servers choose.
    public Viewer? Viewer { get; private set; }

    /// False as soon as he has refused, or has had time enough.
    public bool IsAwaited => Clock.RealTime < end;

    public IEnumerator Choose()
    {
        Viewer = null;
        stage.Tell("who");
        yield return WaitFor.While(() => Viewer is null);
        end = Clock.RealTime + RingTime;
    }

    /// Takes what the servers say about him. His phone may ring later than the others see it.
    public void Take(string order)
    {
        if (Viewer.Read(order) is { } called)
            Viewer = called;
        else if (order == PartnerOrder.Rings)
            end = Clock.RealTime + RingTime;
        else if (order == PartnerOrder.Answered)
            Answer();
        else if (order == PartnerOrder.Refused)
            end = 0;
    }

    public void Answer() => end = Clock.RealTime + ArrivalTime;
}
