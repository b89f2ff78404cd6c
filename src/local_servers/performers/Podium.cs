using Brevant.Live;

namespace LocalServers.Performers;

/// <summary>Where those stand for whom the stage has no room in one row: behind the others, and above their heads.</summary>
static class Podium
{
    const string Model = "Podium";

    /// <summary>How many have room on the stage without it.</summary>
    const int Room = 5;
    const float Height = .5f,
        Edge = -.5f;

    public static readonly Vector2[] Places =
    [
        new(.53f, -1.05f),
        new(-.53f, -1.05f),
        new(0, -1.05f),
        new(1.06f, -1.05f),
        new(-1.06f, -1.05f),
    ];

    public static bool IsFor(int cast) => cast > Room;

    /// <summary>A mark as a position: x to the performer's left, y up, z forward. Behind the others it is raised.</summary>
    public static Vector3 Raise(Vector2 place, int cast) =>
        new(place.X, IsFor(cast) && place.Y < Edge ? Height : 0, place.Y);

    public static InstrumentTrackInfo Appear() => StageThing.Announce(TrackIds.Podium, Model);
}
