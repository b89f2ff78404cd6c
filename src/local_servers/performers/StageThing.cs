using Brevant.Live;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>What viewers are told of a thing on the stage.</summary>
static class StageThing
{
    /// <summary>Says that the thing is there, by the name of its template.</summary>
    public static InstrumentTrackInfo Announce(int trackId, string thing, Vector3 place = default) =>
        new()
        {
            TrackID = trackId,
            ObjID = thing,
            Name = thing,
            StateInfo = new InstrumentStateInfo { State = InstrumentState.Normal },
            InitialScale = new HalfVector3(Vector3.One),
            InitialRotation = new HalfQuaternion(Quaternion.Identity),
            InitialPosition = new HalfVector3(place),
        };

    /// <summary>The same with an effect in which it comes, or goes.</summary>
    public static InstrumentTrackInfo Announce(
        int trackId,
        string thing,
        Vector3 place,
        AppearanceType effect,
        InstrumentState state,
        long tick
    )
    {
        var info = Announce(trackId, thing, place);
        info.StateInfo = new InstrumentStateInfo { State = state, Tick = tick };
        info.Appearance = new ApperanceInfo { Appearance = effect, Scale = 1 };
        return info;
    }

    /// <summary>Where it stands from now on, and how large.</summary>
    public static TransformMediaData Standing(Vector3 place, float scale = 1, float yaw = 0) =>
        new()
        {
            Position = new HalfVector3(place),
            Rotation = new HalfQuaternion(Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw)),
            Scale = new HalfVector3(new Vector3(scale)),
        };
}
