namespace Figures;

/// <summary>All moves by the word that stands for them in the show tables; `docs/figures.md` lists them.</summary>
public static class Catalogue
{
    static readonly Dictionary<string, Move> moves = ((Move[])[.. Dances.All, .. Gestures.All]).ToDictionary(move =>
        move.Name
    );

    public static IReadOnlyCollection<Move> All => moves.Values;

    public static Move? Find(string word) => moves.GetValueOrDefault(word);

    /// <summary>Turned towards somebody, in degrees to the left and up; the face stays in sight of the audience.</summary>
    internal static Move Look(float turn, float up = 0)
    {
        turn = Math.Clamp(turn, -72, 72);
        up = Math.Clamp(up, -30, 50);
        Pose Seen(Pose pose) =>
            pose.Hip(0, turn * .12f, 0)
                .Chest(-up * .2f, turn * .28f, 0)
                .Head(-up * .6f, turn * .45f, 0)
                .Arms(Arms.Down);
        return new Move("look", 8) { Then = Then.Again }.Sway(
            0,
            2,
            4,
            Seen(Legs.Ease),
            Seen(Legs.Ease).Head(6, 0, 3),
            Seen(Legs.Home).Head(-2, 0, -3),
            Seen(Legs.Ease.Mirror())
        );
    }

    /// <summary>Turns round, in degrees to the left, and stays so.</summary>
    internal static Move Turn(float turn)
    {
        var step = Legs.Left.Arms(Arms.Loose, Arms.Down);
        return new Move("turn", 4) { Mood = "" }
            .Go(0, 0, turn * .4f)
            .Add(.4f, step.Head(0, turn * .2f, 0))
            .Go(0, 0, turn * .4f)
            .Add(1.2f, step.Mirror())
            .Go(0, 0, turn * .2f)
            .Add(2, Legs.Home.Arms(Arms.Down))
            .Add(3.5f, Legs.Ease.Arms(Arms.Down));
    }

    /// <summary>Walks to another place, backwards if it is near and behind, and faces the audience again.</summary>
    internal static Move Go(float way, float turn)
    {
        if (way < 1.2f && MathF.Abs(turn) > 100)
        {
            way = -way;
            turn = turn - MathF.CopySign(180, turn);
        }
        var beats = ((int)MathF.Ceiling(MathF.Abs(way) / .7f) + 5) / 4 * 4;
        var (turns, front) = (Legs.Apart.Arms(Arms.Fist), Legs.Apart.Arms(Arms.Loose));
        var move = new Move("go", beats).Go(0, 0, turn / 2).Add(0, turns).Go(0, 0, turn / 2);
        return Dances
            .Walk(move, way, 0, beats - 2, Arms.Back, Arms.Guard, 1)
            .Go(0, 0, -turn / 2)
            .Add(beats - 1, turns)
            .Go(0, 0, -turn / 2)
            .Add(beats - .4f, front);
    }
}
