/*
 * Describes a town's shops, halls, station and heliport as named recipes, each of which fills a
 * Toy with shapes. All lists them, and Building turns a name, three sizes and a recipe into
 * models. Houses with a flat roof start from House, which sets walls, back windows and roof and
 * ends in Door; those with another roof call Walls and then Door, or place the point "Door"
 * themselves. Helpers hand back the toy they were given, so calls chain, and shapes land where the
 * last At put them. Details on a wall are told its distance, so a new width or depth must be
 * carried into them by hand.
 */
using static Figures.Town;

namespace Figures;

/// <summary>Houses that the robot goes into. It is 12.6 m tall in the country, so their doors are 15 m high; what they are stands on the roof.</summary>
/// <remarks>
/// Rows of numbers are read like this: `Box` half width, half depth, bottom, top; `Roof` the same with the ridge's half width and depth before the heights;
/// `Pane` side, distance of its wall, x, y, half width, half height; `Windows` side, distance of its wall, half width, bottom, top, columns, rows.
/// </remarks>
static class Facilities
{
    /// <summary>
    /// DoorWidth is half the width, as in the other shapes: the opening is 8.8 wide, and the frame
    /// adds .9 on each side. Windows beside a door must therefore keep beyond 5.3.
    /// </summary>
    const float DoorWidth = 4.4f,
        DoorTop = 15;
    static readonly Paint Gold = new(0xFFCF4D, .5f),
        Steel = new(0xBCC3D6, .4f),
        Warm = new(0xFFE9B0, .2f, .2f, 5);

    /// <summary>
    /// A new list is made at each access. Some recipes name others in Place: Heliport holds the
    /// point for Helicopter, and that one holds the point for HelicopterRotor, so a renamed model
    /// has to be renamed there too. In AkariShop the sizes 19 and 14 are the house's 18 and 13 plus
    /// the 1 by which its roof stands out.
    /// </summary>
    public static IEnumerable<Model>[] All =>
        [
            // the shop that never sleeps: one half is kept warm by one sister, the other cold by the other
            Building("AkariShop", 19, 14, 34, toy =>
            {
                // Side 0 is the front and 2 the back, whose distance is the house's depth; 1 and 3
                // are the ends, whose distance is its width. The panes at 11.6 reach inwards to
                // 6.4 and so clear the door's frame at 5.3.
                House(toy, 18, 13, 19, White, new(0xFFB03A, .25f))
                    .Pane(0, 13, -11.6f, 9.4f, 5.2f, 6.6f, Warm)
                    .Pane(0, 13, 11.6f, 9.4f, 5.2f, 6.6f, new(0xCFE9FF, .4f, .1f, 5))
                    .Awning(0, 13, 0, 18.4f, 18, 3.6f, 1.6f, 9, Orange, White)
                    .Pane(1, 18, 0, 10, 10, 5, Warm)
                    .Pane(3, 18, 0, 10, 10, 5, new(0xCFE9FF, .4f, .1f, 5));
                // a lamp as large as the door, so that one finds it at night
                toy.At(0, 21.4f, 4)
                    .Turned(10, Lamp, (1.6f, 1), (4.6f, 4.6f), (4.4f, 7.6f), (2, 10))
                    .Turned(10, Red, (2.4f, 9.6f), (1.8f, 11), (0, 11.6f))
                    .Turned(10, Red, (3, 0), (2.4f, 1.4f))
                    .At();
                // Shelf leaves the toy at the origin, so what follows needs its own At.
                Shelf(toy, -13.4f, 15.2f, Red)
                    .At(14.4f, 0, 16)
                    .Turned(8, Blue, (1.5f, 0), (1.7f, 4))
                    .Turned(8, White, (1.9f, 4), (0, 5.4f))
                    .At();
            }),
            Building("PostOffice", 18, 14, 36, toy =>
            {
                House(toy, 17, 13, 19, Cream, Red)
                    .Windows(1, 17, 11, 5, 16, 2, 1)
                    .Windows(3, 17, 11, 5, 16, 2, 1)
                    .Window(0, 13, -11, 10, 3, 3.4f)
                    .Window(0, 13, 11, 10, 3, 3.4f, true);
                // the sign of the post
                toy.At(-4, 20.8f, 9)
                    .Box(7.4f, 1, 0, 11, Sign, .8f)
                    .Pane(0, 1, 0, 8.7f, 4.2f, .75f, Red)
                    .Pane(0, 1, 0, 6.4f, 4.2f, .75f, Red)
                    .Pane(0, 1, 0, 3.6f, .8f, 2.4f, Red)
                    .Pane(2, 1, 0, 5.5f, 5.6f, 3.6f, Red);
                // a letter that wants to get away
                toy.At(10.6f, 25.4f, 8, 14, -14, 12)
                    .Box(3.4f, .3f, 0, 4.4f, White, .2f)
                    .Lid(
                        [new(-3.2f, 4.2f, .42f), new(0, 1.6f, .42f), new(3.2f, 4.2f, .42f)],
                        Vector3.UnitZ,
                        new(0xE8DCC8, .1f)
                    )
                    .Disc(0, .4f, 0, 1.9f, .7f, Red, 6)
                    .At(10.6f, 21, 8)
                    .Bar(default, new(0, 4.6f, 0), .25f, Grey, 3);
                // Slot and label are set at distance 2, the box's radius between the heights 1 and
                // 8; higher up, where it widens, they would vanish inside.
                toy.At(-14, 0, 16.4f)
                    .Turned(10, Red, (2.2f, 0), (2, 1), (2, 8), (2.5f, 8.4f), (2.3f, 9.4f), (0, 11))
                    .Pane(0, 2, 0, 6.8f, 1.2f, .36f, Ink)
                    .Pane(0, 2, 0, 4, .9f, .9f, White)
                    .At();
            }),
            Building("Arcade", 19, 14, 38, toy =>
            {
                // House puts the roof's surface 2 above the given top, so here it lies at 22. What
                // stands on the roof is placed by that number and must follow when the walls grow.
                House(toy, 18, 13, 20, new(0x4F7FD9, .25f), Yellow)
                    .Pane(1, 18, 0, 10, 9, 5, Late, LateTop)
                    .Pane(3, 18, 0, 10, 9, 5, Late, LateTop)
                    .Pane(0, 13, -11.6f, 9, 4.8f, 5.6f, new(0xFF9DB4, .3f, .2f, 5))
                    .Pane(0, 13, 11.6f, 9, 4.8f, 5.6f, new(0x7EE0C0, .3f, .2f, 5));
                // the roof is a desk to play at
                toy.At(-7, 22, 3)
                    .Turned(10, Ink, (4.4f, 0), (3.4f, 1.2f))
                    .Bar(new(0, 1, 0), new(1.6f, 9, 0), .8f, Steel, 6)
                    .At(-5.2f, 30, 3)
                    .Turned(10, Red, (0, 0), (3.2f, 1.8f), (3.4f, 3.6f), (2, 6), (0, 6.7f))
                    .At();
                (float, float, Paint)[] buttons =
                [
                    (4, 6, new(0x58D19A, .4f, .2f, 5)),
                    (10, 8, new(0xF0523F, .4f, .2f, 5)),
                    (10, 1, new(0xFFFDF7, .4f, .2f, 5)),
                    (4, -1, new(0x4AA4FF, .4f, .2f, 5)),
                ];
                // The buttons start at 21.8, a little inside the roof, so that no gap shows under
                // them.
                foreach (var (x, z, paint) in buttons)
                    toy.At(x, 21.8f, z).Turned(9, paint, (2.3f, 0), (2.2f, 1.4f), (1.4f, 2));
                // prizes: a bear has waited for years
                toy.At(-11.6f, 3.6f, 13.4f)
                    .Turned(7, Wood, (.8f, 0), (1.9f, 1.8f), (1.2f, 3.8f))
                    .Turned(7, Wood, (1, 3.6f), (1.6f, 5), (0, 6.6f))
                    .At();
                // Nine bulbs from x -16 to 16, hung at z 14.2, just before the roof's edge at 14.
                for (var k = 0; k < 9; k++)
                    toy.At(k * 4 - 16, 19.2f, 14.2f).Turned(5, Lamp, (0, 0), (.75f, .7f), (0, 1.5f));
                toy.At();
            }),
            Building("RouletteHall", 18, 15, 40, toy =>
            {
                House(toy, 17, 13, 20, new(0xB8433A, .25f), Gold)
                    .Windows(1, 17, 11, 5, 17, 3, 1, .5f, .9f)
                    .Windows(3, 17, 11, 5, 17, 3, 1, .5f, .9f);
                // The inner columns stand at 7 and are 1.5 wide at the foot, which leaves the
                // door's frame at 5.3 free by .2. Their tops at 17.8 end inside the beam that
                // starts at 17.6.
                foreach (var x in (float[])[-13.4f, -7, 7, 13.4f])
                    toy.At(x, 0, 14.6f).Turned(8, White, (1.5f, 0), (1.1f, 1.2f), (1, 16.6f), (1.5f, 17.8f));
                toy.At(0, 17.6f, 13.6f).Box(16, 2.4f, 0, 2.6f, Cream, .5f);
                // the wheel leans, to be read from the street
                toy.At(0, 31, 4, 0, 68)
                    .Turned(16, new(0xFFCF4D, .5f, 0, 5), (0, -1.6f), (9, -1.4f), (9.8f, 0), (9, 1));
                // Twelve fields of 30 degrees. The loop must not call At, since the fields and the
                // hub after it are drawn in the wheel's leaning position.
                for (var k = 0; k < 12; k++)
                {
                    // Gives a corner of field k: step 0 is its first edge and step 1 its last,
                    // which is also the next field's first. For k = 0, step 1 and radius 8.4 the
                    // angle is 30 degrees and the point (4.2, 1.1, 7.27). The pattern only names
                    // the two results and always matches, so default is never used. Height 1.1 is
                    // .1 above the wheel's face.
                    Vector3 At(float step, float radius) =>
                        MathF.SinCos((k + step) * MathF.Tau / 12) is var (sin, cos)
                            ? new(sin * radius, 1.1f, cos * radius)
                            : default;
                    // Field 0 is green and the rest alternate. An even number of fields is needed
                    // for that: with 12, field 11 is dark and field 1 is too, so no two equal
                    // colours meet round the green one.
                    toy.Lid(
                        [At(0, 2.4f), At(0, 8.4f), At(1, 8.4f), At(1, 2.4f)],
                        Vector3.UnitY,
                        k == 0 ? Green
                            : k % 2 == 0 ? Red
                            : Ink
                    );
                }
                // The hub is 2.6 wide and so hides the inner ends of the fields at 2.4. It comes
                // before the next At because it leans with the wheel; the ball and the stand have
                // places of their own.
                toy.Turned(10, Gold, (2.6f, 1), (2, 2), (.7f, 4.4f), (0, 5))
                    .At(4.6f, 35.4f, 8.6f)
                    .Turned(6, White, (0, 0), (.9f, .9f), (0, 1.8f))
                    .At(0, 20, 0)
                    .Box(4, 2, 0, 8, Cream)
                    .At();
            }),
            Building("Garage", 20, 15, 34, toy =>
            {
                // The shutter takes the place of the painted door, so House and Door aren't used
                // and the point "Door" is set here, at the front wall's distance of 14. The vault
                // starts at 17.4, under the walls' top of 18, to close the seam.
                toy.Place("Door", 0, 0, 14)
                    .Walls(18.4f, 14, 0, 18, new(0xDDE6F2, .2f), .8f)
                    .Windows(2, 14, 15, 6, 15, 3, 1)
                    .Vault(19.4f, 14.8f, 17.4f, 27.6f, Green, Cream);
                // the shutter is half open, since somebody is always on the way
                toy.Pane(0, 14, 0, 7.6f, 8, 7.6f, Ink)
                    .Pane(0, 14.04f, 0, 13.8f, 8, 1.6f, Steel)
                    .Pane(0, 14.08f, 0, 12.6f, 8, .16f, Grey)
                    .Pane(0, 14.08f, 0, 13.9f, 8, .16f, Grey)
                    .Pane(0, 14.06f, 0, 3, 7, 3, Warm)
                    .Windows(1, 18.4f, 12, 7, 15, 3, 1)
                    .Windows(3, 18.4f, 12, 7, 15, 3, 1);
                toy.At(0, 22.4f, 15, 0, 90);
                // The last angle turns about z, the way one looks at the front. Each tooth lies 3
                // to 4.9 above the centre before it is turned, so eight turns of 45 degrees make a
                // ring, and the disc of radius 3.8 that follows covers their roots.
                for (var k = 0; k < 8; k++)
                    toy.At(0, 22.4f, 15.6f, 0, 0, k * 45).Box(.95f, .7f, 3, 4.9f, Gold, .2f);
                toy.At(0, 22.4f, 14.8f, 0, 90)
                    .Turned(12, Gold, (3.8f, 0), (3.8f, 1.4f), (3.4f, 1.6f))
                    .Turned(8, Ink, (1.4f, 1.5f), (1.3f, 1.8f));
                // tyres, an oil drum, and the screw that fits nowhere
                for (var k = 0; k < 3; k++)
                    toy.At(-13.6f, k * 1.9f, 16.6f).Turned(9, Ink, (2.2f, 0), (2.6f, .9f), (2.2f, 1.8f), (1.3f, 1.5f));
                // The screw starts at 4.6, the drum's upper end, and leans by 8 degrees. At
                // replaces the whole position, so the drum's x and z are given again.
                toy.At(13.6f, 0, 16.6f)
                    .Turned(9, Blue, (1.8f, 0), (1.8f, 4.6f))
                    .At(13.6f, 4.6f, 16.6f, 0, 0, 8)
                    .Turned(6, Steel, (.3f, 0), (.3f, 1.6f))
                    .Turned(6, Steel, (1, 1.6f), (1, 2.3f))
                    .At();
            }),
            Building("Heliport", 22, 22, 20, toy =>
            {
                // There is no wall here, so "Door" lies at the edge of the pad. The helicopter's
                // point is at .3, just above the pad's highest layer at .26.
                toy.Place("Door", 0, 0, 22)
                    .Place("Helicopter", 0, .3f, 0)
                    // flat, since whoever stands on it stands at the height of the ground
                    .Turned(16, White, (21, 0), (20.8f, .2f))
                    .Turned(16, new(0x5E7FA8, .15f), (19.6f, .2f), (19.4f, .26f));
                // The two strokes of the letter H, from 3.8 to 7 on either side. They start at
                // .26, the surface of the blue disc, and would be hidden if they lay lower.
                foreach (var x in (int[])[-1, 1])
                    toy.At(x * 5.4f, .26f).Box(1.6f, 8.6f, 0, .08f, White);
                // The crossbar is 4.4 to each side and so runs .6 into the strokes, which closes
                // the letter.
                toy.At(0, .26f).Box(4.4f, 1.5f, 0, .08f, White);
                // Twelve lamps, one every 30 degrees. Radius 20.2 and height .2 put them on the
                // white rim that the blue disc, 19.6 wide, leaves free.
                for (var k = 0; k < 12; k++)
                    toy.At(MathF.Sin(k * MathF.Tau / 12) * 20.2f, .2f, MathF.Cos(k * MathF.Tau / 12) * 20.2f)
                        .Turned(5, Lamp, (.7f, 0), (0, 1));
                // the cloth shows where the wind sleeps
                toy.At(-16, 0, -16)
                    .Turned(5, White, (.4f, 0), (.3f, 8))
                    .Bar(new(0, 7.6f, 0), new(2.2f, 7.4f, .7f), .9f, Orange, 7, .75f)
                    .Bar(new(2.2f, 7.4f, .7f), new(4, 6.9f, 1.1f), .75f, White, 7, .6f)
                    .Bar(new(4, 6.9f, 1.1f), new(5.6f, 6.1f, 1.4f), .6f, Orange, 7, .45f)
                    .At();
            }),
            // by itself, since it fades where it hides whoever stands on the pad
            Building("HeliportHut", 5.6f, 5, 10.4f, toy =>
                toy.Box(5, 4.4f, 0, 9, Cream, .5f)
                    .Windows(0, 4.4f, 4.4f, 4, 8, 2, 1, .8f)
                    .Windows(3, 5, 4, 4, 8, 2, 1, .8f)
                    .Box(5.6f, 5, 9, 10.4f, Blue, .4f)
            ),
            // stands on its pad; the rotor is a file of its own, so that it can turn
            Building("Helicopter", 4, 9, 10, toy =>
                toy.Place("HelicopterRotor", 0, 9.8f, 1)
                    .At(0, 5, 1.6f, 0, 90)
                    .Turned(10, Yellow, (0, -6.4f), (2, -5), (3.4f, -2), (3.6f, 1))
                    .Turned(10, new(0xAEDCF5, .6f, 0, 3), (3.6f, 1), (2.9f, 3.8f), (0, 5.4f))
                    .At()
                    .Bar(new(0, 6, -3.6f), new(0, 7, -12), 1, Yellow, 6, .5f)
                    .At(0, 6.4f, -12)
                    .Roof(.3f, 1.2f, .25f, .7f, 0, 4, Red)
                    .Box(2.4f, .7f, 0, .4f, Red)
                    .At()
                    .Bar(new(-3, .4f, -3), new(-3, .4f, 5), .4f, Ink, 5)
                    .Bar(new(3, .4f, -3), new(3, .4f, 5), .4f, Ink, 5)
                    .Bar(new(-3, .4f, 0), new(-1.6f, 3, 0), .3f, Ink, 4)
                    .Bar(new(3, .4f, 0), new(1.6f, 3, 0), .3f, Ink, 4)
                    .Bar(new(0, 8, 1), new(0, 9.8f, 1), .5f, Ink, 5)
            ),
            Building("HelicopterRotor", 10, 10, 1, toy =>
            {
                // The blades are built round the origin because the model turns about it.
                // Helicopter sets that origin at (0, 9.8, 1), exactly where its shaft ends, so
                // shaft and point have to be moved together.
                for (var k = 0; k < 4; k++)
                    toy.At(0, 0, 0, k * 90)
                        .Box(.7f, 10, 0, .25f, k % 2 == 0 ? Ink : Steel)
                        .At(0, 0, 0)
                        .Turned(6, Red, (1, 0), (.7f, .9f));
            }),
            Building("Station", 34, 16, 40, toy =>
            {
                // A long hall with a sloping roof, so the walls are set without House. The roof
                // begins at 16, 1 below the walls' top, and hides their upper edge.
                toy.Walls(33, 14, 0, 17, Cream, 1).Roof(35, 16.4f, 30, 4, 16, 24, new(0x3B84DC, .25f), .8f);
                // the middle, with a painted clock
                toy.At(0, 0, 1.4f)
                    .Walls(10.4f, 14.4f, 0, 25, White, .8f)
                    .Gable(12, 16, 24, 34, Red, White, .8f)
                    .Disc(0, 14.4f, 0, 20.8f, 3.1f, Red, 14)
                    .Disc(0, 14.5f, 0, 20.8f, 2.6f, Sign, 14)
                    .Pane(0, 14.62f, 0, 21.7f, .26f, 1.1f, Ink)
                    .Pane(0, 14.62f, .7f, 20.7f, .9f, .24f, Ink);
                // Door draws from the toy's present position, which is still the middle part's,
                // moved 1.4 ahead; its wall is thus at z 15.8. The canopy starts at z 15.4, inside
                // that wall, so that it doesn't float before it. This door is wider than the usual
                // one, 5.6 to each side.
                Door(toy, 14.4f, 5.6f, 15.4f, Blue).At(0, 15.4f, 17.4f).Box(8, 2, 0, 1.8f, Blue, .4f).At();
                // Each group reaches from 12.2 to 31, between the middle part, which ends at 10.4,
                // and the corner at 33.
                foreach (var side in (int[])[-1, 1])
                    toy.At(side * 21.6f).Windows(0, 14, 9.4f, 4, 14, 3, 1, .66f, .9f);
                // The toy has to return to the origin first, since the distances 33 and 14 are
                // counted from the middle of the hall.
                toy.At()
                    .Windows(1, 33, 11, 5, 14, 2, 1)
                    .Windows(3, 33, 11, 5, 14, 2, 1)
                    .Windows(2, 14, 30, 4, 14, 6, 1);
                // It starts at 33.4, sunk .6 into the gable's ridge at 34.
                toy.At(0, 33.4f, 1.4f).Turned(6, Gold, (1.4f, 0), (1.9f, 1.4f), (.4f, 3), (0, 6)).At();
                // The lanterns stand at 12.6, outside the canopy that ends at 8, and the lamp
                // begins .2 below the top of its post.
                foreach (var side in (int[])[-1, 1])
                    toy.At(side * 12.6f, 0, 19)
                        .Turned(8, Ink, (.8f, 0), (.4f, 1), (.36f, 8.6f))
                        .Turned(8, Lamp, (.9f, 8.4f), (1.5f, 10), (0, 11.6f));
                toy.At();
            }),
            // In the game they lie over the station's painted clock and show the time.
            Building("ClockFace", 3, .2f, 3, toy => toy.Disc(0, 0, 0, 0, 2.6f, Sign, 14)),
            Building("ClockHand", .3f, .2f, 2.2f, toy => toy.Pane(0, 0, 0, 1, .24f, 1.2f, Ink, always: true)),
            // a folding rule leans on the roof
            Building("HomeCentre", 22, 15, 34, toy =>
            {
                House(toy, 21, 14, 19, new(0xFFE4AE, .2f), new(0x3FA877, .25f))
                    .Pane(0, 14, -13.4f, 8.4f, 5.4f, 6, Glass, GlassTop)
                    .Pane(0, 14, 13.4f, 8.4f, 5.4f, 6, Glass, GlassTop)
                    .Windows(1, 21, 12, 6, 16, 3, 1)
                    .Windows(3, 21, 12, 6, 16, 3, 1);
                // The lean of 24 degrees carries the upper end of the wooden bar, 12 long, to
                // about (2.9, 32). The steel piece is put there by hand with the same lean, so a
                // new angle or length means working out its position again.
                toy.At(-2, 21, 3, 0, 0, -24)
                    .Bar(default, new(0, 12, 0), 1.1f, Wood, 8, .9f)
                    .At(3.4f, 32, 3, 0, 0, -24)
                    .Box(4.6f, 1.9f, -1.6f, 2, Steel, .6f)
                    .At();
                for (var k = 0; k < 4; k++)
                    toy.At(k * 2.4f - 18, 0, 17.4f)
                        .Turned(7, Wood, (1, 0), (1.2f, 1.8f))
                        .Turned(6, k % 2 == 0 ? Leaf : Pink, (1.4f, 1.7f), (1.6f, 3), (0, 4.6f));
                // Two rails that lean back by 1.6 over a height of 11. The second At isn't needed
                // for the rungs: they are drawn from this position.
                toy.At(16, 0, 17)
                    .Bar(new(-2.4f, 0, 0), new(-2.4f, 11, -1.6f), .3f, Yellow, 4)
                    .Bar(new(0, 0, 0), new(0, 11, -1.6f), .3f, Yellow, 4);
                // Rungs every 1.9, from 1.9 to 9.5. They go back .28 each time, since 1.6 / 11 *
                // 1.9 is about .28, and so stay on the rails.
                for (var k = 1; k < 6; k++)
                    toy.Bar(new(-2.4f, k * 1.9f, -k * .28f), new(0, k * 1.9f, -k * .28f), .22f, Yellow, 3);
                toy.At();
            }),
            // a weathercock stands on the ridge
            Building("GeneralStore", 16, 13, 38, toy =>
            {
                // The roof runs from 17 to 29 with a ridge, so the walls are set here and not by
                // House, and begin to be covered 1 below their top.
                toy.Walls(15, 12, 0, 18, Cream, .8f)
                    .Windows(2, 12, 12, 5, 15, 3, 1)
                    .Across(17, 14.4f, 17, 29, new(0x55A889, .25f), Cream, .8f);
                // Each window has an awning of its own, and they end 5.2 from the middle, which
                // leaves the doorway open.
                Door(toy, 12, DoorWidth, DoorTop, Wood)
                    .Pane(0, 12, -9.6f, 8.6f, 3.6f, 5, Glass, GlassTop)
                    .Pane(0, 12, 9.6f, 8.6f, 3.6f, 5, Late, LateTop)
                    .Awning(0, 12, -9.6f, 15, 4.4f, 3, 1.6f, 4, Red, White)
                    .Awning(0, 12, 9.6f, 15, 4.4f, 3, 1.6f, 4, Red, White)
                    .Windows(1, 15, 10, 5, 15, 2, 1)
                    .Windows(3, 15, 10, 5, 15, 2, 1);
                // The pole starts .6 below the ridge at 29. Bird and head repeat the pole's x and
                // the turn of 25 degrees, since At keeps nothing from the call before.
                toy.At(-8, 28.4f, 0)
                    .Bar(default, new(0, 5, 0), .25f, Ink, 4)
                    .Bar(new(-2.6f, 3, 0), new(2.6f, 3, 0), .2f, Ink, 3)
                    .At(-8, 33, 0, 25)
                    .Roof(.35f, 1.8f, .3f, .6f, 0, 2, Gold)
                    .At(-8, 34.6f, 1.2f, 25)
                    .Roof(.35f, .7f, .2f, .3f, 0, 1.6f, Gold)
                    .Box(.2f, .5f, 1.6f, 2.2f, Red);
                // Two crates on the ground with a gap of .2, and a third above: its x of -11.7 is
                // the middle between -13 and -10.4, and 2.5 is just over their height of 2.4.
                foreach (
                    var (x, y, paint) in ((float, float, Paint)[])
                        [(-13, 0, Blue), (-10.4f, 0, Yellow), (-11.7f, 2.5f, Pink)]
                )
                    toy.At(x, y, 15.6f).Box(1.2f, 1.2f, 0, 2.4f, paint, .3f);
                toy.At(12, 0, 15.6f)
                    .Turned(8, Dark, (1, 0), (2, 1.8f), (1.6f, 3.6f), (1.8f, 4))
                    .Bar(new(-.4f, 2, 0), new(-1.2f, 7, .4f), .2f, Red, 4, .9f)
                    .Bar(new(.5f, 2, 0), new(1.1f, 7.4f, 0), .2f, Blue, 4, .8f)
                    .At();
            }),
            // shops round a town's square; the instance gives roof and walls their colours
            Building("ShopFront1", 14, 12, 24, toy =>
            {
                // The awning takes the roof's paint as well, so it follows the colour that the
                // instance gives to the roof.
                House(toy, 13, 11, 20, Wall, Roof)
                    .Pane(0, 11, -8.8f, 8, 3.2f, 5, Glass, GlassTop)
                    .Pane(0, 11, 8.8f, 8, 3.2f, 5, Late, LateTop)
                    .Awning(0, 11, 0, 17.6f, 13, 3.4f, 1.6f, 7, Roof, White)
                    .Windows(1, 13, 9, 5, 17, 2, 1)
                    .Windows(3, 13, 9, 5, 17, 2, 1);
                // The sign hangs at the corner from z 9 to 14.2, so it stands out 3.2 before the
                // front and can be read from along the street.
                Shelf(toy, -9, 13.4f, Green).At(13.4f, 12, 11.6f).Box(.5f, 2.6f, 0, 7, Sign, .2f).At();
            }),
            Building("ShopFront2", 14, 12, 30, toy =>
            {
                // The gable's front lies at 12.6, and the round sign at 12.66 stays just ahead of
                // it. A deeper gable would swallow the sign.
                toy.Walls(13, 11, 0, 19, Wall, .8f)
                    .Windows(2, 11, 10, 5, 16, 2, 1)
                    .Gable(14.4f, 12.6f, 18, 30, Roof, Wall, .8f)
                    .Disc(0, 12.66f, 0, 22.4f, 2.3f, Sign, 10)
                    .Windows(1, 13, 9, 5, 16, 2, 1)
                    .Windows(3, 13, 9, 5, 16, 2, 1);
                Door(toy, 11, DoorWidth, DoorTop, Roof)
                    .Window(0, 11, -8.8f, 9, 2.4f, 4)
                    .Window(0, 11, 8.8f, 9, 2.4f, 4, true);
                // The flowers end at 4.4, below the windows, which begin at 5.
                foreach (var side in (int[])[-1, 1])
                    toy.At(side * 8.8f, 0, 13.2f)
                        .Box(2.8f, 1.2f, 0, 2, Wood, .2f)
                        .Turned(6, Pink, (1, 1.9f), (1.5f, 3), (0, 4.4f));
                toy.At();
            }),
            Building("ShopFront3", 14, 12, 32, toy =>
            {
                // Two floors: the awning hangs at 17.4, and the upper windows run from 18.6 to
                // 24.6, between it and the roof's lower edge at 25.4. The ends get two rows of
                // windows for the same reason.
                House(toy, 13, 11, 26, Wall, Roof)
                    .Awning(0, 11, 0, 17.4f, 13, 3.4f, 1.6f, 1, Roof, Roof)
                    .Windows(0, 11, 12, 18.6f, 24.6f, 3, 1, .7f, .8f)
                    .Pane(0, 11, -8.8f, 8, 3.2f, 5, Late, LateTop)
                    .Pane(0, 11, 8.8f, 8, 3.2f, 5, Glass, GlassTop)
                    .Windows(1, 13, 9, 5, 24, 2, 2)
                    .Windows(3, 13, 9, 5, 24, 2, 2);
                toy.At(4, 28, 0)
                    .Turned(8, White, (3, 0), (3, 3.6f), (0, 5))
                    .At(-13.4f, 12, 11.6f)
                    .Box(.5f, 2.6f, 0, 9, Sign, .2f)
                    .At();
            }),
        ];

    /// <summary>A house with a flat roof and the robot's door in the middle.</summary>
    static Toy House(Toy toy, float width, float depth, float top, Paint wall, Paint roof) =>
        Door(
            toy.Walls(width, depth, 0, top, wall, 1)
                .Windows(2, depth, width - 3, 5, top - 3, 3, 1)
                .Box(width + 1, depth + 1, top - .6f, top + 2, roof, .9f),
            depth,
            DoorWidth,
            DoorTop,
            new(0x6FB2E8, .4f, 0, 3)
        );

    /// <summary>
    /// Sets the point "Door" at the wall and paints the door from back to front: frame, leaf, then
    /// the middle strip and handles, .06 apart so that none hides in another. Half is half the
    /// width, and the heights come from top: with 15 the leaf goes from 0 to 15, the frame to 15.8,
    /// and the handles sit at 6.75. The toy's position isn't reset, so callers go on drawing in the
    /// same place.
    /// </summary>
    static Toy Door(Toy toy, float wall, float half, float top, Paint paint) =>
        toy.Place("Door", 0, 0, wall)
            .Pane(0, wall, 0, top / 2 + .4f, half + .9f, top / 2 + .4f, White)
            .Pane(0, wall + .06f, 0, top / 2, half, top / 2, paint, paint.Towards(White, .45f))
            .Pane(0, wall + .12f, 0, top / 2, .16f, top / 2, White)
            .Pane(0, wall + .12f, -.9f, top * .45f, .2f, 1, Yellow)
            .Pane(0, wall + .12f, .9f, top * .45f, .2f, 1, Yellow);

    /// <summary>Boxes of fruit before a shop.</summary>
    static Toy Shelf(Toy toy, float x, float z, Paint fruit)
    {
        // Overwrites whatever position the toy had, so x and z are counted from the building's
        // origin.
        toy.At(x, 0, z).Box(3, 1.3f, 0, 2.2f, Wood, .2f);
        // Three heaps, 1.9 apart, fit on the box, which is 3 to each side. They start at 2, inside
        // its top of 2.2, and the middle one is yellow whatever fruit is asked for.
        for (var k = 0; k < 3; k++)
            toy.At(x + k * 1.9f - 1.9f, 2, z).Turned(6, k == 1 ? Yellow : fruit, (.7f, 0), (.9f, .6f), (0, 1.5f));
        return toy.At();
    }
}
