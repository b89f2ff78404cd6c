/*
 * Builds the models of small things beside a street, such as hedges, lamps, signs, benches and
 * gates. Each entry of All gives Thing a name, a size and a function that adds painted pieces to a
 * Toy; the helpers below hold shapes that are shared or need arithmetic. Pieces are laid around a
 * current place: At sets it anew, without adding to the last one, and a bare At goes back to the
 * origin. An entry that moves the place brings it back at its end, and some build fewer pieces
 * when toy.Far is set.
 */
using static Figures.Town;

namespace Figures;

/// <summary>Small things beside the way, as large as in a toy town.</summary>
static class Roadside
{
    /// <summary>
    /// Own, Straw and Vermilion each serve more than one entry, so a change here recolours them
    /// all; Beam is for the dashes of Radar alone.
    /// </summary>
    static readonly Paint Own = new(Palette.Red, .25f, 0, 1),
        Straw = new(0xE9C45C, .1f),
        Vermilion = new(0xE8503A, .25f),
        Beam = new(0xFFFFFF, .1f, .5f);

    /// <summary>
    /// 72 steps are 5 degrees each. At a radius of 50 a straight piece is about 4.4 long and its
    /// middle lies only .05 inside the true circle, so the ring still looks round.
    /// </summary>
    const int Steps = 72;
    const float Step = MathF.Tau / Steps;

    /// <summary>
    /// Each read makes a new array and calls Thing again for all entries, so keep the result if it
    /// is needed twice.
    /// </summary>
    public static IEnumerable<Model>[] All =>
        [
            Thing("Hedge1", 7.5f, toy => toy.Roof(7.5f, 1.1f, 7.3f, .9f, 0, 3, new(0x5FC286, .1f, 0, 1), .4f)),
            Thing("Hedge2", 7.5f, toy =>
            {
                // From afar one long block stands for the hedge. Near by there are five bushes at
                // x = -6, -3, 0, 3 and 6, each up to 1.7 in radius, a little over half their
                // spacing, so that they grow into one another.
                if (toy.Far)
                    toy.Roof(7.5f, 1.4f, 7.3f, .9f, 0, 3, new(0x58BA80, .1f, 0, 1));
                else
                    for (var k = -2; k < 3; k++)
                        toy.At(k * 3).Puff(5, new(0x58BA80, .1f, 0, 1), (1.6f, 0), (1.7f, 1.9f), (0, 3.3f));
                toy.At();
            }),
            Thing("Fence1", 7.5f, toy =>
            {
                Rails(toy, 7.5f, White, 1.1f, 2.1f);
                // Near by five posts stand 3.5 apart. From afar the step of 4 leaves only k = -2
                // and 2, the end posts at x = -7 and 7; a step that does not divide 4 would lose
                // the last one.
                for (var k = -2; k < 3; k += toy.Far ? 4 : 1)
                    toy.At(k * 3.5f).Roof(.34f, .28f, .12f, .28f, 0, 3, White);
                toy.At();
            }),
            // bamboo, bound with black string
            Thing("Fence2", 7.5f, toy =>
            {
                Rails(toy, 7.5f, Dark, .9f, 2.2f);
                for (var k = -3; k < 4; k += toy.Far ? 6 : 1)
                    toy.At(k * 2.3f).Bar(default, new(0, 2.8f, 0), .3f, new(0xB7CF7A, .2f), 3);
                toy.At();
            }),
            Thing("Railing1", 15, toy =>
            {
                Rails(toy, 15, White, 1.5f, 3);
                // A far step of 3 keeps the middle post as well as the ends: x = -14.4, 0 and
                // 14.4. The posts stop at 3.2, level with the upper rail's top edge.
                for (var k = -3; k < 4; k += toy.Far ? 3 : 1)
                    toy.At(k * 4.8f).Box(.34f, .34f, 0, 3.2f, Own);
                toy.At();
            }),
            Thing("Rock1", 2.1f, toy =>
                toy.Turned(6, Stone, (2.1f, 0), (1.9f, 1.1f), (1.1f, 2.2f), (0, 2.6f))
                    .At(1.7f, 0, 1)
                    .Turned(5, Stone, (.9f, 0), (.7f, .8f), (0, 1.1f))
                    .At()
            ),
            // a frog
            Thing("Rock2", 2.1f, toy =>
                toy.Turned(7, Stone, (2, 0), (2.1f, .7f), (1.3f, 1.6f), (0, 1.8f))
                    .At(.2f, 1.6f, .3f)
                    .Puff(6, Green, (.7f, 0), (.6f, .5f), (0, .9f))
                    .At(-.1f, 2.2f, .6f)
                    .Turned(4, White, (.2f, 0), (0, .45f))
                    .At(.5f, 2.2f, .6f)
                    .Turned(4, White, (.2f, 0), (0, .45f))
                    .At()
            ),
            Thing("Flowers1", 2.3f, toy => Bed(toy, Wood, [0xF2789F, 0xFFC629, 0xFFFDF7])),
            Thing("Flowers2", 2.3f, toy => Bed(toy, White, [0xF0523F, 0xFFFDF7, 0xF9A03F])),
            Thing("Sunflowers1", 2.3f, toy =>
            {
                foreach (var k in (int[])[0, 1, 2])
                {
                    // For k = 0, 1, 2 this gives x = -1.6, 0, 1.6, tops at 3.5, 4.5, 3.5 and z =
                    // -.3, .5, -.3, so the middle flower is the tallest and stands in front.
                    float x = k * 1.6f - 1.6f,
                        top = 3.5f + k % 2,
                        z = k % 2 * .8f - .3f;
                    // The second At replaces the first, so it must name x and z again to set the
                    // head on its stem. The tilt of 65 degrees turns the flat head from the sky
                    // towards the front, and .1 more in z brings it before the stem.
                    toy.At(x, 0, z)
                        .Tuft(0, 0, .9f, .4f, 2.2f, Leaf, Leaf)
                        .Bar(default, new(0, top, 0), .2f, Leaf, 3)
                        .At(x, top, z + .1f, 0, 65)
                        .Turned(8, Yellow, (0, -.25f), (1.1f, 0), (1, .12f))
                        .Turned(6, Dark, (.6f, .1f), (.5f, .3f));
                }
                toy.At();
            }),
            Thing("Lamp1", 1.1f, toy =>
                toy.Turned(5, Ink, (.7f, 0), (.28f, .8f), (.2f, 8.6f))
                    .Turned(7, Lamp, (.5f, 8.4f), (1.1f, 9.4f), (.8f, 10.4f))
                    .Turned(7, Ink, (1.2f, 10.3f), (0, 11.2f))
            ),
            // it bends over the road
            Thing("Lamp2", 1.1f, toy =>
                toy.Bar(default, new(0, 10, 0), .3f, Grey, 5, .2f)
                    .Bar(new(0, 10, 0), new(0, 11.2f, 2.6f), .2f, Grey, 4)
                    .At(0, 10.8f, 3.2f)
                    .Box(.5f, 1, 0, .45f, Grey)
                    .Box(.4f, .9f, -.25f, .02f, Lamp)
                    .At()
            ),
            Thing("Pole1", 1.1f, toy =>
            {
                Pole(toy);
                if (!toy.Far)
                    toy.Box(1.4f, .16f, 11.8f, 12.2f, Ink).At(.8f).Box(.55f, .5f, 9.2f, 11.2f, Grey).At();
            }),
            // two sparrows have a meeting
            Thing("Pole2", 1.1f, toy =>
            {
                Pole(toy);
                // The birds sit at y = 13.8, the top of the beam in Pole, and within its half
                // width of 2. If that beam moves, they must move too.
                foreach (var x in (float[])[-1.6f, -.8f])
                    if (!toy.Far)
                        toy.At(x, 13.8f).Roof(.24f, .34f, .1f, .1f, 0, .7f, Wood);
                toy.At();
            }),
            Thing("Sign1", 1.1f, toy =>
                toy.Bar(default, new(0, 6, 0), .16f, Grey, 4)
                    .At(0, 0, .2f)
                    .Box(1.7f, .12f, 4.2f, 6.8f, Blue)
                    .Pane(0, .12f, 0, 5.5f, 1.1f, .22f, White)
                    .Lid([new(.5f, 4.9f, .24f), new(1.3f, 5.5f, .24f), new(.5f, 6.1f, .24f)], Vector3.UnitZ, White)
                    .At()
            ),
            // stop
            Thing("Sign2", 1.1f, toy =>
                Stop(toy.Bar(default, new(0, 5.4f, 0), .16f, Grey, 4), 1.5f, .2f, White)
                    .Lid([new(-1.15f, 6.75f, .36f), new(0, 4.75f, .36f), new(1.15f, 6.75f, .36f)], Vector3.UnitZ, Red)
            ),
            // a bus stop; the bus is late
            Thing("Sign3", 1.1f, toy =>
                toy.Box(.8f, .8f, 0, .4f, Grey)
                    .Bar(new(0, .4f, 0), new(0, 5.4f, 0), .16f, Grey, 4)
                    .Box(.8f, .14f, 2, 4.4f, White)
                    .Pane(0, .14f, 0, 3.2f, .6f, .9f, Blue)
                    .Disc(0, .14f, 0, 6, 1.3f, Orange, 9)
                    .Disc(2, 0, 0, 6, 1.3f, Grey, 9)
                    .Pane(0, .2f, 0, 6, .8f, .25f, White)
            ),
            Thing("Sign4", 1.1f, toy =>
                toy.Bar(default, new(0, 5.2f, 0), .2f, Wood, 4)
                    .At(.5f, 4.4f, .2f, 0, 0, 4)
                    .Box(1.9f, .15f, 0, .9f, Wood)
                    .At(-.4f, 3.1f, .2f, 0, 0, -6)
                    .Box(1.7f, .15f, 0, .9f, Cream)
                    .At()
            ),
            Thing("TrafficLight1", 1.1f, toy =>
                toy.Turned(5, Grey, (.35f, 0), (.24f, 9.6f), (0, 9.8f))
                    .Bar(new(0, 9, 0), new(-4.6f, 9.3f, 0), .16f, Grey, 4)
                    .At(-4.4f, 8.4f, .3f)
                    .Box(2.3f, .4f, 0, 1.6f, Ink, .2f)
                    .Disc(0, .4f, -1.4f, .8f, .55f, new(0x58D19A, .3f, .5f, 5))
                    .Disc(0, .4f, 0, .8f, .55f, new(0xC99A2E, .3f))
                    .Disc(0, .4f, 1.4f, .8f, .55f, new(0xB8382C, .3f))
                    .At()
            ),
            Thing("Bench1", 1.7f, toy =>
                toy.Box(1.7f, .75f, 1, 1.35f, Wood)
                    .At(0, 1.3f, -.7f, 0, -10)
                    .Box(1.7f, .14f, .2f, 1.3f, Wood)
                    .At(-1.3f)
                    .Box(.16f, .6f, 0, 1, Ink)
                    .At(1.3f)
                    .Box(.16f, .6f, 0, 1, Ink)
                    .At()
            ),
            // somebody forgot an umbrella
            Thing("Bench2", 1.7f, toy =>
                toy.Box(1.7f, .75f, .9f, 1.3f, Own, .1f)
                    .At(-1.2f)
                    .Box(.3f, .6f, 0, 1, White)
                    .At(1.2f)
                    .Box(.3f, .6f, 0, 1, White)
                    .At(.7f, 0, 1.35f, 0, -22)
                    .Turned(6, Yellow, (.07f, 0), (.34f, 1.8f), (.1f, 2))
                    .Bar(new(0, 1.9f, 0), new(0, 2.8f, 0), .09f, Wood)
                    .Bar(new(0, 2.72f, 0), new(.5f, 2.72f, 0), .09f, Wood)
                    .Bar(new(.42f, 2.75f, 0), new(.42f, 2.35f, 0), .09f, Wood)
                    .At()
            ),
            Thing("Machine1", 1.1f, toy => Vending(toy, Own, 3)),
            // one drink is warm, nobody knows which
            Thing("Machine2", 1.1f, toy =>
                Vending(toy.At(-1.2f), Own, 2)
                    .At(1.3f)
                    .Box(1.1f, 1, 0, 4.2f, White, .15f)
                    .Pane(0, 1, 0, 2.8f, .8f, 1, Late, LateTop)
                    .At()
            ),
            // the post: the only red thing that everybody may feed
            Thing("Postbox1", 1.1f, toy =>
                toy.Turned(8, Red, (.9f, 0), (.8f, .4f), (.8f, 3.4f), (1, 3.6f), (.9f, 4), (0, 4.6f))
                    .Pane(0, .8f, 0, 2.9f, .5f, .16f, Ink)
                    .Pane(0, .8f, 0, 1.8f, .4f, .4f, White)
            ),
            Thing("Phone1", 1.1f, toy =>
                toy.Box(1.2f, 1.2f, 0, .3f, Grey)
                    .Walls(1.1f, 1.1f, .3f, 4.8f, new(0xBFE3FA, .5f, 0, 4))
                    .Box(1.25f, 1.25f, 4.8f, 5.5f, Green, .1f)
                    .Pane(0, 1.1f, -.7f, 2.6f, .1f, 2.2f, White)
                    .Pane(0, 1.1f, .7f, 2.6f, .1f, 2.2f, White)
            ),
            Thing("Hut1", 3.6f, toy =>
                toy.Walls(3, 2.4f, 0, 3.8f, Wood)
                    .Roof(3.7f, 3.1f, 3.4f, .3f, 3.5f, 6.4f, new(0x4A97E6, .2f, 0, 1), .25f)
                    .Pane(0, 2.4f, .6f, 1.6f, 1, 1.6f, Ink)
                    .Window(1, 3, 0, 2.2f, .7f, .6f)
            ),
            // a scarecrow on holiday lives here
            Thing("Hut2", 3.6f, toy =>
                toy.Walls(3, 2.4f, 0, 3.6f, new(0xA9C4D6, .25f))
                    .Roof(3.6f, 3, 3.6f, 1.4f, 3.5f, 5, new(Palette.Red, .2f, 0, 1))
                    .Pane(0, 2.4f, -.8f, 1.5f, .9f, 1.5f, Late, LateTop)
                    .At(3.6f, 0, 1)
                    .Bar(default, new(-.7f, 4, 0), .12f, Wood, 3)
                    .At(3.5f, 0, 1.6f)
                    .Turned(5, Straw, (1, 0), (.8f, .6f), (0, 1.6f))
                    .At()
            ),
            Thing("Rack1", 5, toy =>
            {
                for (var k = -1; k < 2; k++)
                    toy.At(k * 4.4f)
                        .Bar(new(0, 0, .8f), new(0, 4.8f, 0), .16f, Wood, 3)
                        .Bar(new(0, 0, -.8f), new(0, 4.8f, 0), .16f, Wood, 3);
                toy.At();
                // Five bundles 1.9 apart and 1.84 wide at the foot leave a slit of .06 between
                // them. They hang clear of the ground, from 4.5 down to 1.5.
                for (var k = -2; k < 3; k++)
                    toy.At(k * 1.9f).Roof(.92f, 1.2f, .88f, .3f, 1.5f, 4.5f, Straw);
                toy.At().Bar(new(-5, 4.6f, 0), new(5, 4.6f, 0), .18f, Wood, 4);
            }),
            // he waves at those who are lost
            Thing("Scarecrow1", 1.1f, toy =>
                toy.Bar(default, new(0, 4, 0), .16f, Wood, 4)
                    .Bar(new(-2, 3.1f, 0), new(2, 3.7f, 0), .15f, Wood, 4)
                    .Roof(.9f, .5f, .7f, .4f, 1.6f, 3.9f, Own)
                    .Bar(new(-1.5f, 3.2f, 0), new(1.5f, 3.7f, 0), .42f, Own, 5)
                    .At(0, 3.9f)
                    .Turned(7, Cream, (.3f, 0), (.75f, .6f), (.5f, 1.3f))
                    .Turned(7, Straw, (1.5f, 1.1f), (.55f, 1.4f), (0, 2.2f))
                    .Pane(0, .62f, -.25f, .7f, .09f, .15f, Ink)
                    .Pane(0, .62f, .25f, .7f, .09f, .15f, Ink)
                    .At()
            ),
            Thing("Greenhouse1", 9, toy =>
            {
                // The quarter turn lays the vault's length, 9 to each side, along x. The bare At
                // undoes the turn too, which the door at the end needs, since it is placed by side
                // number.
                toy.At(turn: 90).Vault(3.4f, 9, 0, 5, new(0xE4F3F8, .5f, 0, 4), new(0xCDE8F2, .4f)).At();
                // The hoops are .1 wider and .12 higher than the glass. With equal sizes the two
                // surfaces would coincide and flicker.
                for (var k = -2; k < 3; k++)
                    toy.At(k * 4.2f, 0, 0, 90).Vault(3.5f, .18f, 0, 5.12f, White, White);
                toy.At().Pane(1, 9, 0, 1.5f, 1, 1.5f, Leaf);
            }),
            Thing("Shrine1", 1.7f, toy =>
                toy.Box(1.3f, 1.3f, 0, 1.2f, Stone, .1f)
                    .Walls(.9f, .8f, 1.2f, 3.2f, Wood)
                    .Swung(1.8f, 1.7f, 1, .15f, 2.9f, 4.8f, .3f, Vermilion)
                    .Pane(0, .8f, 0, 2.2f, .45f, .65f, Lamp)
            ),
            // a kind stone one with a red bib, and a rice ball
            Thing("Shrine2", 1.7f, toy =>
                toy.Box(1.4f, 1.1f, 0, .7f, Stone)
                    .Turned(7, Grey, (.7f, .7f), (.8f, 1.6f), (.5f, 2.5f))
                    .Turned(7, Grey, (.45f, 2.4f), (.68f, 2.9f), (.5f, 3.5f), (0, 3.8f))
                    .Turned(7, Red, (.98f, 1.9f), (.55f, 2.6f))
                    .At(1, .7f, .7f)
                    .Roof(.3f, .16f, .05f, .1f, 0, .5f, White)
                    .At()
            ),
            // where a robot rests, with its feet outside
            Thing("Tent", 3.4f, toy =>
                toy.Gable(2.6f, 3, 0, 4, Own, White, .15f)
                    .Bar(new(0, 3.9f, 3.2f), new(0, 4.9f, 3.2f), .08f, Dark, 4)
                    .At(.7f, 4.5f, 3.2f)
                    .Box(.7f, .05f, -.3f, .35f, new(0xF2B21B, .1f))
                    .At()
            ),
            // a hundred across
            Thing("Ring", 50, toy =>
            {
                Vector3 Rim(int step) => new(MathF.Sin(step * Step) * 50, 0, MathF.Cos(step * Step) * 50);
                // The last bar ends at Rim(72), a full turn and so the same point as Rim(0) but
                // for rounding, which closes the ring.
                for (var k = 0; k < Steps; k++)
                    toy.Bar(Rim(k), Rim(k + 1), .25f, White, 3);
            }),
            // the same, lying flat in dashes that can be made out from afar
            Thing("Radar", 50, toy =>
            {
                Vector3 Rim(float step, float radius) =>
                    new(MathF.Sin(step * Step) * radius, 0, MathF.Cos(step * Step) * radius);
                // A dash covers .6 of a step, 3 degrees, and leaves 2 degrees open. Its corners go
                // from the inner edge to the outer and then onward, anticlockwise when seen from
                // above, to agree with the upward normal.
                for (var k = 0; k < Steps; k++)
                    toy.Lid([Rim(k, 47.8f), Rim(k, 50), Rim(k + .6f, 50), Rim(k + .6f, 47.8f)], Vector3.UnitY, Beam);
            }),
            Thing("Torii1", 4.1f, toy => Gate(toy, 4.1f, 10, Vermilion)),
            Thing("Lantern1", 1.1f, toy =>
                toy.Turned(6, Stone, (1, 0), (.8f, .5f), (.35f, .8f), (.32f, 2.3f), (.85f, 2.6f))
                    .Turned(6, Lamp, (.6f, 2.6f), (.6f, 3.4f))
                    .Turned(6, Stone, (1.25f, 3.3f), (.3f, 4.2f), (0, 4.8f))
            ),
            Thing("Gate1", 7, toy =>
            {
                foreach (var side in (int[])[-1, 1])
                    toy.At(side * 7).Box(.7f, .7f, 0, 13, White).Turned(5, Lamp, (.3f, 13), (1, 14), (0, 15));
                toy.At(0, 10)
                    .Box(7.6f, .6f, 0, 3.4f, Own, .3f)
                    .Pane(0, .6f, 0, 1.7f, 6, 1.1f, Sign)
                    .Pane(2, .6f, 0, 1.7f, 6, 1.1f, Sign);
                // The pennants stand on the board's upper edge, 10 + 3.4. An odd negative k leaves
                // a remainder of -1, not 1, so the test is against 0.
                for (var k = -2; k < 3; k++)
                    toy.At(k * 2.6f, 13.4f).Roof(1.1f, .3f, .1f, .1f, 0, 1.4f, k % 2 == 0 ? Yellow : Blue);
                toy.At();
            }),
            Thing("Barrier1", 5.5f, toy =>
            {
                toy.Box(.8f, .8f, 0, 1.6f, Yellow, .1f)
                    .Bar(new(0, 1.6f, 0), new(0, 7.6f, 0), .2f, Ink, 4)
                    .Disc(0, .3f, -.8f, 5.4f, .6f, new(Palette.Red, .3f, .2f, 5))
                    .Disc(0, .3f, .8f, 5.4f, .6f, new(Palette.Red, .3f, .2f, 5))
                    .Box(1.7f, .2f, 4.6f, 6.2f, Ink);
                toy.At(0, 7)
                    .Bar(new(-1, -.7f, .2f), new(1, .7f, .2f), .22f, Yellow, 3)
                    .Bar(new(1, -.7f, .2f), new(-1, .7f, .2f), .22f, Yellow, 3)
                    .At();
                // Each piece begins where the last one ended: k = 0 runs from (-.8, 1.4) to (-2.8,
                // 2.3), and k = 1 starts there. If the 2 or the .9 changes, the second point's
                // -2.8 and 2.3 must follow, or gaps open.
                for (var k = 0; k < 5; k++)
                    toy.Bar(
                        new(-.8f - k * 2, 1.4f + k * .9f, 0),
                        new(-2.8f - k * 2, 2.3f + k * .9f, 0),
                        .22f,
                        k % 2 == 0 ? Yellow : Ink,
                        3
                    );
            }),
            Thing("Buoy1", 1.1f, toy =>
                toy.Turned(7, Own, (.8f, -.4f), (1.1f, .4f), (.3f, 1.2f), (.2f, 2.6f))
                    .Turned(5, Lamp, (.3f, 2.5f), (.4f, 2.9f), (0, 3.3f))
            ),
            Thing("Barrels1", 1.7f, toy =>
            {
                // The height comes last in these tuples. The third barrel stands at 1.7, the
                // height of one barrel, above the gap between the others, and y > 0 picks it out
                // for blue.
                foreach (var (x, z, y) in ((float, float, float)[])[(-.9f, 0, 0), (.9f, .1f, 0), (0, 0, 1.7f)])
                    toy.At(x, y, z).Turned(7, y > 0 ? Blue : Wood, (.7f, 0), (.9f, .85f), (.7f, 1.7f));
                toy.At();
            }),
        ];

    static void Pole(Toy toy) =>
        toy.Turned(5, Stone, (.32f, 0), (.24f, 15.6f), (0, 15.8f)).Box(2, .16f, 13.4f, 13.8f, Ink);

    /// <summary>
    /// Lays a bar .4 tall at each height, reaching half to either side. From afar only the first
    /// height is built, so put first the rail that should remain. At least one is needed, because
    /// heights[..1] throws on an empty array.
    /// </summary>
    static void Rails(Toy toy, float half, Paint paint, params float[] heights)
    {
        foreach (var y in toy.Far ? heights[..1] : heights)
            toy.Box(half, .14f, y - .2f, y + .2f, paint);
    }

    /// <summary>
    /// A triangle pointing down, with its painted front at z + .1 and a grey back at z. The back
    /// lists its corners the other way round to suit its opposite normal. Sign2 lays a smaller red
    /// triangle at .36, just before this front at .3, which leaves a rim.
    /// </summary>
    static Toy Stop(Toy toy, float half, float z, Paint paint) =>
        toy.Lid([new(-half, 7, z + .1f), new(0, 4.3f, z + .1f), new(half, 7, z + .1f)], Vector3.UnitZ, paint)
            .Lid([new(half, 7, z), new(0, 4.3f, z), new(-half, 7, z)], -Vector3.UnitZ, Grey);

    /// <summary>
    /// colours must hold at least one entry: the first paints the single far mound, and the near
    /// flowers go round the array by its length.
    /// </summary>
    static void Bed(Toy toy, Paint box, uint[] colours)
    {
        toy.Box(2.3f, 1.3f, 0, 1, box);
        if (toy.Far)
        {
            toy.Roof(2, 1, 1.7f, .7f, 1, 1.9f, new(colours[0], .1f));
            return;
        }
        // Two rows of three: k % 3 is the column and k / 3, a whole division, the row. So k = 4
        // stands at x = 0, z = .6 and takes colours[1] of three. Starting at y = .8 sinks the
        // flowers .2 into the box.
        for (var k = 0; k < 6; k++)
            toy.At((k % 3 - 1) * 1.45f, .8f, k / 3 * 1.2f - .6f)
                .Turned(5, new(colours[k % colours.Length], .1f), (.25f, 0), (.75f, .8f), (0, 1.3f));
        toy.At();
    }

    /// <summary>
    /// Builds around the current place without moving it, so Machine2 can shift the whole machine
    /// first. rows counts the drinks side by side; the shelves are two whatever it is.
    /// </summary>
    static Toy Vending(Toy toy, Paint paint, int rows)
    {
        toy.Box(1.3f, 1, 0, 4.6f, paint, .18f).Pane(0, 1, 0, 3.1f, 1.05f, 1.1f, Lamp);
        uint[] drinks = [0xF0523F, 0x2F86E0, 0x58BF8A, 0xFF9A4A];
        // With rows = 3, k = 4 is on the lower shelf (4 / 3 = 1) in column 1, at offset 0; with
        // rows = 2 the columns lie at -.31 and .31. The pane reaches 1.05 to each side, so a
        // fourth drink would stick out at 1.11. The depth 1.06 keeps drinks in front of the pane
        // at 1.
        for (var k = 0; k < rows * 2; k++)
            toy.Pane(
                0,
                1.06f,
                (k % rows - (rows - 1) * .5f) * .62f,
                k / rows == 0 ? 3.6f : 2.6f,
                .18f,
                .32f,
                new(drinks[k % 4], .3f)
            );
        return toy.Pane(0, 1, 0, .9f, .8f, .3f, Ink);
    }

    /// <summary>A shrine's gate with half its width.</summary>
    public static Toy Gate(Toy toy, float half, float top, Paint red)
    {
        float post = half * .1f,
            leg = half * .72f;
        // The posts lean inward: for Torii1 the foot is at x = 3.36 and the upper end at 2.95.
        // Call Gate with the place at the origin, since the first bar uses the caller's place but
        // each At after it starts from the origin.
        foreach (var side in (int[])[-1, 1])
            toy.Bar(new(side * (leg + post), 0, 0), new(side * leg, top * .9f, 0), post * 1.1f, red, 6, post)
                .At(side * (leg + post))
                .Turned(6, Ink, (post * 1.5f, 0), (post * 1.4f, top * .06f))
                .At();
        // The straight tie ends at .73 of top and the yellow plate stands on it. The plate reaches
        // .86, a little into the lower beam that starts at .85, so no gap shows.
        toy.At(0, top * .66f)
            .Box(leg * 1.16f, post * .7f, 0, top * .07f, red)
            .At(0, top * .73f)
            .Box(post * .7f, post * .5f, 0, top * .13f, Yellow)
            .At();
        // the beams swing up at their ends
        foreach (
            var (wide, deep, low, high, paint) in ((float, float, float, float, Paint)[])
                [(half, post * .9f, .85f, .92f, red), (half * 1.08f, post * 1.25f, .92f, .975f, Ink)]
        )
        foreach (var side in (int[])[-1, 1])
        {
            // A beam is two halves that meet at x = 0, and its outer end lies .035 of top higher.
            // With top = 10 the red one rises from 8.5 in the middle to 8.85 at the ends.
            Vector3 inner = new(0, top * low, 0),
                outer = new(side * wide, top * (low + .035f), 0),
                up = new(0, top * (high - low), 0),
                out1 = new(0, 0, deep);
            // a is the end with the smaller x on either side. This keeps the corner order below
            // right for both halves; with inner and outer used directly, the left half would be
            // turned inside out.
            Vector3 a = side > 0 ? inner : outer,
                b = side > 0 ? outer : inner;
            toy.Lid([a + out1, b + out1, b + up + out1, a + up + out1], Vector3.UnitZ, paint)
                .Lid([b - out1, a - out1, a + up - out1, b + up - out1], -Vector3.UnitZ, paint)
                .Lid([a + up + out1, b + up + out1, b + up - out1, a + up - out1], Vector3.UnitY, paint);
            // Only the outer end needs a cap, as the inner ends touch. Its normal changes with
            // side, and so must the corner order.
            toy.Lid(
                side > 0
                    ? [outer + out1, outer - out1, outer + up - out1, outer + up + out1]
                    : [outer - out1, outer + out1, outer + up + out1, outer + up - out1],
                new(side, 0, 0),
                paint
            );
        }
        return toy;
    }
}
