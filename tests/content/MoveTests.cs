/*
 * Plays choreography without graphics and measures the resulting poses. An Evening or a ShowTable
 * part is written to a Score, and a Figure works out all joints of that score at one beat. Check
 * compares successive figures of one performer for sunken arms, crossed feet, sliding soles and
 * jumps. Perform samples a whole cast at the same beat, for microphones before eyes and for
 * performers who touch. Distances are in metres, as the messages convert them.
 */
using Figures;
using LocalServers;
using LocalServers.Performers;
using LocalServers.Tables;

namespace Tests.Content;

/// <summary>What performers do on the stage, measured 30 times a second.</summary>
public class MoveTests
{
    [Theory]
    [InlineData(1, "")]
    [InlineData(2, "mic ")]
    [InlineData(3, "")]
    [InlineData(4, "mic ")]
    [InlineData(5, "")]
    [InlineData(6, "mic ")]
    [InlineData(7, "")]
    [InlineData(8, "mic ")]
    [InlineData(9, "")]
    public void Moves_follow_one_another_without_slides_and_jumps(int performer, string microphone)
    {
        var evening = new Evening(performer, 1, Vector2.Zero, new(.72f, .4f));
        float beat = 0;
        foreach (
            var words in (string[])
                [
                    .. Catalogue.All.Where(move => move.Begins == Footing.Feet).Select(move => move.Name),
                    "look 2",
                    "go 2",
                    "go 1",
                ]
        )
        {
            // A move that ends on the knee gets " rise" added, because the next one in the list
            // begins on the feet. A name that Find doesn't know gives null here and stays as it
            // is.
            var rise = Catalogue.Find(words)?.Ends == Footing.Knee ? " rise" : "";
            evening.Do(beat, beat + 8, microphone + words + rise);
            beat += 8;
        }
        Check(evening, beat);
    }

    /// <summary>Anybody may dance a song, and in the end all do; a talk has its own cast.</summary>
    [Fact]
    public void Who_is_on_the_stage_together_touches_nobody()
    {
        var content = ServerSettings.FindContent();
        CsvTable Table(string name) => new(Path.Combine(content, "tables", $"{name}.csv"));
        // Both tables are joined under the act's name, and an act that occurs twice makes
        // ToDictionary throw. A letter has a single performer, which the later split at '|' turns
        // into a cast of one.
        var talks = Table("acts")
            .Rows.Select(row => (Act: row["Act"], Cast: row["PellomaIds"], Seconds: row["seconds"]))
            .Concat(
                Table("letters").Rows.Select(row => (Act: row["Act"], Cast: row["PellomaId"], Seconds: row["seconds"]))
            )
            .ToDictionary(talk => talk.Act);
        Parallel.ForEach(Directory.GetFiles(Path.Combine(content, "shows"), "*.csv"), file =>
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (talks.TryGetValue(name, out var talk))
            {
                // Talks run at 100 beats a minute, so a beat lasts .6 seconds: 60 seconds give 100
                // beats. They have no singers, so the microphone check is skipped.
                Perform(
                    file,
                    [.. talk.Cast.Split('|').Select(int.Parse)],
                    4,
                    int.Parse(talk.Seconds) / .6f,
                    100,
                    movesToo: true
                );
                return;
            }
            // A show that is no talk must carry the name of exactly one song, or Single throws.
            var song = Sounds.Song.All.Single(song => song.Name == name).Score;
            void Dance(int[] cast, bool movesToo) =>
                Perform(file, cast, song.Beats, (float)song.Length, (float)song.Tempo, movesToo, Playbill.Singers);
            // The whole cast is checked for its moves as well; the trios below are only checked
            // for touching and hidden eyes.
            Dance([1, 2, 3, 4, 5, 6, 7, 8], movesToo: true);
            foreach (
                var trio in (int[][])
                    [
                        [1, 2, 3],
                        [4, 6, 8],
                        [5, 4, 1],
                        [7, 3, 4],
                    ]
            )
                Dance(trio, movesToo: false);
        });
    }

    static void Perform(string file, int[] cast, int bar, float beats, float tempo, bool movesToo, int singers = 0)
    {
        var parts = new ShowTable(file).Play(cast, bar, (int)beats, singers);
        // Check hands back the score that it has written, so both branches yield one score for
        // each part, in the order of the cast.
        var scores = parts
            .Select(part => movesToo ? Check(part.Evening, (int)beats, tempo) : part.Evening.Write())
            .ToArray();
        // Those in the back row move little.
        var step = cast.Length > 3 ? .5f : .2f;
        // Beats for which each singer's eye has been covered without a break. One clear sample
        // sets the count back to 0. With a step of .5, a second covered sample in a row brings it
        // to 1 and fails.
        var hidden = new float[cast.Length];
        for (float beat = 0; beat < beats; beat += step)
        {
            // A place on the stage is flat: its Y becomes the depth Z, and the height stays 0.
            var figures = scores
                .Select((score, i) => new Figure(score, beat) { Stand = new(parts[i].Place.X, 0, parts[i].Place.Y) })
                .ToArray();
            for (var i = 0; i < Math.Min(singers, figures.Length); i++)
            {
                hidden[i] = figures[i].HidesEye ? hidden[i] + step : 0;
                Assert.True(hidden[i] < 1, $"A microphone stays before an eye at bar {beat / bar + 1:0.0} of {file}");
            }
            // With other below i, each pair is looked at once. Limbs are spheres, so the smallest
            // distance less both radii must stay above 0: two hands of .045 need more than .09
            // between their centres.
            for (var i = 0; i < figures.Length; i++)
            for (var other = 0; other < i; other++)
                Assert.True(
                    figures[i]
                        .Limbs.Min(a =>
                            figures[other].Limbs.Min(b => Vector3.Distance(a.Place, b.Place) - a.Size - b.Size)
                        ) > 0,
                    $"{cast[i]} touches {cast[other]} at bar {beat / bar + 1:0.0} of {file}"
                );
        }
    }

    static Score Check(Evening evening, float beats, float tempo = 126)
    {
        var score = evening.Write();
        Figure? before = null;
        // Beats per second divided by 30 give the beats in one frame: at tempo 126 that is 2.1 /
        // 30 = .07.
        for (float beat = 0; beat < beats; beat += tempo / 60 / 30)
        {
            var now = new Figure(score, beat);
            // The small tolerance lets a move count as begun when the summed beat falls just short
            // of its start. Last relies on the moves standing in order of time, and throws if none
            // has begun.
            var when = $"in '{evening.Moves.Last(move => move.Beat <= beat + .01f).Move.Name}' at beat {beat:0.0}";
            Assert.True(now.Deep < .005f, $"An arm is {now.Deep * 1000:0} mm inside the body {when}.");
            Assert.True(
                Vector3.Distance(now["bone_foot_l", default], now["bone_foot_r", default]) > .08f,
                $"One foot stands on the other {when}."
            );
            if (before is not null)
            {
                // Two points under each foot are followed, one ahead of the joint and one behind.
                // A point counts as standing only if it is within .6 mm of the floor in both
                // frames; then it may move by less than 2 mm. A foot that lifts or lands is free
                // to travel.
                foreach (var foot in (string[])["bone_foot_l", "bone_foot_r"])
                foreach (var ahead in (float[])[.085f, -.0425f])
                {
                    Vector3 sole = new(0, -.08f, ahead),
                        from = before[foot, sole],
                        to = now[foot, sole];
                    Assert.True(
                        from.Y > .0006f || to.Y > .0006f || Vector3.Distance(from, to) < .002f,
                        $"A foot slides {Vector3.Distance(from, to) * 1000:0.0} mm {when}."
                    );
                }
                // .23 m in a thirtieth of a second allows a speed of almost 7 m/s.
                foreach (var hand in (string[])["bone_hand_l", "bone_hand_r", "bone_head"])
                    Assert.True(
                        Vector3.Distance(before[hand, default], now[hand, default]) < .23f,
                        $"{hand} jumps {Vector3.Distance(before[hand, default], now[hand, default]) * 100:0} cm {when}."
                    );
            }
            before = now;
        }
        return score;
    }

    /// <summary>All joints of a performer at one moment.</summary>
    sealed class Figure
    {
        /// <summary>
        /// Places and turns are relative to the performer; Stand is added only on reading, since it
        /// is set after the constructor has run.
        /// </summary>
        readonly Dictionary<string, (Vector3 Place, Quaternion Turn)> joints = [];

        public Figure(Score score, float beat)
        {
            var turns = new Dictionary<string, Quaternion>();
            var hips = Evening.Body.Apply(score.At(beat), turns);
            // Each joint builds on its parent's finished place and turn, so the skeleton must list
            // parents before their children; otherwise the lookup throws.
            foreach (var joint in Evening.Body.Skeleton.Joints)
            {
                var (place, turn) = joint.Parent is null ? (Vector3.Zero, Quaternion.Identity) : joints[joint.Parent];
                // Only the hips move by an offset from the score. Other joints keep the skeleton's
                // fixed offset and merely turn.
                var offset = joint.Name == Evening.Body.Hips ? hips : Evening.Body.Skeleton.Offset(joint);
                joints[joint.Name] = (
                    place + Vector3.Transform(offset, turn),
                    turn * turns.GetValueOrDefault(joint.Name, Quaternion.Identity)
                );
            }
        }

        public Vector3 Stand { get; init; }

        /// <summary>
        /// The second argument is a point in the joint's own axes, so it turns with the joint;
        /// default gives the joint itself.
        /// </summary>
        public Vector3 this[string joint, Vector3 beside] =>
            Stand + joints[joint].Place + Vector3.Transform(beside, joints[joint].Turn);

        public IEnumerable<(Vector3 Place, float Size)> Limbs =>
            [
                (this["bone_acc", default], .21f),
                (this["bone_spine02", default], .10f),
                .. "lr"
                    .SelectMany(side => (string[])[$"bone_forearm_{side}", $"bone_hand_{side}"])
                    .Select(joint => (this[joint, default], .045f)),
            ];

        /// <summary>True when the head of the microphone in the right hand covers an eye.</summary>
        public bool HidesEye
        {
            get
            {
                // Takes a point given in the rest pose, makes it relative to the joint's rest
                // place, and carries it along with the joint's present place and turn.
                Vector3 Seen(string joint, Vector3 rest) => this[joint, rest - Evening.Body.Skeleton[joint].Place];
                var microphone = Seen("bone_hand_r", new(-.456f, .878f, .104f));
                return new[] { -.09f, .09f }.Any(x =>
                    Vector3.Distance(microphone, Seen("bone_head", new(x, 1.13f, .2f))) < .08f
                );
            }
        }

        /// <summary>How far the lower arms and hands are inside head, chest or hips.</summary>
        public float Deep =>
            "lr".Max(side =>
                Evening.Body.Clear.Max(part =>
                {
                    Vector3 Seen(Vector3 rest) => this[part.Joint, rest - Evening.Body.Skeleton[part.Joint].Place];
                    Vector3 from = Seen(part.From),
                        line = Seen(part.To) - from,
                        elbow = this[$"bone_forearm_{side}", default],
                        hand = this[$"bone_hand_{side}", default];
                    // Six points from elbow to hand, at 0, .2, .4, .6, .8 and 1 of the way.
                    return Enumerable
                        .Range(0, 6)
                        .Max(i =>
                        {
                            var point = Vector3.Lerp(elbow, hand, i / 5f);
                            // A body part is a capsule: the point is projected on its axis and
                            // clamped to the ends. The arm counts as .03 thick, so a radius of .10
                            // and a distance of .12 give .10 + .03 - .12 = .01 deep. The lower
                            // bound on the squared length avoids dividing by zero when both ends
                            // coincide, which leaves a sphere.
                            return part.Radius
                                + .03f
                                - Vector3.Distance(
                                    point,
                                    from
                                        + line
                                            * Math.Clamp(
                                                Vector3.Dot(point - from, line)
                                                    / MathF.Max(line.LengthSquared(), 1e-6f),
                                                0,
                                                1
                                            )
                                );
                        });
                })
            );
    }
}
