using Figures;
using LocalServers;

namespace Tests.Content;

/// What performers do on the stage, measured 30 times a second.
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
            string words in (string[])
                [
                    .. Catalogue.All.Where(move => move.Begins == Footing.Feet).Select(move => move.Name),
                    "look 2",
                    "go 2",
                    "go 1",
                ]
        )
        {
            string rise = Catalogue.Find(words)?.Ends == Footing.Knee ? " rise" : "";
            evening.Do(beat, beat + 8, microphone + words + rise);
            beat += 8;
        }
        Check(evening, beat);
    }

    [Theory]
    [InlineData(1, 2, 3)]
    [InlineData(4, 6, 8)]
    [InlineData(5, 4, 1)]
    [InlineData(7, 3, 4)]
    public void Who_dances_together_touches_nobody(params int[] performers)
    {
        foreach (string file in Directory.EnumerateFiles(Path.Combine(ServerSettings.FindContent(), "shows"), "*.csv"))
        {
            string[][] rows = [.. File.ReadLines(file).Skip(1).Select(line => line.Split(','))];
            Vector2[] marks =
            [
                .. rows[0]
                    [3..]
                    .Select(mark => mark.Split(' '))
                    .Select(mark => new Vector2(float.Parse(mark[0]), float.Parse(mark[1]))),
            ];
            var song = Sounds.Song.All.Single(song => song.Name == Path.GetFileNameWithoutExtension(file)).Score;
            float Beat(int row) =>
                row < rows.Length ? (int.Parse(rows[row][0].Split(' ')[^1]) - 1) * song.Beats : (float)song.Length;
            var scores = marks
                .Select(
                    (_, i) =>
                    {
                        var evening = new Evening(performers[i], i + 1, marks);
                        for (int row = 1; row < rows.Length; row++)
                            evening.Do(Beat(row), Beat(row + 1), rows[row][3 + i], song.Beats);
                        return Check(evening, Beat(rows.Length), (float)song.Tempo);
                    }
                )
                .ToArray();
            for (float beat = 0; beat < Beat(rows.Length); beat += .1f)
            {
                var figures = scores
                    .Select((score, i) => new Figure(score, beat) { Stand = new(marks[i].X, 0, marks[i].Y) })
                    .ToArray();
                for (int i = 0; i < figures.Length; i++)
                    foreach (var other in figures.Take(i))
                        Assert.True(
                            figures[i]
                                .Limbs.Min(a =>
                                    other.Limbs.Min(b => Vector3.Distance(a.Place, b.Place) - a.Size - b.Size)
                                ) > 0,
                            $"{performers[i]} touches another at bar {beat / song.Beats + 1:0.0} of {file}"
                        );
            }
        }
    }

    static Score Check(Evening evening, float beats, float tempo = 126)
    {
        var score = evening.Write();
        Figure? before = null;
        for (float beat = 0; beat < beats; beat += tempo / 60 / 30)
        {
            var now = new Figure(score, beat);
            string when = $"in '{evening.Moves.Last(move => move.Beat <= beat + .01f).Move.Name}' at beat {beat:0.0}";
            Assert.True(now.Deep < .005f, $"An arm is {now.Deep * 1000:0} mm inside the body {when}.");
            Assert.True(
                Vector3.Distance(now["bone_foot_l", default], now["bone_foot_r", default]) > .08f,
                $"One foot stands on the other {when}."
            );
            if (before != null)
            {
                foreach (string foot in (string[])["bone_foot_l", "bone_foot_r"])
                foreach (float ahead in (float[])[.085f, -.0425f])
                {
                    Vector3 sole = new(0, -.08f, ahead),
                        from = before[foot, sole],
                        to = now[foot, sole];
                    Assert.True(
                        from.Y > .0006f || to.Y > .0006f || Vector3.Distance(from, to) < .002f,
                        $"A foot slides {Vector3.Distance(from, to) * 1000:0.0} mm {when}."
                    );
                }
                foreach (string hand in (string[])["bone_hand_l", "bone_hand_r", "bone_head"])
                    Assert.True(
                        Vector3.Distance(before[hand, default], now[hand, default]) < .23f,
                        $"{hand} jumps {Vector3.Distance(before[hand, default], now[hand, default]) * 100:0} cm {when}."
                    );
            }
            before = now;
        }
        return score;
    }

    /// All joints of a performer at one moment.
    sealed class Figure
    {
        readonly Dictionary<string, (Vector3 Place, Quaternion Turn)> joints = [];

        public Figure(Score score, float beat)
        {
            var turns = new Dictionary<string, Quaternion>();
            var hips = Evening.Body.Apply(score.At(beat), turns);
            foreach (var joint in Evening.Body.Skeleton.Joints)
            {
                var (place, turn) = joint.Parent is null ? (Vector3.Zero, Quaternion.Identity) : joints[joint.Parent];
                var offset = joint.Name == Evening.Body.Hips ? hips : Evening.Body.Skeleton.Offset(joint);
                joints[joint.Name] = (
                    place + Vector3.Transform(offset, turn),
                    turn * turns.GetValueOrDefault(joint.Name, Quaternion.Identity)
                );
            }
        }

        public Vector3 Stand { get; init; }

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

        /// How far the lower arms and hands are inside head, chest or hips.
        public float Deep =>
            "lr".Max(side =>
                Evening.Body.Clear.Max(part =>
                {
                    Vector3 Seen(Vector3 rest) => this[part.Joint, rest - Evening.Body.Skeleton[part.Joint].Place];
                    Vector3 from = Seen(part.From),
                        line = Seen(part.To) - from,
                        elbow = this[$"bone_forearm_{side}", default],
                        hand = this[$"bone_hand_{side}", default];
                    return Enumerable
                        .Range(0, 6)
                        .Max(i =>
                        {
                            var point = Vector3.Lerp(elbow, hand, i / 5f);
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
