namespace Figures;

/// <summary>The pose of a figure without fixed limbs at one moment. Turns are in degrees, moves in metres; repeated calls for a joint add up.</summary>
public sealed class Puppet(Skeleton skeleton)
{
    const int Rate = 30;
    readonly Dictionary<string, Vector3> turns = [],
        moves = [],
        sizes = [];
    readonly Dictionary<string, (Quaternion Turn, Vector3 Move)> ridden = [];
    readonly Dictionary<string, float> moods = [];

    public Puppet Turn(string joint, float x = 0, float y = 0, float z = 0) =>
        Put(turns, joint, turns.GetValueOrDefault(joint) + new Vector3(x, y, z));

    public Puppet Move(string joint, float x = 0, float y = 0, float z = 0) =>
        Put(moves, joint, moves.GetValueOrDefault(joint) + new Vector3(x, y, z));

    public Puppet Size(string joint, float x, float y, float z) =>
        Put(sizes, joint, SizeOf(joint) * new Vector3(x, y, z));

    public Puppet Size(string joint, float by) => Size(joint, by, by, by);

    /// <summary>Stretches a joint upwards by a share (below 0: squashes it) and keeps its volume.</summary>
    public Puppet Stretch(string joint, float by)
    {
        var wide = 1 / MathF.Sqrt(1 + by);
        return Size(joint, wide, 1 + by, wide);
    }

    /// <summary>A blend shape of the face.</summary>
    public Puppet Mood(string name, float amount)
    {
        moods[name] = Math.Clamp(moods.GetValueOrDefault(name) + amount, 0, 1);
        return this;
    }

    /// <summary>Lets the joint `rider` follow another one that isn't its parent. The smaller `held`, the closer it stays to the middle, and upright.</summary>
    public Puppet Ride(string rider, string joint, float held = 1)
    {
        Vector3 place = skeleton[rider].Place - skeleton[joint].Place;
        var turn = Quaternion.Identity;
        for (var at = joint; at is not null && at != skeleton[rider].Parent; at = skeleton[at].Parent)
        {
            place =
                Vector3.Transform(place * SizeOf(at), TurnOf(at))
                + skeleton.Offset(skeleton[at])
                + moves.GetValueOrDefault(at);
            turn = TurnOf(at) * turn;
        }
        ridden[rider] = (
            Quaternion.Slerp(Quaternion.Identity, turn, held),
            place * held - skeleton.Offset(skeleton[rider])
        );
        return this;
    }

    Puppet Put(Dictionary<string, Vector3> of, string joint, Vector3 value)
    {
        of[joint] = value;
        return this;
    }

    Vector3 SizeOf(string joint) => sizes.GetValueOrDefault(joint, Vector3.One);

    Quaternion TurnOf(string joint)
    {
        var own = Angles.Turn(turns.GetValueOrDefault(joint));
        return ridden.TryGetValue(joint, out var carried) ? carried.Turn * own : own;
    }

    /// <summary>
    /// Plays acts on a skeleton. Every clip sets all joints that any of them moves, so that none is left as another clip had it;
    /// only those in <paramref name="free"/> stay where they are when a clip doesn't move them.
    /// </summary>
    public static IEnumerable<Clip> Play(
        Skeleton skeleton,
        string[] free,
        params IEnumerable<(string Name, float Seconds, Action<Puppet, float> Act)> acts
    )
    {
        var played = acts.Select(act => (act.Name, act.Seconds, Frames: Frames(skeleton, act.Seconds, act.Act)))
            .ToArray();
        var all = played.SelectMany(clip => clip.Frames).ToArray();
        var moved = Joints(all).Except(free).ToArray();
        foreach (var (name, seconds, frames) in played)
        {
            var clip = new Clip(name, 0, []);
            foreach (var joint in moved.Union(Joints(frames).Intersect(free)))
            {
                var track = clip.Tracks[joint] = new();
                var rest = skeleton.Offset(skeleton[joint]);
                if (all.Any(frame => frame.turns.ContainsKey(joint) || frame.ridden.ContainsKey(joint)))
                    Write(track.Turns, frame => frame.TurnOf(joint));
                if (all.Any(frame => frame.moves.ContainsKey(joint) || frame.ridden.ContainsKey(joint)))
                    Write(track.Places, frame =>
                        rest + frame.moves.GetValueOrDefault(joint) + frame.ridden.GetValueOrDefault(joint).Move
                    );
                if (all.Any(frame => frame.sizes.ContainsKey(joint)))
                    Write(track.Sizes, frame => frame.SizeOf(joint));
            }
            foreach (var mood in all.SelectMany(frame => frame.moods.Keys).Distinct())
                Write(clip.Moods[mood] = [], frame => frame.moods.GetValueOrDefault(mood));
            yield return clip;

            void Write<T>(SortedDictionary<float, T> track, Func<Puppet, T> value)
                where T : IEquatable<T>
            {
                T[] values = [.. frames.Select(value)];
                var last = values.Length - 1;
                for (var i = 0; i <= last; i++)
                    if (i == 0 || i == last || !values[i].Equals(values[i - 1]) || !values[i].Equals(values[i + 1]))
                        track[i * seconds / last] = values[i];
            }
        }
    }

    static IEnumerable<string> Joints(IEnumerable<Puppet> frames) =>
        frames
            .SelectMany(frame =>
                frame.turns.Keys.Concat(frame.moves.Keys).Concat(frame.sizes.Keys).Concat(frame.ridden.Keys)
            )
            .Distinct();

    static Puppet[] Frames(Skeleton skeleton, float seconds, Action<Puppet, float> act)
    {
        var last = (int)MathF.Round(seconds * Rate);
        return
        [
            .. Enumerable
                .Range(0, last + 1)
                .Select(i =>
                {
                    var puppet = new Puppet(skeleton);
                    act(puppet, (float)i / last);
                    return puppet;
                }),
        ];
    }
}
