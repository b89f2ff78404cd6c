using Brevant;
using Brevant.Live;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>
/// What stands on the stage and what performers hold, from the third column of a show: behind the light each word names a thing below `Live/Track/Objects`.
/// "Windows=19" stands there and shows the parts with that number, "Screen=RedUmbrellaEvening" shows that picture, and "Umbrella:1" is in the first performer's left hand. It is there until a row with other things, and "-" clears the stage.
/// </summary>
sealed class StageTable(string[] cells, Func<int, int> timeOf, int[] cast, int length)
{
    const int Leaving = 1500,
        FirstThing = 40,
        Interval = 200;

    /// <summary>Where pictures for the screen lie, and the part of a thing that shows them.</summary>
    const string Pictures = "Textures/Live/Screen/",
        PicturePart = "Picture";

    sealed record Stay(string Thing, int Holder, int From, int Until, List<(int At, int Flag, string Picture)> Flags);

    readonly Stay[] stays = [.. Read(cells, timeOf, length)];

    static IEnumerable<Stay> Read(string[] cells, Func<int, int> timeOf, int length)
    {
        Dictionary<(string, int), Stay> there = [];
        for (var row = 0; row < cells.Length; row++)
        {
            if (cells[row].Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [_, .. { Length: > 0 } words])
                continue;
            Dictionary<(string, int), Stay> next = [];
            foreach (var word in words.Where(word => word != "-"))
            {
                var (name, shown) = word.Split('=') is [var first, var value] ? (first, value) : (word, "");
                var picture = int.TryParse(shown, out var flag) ? "" : shown;
                var key = name.Split(':') is [var thing, var who] ? (thing, int.Parse(who)) : (name, 0);
                if (!there.Remove(key, out var stay))
                    stay = new Stay(key.Item1, key.Item2, timeOf(row), length, []);
                stay.Flags.Add((timeOf(row), flag, picture));
                next.Add(key, stay);
            }
            foreach (var gone in there.Values)
                yield return gone with
                {
                    Until = timeOf(row),
                };
            there = next;
        }
        foreach (var stay in there.Values)
            yield return stay;
    }

    public IEnumerable<Cue> Cues(int begin)
    {
        foreach (var (i, stay) in stays.Index())
        foreach (var cue in stay.Holder > 0 ? Held(stay) : Standing(stay, TrackIds.OfThing(FirstThing + i), begin))
            yield return cue;
    }

    IEnumerable<Cue> Held(Stay stay)
    {
        if (cast.ElementAtOrDefault(stay.Holder - 1) is not (> 0 and var performer))
            yield break;
        var held = new HeldThing(performer, stay.Thing, GrabHandType.Left);
        yield return new Cue(stay.From, held.Appear) { Play = held.Play };
        yield return new Cue(stay.Until, held.Appear, Ends: true);
    }

    static IEnumerable<Cue> Standing(Stay stay, int track, int begin)
    {
        TrackInfo Info(int flag, InstrumentState state, int at)
        {
            var info =
                state == InstrumentState.Normal
                    ? HeldThing.Announce(track, stay.Thing, default)
                    : HeldThing.Announce(track, stay.Thing, default, AppearanceType.Common, state, begin + at);
            info.Flag = flag;
            return info;
        }
        foreach (var (i, (at, flag, _)) in stay.Flags.Index())
            yield return new Cue(at, () => Info(flag, i == 0 ? InstrumentState.Appearance : InstrumentState.Normal, at))
            {
                Play = (record, tick) => Show(stay, record, tick, begin),
            };
        var leaves = stay.Until - Leaving;
        yield return new Cue(leaves, () => Info(stay.Flags[^1].Flag, InstrumentState.Disappearance, leaves));
        yield return new Cue(stay.Until, () => Info(0, InstrumentState.Normal, 0), Ends: true);
    }

    static void Show(Stay stay, WrittenTrack track, long tick, int begin)
    {
        var (at, _, picture) = stay.Flags.LastOrDefault(one => begin + one.At <= tick, stay.Flags[0]);
        if (tick % Interval != 0)
            return;
        track.Record(HeldThing.Standing(default, 1), tick);
        if (picture != "")
            track.Record(
                new InstrumentSpriteEventData
                {
                    Revision = begin + at,
                    OccuredTick = begin + at,
                    SpriteList =
                    [
                        new SpriteEventData { ID = CRC32.Compute(PicturePart), BundlePath = Pictures + picture },
                    ],
                },
                tick
            );
    }
}
