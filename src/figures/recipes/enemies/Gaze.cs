namespace Figures;

/// <summary>
/// Eyes with brows, and a mouth, that lie on a solid. Sizes are half sizes.
/// Each mood is a blend shape: `Blink`, `Joy`, `Surprise`, `Hurt`, and `Left` and `Right` for the pupils.
/// </summary>
sealed record Gaze(Solid On, string Joint, float X, float Y, float Width, float Height)
{
    static readonly Paint Ball = new(0xFFFFFF, .5f, .25f),
        Ink = new(Palette.Ink, .05f),
        Light = new(0xFFFFFF, 0, 1);

    /// <summary>How much the inner ends of the brows rise: worried above 0, cross below.</summary>
    public float Worry { get; init; } = .03f;

    /// <summary>How far the eyes are open at rest.</summary>
    public float Open { get; init; } = 1;

    /// <summary>The size of the pupils, as a share of the eye's.</summary>
    public float Pupil { get; init; } = .6f;

    /// <summary>The position of the mouth, and half its width in z; 0 for no mouth. Its middle hangs above its ends.</summary>
    public Vector3 Mouth { get; init; }

    public bool HasBrows { get; init; } = true;

    /// <summary>One eye on the front of the solid and one on its back, as fish have them.</summary>
    public bool IsOne { get; init; }

    /// <summary>How far the middle between the eyes lies to the left.</summary>
    public float Center { get; init; }

    /// <summary>A second joint that moves the face, and its weight.</summary>
    public (string Joint, float Share)? Lean { get; init; }

    public Paint Brow { get; init; } = new(0x3B2D78, .3f, 0, 2);

    public Vector3 Middle => Place(IsOne ? X : Center, Y);

    public void AddTo(Mesh mesh)
    {
        foreach (var side in IsOne ? [1f] : (float[])[1, -1])
        foreach (var piece in Eye(side))
            mesh.Append(Lay(piece, side));
        if (Mouth.Z > 0)
            mesh.Append(Lay(Lips, 1));
        if (!IsOne)
            return;
        var back = new Mesh();
        foreach (var piece in Eye(1).Append(Lips))
            back.Append(Lay(piece, 1));
        back.MirrorDepth();
        mesh.Append(back);
    }

    Mesh Lay(Sticker piece, float side)
    {
        var joint = side < 0 && Joint.EndsWith("_l") ? Joint[..^1] + "r" : Joint;
        return (piece with { Thickness = .003f, Aim = Lean?.Share ?? 0 }).Build(On, joint, Lean?.Joint ?? joint);
    }

    Vector3 Place(float x, float y)
    {
        var z = On.Bounds.Max.Z;
        for (var step = 0; step < 40; step++)
            z -= On.Distance(new(x, y, z));
        return new(x, y, z);
    }

    IEnumerable<Sticker> Eye(float side)
    {
        float x = Center + side * X,
            inner = -side * Worry,
            line = .13f * Height;
        var white = new Outline(x, Y, Width, Height * Open, Height, Lid: inner);
        var pupil = new Outline(
            x - side * .10f * Width,
            Y - .08f * Height,
            Width * Pupil,
            MathF.Min(Height * Pupil, Height * (Open + .02f)),
            Height * Pupil
        );
        var light = new Outline(
            pupil.X + .26f * Width * Pupil * 1.6f,
            pupil.Y + .42f * pupil.Up,
            .3f * pupil.Width,
            .3f * pupil.Width,
            .3f * pupil.Width
        );
        var brow = new Outline(
            x,
            Y + Height * (Open + .42f),
            Width * .95f,
            .14f * Height,
            .14f * Height,
            .18f * Height,
            inner * 1.6f
        );

        // shut eyes are lines of ink; those of joy and pain keep some white around them, to be seen from far away
        Outline Line(float bend, float tilt) =>
            new(x, Y - .15f * Height, Width * .95f, line, line, bend * Height, tilt * -side * Height);
        Outline blink = Line(-.30f, 0),
            joy = Line(.60f, 0) with { Width = Width * .78f },
            hurt = Line(0, .42f) with { Width = Width * .78f, Y = Y };
        var under = blink with { Width = Width * .85f, Up = .002f, Down = .002f };
        var around = white with { Up = Height * .85f, Down = Height * .85f, Lid = 0 };
        Outline Away(Outline at) => at with { X = at.X, Width = .001f, Up = .0005f, Down = .0005f };

        yield return new(
            white,
            Ball,
            1,
            new()
            {
                ["Blink"] = under,
                ["Joy"] = around,
                ["Hurt"] = around,
                ["Surprise"] = white with { Width = Width * 1.16f, Up = Height * 1.2f, Down = Height * 1.16f, Lid = 0 },
            }
        )
        {
            Columns = 12,
            Rows = 4,
        };
        yield return new(
            pupil,
            Ink,
            2,
            new()
            {
                ["Blink"] = blink,
                ["Joy"] = joy,
                ["Hurt"] = hurt,
                ["Surprise"] = new(x, Y, Width * .34f, Height * .34f, Height * .34f),
                ["Left"] = pupil.Shifted(.36f * Width, 0),
                ["Right"] = pupil.Shifted(-.36f * Width, 0),
            }
        )
        {
            Columns = 10,
            Rows = 2,
        };
        yield return new(
            light,
            Light,
            3,
            new()
            {
                ["Blink"] = Away(blink),
                ["Joy"] = Away(joy),
                ["Hurt"] = Away(hurt),
                ["Surprise"] = light with
                {
                    X = x + .1f * Width,
                    Y = Y + .12f * Height,
                    Width = .1f * Width,
                    Up = .1f * Width,
                    Down = .1f * Width,
                },
                ["Left"] = light.Shifted(.36f * Width, 0),
                ["Right"] = light.Shifted(-.36f * Width, 0),
            }
        )
        {
            Columns = 6,
            Rows = 2,
        };
        if (HasBrows)
            yield return new(
                brow,
                Brow,
                4,
                new()
                {
                    ["Joy"] = brow.Shifted(0, .2f * Height) with { Tilt = 0, Bend = .4f * Height },
                    ["Surprise"] = brow.Shifted(0, .5f * Height),
                    ["Hurt"] = brow.Shifted(0, -.10f * Height) with { Tilt = side * -.45f * Height },
                }
            )
            {
                Columns = 6,
                Rows = 2,
            };
    }

    Sticker Lips
    {
        get
        {
            float width = Mouth.Z,
                thick = MathF.Max(.012f, width * .14f);
            var line = new Outline(Mouth.X, Mouth.Y, width, thick, thick, width * .45f);
            return new(
                line,
                Ink,
                1,
                new()
                {
                    ["Joy"] = new(Mouth.X, Mouth.Y, width * 1.25f, thick * .5f, width * .9f, -width * .1f),
                    ["Surprise"] = new(Mouth.X, Mouth.Y, width * .6f, width * .75f, width * .75f),
                    ["Hurt"] = new(Mouth.X, Mouth.Y, width * 1.1f, width * .35f, width * .2f, width * .25f),
                }
            )
            {
                Columns = 10,
                Rows = 2,
            };
        }
    }
}
