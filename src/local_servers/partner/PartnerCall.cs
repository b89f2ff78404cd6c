using System.Collections;
using Engine;

namespace LocalServers.Partner;

/// <summary>A performer phones one viewer after another, until one comes.</summary>
sealed class PartnerCall(PartnerStage stage)
{
    /// <summary>Seconds that a phone rings, with one for the way, and that who has answered may need until he is there.</summary>
    public const float RingTime = 12,
        ArrivalTime = 60;

    double end;

    /// <summary>Who was called last; null while the servers choose.</summary>
    public Viewer? Viewer { get; private set; }

    /// <summary>False as soon as he has refused, or has had time enough.</summary>
    public bool IsAwaited => Clock.RealTime < end;

    public IEnumerator Choose()
    {
        Viewer = null;
        stage.Tell("who");
        yield return WaitFor.While(() => Viewer is null);
        end = Clock.RealTime + RingTime;
    }

    /// <summary>Takes what the servers say about him. His phone may ring later than the others see it.</summary>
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
