namespace LocalServers.Performers;

/// The camera's words, each from its moment on: "wide", or "near 2" for the second performer's mark. Where a game is shown on a screen: "screen", and "beside" with who plays.
/// Words that stay the same go on with their shot for a while. Each time they come back they are seen from another side.
sealed class CameraTable : ICameraWork
{
    /// Milliseconds after which the next words begin a new shot, the same or not.
    const int LongEnough = 9000;

    /// So far to both sides, in metres, a wide shot sees everybody; for more it moves along the row.
    const float WideReach = .85f;

    /// Further out than this, a performer is looked at from outside, with the others behind her.
    const float Outside = .2f;

    /// The camera's way from what it shows, which stands at 0, to the right and forward as the audience sees it.
    /// <param name="Angle">The height of the picture in degrees.</param>
    readonly record struct View(Vector3 From, Vector3 To, Vector3 Target, float Angle);

    static readonly View[] Near =

        [
            new(new(.25f, 1.1f, 2.85f), new(.05f, 1.1f, 2.4f), new(0, .72f, 0), 40),
            new(new(1.35f, 1.15f, 2.2f), new(.9f, 1.1f, 2.45f), new(0, .7f, 0), 40),
            new(new(-.5f, .55f, 2.6f), new(-.25f, .65f, 2.4f), new(0, .78f, 0), 40),
            new(new(0, 1.15f, 2.3f), new(.1f, 1.12f, 2.05f), new(0, .8f, 0), 40),
            new(new(-1.2f, 1.3f, 2.3f), new(-.75f, 1.2f, 2.5f), new(0, .7f, 0), 40),
        ],
        Wide =

        [
            new(new(0, 1.26f, 5.5f), new(0, 1.2f, 5f), new(0, .35f, 0), 46),
            new(new(-2.3f, 1.5f, 4.8f), new(-1.3f, 1.3f, 5.1f), new(0, .35f, 0), 46),
            new(new(.5f, .5f, 5.3f), new(.2f, .6f, 5f), new(0, .45f, 0), 46),
            new(new(0, 2.9f, 5.2f), new(0, 1.8f, 5.2f), new(0, .3f, 0), 46),
            new(new(2.3f, 1.4f, 4.8f), new(1.3f, 1.25f, 5.1f), new(0, .35f, 0), 46),
        ],
        /// With the screen on which a game is shown.
        Screen = [new(new(.7f, 1.2f, 4f), new(.7f, 1.2f, 3.8f), new(.7f, .75f, 0), 46)],
        Beside = [new(new(.1f, 1.2f, 5.6f), new(.1f, 1.2f, 5.4f), new(.1f, .75f, 0), 46)];

    sealed record Take(int At, string Words, int Number);

    readonly Vector2[] marks;
    readonly Take[] takes;

    /// <param name="first">Another one begins with other sides.</param>
    public CameraTable((int At, string Words)[] cuts, Vector2[] marks, int first)
    {
        this.marks = marks;
        var all = new List<Take>();
        foreach (var (at, words) in cuts)
            if (all.Count == 0 || all[^1].Words != words || at - all[^1].At >= LongEnough)
                all.Add(new Take(at, words, first + all.Count(take => take.Words == words)));
        takes = [.. all];
    }

    public Shot At(int time)
    {
        var cut = Math.Max(0, Array.FindLastIndex(takes, take => take.At <= time));
        var take = takes[cut];
        var length = (cut + 1 < takes.Length ? takes[cut + 1].At : take.At + LongEnough) - take.At;
        var way = Math.Clamp((time - take.At) / (float)length, 0, 1);
        var words = take.Words.Split(' ');
        return words[0] switch
        {
            "near" => ShowOne(int.Parse(words[1]) - 1),
            "screen" => Show(Screen, default),
            "beside" => Show(Beside, default),
            _ => Show(Wide, AlongTheRow()),
        };

        // Fewer may sing than the song was staged for. Seen from the audience, a performer's left is on the right.
        Shot ShowOne(int place)
        {
            place %= marks.Length;
            var mark = new Vector3(-marks[place].X, 0, marks[place].Y);
            return Show(Near, mark, MathF.Abs(mark.X) > Outside ? MathF.Sign(mark.X) : 0) with
            {
                Follows = (place, mark),
            };
        }

        Vector3 AlongTheRow()
        {
            var beyond = Math.Max(0, marks.Max(mark => MathF.Abs(mark.X)) - WideReach);
            return new Vector3(float.Lerp(-beyond, beyond, take.Number % 2 == 0 ? way : 1 - way), 0, 0);
        }

        Shot Show(View[] views, Vector3 place, int side = 0)
        {
            var view = views[take.Number % views.Length];
            var position = Vector3.Lerp(view.From, view.To, way);
            if (side != 0)
                position.X = side * MathF.Abs(position.X);
            return new Shot(cut, place + position, place + view.Target, view.Angle);
        }
    }
}
