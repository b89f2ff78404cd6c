namespace LocalServers.Performers;

/// <summary>
/// Turns a show's list of shots into the camera's movements. "wide" shows everybody, "near 2" the performer on the second mark, and "aside" the one in the middle with what stands on her left.
/// The same words twice in a row are one shot, unless that gets too long. Each time words come back, the camera takes another side.
/// </summary>
sealed class CameraTable : ICameraWork
{
    /// <summary>Milliseconds after which the next words begin a new shot, the same or not.</summary>
    const int LongEnough = 5000;

    /// <summary>Metres to both sides within which a wide shot sees everybody; for more it moves along the row.</summary>
    const float WideReach = .85f;

    /// <summary>Further out than this, a performer is looked at from outside, with the others behind her.</summary>
    const float Outside = .2f;

    /// <summary>How the camera moves during a shot. All places are in metres from the feet of who is shown: to the left, up, and towards the audience, as the audience sees it.</summary>
    /// <param name="Target">What is in the middle of the picture. Without it the camera aims at a face.</param>
    /// <param name="Angle">The height of the picture in degrees.</param>
    readonly record struct View(Vector3 From, Vector3 To, Vector3? Target, float Angle)
    {
        /// <summary>How far up a performer's chin is, and its place in the picture, just above what is said (`docs/look.md`): from the middle, by half the height.</summary>
        const float Chin = .96f,
            ChinPlace = .16f;

        public (Vector3 Camera, Vector3 Target) At(float way)
        {
            var camera = Vector3.Lerp(From, To, way);
            if (Target is { } target)
                return (camera, target);
            var distance = (camera with { Y = 0 }).Length();
            var up =
                MathF.Atan((Chin - camera.Y) / distance) - MathF.Atan(ChinPlace * MathF.Tan(Angle * MathF.PI / 360));
            return (camera, new(0, camera.Y + distance * MathF.Tan(up), 0));
        }
    }

    static readonly View[] Near =
    [
        new(new(.3f, 1.1f, 3.2f), new(.05f, 1.1f, 2.4f), null, 40),
        new(new(.1f, 1.15f, 4), new(0, 1.15f, 3.4f), null, 26),
        new(new(1.6f, 1.2f, 2.1f), new(.8f, 1.1f, 2.5f), null, 40),
        new(new(-.2f, .6f, 3.6f), new(.05f, .7f, 3.5f), null, 26),
        new(new(-.7f, .5f, 2.7f), new(-.1f, .65f, 2.4f), null, 40),
        new(new(0, 1.9f, 3.4f), new(0, 1.3f, 3.7f), null, 26),
        new(new(-1.5f, 1.35f, 2.1f), new(-.6f, 1.2f, 2.5f), null, 40),
    ];

    /// <summary>Aimed so high that a sign over the performers, at 2.2 m, hangs below the buttons of the screen.</summary>
    static readonly View[] Wide =
    [
        new(new(0, 1.3f, 6.3f), new(0, 1.2f, 5), new(0, .47f, 0), 46),
        new(new(-2.7f, 1.5f, 4.6f), new(-.9f, 1.3f, 5.1f), new(0, .47f, 0), 46),
        // over the heads of the audience
        new(new(.8f, .2f, 4.2f), new(.2f, .25f, 3.8f), new(0, .45f, 0), 52),
        new(new(0, 3.2f, 5.2f), new(0, 1.5f, 5.2f), new(0, .45f, 0), 46),
        new(new(2.7f, 1.4f, 4.6f), new(.9f, 1.25f, 5.1f), new(0, .47f, 0), 46),
    ];

    /// <summary>Views of something else than the performers.</summary>
    static readonly Dictionary<string, View[]> Others = new()
    {
        ["wide"] = Wide,
        // the screen on which a game is shown, alone and with who plays
        ["screen"] = [new(new(.7f, 1.2f, 4f), new(.7f, 1.2f, 3.8f), new(.7f, .75f, 0), 46)],
        ["beside"] = [new(new(.1f, 1.2f, 5.6f), new(.1f, 1.2f, 5.4f), new(.1f, .75f, 0), 46)],
        // what stands on the left, with who talks about it
        ["aside"] = [new(new(.33f, 1.15f, 3.7f), new(.33f, 1.1f, 3.4f), new(.33f, .72f, 0), 44)],
        // what stands on the floor there, above what viewers write
        ["present"] = [new(new(.8f, 1.4f, 3.3f), new(.8f, 1.4f, 3), new(.8f, 0, -.35f), 44)],
        // from the last row, over all light sticks
        ["balcony"] = [new(new(.6f, 3.1f, 8.6f), new(-.2f, 2.7f, 7.4f), new(0, .9f, 0), 40)],
    };

    /// <summary>How far a face reaches from its middle, in metres.</summary>
    const float Face = .2f;

    /// <summary>The width of the picture, by its height.</summary>
    const float Narrow = 9f / 16;

    /// <summary>How much higher the camera goes for each metre by which a performer stands higher, to look over the heads in front of her.</summary>
    const float OverHeads = 1.1f;

    sealed record Take(int At, string Words, int Number, View View, (int Place, Vector3 Mark)? Follows);

    readonly Vector3[] marks;
    readonly List<Take> takes = [];

    /// <summary>True for an act that is still being played: the length of the last shot isn't known, so the camera moves as in a long one.</summary>
    public bool IsImprovised { private get; init; }

    /// <param name="first">Chooses the sides from which the first shots are taken, so that acts with different numbers look different.</param>
    public CameraTable((int At, string Words)[] cuts, Vector3[] marks, int first)
    {
        // Seen from the audience, a performer's left is on the right.
        this.marks = Array.ConvertAll(marks, mark => mark with { X = -mark.X });
        foreach (var (at, words) in cuts)
            if (takes.Count == 0 || takes[^1].Words != words || at - takes[^1].At >= LongEnough)
                takes.Add(Plan(at, words, first + takes.Count(take => take.Words == words)));
    }

    public static bool Knows(string words) =>
        Others.ContainsKey(words)
        || words.Split(' ') is ["near", var who] && int.TryParse(who, out var place) && place > 0;

    Take Plan(int at, string words, int number)
    {
        if (words.Split(' ') is not ["near", var who])
        {
            var views = Others[words];
            return new Take(at, words, number, views[number % views.Length], null);
        }
        // Fewer performers may sing than the song was staged for.
        var place = (int.Parse(who) - 1) % marks.Length;
        var sides = Enumerable.Range(number, Near.Length).SelectMany(i => Sides(Near[i % Near.Length], marks[place].X));
        var view = sides.MinBy(view => CountCut(place, view));
        var higher = new Vector3(0, marks[place].Y * OverHeads, 0);
        view = view with { From = view.From + higher, To = view.To + higher };
        return new Take(at, words, number, view, (place, marks[place]));
    }

    /// <summary>The view and its mirror image. For a performer at the side the one from outside comes first, with the others behind her.</summary>
    static View[] Sides(View view, float x)
    {
        if (MathF.Abs(x) < Outside)
            return [view];
        var mirrored = view with { From = view.From with { X = -view.From.X }, To = view.To with { X = -view.To.X } };
        return view.From.X * x > 0 ? [view, mirrored] : [mirrored, view];
    }

    /// <summary>How many others are seen in part beside who is shown.</summary>
    int CountCut(int place, View view) =>
        marks
            .Where((_, i) => i != place)
            .Count(other =>
                IsCut(other - marks[place], view.From, view.Angle) || IsCut(other - marks[place], view.To, view.Angle)
            );

    /// <summary>Whether somebody's face and hers hide one another, or the picture's edge goes through it.</summary>
    static bool IsCut(Vector3 other, Vector3 camera, float angle)
    {
        camera.Y = other.Y = 0;
        var distance = camera.Length();
        var depth = distance - Vector3.Dot(other, camera) / distance;
        if (depth < Face)
            return false;
        var aside = Vector3.Distance(other, camera * (1 - depth / distance)) / depth;
        var edge = MathF.Tan(angle * MathF.PI / 360) * Narrow;
        return aside < edge + Face / depth && (aside > edge - Face / depth || aside < Face / depth + Face / distance);
    }

    public Shot At(int time)
    {
        var cut = Math.Max(0, takes.FindLastIndex(take => take.At <= time));
        var take = takes[cut];
        var length = cut + 1 < takes.Count && !IsImprovised ? takes[cut + 1].At - take.At : 2 * LongEnough;
        var way = Math.Clamp((time - take.At) / (float)length, 0, 1);
        var place = take.Follows?.Mark ?? AlongTheRow(take.Number % 2 == 0 ? way : 1 - way);
        var (camera, target) = take.View.At(way);
        return new Shot(cut, place + camera, place + target, take.View.Angle) { Follows = take.Follows };
    }

    Vector3 AlongTheRow(float way)
    {
        var beyond = Math.Max(0, marks.Max(mark => MathF.Abs(mark.X)) - WideReach);
        return new Vector3(float.Lerp(-beyond, beyond, way), 0, 0);
    }
}
