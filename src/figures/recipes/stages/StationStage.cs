/*
 * Builds the scenery of a station from simple solids: a platform, tracks, furniture, a hall wall
 * with windows, a roof, and a train whose body, door and paint are separate models. Files is the
 * way in: it calls the builders and wraps their toys as named models. A builder moves its Toy with
 * At, which takes full coordinates and not steps from the last place, and the shapes that follow
 * stay there until the next At. Furniture and Shining both start from Lamps, so that lamp bodies
 * and light agree. Train, Livery, Door and DoorLivery are matched only by equal numbers, so change
 * them together.
 */
using static Figures.Stages;

namespace Figures;

/// <summary>The hall of a station after the last train. The platform is the stage, and the audience sits where the rails are.</summary>
static class StationStage
{
    /// <summary>
    /// These paints are shared by the builders, so a new value shows wherever the name is used. For
    /// a single odd shape take a copy with `with`, as the panes under the clocks do.
    /// </summary>
    static readonly Paint Tile = new(0xF3E9DA, .35f),
        Joint = new(0xDCCFC4, .3f),
        Guide = new(Palette.Yellow, .3f),
        Edge = new(0xFFF6E4, .25f),
        Side = new(0x4B5C8F, .2f),
        Gravel = new(0x3A3F66, .05f),
        Rail = new(0xB8C3DA, .6f),
        Sleeper = new(0x5A4A55, .1f),
        Iron = new(0x2F7F86, .35f),
        Brass = new(0xFFCF6B, .5f),
        Wall = new(0x3F66A6, .05f, .5f),
        Brick = new(0x315089, .05f, .5f),
        Night = new(0x1B2557, 0, .9f),
        Dusk = new(0x5B77C4, 0, .9f),
        White = new(Palette.White, .25f),
        Plain = new(0xFFFFFF, .3f),
        Ink = new(Palette.Ink, .25f),
        Red = new(Palette.Red, .3f),
        Wood = new(0xC98F5A, .2f),
        Lit = new(0xFFE6A8, 0, 1),
        Warm = new(0xFFD48A, 0, .85f);

    /// <summary>
    /// The train and its door are each split in two, so that the paint can be coloured without
    /// touching iron, glass and seats. Both halves of a pair have to be placed and moved alike, or
    /// the bands leave the body.
    /// </summary>
    public static IEnumerable<Model> Files() =>
        [
            Place("station", Platform()),
            Backdrop("station_ground", Grounded(Tracks())),
            Backdrop("station_hall", Grounded(Furniture(), Hall(), Roof())),
            Backdrop("train", Grounded(Train())),
            Backdrop("train_paint", Grounded(Livery())),
            Backdrop("train_door", Grounded(Door())),
            Backdrop("train_door_paint", Grounded(DoorLivery())),
            Shine("station_lamps", Lamps().SelectMany(Shining)),
        ];

    static Toy Platform()
    {
        // The tiles reach from z -14 to 13.6 and the side below only from -13.2 to 12.8, so the
        // slab overhangs by .8 on both edges. It starts at 6.2, inside the side's top of 6.4,
        // which leaves no slit between them.
        var toy = Stages.Toy().Box(90, 13, 0, 6.4f, Side).At(0, 0, -.2f).Box(90, 13.8f, 6.2f, Rise, Tile, .25f);
        // Joints sink .1 into the tiles and stand .02 above them: with the same height as the
        // floor, both faces would fight for the same depth. They end at z 9, before the yellow
        // line begins at 9.45.
        for (var i = -9; i < 10; i++)
            toy.At(i * 6, 0, -2).Box(.09f, 11, Rise - .1f, Rise + .02f, Joint);
        for (var i = 0; i < 4; i++)
            toy.At(0, 0, -10 + i * 5).Box(90, .09f, Rise - .1f, Rise + .02f, Joint);
        // nobody sings beyond the yellow line
        toy.At(0, 0, 10.4f).Box(90, .95f, Rise - .1f, Rise + .07f, Guide);
        // The studs start at Rise + .05, just under the line's top at Rise + .07, so they grow out
        // of it without a gap.
        for (var i = -26; i < 27; i++)
            toy.At(i * 1.1f, Rise + .05f, 10.4f).Box(.34f, .7f, 0, .12f, new(0xE6AC12, .3f));
        toy.At(0, 0, 13.2f).Box(90, .55f, Rise - .1f, Rise + .05f, Edge);
        // a white band along the side, with lamps
        toy.At(0, 0, 13).Box(90, .2f, 3.4f, 4.6f, Red);
        // The tilt of 90 lays the lamp's axis along z, so that heights in the profile become
        // distances out of the platform's side.
        for (var i = -12; i < 13; i++)
            toy.At(i * 3, 5.5f, 13.05f, 0, 90).Turned(6, Lit, (.34f, 0), (.26f, .26f), (0, .34f));
        return toy.At();
    }

    static Toy Tracks()
    {
        // The gravel begins at z 12 in front and at -13 behind, a little under the platform's
        // side, so no gap opens along its foot.
        var toy = Stages.Toy().At(0, 0, 34).Box(90, 22, -1, 0, Gravel).At(0, 0, -26).Box(90, 13, -1, 0, Gravel);
        // The first pair of rails has its middle at 22, where the sleepers lie; the second pair
        // runs under the train.
        foreach (var z in (float[])[19, 25, -20, -29])
            toy.At(0, 0, z).Box(90, .3f, 0, .9f, Rail);
        for (var i = -14; i < 15; i++)
            toy.At(i * 5, 0, 22).Box(1, 5, -.3f, .25f, Sleeper);
        return toy.At();
    }

    /// <summary>Iron columns with lamps, benches, a clock and a machine with warm drinks.</summary>
    static Toy Furniture()
    {
        var toy = Stages.Toy();
        // Two sides and two distances give four columns, at x -44, -16, 16 and 44. The pairs in a
        // profile are radius and height, counted from the platform's floor.
        foreach (var side in (int[])[-1, 1])
        foreach (var far in (float[])[16, 44])
        {
            toy.At(side * far, Rise, -8.5f)
                .Turned(8, Iron, (1.5f, 0), (1.5f, 1.4f), (.9f, 2))
                .Turned(8, Iron, (.8f, 2), (.7f, 30))
                .Turned(8, Brass, (1, 9), (1.15f, 9.5f), (1, 10))
                .Turned(8, Brass, (1, 26), (1.2f, 26.6f), (1, 27.2f))
                .Bar(new(0, 25, 0), new(-side * 4.6f, 29.5f, 0), .35f, Iron, 6)
                .Bar(new(0, 25, 0), new(side * 4.6f, 29.5f, 0), .35f, Iron, 6);
        }
        // A lamp's point is the rim of its shade: the rod goes up from there, and the bulb hangs
        // down to .9 below it.
        foreach (var lamp in Lamps())
            toy.At(lamp.X, lamp.Y, lamp.Z)
                .Bar(new(0, 1.2f, 0), new(0, 7, 0), .12f, Brass, 4)
                .Turned(12, Iron, (2.1f, 0), (1.5f, 1), (.4f, 1.5f))
                .Turned(10, Lit, (.2f, -.9f), (.9f, -.5f), (1.1f, .1f));
        // a bench, with somebody's umbrella
        toy.At(-22.5f, Rise, -9)
            .Box(4.4f, 1.3f, 2.4f, 3, Wood, .2f)
            .At(-22.5f, Rise, -10.4f)
            .Box(4.4f, .3f, 3.6f, 6, Wood, .2f);
        foreach (var side in (int[])[-1, 1])
            toy.At(-22.5f + side * 3.6f, Rise, -9.4f).Box(.3f, 1.3f, 0, 2.5f, Iron);
        toy.At(-19, Rise, -8.4f, 0, -12).Bar(new(0, 0, 0), new(0, 5, 0), .3f, Red, 6, .55f);
        toy.At(22.5f, Rise, -9.6f)
            .Box(3, 2, 0, 13, Red, .4f)
            .Pane(0, 2, 0, 8.6f, 2.4f, 3.4f, Lit)
            .Pane(0, 2, 0, 2.6f, 1.6f, .9f, Ink);
        // The remainder of four picks the column and the whole division picks the row, so i = 5
        // stands second in the upper row, at Rise + 9.4. The cups' middles are .2 before the
        // machine's front, which leaves them half sunk in it.
        for (var i = 0; i < 8; i++)
            toy.At(22.5f - 1.7f + i % 4 * 1.15f, Rise + 6.4f + i / 4 * 3, -7.4f)
                .Turned(
                    6,
                    i % 3 == 0 ? Red
                        : i % 3 == 1 ? Iron
                        : Wood,
                    (.4f, 0),
                    (.4f, 1.5f)
                );
        return toy.At();
    }

    static Mesh[] Shining(Vector3 lamp)
    {
        // Light is counted from the platform's floor and in units ten times as large. The lamp at
        // (-10, Rise + 26.5, -2) becomes (-1, 2.65, -.2), and its ray ends at height 0, which is
        // the floor.
        var at = (lamp - new Vector3(0, Rise, 0)) * .1f;
        return [Glow(at, .26f, 0xFFB85A), Ray(at, at with { Y = 0 }, .16f, .75f, 0xFFB85A)];
    }

    /// <summary>Lamps hang over the middle of the platform and at its sides.</summary>
    static Vector3[] Lamps() =>
        [new(-10, Rise + 26.5f, -2), new(10, Rise + 26.5f, -2), new(-26, Rise + 26, -2), new(26, Rise + 26, -2)];

    /// <summary>The wall beyond the second track: high windows with the night behind them, a clock, and what people wait for.</summary>
    static Toy Hall()
    {
        // The wall's front lies 1 ahead of the toy's position, so the windows begin at 1.2. Night
        // and bars add hundredths to that, to lie before the frame and not in its plane.
        const float glass = 1.2f;
        // The last At holds for all five windows below: their loop gives x to each shape and must
        // not move the toy. The bricks end at 11, below the lowest frame at 15.
        var toy = Stages
            .Toy()
            .At(0, 0, -47)
            .Box(100, 1, 0, 62, Wall)
            .At(0, 0, -46)
            .Box(100, 1, 0, 11, Brick)
            .At(0, 0, -47);
        foreach (var x in (float[])[-74, -37, 0, 37, 74])
        {
            // Here top is where the round part begins, not the highest point. The arch adds half
            // as its radius, so the middle window ends at 37 + 13 = 50 and the others at 42, under
            // the wall's 62.
            float half = x == 0 ? 13 : 9,
                top = x == 0 ? 37 : 33;
            // The same arch, 1.1 wider and begun 1 lower, shows round the night as a frame. Its
            // curve is 13 points in steps of 15 degrees.
            Arch(toy, x, 15, top, half + 1.1f, Edge, glass);
            Arch(toy, x, 16, top, half, Night, glass + .05f);
            toy.Pane(0, glass, x, 19.5f, half, 3.5f, Dusk, Night);
            // Stars are scattered by the fractions of two multiples, so each build gives the same
            // sky. In a window with half 9, i = 1 gives .618 and .755: 1.9 right of the middle, at
            // height 33.8. The factor 1.8 keeps their middles within nine tenths of the width.
            for (var i = 1; i < 15; i++)
                toy.Disc(
                    0,
                    glass,
                    x + (i * .618f % 1 - .5f) * 1.8f * half,
                    24 + i * .755f % 1 * (top - 20),
                    .16f + i % 3 * .09f,
                    Lit,
                    4
                );
            // A disc of night covers most of a lit one, and what is left is the crescent moon. It
            // has to be the nearer of the two.
            if (x == 0)
                toy.Disc(0, glass + .03f, 4.6f, 35, 3, Lit, 24).Disc(0, glass + .06f, 6, 35.9f, 2.7f, Night, 24);
            // The bars stand at minus a half, zero and plus a half of the window's half width;
            // `2f` matters, since whole division would put two of them in one place. All start at
            // 16. With half 9 the middle one ends at 42, the top of the arch, and the outer ones
            // at 39, where the arch is still higher.
            for (var i = 1; i < 4; i++)
                toy.Pane(
                    0,
                    glass + .1f,
                    x + half * (i / 2f - 1),
                    (16 + top) / 2 + (i == 2 ? half / 2 : 3),
                    .3f,
                    (top - 16) / 2 + (i == 2 ? half / 2 : 3),
                    Edge
                );
            for (float y = 23; y <= top; y += 7)
                toy.Pane(0, glass + .1f, x, y, half, .3f, Edge);
        }
        foreach (var side in (int[])[-1, 1])
        {
            // The second At undoes the tilt, so that the hands can be given in plain x and y. It
            // also brings them to z -44.2, just before the dial at -44.4.
            toy.At(side * 20.5f, 34, -45.8f, 0, 90)
                .Turned(24, Brass, (4.4f, 0), (4.4f, 1), (4, 1.3f))
                .Turned(24, White, (3.8f, 1.2f), (3.7f, 1.4f))
                .At(side * 20.5f, 34, -44.2f);
            // six to one
            toy.Bar(new(0, 0, 0), new(.5f, 2.1f, 0), .28f, Ink, 4).Bar(new(0, 0, 0), new(-1.8f, 2.4f, 0), .2f, Ink, 4);
            toy.At(side * 20.5f, 0, -45.8f)
                .Pane(0, 0, 0, 20.5f, 4, 5.4f, Edge)
                .Pane(0, .06f, 0, 21.3f, 3.4f, 3.6f, side < 0 ? Iron with { Glow = .4f } : Red with { Glow = .4f })
                .Disc(0, .12f, -.6f, 21.4f, 1.9f, Warm, 14);
        }
        return toy.At();
    }

    /// <summary>A window with a round top.</summary>
    static void Arch(Toy toy, float x, float bottom, float top, float half, Paint paint, float ahead) =>
        toy.Lid(
            [
                new(x - half, bottom, ahead),
                new(x + half, bottom, ahead),
                .. Enumerable
                    .Range(0, 13)
                    .Select(i => MathF.SinCos(i * MathF.PI / 12))
                    .Select(turn => new Vector3(x + turn.Cos * half, top + turn.Sin * half, ahead)),
            ],
            Vector3.UnitZ,
            paint
        );

    /// <summary>Beams of iron that carry a glass roof.</summary>
    static Toy Roof()
    {
        var toy = Stages.Toy();
        // The braces reach 8 to each side, half the distance of 16 between beams, so neighbours
        // meet at the same point.
        for (var i = -3; i < 4; i++)
            toy.At(i * 16, 44, -10)
                .Box(.6f, 38, 0, 1.4f, Iron)
                .Bar(new(-8, 8, 0), new(0, 1, 0), .35f, Iron, 4)
                .Bar(new(8, 8, 0), new(0, 1, 0), .35f, Iron, 4);
        return toy.At(0, 44, -8.5f).Box(100, .6f, -1.2f, .4f, Iron).At();
    }

    /// <summary>A carriage with a hole for its doors; it is light inside.</summary>
    static Toy Train()
    {
        // Half the width of the doorway, half the carriage's length, and two heights. Livery and
        // Door repeat the results as plain numbers, so they don't follow a change here.
        const float door = 6.2f,
            end = 52,
            floor = 6.6f,
            top = 33;
        var toy = Stages.Toy().At(0, 0, -25).Box(end, 8, 2, floor, Ink, .3f);
        // Each wall fills what the doorway leaves: from 6.2 to 52 gives a middle of 29.1 and a
        // half width of 22.9.
        float middle = (door + end) / 2,
            half = (end - door) / 2;
        foreach (var side in (int[])[-1, 1])
        {
            toy.At(side * middle, 0, -17.2f)
                .Box(half, .8f, floor - 1, top, Edge, .3f)
                .Pane(0, .95f, 0, 13.3f, half, .3f, Brass)
                .Pane(0, .95f, 0, 25.5f, half, .3f, Brass);
            for (var i = 0; i < 4; i++)
            {
                // Windows stand at -15.9, -5.3, 5.3 and 15.9 from the middle of their wall.
                var x = (i - 1.5f) * 10.6f;
                toy.Pane(0, .82f, x, 19, 4.4f, 5.3f, White)
                    .Pane(0, .9f, x, 19, 3.9f, 4.8f, Warm, Lit)
                    .Pane(0, .95f, x, 15.3f, 3.9f, 1.1f, i % 2 == 0 ? Red : Iron)
                    .Pane(0, 1, x, 21.4f, 3.9f, .16f, White);
                // Passenger draws at the toy's present position, so it has to be called before the
                // next At.
                if (i == 1 && side > 0)
                    Passenger(toy, x + 1.2f);
            }
        }
        toy.At(0, 0, -17.2f).Box(door, .8f, 27.4f, top, Edge, .3f);
        // seats and straps, seen when the doors are open
        toy.At(0, 0, -24)
            .Pane(0, 0, 0, 18, door + 2, 11, Warm, Lit)
            .Box(door + 1, 1.4f, floor, floor + 4, Red, .4f)
            .Box(door + 1, .5f, floor + 4, floor + 8.4f, Red, .4f)
            .At(0, 0, -20)
            .Box(door + 1, 5, floor - .5f, floor + .1f, Wood);
        // The ring's middle is at 23.3 and its radius .75, so its top just meets the end of the
        // strap at 24.
        for (var i = -2; i < 3; i++)
            toy.At(i * 2.2f, 0, -20.5f)
                .Bar(new(0, 27, 0), new(0, 24, 0), .12f, White, 4)
                .At(i * 2.2f, 23.3f, -20.5f, 0, 90)
                .Turned(8, White, (.75f, -.12f), (.75f, .12f));
        toy.At(0, 0, -25).Roof(end, 8.6f, end, 5, top - .6f, top + 3, Iron, .5f);
        return toy.At();
    }

    /// <summary>The only passenger at this hour: a cat.</summary>
    static void Passenger(Toy toy, float x)
    {
        // The cat is drawn at 1.05, since the nearest strip of the window lies at 1 and would
        // cover it otherwise.
        toy.Disc(0, 1.05f, x, 16, 1.5f, Ink, 12).Disc(0, 1.05f, x, 18.2f, 1.15f, Ink, 12);
        foreach (var ear in (int[])[-1, 1])
            toy.Pane(0, 1.05f, x + ear * .75f, 19.2f, .3f, .45f, Ink);
    }

    /// <summary>The train's lower and upper band, white to take a live's colours.</summary>
    static Toy Livery()
    {
        var toy = Stages.Toy();
        // The bands are .05 longer than the wall at each end and .1 thicker in front, so they wrap
        // it. They stop at 13 and start again at 25.8, exactly where the brass lines lie.
        foreach (var side in (int[])[-1, 1])
            toy.At(side * 29.1f, 0, -17.2f).Box(22.95f, .9f, 5.5f, 13, Plain).Box(22.95f, .9f, 25.8f, 33.1f, Plain);
        return toy.At(0, 0, -17.2f).Box(6.2f, .9f, 27.3f, 33.1f, Plain).At();
    }

    /// <summary>The left half of the door; the other one is its mirror.</summary>
    static Toy Door() =>
        Stages
            .Toy()
            .At(-3.1f, 0, -17)
            .Box(3.05f, .35f, 6.8f, 27.4f, Edge, .2f)
            .Pane(0, .35f, .2f, 19.4f, 2.1f, 5.6f, White)
            .Pane(0, .42f, .2f, 19.4f, 1.7f, 5.2f, Warm, Lit)
            .At();

    /// <summary>
    /// This has Door's position and is .02 wider and .01 deeper, just enough to cover it. Both stay
    /// behind the wall's front, so the leaf can slide past it.
    /// </summary>
    static Toy DoorLivery() =>
        Stages.Toy().At(-3.1f, 0, -17).Box(3.07f, .36f, 6.7f, 13, Plain).Box(3.07f, .36f, 25.6f, 27.5f, Plain).At();
}
