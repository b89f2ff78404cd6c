using Brevant.Live;

namespace LocalServers.Performers;

/// <summary>Opens the curtain of a stage, or what stands for one, when a song begins, and closes it afterwards.</summary>
sealed class CurtainTrack(Playbill playbill)
{
    const int Interval = 1000;

    Act? shown;

    public void Play(WrittenTrack track, long tick)
    {
        var (act, time) = playbill.At(tick);
        if (act == shown && tick % Interval != 0)
            return;
        shown = act;
        var isOpen = act.Song is not null;
        // Viewers who come late find the curtain as it has been since the last change.
        var since = tick - time;
        while (
            since > Playbill.FirstTick
            && playbill.At(since - 1) is var (before, length)
            && before.Song is not null == isOpen
        )
            since -= length + 1;
        track.Record(
            new InstrumentAnimatorEventData
            {
                Revision = since,
                OccuredTick = since,
                ParamStr =
                    isOpen ? "Open"
                    : since <= Playbill.FirstTick ? "Closed"
                    : "Close",
                Speed = 1,
            },
            tick
        );
        // Nothing of the stage stands in a neighbour's room.
        track.Record(StageThing.Standing(default, act.Game is VisitHost ? 0 : 1), tick);
    }
}
