using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// A part of a live, as it is written: who is on the stage, what is heard and seen. All times are milliseconds from its beginning.
sealed record Act(string Name, string Title, int Length)
{
    /// Packets of sound, 20 ms each; silence where there are none.
    public IReadOnlyList<ReadOnlyMemory<byte>> Sound { get; init; } = [];
    public IReadOnlyList<Actor> Actors { get; init; } = [];
    public ICameraWork Camera { get; init; } = new StillCamera();

    /// Whatever else comes, changes or goes.
    public IReadOnlyList<Cue> Cues { get; init; } = [];
}

/// At its moment a track is announced or changes, or ends. The information is made anew for each performance.
sealed record Cue(int At, Func<TrackInfo> Info, bool Ends = false);

/// How the stage is seen at each moment.
interface ICameraWork
{
    Shot At(int time);
}

/// Another number is another cut. The angle of view is its height in degrees.
readonly record struct Shot(int Cut, Vector3 Position, Vector3 Target, float Angle);

sealed class StillCamera : ICameraWork
{
    public Shot At(int time) => new(0, new Vector3(0, 1.26f, 5.3f), new Vector3(0, .35f, 0), 46);
}
