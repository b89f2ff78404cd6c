using System.Globalization;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>What a row's camera shows: `near ミカン`, `wide 9 -20`. `to` before it travels there, where others cut; `swaying` rocks like a train.</summary>
sealed class CutSceneView
{
    /// <summary>From where one looks at a place: metres away, degrees to the side, and how far up for each metre away.</summary>
    public readonly record struct Angle(float Away, float Side, float Height);

    /// <summary>Shots with a place of their own.</summary>
    static readonly Dictionary<string, (Vector3 Target, Angle Angle)> Shots = new()
    {
        ["wide"] = (new(0, .78f, 0), new(5.8f, 0, .06f)),
        ["high"] = (new(-.4f, 1.1f, -1.6f), new(7.4f, -8, .2f)),
        // The square from afar, with all the sky over its roofs.
        ["town"] = (new(0, 6.6f, -8), new(30, -4, -.08f)),
        // Along the way on which a row comes.
        ["path"] = (new(-.2f, 1, -3.5f), new(9.4f, 16, .1f)),
        // From the ground up, over the heads of those who stand there.
        ["up"] = (new(0, 4.2f, -4), new(10.4f, 3, -.36f)),
    };

    const string Near = "near",
        Close = "close",
        At = "at";

    readonly Vector3 target;
    readonly float[] angle;

    /// <summary>Rows with the same text are one shot.</summary>
    public string Text { get; }

    public bool Travels { get; }
    public bool Sways { get; }

    /// <summary>`near` and `close` look at somebody or something.</summary>
    readonly string kind,
        whom = "";

    public CutSceneView(string text, IEnumerable<string> names)
    {
        Text = text;
        var words = new Queue<string>(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Sways = Take("swaying");
        Travels = Take("to");
        kind = words.TryDequeue(out var shot) ? shot : "wide";
        if (kind is Near or Close)
        {
            whom = words.TryDequeue(out var name) ? name : "";
            if (!names.Contains(whom))
                throw new FormatException($"where {(whom == "" ? "nobody" : whom)} has no column");
        }
        else if (kind == At && words.Count >= 3)
            target = new(-Number(words.Dequeue()), Number(words.Dequeue()), Number(words.Dequeue()));
        else if (!Shots.ContainsKey(kind))
            throw new FormatException($"where one of {Near} {Close} {At} {string.Join(' ', Shots.Keys)} belongs");
        angle = [.. words.Select(Number)];
        if (angle.Length > 3)
            throw new FormatException("where metres, degrees and height are the last numbers");

        bool Take(string word) => words.TryPeek(out var next) && next == word && words.TryDequeue(out _);
    }

    static float Number(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"where {word} is no number");

    /// <summary>The place at which it looks, and from where, at a moment: who walks is followed.</summary>
    public CutSceneCamera.Shot Find(CutScene scene, float time, int number)
    {
        var (place, usual) = Look(scene, time, number % 2 == 0 ? 9 : -11);
        float Own(int i, float otherwise) => i < angle.Length ? angle[i] : otherwise;
        return new(place, Own(0, usual.Away), Own(1, usual.Side), Own(2, usual.Height));
    }

    (Vector3, Angle) Look(CutScene scene, float time, float side)
    {
        if (kind == At)
            return (target, new(4, 0, .06f));
        if (Shots.TryGetValue(kind, out var shot))
            return shot;
        var face = scene.FaceOf(whom, time);
        Vector3 seen = new(-face.X, face.Y, face.Z);
        if (Array.Find(scene.Figures, one => one.Name == whom) is not null)
        {
            var size = scene.Ways[whom].At(time).Size;
            return (seen - new Vector3(0, .37f * size, 0), new(3.6f * size, side, .06f));
        }
        return kind == Near
            // From over the knees up, so that no feet stand below the words. The robot may have shorter legs, and its face isn't behind the words then either.
            ? (
                seen + new Vector3(0, Array.Find(scene.People, one => one.Name == whom)!.IsPerformer ? -.02f : -.3f, 0),
                new(2.4f, side, .03f)
            )
            // The robot at the lower edge, without its legs, since cut-scenes know only the first ones; the place is seen above it.
            : (seen + new Vector3(0, .5f, 0), new(3.3f, side, .03f));
    }
}
