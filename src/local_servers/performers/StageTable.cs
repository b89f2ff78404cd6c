using Brevant.Live;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>
/// What stands on the stage and what performers hold, from the third column of a show: behind the light each word names a thing below `Live/Track/Objects`.
/// "Windows=19" stands there in its state 19, and "Umbrella:2" is in the second performer's left hand. It is there until a row names other things; "-" clears the stage.
/// </summary>
sealed class StageTable
{
    /// <summary>Milliseconds in which a thing unfolds, and folds before it goes: who watches with a camera of his own sees no cut.</summary>
    const int Unfolding = 300;
    const int Interval = 100;

    /// <summary>Clears the stage.</summary>
    const string Nothing = "-";

    /// <param name="Holder">The place of who holds it, from 1 on; 0 for what stands there.</param>
    sealed record Thing(string Name, int Holder);

    sealed record Stay(Thing Thing, string State, int From, int Until);

    readonly Stay[][] things;
    readonly int[] cast;
    readonly int length;

    public StageTable(IEnumerable<(int At, string Words)> cells, int[] cast, int length)
    {
        (this.cast, this.length) = (cast, length);
        (int At, string[] Words)[] scenes =
        [
            .. cells.Select(cell => (cell.At, WordsOf(cell.Words))).Where(scene => scene.Item2.Length > 0),
            (length, []),
        ];
        things =
        [
            .. scenes
                .Zip(scenes.Skip(1))
                .SelectMany(pair => pair.First.Words.Select(word => Read(word, pair.First.At, pair.Second.At)))
                .Where(stay => stay.Thing.Name != Nothing && stay.Thing.Holder <= cast.Length)
                .GroupBy(stay => stay.Thing)
                .Select(Join),
        ];
    }

    /// <summary>A thing that several rows name in the same state stays as it is.</summary>
    static Stay[] Join(IEnumerable<Stay> stays)
    {
        List<Stay> joined = [];
        foreach (var stay in stays)
            if (joined is [.., var last] && (last.Until, last.State) == (stay.From, stay.State))
                joined[^1] = last with { Until = stay.Until };
            else
                joined.Add(stay);
        return [.. joined];
    }

    /// <summary>What is wrong in a cell, or null. `templateOf` reads a thing, and is null where there is none.</summary>
    public static string? FindSlip(string cell, Func<string, string?> templateOf)
    {
        foreach (var word in WordsOf(cell).Except([Nothing]))
        {
            if (word.Split(':') is [_, var who] && !(int.TryParse(who.Split('=')[0], out var place) && place > 0))
                return $"has \"{word}\", where a performer's place belongs behind the colon";
            var (thing, state, _, _) = Read(word, 0, 0);
            if (templateOf(thing.Name) is not { } template)
                return $"nobody has built \"{thing.Name}\"";
            if (state != "" && !template.Contains($"<State name=\"{state}\""))
                return $"{thing.Name} has no state \"{state}\"";
        }
        return null;
    }

    /// <summary>Whether something stands on the stage at this time, which nothing else should hide.</summary>
    public bool IsSetAt(int time) =>
        Array.Exists(things, stays =>
            stays[0].Thing is { Holder: 0, Name: var name }
            && !IsPicture(name)
            && Array.Exists(stays, stay => stay.From <= time && time < stay.Until)
        );

    /// <summary>Whether this brings or takes a picture on the round screen.</summary>
    public static bool IsPicture(Cue cue) => cue.Info() is InstrumentTrackInfo thing && IsPicture(thing.ObjID);

    static bool IsPicture(string thing) => thing.StartsWith("Screen/", StringComparison.Ordinal);

    static string[] WordsOf(string cell) => [.. cell.Split(' ', StringSplitOptions.RemoveEmptyEntries).Skip(1)];

    static Stay Read(string word, int from, int until)
    {
        var (thing, state) = word.Split('=') is [var before, var behind] ? (before, behind) : (word, "");
        return thing.Split(':') is [var name, var who]
            ? new(new(name, int.Parse(who)), state, from, until)
            : new(new(thing, 0), state, from, until);
    }

    /// <summary>All things are announced as the act begins, so that they have loaded when they come.</summary>
    public IEnumerable<Cue> Cues(int begin)
    {
        foreach (var (i, stays) in things.Index())
        {
            var (name, holder) = stays[0].Thing;
            var held = holder > 0 ? new HeldThing(cast[holder - 1], name, GrabHandType.Left) : null;
            InstrumentTrackInfo Appear()
            {
                var info = StageThing.Announce(TrackIds.OfShow(begin, i), name);
                info.InitialScale = new HalfVector3(default);
                return info;
            }
            yield return new Cue(0, Appear)
            {
                Play = (track, tick) =>
                {
                    held?.Play(track, tick);
                    if (tick % Interval == 0)
                        Show(stays, track, tick, begin);
                },
            };
            yield return new Cue(length, Appear, Ends: true);
        }
    }

    static void Show(Stay[] stays, WrittenTrack track, long tick, int begin)
    {
        var time = (int)tick - begin;
        var place = StageThing.Standing(default);
        var size = SizeAt(stays, time);
        // What stands there rises from the floor, and isn't there before.
        var width = stays[0].Thing.Holder > 0 || size == 0 ? size : 1;
        place.Scale = new HalfVector3(width, size, width);
        track.Record(place, tick);
        if (Array.FindLast(stays, stay => stay.From <= time) is not { State: not "" } now)
            return;
        track.Record(
            new InstrumentAnimatorEventData
            {
                Revision = begin + now.From,
                OccuredTick = begin + now.From,
                ParamStr = now.State,
                Speed = 1,
            },
            tick
        );
    }

    static float SizeAt(Stay[] stays, int time)
    {
        if (Array.Find(stays, stay => stay.From <= time && time < stay.Until) is not { } now)
            return 0;
        var since = Array.Exists(stays, stay => stay.Until == now.From) ? Unfolding : time - now.From;
        var left = Array.Exists(stays, stay => stay.From == now.Until) ? Unfolding : now.Until - time;
        return Math.Min(1, Math.Min(since, left) / (float)Unfolding);
    }
}
