namespace Figures;

/// <summary>All moves by the word that stands for them in the show tables; `docs/figures.md` lists them.</summary>
public static class Catalogue
{
    static readonly Dictionary<string, Move> moves = ((Move[])[.. Dances.All, .. Gestures.All]).ToDictionary(move =>
        move.Name
    );

    public static IReadOnlyCollection<Move> All => moves.Values;

    public static Move? Find(string word) => moves.GetValueOrDefault(word);

    /// <summary>Turned towards somebody, in degrees to the left; the face stays in sight of the audience.</summary>
    internal static Move Look(float turn)
    {
        turn = Math.Clamp(turn, -72, 72);
        Pose Seen(Pose pose) =>
            pose.Hip(0, turn * .12f, 0).Chest(0, turn * .28f, 0).Head(0, turn * .45f, 0).Arms(Arms.Down);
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
