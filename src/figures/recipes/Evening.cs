namespace Figures;

/// <summary>
/// All that one performer does in a live, written row by row as in a show table: "step*4 -spin" is the step four times, then the spin in
/// the mirror, and "~open" takes twice its time. It becomes one score, so feet stay where they stand from move to move.
/// </summary>
/// <param name="mark">The performer begins on this mark of the stage, counted from 1.</param>
/// <param name="marks">Places on the stage in metres, left and forward as a performer sees them who faces the audience.</param>
public sealed class Evening(int performer, int mark, params Vector2[] marks)
{
    public static Body Body => Performer.Body;

    static readonly float foot = Body.Skeleton[Body.Foot + "_l"].Place.X / Body.LegLength;
    readonly Manner manner = Cast.Looks[performer].Manner;
    readonly List<(float Beat, Pose Pose, bool Microphone, Spot Spot, float Flow)> keys = [];
    Footing footing;
    Spot spot;

    /// <summary>Where the performer faces between moves, in degrees to the left of the audience.</summary>
    float heading;
    float end;

    /// <summary>The right hand holds a microphone, though it dances too.</summary>
    public bool IsSong { get; init; }

    /// <summary>What begins on which beat, and whether the microphone is in the hand; the face follows from the move.</summary>
    public List<(float Beat, Move Move, bool Microphone)> Moves { get; } = [];

    /// <summary>Adds a row. Too few words are continued as the last move says, too many are cut off, and an empty row continues the one before.</summary>
    /// <param name="bar">Beats a bar of the music, of which the row begins one.</param>
    public Evening Do(float from, float until, string words, int bar = 4)
    {
        var rest = new Queue<string>(
            words
                .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(word => word.Split('*'))
                .SelectMany(word => Enumerable.Repeat(word[0], word.Length > 1 ? int.Parse(word[1]) : 1))
        );
        var (_, last, microphone) = rest.Count > 0 ? default : Moves.LastOrDefault();
        float[] falls = bar switch
        {
            3 => [0, 2, 3, 5, 6],
            5 => [0, 1, 3, 4, 5],
            _ => [0, 1, 2, 3, 4],
        };
        float Beat(float count)
        {
            var (four, over) = ((int)count / 4, (int)count % 4);
            return from + four * falls[4] + float.Lerp(falls[over], falls[over + 1], count % 1);
        }
        for (float count = 0; Beat(count) < until - .01f; count += last.Beats)
        {
            var beat = Beat(count);
            if (rest.TryPeek(out var word) && word == "mic")
            {
                microphone = true;
                rest.Dequeue();
            }
            last =
                rest.Count > 0
                    ? Read(rest)
                    : last?.Then switch
                    {
                        Then.Again => last,
                        Then.Stay => last.Hold(),
                        _ => Known("wait"),
                    };
            if (last.Begins != footing)
                throw new FormatException(
                    $"'{last.Name}' can't follow on beat {beat}: the performer is {(footing == Footing.Knee ? "down on a knee" : "on both feet")}."
                );
            footing = last.Ends;
            Moves.Add((beat, last, microphone || last.Sings));
            var start = spot;
            foreach (var (at, pose, flow, way) in last.Keys.TakeWhile(key => Beat(count + key.Beat) < until - .3f))
            {
                spot = start.Then(way);
                keys.Add((Beat(count + at), pose, microphone && !last.Sings, spot, flow));
            }
        }
        // who was cut off in a turn faces the audience again, or wherever he has turned
        spot = spot with { Turn = heading + MathF.Round((spot.Turn - heading) / 360) * 360 };
        end = until;
        return this;
    }

    Pose Held(Pose pose, bool microphone) =>
        microphone ? OneHanded(pose)
        : IsSong ? Arms.Singing(pose)
        : pose;

    /// <summary>Puts the microphone into the right hand. When only the left hand touches something, it takes over the right arm's pose.</summary>
    static Pose OneHanded(Pose pose) =>
        pose.Arms(pose.LeftArm.Firm && !pose.RightArm.Firm ? pose.RightArm : pose.LeftArm, Arms.Rest);

    /// <summary>Returns the finished score. `Body.Apply(score.At(beat), turns)` gives the joints at any moment.</summary>
    public Score Write()
    {
        var score = new Score("evening", 60, end)
        {
            Bounce = manner.Bounce,
            Snap = manner.Snap,
            Trail = .07f,
            Steps = true,
            Ends = true,
        };
        foreach (var (beat, pose, microphone, at, flow) in keys)
            score.Add(beat, Held(pose, microphone).By(manner).From(at, foot), flow);
        return score;
    }

    /// <summary>Reads the next move: a word, mirrored when it has a minus, or a walk, a turn or a look to a mark; `look 2^30` looks that many degrees up.</summary>
    Move Read(Queue<string> words)
    {
        var word = words.Dequeue();
        if (word is "look" or "go" or "turn")
        {
            var goal = words.Dequeue().Split('^');
            var place = (marks[int.Parse(goal[0]) - 1] - marks[mark - 1]) / Body.LegLength;
            var way = new Vector2(place.X - spot.X, place.Y - spot.Z);
            var turn = MathF.IEEERemainder(MathF.Atan2(way.X, way.Y) * 180 / MathF.PI - spot.Turn, 360);
            if (word == "turn")
                heading = spot.Turn + turn;
            return word switch
            {
                "look" => Catalogue.Look(turn, goal.Length > 1 ? int.Parse(goal[1]) : 0),
                "turn" => Catalogue.Turn(turn),
                _ => Catalogue.Go(way.Length(), turn),
            };
        }
        var move = Known(word.TrimStart('-', '~'));
        if (word[0] == '-')
            move = move.Mirror();
        return word.Contains('~') ? move.Slow() : move;
    }

    static Move Known(string word) => Catalogue.Find(word) ?? throw new FormatException($"No move is called '{word}'.");
}
