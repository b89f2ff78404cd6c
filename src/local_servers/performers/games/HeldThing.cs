using Brevant.Live;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>A thing in a performer's hand; unless told otherwise it points where her arm does.</summary>
sealed class HeldThing(int pellomaId, string thing, GrabHandType hand = GrabHandType.Right)
{
    const int Interval = 200,
        FirstLeft = 10;

    /// <summary>How the thing is turned in the hand.</summary>
    public Quaternion Turn { get; init; } =
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, hand == GrabHandType.Right ? -MathF.PI / 2 : MathF.PI / 2);

    /// <summary>Where she stands, if it comes and goes with an effect around her.</summary>
    public Vector3? Place { get; init; }

    /// <summary>How much larger she holds it than it was built; only for what has a place.</summary>
    public float Size { get; init; } = 1;

    public AppearanceType Effect { get; init; } = AppearanceType.Common;

    public InstrumentTrackInfo Appear() => Appear(true);

    /// <summary>Announces the thing, or an empty hand when she only gets it later.</summary>
    public InstrumentTrackInfo Appear(bool isThere) => StageThing.Announce(TrackId, isThere ? thing : "");

    /// <summary>Announces that the thing comes or goes with an effect.</summary>
    public InstrumentTrackInfo Appear(InstrumentState state, long tick) =>
        StageThing.Announce(TrackId, thing, Place!.Value, Effect, state, tick);

    int TrackId => TrackIds.OfThing(hand == GrabHandType.Right ? pellomaId : FirstLeft + pellomaId);

    public void Play(WrittenTrack track, long tick)
    {
        if (tick % Interval != 0)
            return;
        // A thing without a place of its own would wait until the effect is over.
        if (Place is { } place)
            track.Record(StageThing.Standing(place, Size), tick);
        track.Record(
            new InstrumentGrabMediaData
            {
                PellomaID = pellomaId,
                IsGrab = true,
                HandType = (int)hand,
                PositionOffset = new HalfVector3(0, 0, 0),
                RotateOffset = new HalfQuaternion(Turn),
            },
            tick
        );
    }
}
