/*
 * Builds the films' scenes as functions of musical time. A scene's `Prepare` does the slow drawing
 * once and returns a painter, which gets a canvas and the beat counted from that scene's own
 * start. `LiveFilm` runs painters on several threads and in no fixed order, so they only read the
 * bitmaps they captured and work out pose, place and size from the beat alone. `Enter` and
 * `Together` switch between two poses, while `Walk` and `House` move through one drawn picture;
 * the `Draw` helpers fit it all to `Width` by `Height`.
 */
using Pictures;
using SkiaSharp;

namespace LocalServers.Performers;

/// <summary>A part of a film. `Prepare` draws what it is made of, and gives what paints it at each of its beats.</summary>
sealed record FilmScene(float Beats, Func<Action<SKCanvas, float>> Prepare)
{
    /// <summary>Beats of the cross-fade from the previous scene.</summary>
    public float Fade { get; init; }
}

/// <summary>What is seen in the films, upright as the screen is.</summary>
static class FilmScenes
{
    /// <summary>
    /// `LiveFilm` makes its bitmaps and the film file in this size too, so painters can work in
    /// these pixels without scaling.
    /// </summary>
    public const int Width = 450,
        Height = 800;

    /// <summary>How the eight come, each in a colour of her own.</summary>
    static readonly (int Performer, string[] Moves, uint Colour, uint Ground)[] entrances =
    [
        (1, ["hello", "jump"], 0xE8503A, 0xFFE3D9),
        (2, ["count", "hello"], 0x2E4A8C, 0xDDE5F6),
        (3, ["wave", "heart"], 0x3B8FD9, 0xDCEEFB),
        (4, ["march", "yes"], 0x3F9E58, 0xDFF3E3),
        (5, ["clap", "laugh"], 0x8A93A6, 0xF1F3F7),
        (6, ["grace", "hello"], 0xD9A514, 0xFFF4CF),
        (7, ["think", "clap"], 0x4BB7C4, 0xDDF5F7),
        (8, ["signal", "hello"], 0x6B4A33, 0xEFE5DC),
    ];

    /// <summary>
    /// Building the list draws no poses, since that waits for `Prepare`; the film's length can be
    /// read cheaply from the beats: 8 × 3 + 8 = 32.
    /// </summary>
    public static FilmScene[] Eight =>
        [
            .. entrances.Select(one => new FilmScene(3, () => Enter(one.Performer, one.Moves, one.Colour, one.Ground))),
            new FilmScene(8, Together),
        ];

    /// <summary>Before the first live of all: the robot hurries from the station to the theatre, three wait behind the curtain, and the house goes dark.</summary>
    public static FilmScene[] First =>
        [
            Walk("駅前", Hour.Evening, new(.5f, .62f), new(.5f, .5f), 1.5f, 1.15f),
            Walk("楽屋口", Hour.Night, new(.4f, .6f), new(.6f, .5f), 1.5f, 1.3f),
            .. new[] { (0, "ready"), (1, "count"), (2, "heart") }.Select(one => new FilmScene(3, () =>
                Enter(
                    entrances[one.Item1].Performer,
                    [one.Item2, "wait"],
                    entrances[one.Item1].Colour,
                    entrances[one.Item1].Ground
                )
            )),
            new FilmScene(9, House) { Fade = 1 },
        ];

    /// <summary>From the last row towards the stage, until only the curtain's red is left.</summary>
    static Action<SKCanvas, float> House()
    {
        // The house is drawn once, outside the painter; only the part of it that is shown changes
        // with the beat.
        var place = new Diorama(Hour.Evening);
        Indoors.BeforeTheShow(place);
        var picture = place.Draw();
        return (canvas, beat) =>
        {
            // The square makes the approach start slowly and gather speed: 1 at beat 0, about 2.1
            // at beat 5, about 4.6 at beat 9.
            var near = 1 + .045f * beat * beat;
            DrawPart(canvas, picture, new(.5f, .5f - .012f * beat), near);
            DrawTitle(canvas, "まもなく、開演", Math.Clamp(beat - 1, 0, 1));
            // Alpha goes from 0 at beat 7.5 to 255 at 8.5, so the last half of the scene's 9 beats
            // is plain red. The clamp also keeps the cast to a byte in range.
            canvas.DrawColor(
                Opaque(0xD93A2C).WithAlpha((byte)(255 * Math.Clamp(beat - 7.5f, 0, 1))),
                SKBlendMode.SrcOver
            );
        };
    }

    public static FilmScene[] OneDay =>
        [
            Walk("駅前", Hour.Morning, new(.5f, .62f), new(.5f, .5f), 1.5f, 1.05f),
            Walk("町かど", Hour.Day, new(.3f, .55f), new(.7f, .5f), 1.5f, 1.5f),
            Walk("川べり", Hour.Evening, new(.4f, .6f), new(.7f, .5f), 1.4f, 1.3f),
            Walk("夜の町", Hour.Night, new(.5f, .4f), new(.5f, .5f), 1.6f, 1),
        ];

    /// <summary>She jumps up from below, and takes another pose at each beat.</summary>
    static Action<SKCanvas, float> Enter(int performer, string[] moves, uint colour, uint ground)
    {
        // The painter picks with `% 2`, so `moves` needs two entries; a third would not be shown.
        SKBitmap[] poses = [.. moves.Select(move => Pose(performer, move))];
        return (canvas, beat) =>
        {
            canvas.Clear(Opaque(ground));
            DrawRays(canvas, Opaque(colour), beat * 6);
            // Falls from 1 to 0 in the first third of a beat. Squared and times `Height`, it puts
            // her just below the frame at beat 0, lets her slow down as she arrives, and then
            // leaves only the hop.
            var rise = MathF.Max(0, 1 - beat * 3);
            // Zero at whole beats and 1 halfway, so the pose changes at the moment she lands and
            // not in the air.
            var hop = MathF.Abs(MathF.Sin(beat * MathF.PI));
            DrawWhole(canvas, poses[(int)beat % 2], Height * rise * rise - 22 * hop);
        };
    }

    /// <summary>
    /// Laid over the ground and the rays in `Enter`, which is why it comes from `CutOut` and not
    /// from a place with a background.
    /// </summary>
    static SKBitmap Pose(int performer, string move) => CutOut(Hour.Day).Person(performer, move, "Joy", 0, -30).Draw();

    /// <summary>Somebody alone, as large as the picture.</summary>
    static Diorama CutOut(Hour hour) =>
        new(hour)
        {
            IsCutOut = true,
            Shadows = 40,
            Haze = (900, 1000, 0),
            Horizon = .5f,
            Eye = 6,
            Lens = 3.3f,
        };

    /// <summary>All performers on the stage.</summary>
    static Action<SKCanvas, float> Together()
    {
        // Whole crowds are drawn beforehand, one for each pose. The painter's zoom jumps up by .02
        // at a beat and sinks back while drawing away overall, from 1.2 to about 1.02; it has to
        // stay at 1 or more for `DrawPart`.
        SKBitmap[] poses = [Crowd("clap"), Crowd("hello")];
        return (canvas, beat) =>
            DrawPart(canvas, poses[(int)beat % 2], new(.5f, .6f), 1.18f - .02f * beat + .02f * (1 - beat % 1));
    }

    static SKBitmap Crowd(string move)
    {
        var place = new Diorama(Hour.Evening);
        Indoors.Stage(place);
        foreach (var (performer, _, _, _) in entrances)
        {
            // Performers 1 to 4 make row 0 and 5 to 8 row 1. The rows are shifted by 1.6 in
            // opposite directions, so 1 stands at -11.5, 5 at -8.3 and 2 at -4.9: the second row
            // shows between the first.
            var (row, column) = ((performer - 1) / 4, (performer - 1) % 4);
            place.Person(
                performer,
                move,
                "Joy",
                (column - 1.5f) * 6.6f + (row == 0 ? -1.6f : 1.6f),
                -66 - row * 12,
                size: 1.45f,
                y: row * 5
            );
        }
        return place.Draw();
    }

    /// <summary>The robot goes through a picture of the story, which moves from one of its points to another.</summary>
    static FilmScene Walk(string place, Hour hour, Vector2 from, Vector2 to, float nearFrom, float nearTo)
    {
        const float beats = 8,
            size = .5f,
            ground = .56f;
        // Looked up as soon as the scene is listed, while the picture itself is drawn only in
        // `Prepare`. There `First` throws if no place has this path.
        var path = StoryPlaces.Find(place, hour.Name);
        return new FilmScene(beats, () =>
        {
            var picture = SKBitmap.Decode(StoryPlaces.All().First(one => one.Path == path).Draw());
            // One picture for each foot put forward; showing them in turn makes the walk.
            SKBitmap[] steps =
            [
                .. new[]
                {
                    new Figures.Pose { RightFoot = Step },
                    new Figures.Pose { LeftFoot = Step },
                }.Select(pose => CutOut(hour with { Lamps = 0 }).Robot(pose, 0, -30, 62).Draw()),
            ];
            return (canvas, beat) =>
            {
                // Goes from 0 to 1 over the scene and drives both the view and the robot, so they
                // start and finish together.
                var share = beat / beats;
                DrawPart(canvas, picture, Vector2.Lerp(from, to, share), float.Lerp(nearFrom, nearTo, share));
                // Two hops in a beat, touching the ground at each half beat, which is just when
                // `steps` changes feet.
                var hop = MathF.Abs(MathF.Sin(beat * MathF.Tau));
                // The robot's left edge goes from -225, wholly outside on the left, to 450, wholly
                // outside on the right. At the end of the scene it is therefore out of sight.
                canvas.DrawBitmap(
                    steps[(int)(beat * 2) % 2],
                    SKRect.Create(
                        Width * (share * (1 + size) - size),
                        Height * (ground - size / 2) + Height * size * .25f - 8 * hop,
                        Width * size,
                        Height * size
                    ),
                    Smooth
                );
            };
        }) { Fade = 1.5f };
    }

    static Figures.Foot Step => new(0, .25f, .12f);

    /// <summary>`near` times as large as the screen, round a point of the picture; nothing beyond its edges.</summary>
    static void DrawPart(SKCanvas canvas, SKBitmap picture, Vector2 middle, float near)
    {
        // Half of the visible part, as a share of the picture. `near` must be at least 1, or the
        // part would be larger than the picture and the limits below would cross.
        var half = new Vector2(.5f / near);
        // Holds the part inside the picture even if the middle is close to an edge: a middle of .3
        // at 1.5 times gives a left side of -.03, which becomes 0. At exactly 1 the whole picture
        // shows, whatever the middle.
        var corner = Vector2.Clamp(middle - half, Vector2.Zero, Vector2.One - 2 * half);
        canvas.DrawBitmap(
            picture,
            SKRect.Create(
                corner.X * picture.Width,
                corner.Y * picture.Height,
                picture.Width / near,
                picture.Height / near
            ),
            SKRect.Create(Width, Height),
            Smooth
        );
    }

    static void DrawWhole(SKCanvas canvas, SKBitmap picture, float y) =>
        canvas.DrawBitmap(
            picture,
            SKRect.Create(picture.Width, picture.Height),
            SKRect.Create(0, y, Width, Height),
            Smooth
        );

    /// <summary>
    /// `share` is the opacity and must lie between 0 and 1, because it is cast to a byte; `House`
    /// clamps it first.
    /// </summary>
    static void DrawTitle(SKCanvas canvas, string words, float share)
    {
        using var face = SKTypeface.FromFamilyName("M PLUS 1", SKFontStyle.Bold);
        using var font = new SKFont(face, 52);
        using var paint = new SKPaint { Color = Opaque(0xFFF9EE).WithAlpha((byte)(255 * share)), IsAntialias = true };
        canvas.DrawText(words, Width / 2f, Height * .36f, SKTextAlign.Center, font, paint);
    }

    /// <summary>
    /// `turn` is in degrees. `Enter` passes six for each beat, so the rays turn by 18 in its three
    /// beats.
    /// </summary>
    static void DrawRays(SKCanvas canvas, SKColor colour, float turn)
    {
        const int count = 12;
        using var paint = new SKPaint { Color = colour.WithAlpha(120), IsAntialias = true };
        var middle = new SKPoint(Width / 2f, Height * .52f);
        for (var i = 0; i < count; i++)
        {
            using var ray = new SKPathBuilder();
            ray.MoveTo(middle);
            // A ray fills half of its twelfth of the circle: 15 degrees of colour, then 15 of
            // ground. Its length of 800 exceeds the 473 or so from the middle to the farthest
            // corner, so the outer ends stay out of the frame.
            foreach (var side in (float[])[i, i + .5f])
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / count + turn * MathF.PI / 180);
                ray.LineTo(middle.X + Height * cos, middle.Y + Height * sin);
            }
            ray.Close();
            using var path = ray.Detach();
            canvas.DrawPath(path, paint);
        }
    }

    static SKSamplingOptions Smooth => new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>
    /// The colours here are written without alpha, and `SKColor` would take the missing top byte as
    /// fully transparent.
    /// </summary>
    static SKColor Opaque(uint colour) => new(colour | 0xFF000000);
}
