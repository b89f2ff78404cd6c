/*
 * Builds four short clips for the upper body, meant to be played over legs that are moved by
 * something else. Each is written as a Score of poses, played on the given body, and then stripped
 * of its hip and leg tracks by Above. Throw, push and hit are made by New, which marks them as
 * ending; shiver is built directly, without that mark.
 */
using static Figures.Arms;
using static Figures.Legs;

namespace Figures;

/// <summary>What performers do in a snowball fight while their legs walk: only what is above the hips.</summary>
static class Snowballs
{
    const float BeatsPerMinute = 120;

    static readonly Arm Drawn = new(new(.75f, .45f, -.70f), new(.15f, 1, -.55f)),
        Flung = new(new(.20f, -.30f, 1), new(-.25f, -.75f, .80f));

    /// <summary>
    /// The times are beats, half a second each at this pace. The last key of throw, push and hit
    /// falls on the length given to New, so the two must be changed together.
    /// </summary>
    public static IEnumerable<Clip> Play(Body body) =>
        new Score[]
        {
            New("throw", 1)
                .Add(0, Home.Chest(-10, -28, 4).Head(6, 20, 0).Arms(Guard, Drawn))
                .Add(.35f, Home.Chest(20, 26, -4).Head(-14, -16, 0).Arms(Back, Flung))
                .Add(1, Home.Arms(Down)),
            New("push", 1)
                .Add(0, Home.Chest(-12, 0, 0).Head(8, 0, 0).Arms(Guard))
                .Add(.4f, Home.Chest(24, 0, 0).Head(-16, 0, 0).Arms(Ahead))
                .Add(1, Home.Arms(Down)),
            New("hit", .5f)
                .Add(0, Home.Arms(Down))
                .Add(.2f, Home.Chest(-22, 12, 6).Head(-18, 8, 10).Arms(Square, Wing))
                .Add(.5f, Home.Chest(-8, 4, 2).Head(-4, 0, 4).Arms(Guard)),
            // out, and turning into a snowman
            new Score("shiver", BeatsPerMinute, .5f)
                .Add(0, Home.Chest(12, 5, 0).Head(10, -6, 3).Arms(Tucked))
                .Add(.25f, Home.Chest(12, -5, 0).Head(10, 6, -3).Arms(Tucked)),
        }.Select(score => Above(score.Play(body), body));

    static Score New(string name, float beats) => new(name, BeatsPerMinute, beats) { Ends = true };

    static Clip Above(Clip clip, Body body)
    {
        // These are compared as beginnings of track names, so one entry covers both sides.
        string[] legs = [body.Hips, body.Leg, body.Shin, body.Foot];
        // The tracks go into a new dictionary, so the clip handed in keeps its legs.
        return clip with
        {
            Tracks = clip
                .Tracks.Where(track => !Array.Exists(legs, track.Key.StartsWith))
                .ToDictionary(track => track.Key, track => track.Value),
        };
    }
}
