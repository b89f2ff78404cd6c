/*
 * Draws the homes of the town as chains of simple shapes. All names each home and passes a lambda
 * through House or Flats, which add the outer sizes and hand it to Building. A lambda mostly
 * starts from a shared shell (Gable, Hip, Thatch, Wing, Steps, Flat or Block) and then adds
 * windows, doors and small things; a few homes set up their own walls. The shells leave the toy at
 * the origin, so the numbers after them count from the middle of the house. Whoever changes the
 * walls of a shell must also move the windows and doors of the homes that use it.
 */
using static Figures.Town;

namespace Figures;

/// <summary>Where people live: houses, farms and flats.</summary>
static class Homes
{
    /// <summary>
    /// W and D are half sizes, measured from the middle, so a house is 14.8 wide and 13 deep; H is
    /// a full height from the ground. Several roofs use W and D as their eaves, with the walls
    /// about one unit further in. H doesn't limit what a build draws: the snow farm's ridge reaches
    /// 15.4.
    /// </summary>
    const float W = 7.4f,
        D = 6.5f,
        H = 12;

    /// <summary>
    /// Windows, Pane and Door sit on a wall by its distance from the middle: side 0 is the front
    /// and 2 the back, which go with the depth, while 1 and 3 go with the width. At replaces the
    /// last place and doesn't add to it. Added parts start inside what carries them, so no gap
    /// shows: the chimney of HouseGable3 starts at 8, under a roof that is about 10 high there. The
    /// washing of HouseWing2 is drawn on sides 0 and 2 with x reversed, as the back looks the other
    /// way, so both faces of one cloth meet.
    /// </summary>
    public static IEnumerable<Model>[] All =>
        [
            // the cat on the ridge is looking for the sun
            House("HouseGable1", toy =>
                Gable(toy)
                    .Window(0, 5.4f, -3, 4.6f, 1.5f, 1.3f)
                    .Door(5.4f, 3, 1.2f, 4.2f, Wood)
                    .Windows(1, 6.4f, 4, 3.2f, 6.2f, 2, 1)
                    .Windows(3, 6.4f, 4, 3.2f, 6.2f, 2, 1)
                    .Windows(2, 5.4f, 5, 3, 6.2f, 2, 1)
                    .Cat(-3.5f, 11.9f, 0, 30, White)
            ),
            // the gable looks to the street; its round window belongs to a child that can't sleep
            House("HouseGable2", toy =>
                toy.Walls(6.3f, 5.6f, 0, 7.4f, Wall, .5f)
                    .Gable(W, 6.6f, 6.6f, H, Roof, Wall, .5f)
                    .Windows(2, 5.6f, 5, 2.4f, 6, 2, 1)
                    .Window(0, 5.6f, -3, 3.4f, 1.4f, 1.3f)
                    .Window(0, 5.6f, 3, 3.4f, 1.4f, 1.3f, true)
                    .Door(5.6f, 0, 1.1f, 4, Blue)
                    .Windows(1, 6.3f, 4, 2.4f, 6, 2, 1)
                    .Windows(3, 6.3f, 4, 2.4f, 6, 2, 1)
                    .Disc(0, 6.65f, 0, 8.5f, 1.05f, Late, 7)
            ),
            House("HouseGable3", toy =>
                Gable(toy)
                    .Windows(0, 5.4f, 5.6f, 2.4f, 6, 3, 1)
                    .Windows(1, 6.4f, 4, 2.4f, 6, 1, 1)
                    .Windows(3, 6.4f, 4, 2.4f, 6, 1, 1)
                    .Windows(2, 5.4f, 5, 2.4f, 6, 2, 1)
                    .At(-2.4f, 0, 3.4f)
                    .Roof(1.8f, 1.8f, 1.8f, 1.2f, 7.4f, 10.4f, White)
                    .Pane(0, 1.7f, 0, 8.9f, 1.2f, .9f, Late, LateTop)
                    .At(4, 0, -2.2f)
                    .Box(.8f, .8f, 8, 13, Orange)
                    .At()
            ),
            House("HouseHip1", toy =>
                Hip(toy)
                    .Window(0, 5.5f, -3.2f, 4.2f, 1.5f, 1.3f, true)
                    .Window(0, 5.5f, 3.2f, 4.2f, 1.5f, 1.3f)
                    .Door(5.5f, 0, 1.1f, 4, Red)
                    .Windows(1, 6.3f, 4.5f, 2.6f, 6, 2, 1)
                    .Windows(3, 6.3f, 4.5f, 2.6f, 6, 2, 1)
                    .At(0, 0, 6.2f)
                    .Roof(2, 1.3f, 2, .3f, 5.3f, 6.3f, Roof)
                    .At()
            ),
            // a cat waits for the sun to come back to the roof
            House("HouseHip2", toy =>
                Hip(toy)
                    .Windows(0, 5.5f, 5.6f, 2.4f, 6, 3, 1, .7f)
                    .Windows(1, 6.3f, 4, 2.6f, 6, 1, 1)
                    .Windows(3, 6.3f, 4, 2.6f, 6, 1, 1)
                    .At(0, 8.9f, 3.9f, 0, 46)
                    .Box(2.9f, 1.7f, 0, .3f, Ink)
                    .Cat(1.6f, 11.3f, 0, -40, Orange)
            ),
            House("HouseHip3", toy =>
                Hip(toy)
                    .Windows(0, 5.5f, 5, 2.6f, 6, 2, 1)
                    .Windows(1, 6.3f, 4, 2.6f, 6, 1, 1)
                    .Windows(3, 6.3f, 4, 2.6f, 6, 2, 1)
                    .Door(5.5f, 0, 1.1f, 4, Green)
                    .At(-1.6f, 0, 0)
                    .Box(.8f, .8f, 9, 13.2f, Wood)
                    .At(0, 0, 5.9f)
                    .Box(5.6f, .6f, 0, 1.1f, Leaf)
                    .At()
            ),
            House("HouseWing1", toy =>
                Wing(toy)
                    .Window(0, 6.2f, 3.4f, 4, 1.6f, 1.4f)
                    .Door(1.2f, -3.4f, 1.1f, 4, Blue)
                    .Windows(1, 6.6f, 5, 2.5f, 5.8f, 2, 1)
                    .Windows(3, 6.6f, 3, 2.5f, 5.8f, 1, 1)
            ),
            // washing day
            House("HouseWing2", toy =>
                Wing(toy)
                    .Window(0, 6.2f, 3.4f, 4, 1.6f, 1.4f, true)
                    .Door(1.2f, -3.4f, 1.1f, 4, Wood)
                    .Windows(1, 6.6f, 5, 2.5f, 5.8f, 2, 1)
                    .Windows(3, 6.6f, 3, 2.5f, 5.8f, 1, 1)
                    .At(-5.4f, 0, 4.6f, -60)
                    .Bar(new(-2.6f, 3.6f, 0), new(2.6f, 3.6f, 0), .14f, White, 3)
                    .Pane(0, 0, -1.2f, 2.6f, 1, .9f, White)
                    .Pane(2, 0, 1.2f, 2.6f, 1, .9f, White)
                    .Pane(0, 0, 1.2f, 2.4f, .9f, 1.1f, Pink)
                    .Pane(2, 0, -1.2f, 2.4f, .9f, 1.1f, Pink)
                    .At()
            ),
            House("HouseSteps1", toy =>
                Steps(toy)
                    .Windows(0, 6, 6, 1.6f, 5.4f, 3, 1, .7f)
                    .Windows(1, 6.9f, 5, 1.8f, 5.4f, 2, 1)
                    .Windows(3, 6.9f, 5, 1.8f, 5.4f, 2, 1)
                    .At(-2, 0, -1.6f)
                    .Windows(0, 4.2f, 4, 7, 10.8f, 2, 1, .75f)
                    .Windows(1, 4.8f, 3, 7, 10.8f, 1, 1)
                    .Windows(3, 4.8f, 3, 7, 10.8f, 1, 1)
                    .At()
            ),
            // breakfast under the parasol
            House("HouseSteps2", toy =>
                Steps(toy)
                    .Windows(0, 6, 6, 1.6f, 5.4f, 2, 1, .7f)
                    .Windows(1, 6.9f, 5, 1.8f, 5.4f, 1, 1)
                    .Windows(3, 6.9f, 5, 1.8f, 5.4f, 1, 1)
                    .At(-2, 0, -1.6f)
                    .Windows(0, 4.2f, 4, 7, 10.8f, 1, 1, .8f)
                    .At(4.8f, 0, 3.4f)
                    .Turned(6, Yellow, (1.9f, 9), (0, 10.2f))
                    .Bar(new(0, 6.4f, 0), new(0, 9.2f, 0), .12f, White, 3)
                    .At()
            ),
            House("HouseFlat1", toy =>
                Flat(toy)
                    .Windows(0, 5.9f, 5.6f, 5.6f, 9, 2, 1)
                    .Window(0, 5.9f, -3, 2.6f, 1.7f, 1.2f)
                    .Door(5.9f, 3, 1.2f, 4, Orange)
                    .Windows(1, 6.8f, 5, 2, 9, 1, 2)
                    .Windows(3, 6.8f, 5, 2, 9, 1, 2)
            ),
            // a garden on the roof
            House("HouseFlat2", toy =>
                Flat(toy)
                    .Windows(0, 5.9f, 5.6f, 1.8f, 9, 2, 2)
                    .Windows(1, 6.8f, 5, 1.8f, 9, 1, 2)
                    .Windows(3, 6.8f, 5, 1.8f, 9, 1, 2)
                    .At(-2.5f, 0, -1)
                    .Box(2.6f, 2.4f, 10.8f, 11.4f, Leaf)
                    .At(-3, 0, -1)
                    .Turned(5, Green, (1.3f, 11.4f), (1, 13.2f), (0, 14))
                    .At()
            ),
            // a store for rice stands beside the farm
            House("FarmGable1", toy =>
                toy.Across(5.2f, D, 5.2f, H, Roof, Wall, .5f, -2.2f)
                    .At(-2.2f)
                    .Walls(4.6f, 5.2f, 0, 6, Wall, .4f)
                    .Windows(2, 5.2f, 4, 1.8f, 5, 2, 1)
                    .Windows(0, 5.2f, 4, 1.4f, 5, 2, 1, .8f)
                    .Windows(3, 4.6f, 4, 1.8f, 5, 1, 1)
                    .At(5.3f, 0, 2)
                    .Box(1.9f, 3, 0, 5.4f, White)
                    .Gable(2.2f, 3.4f, 5.2f, 7.6f, Ink, White)
                    .Pane(0, 3, 0, 2, .8f, 1.7f, Ink)
                    .At()
            ),
            House("FarmGable2", toy =>
                Thatch(toy, 6.4f)
                    .Windows(0, 5, 5.6f, 1, 5, 3, 1, .8f)
                    .Windows(1, 6.2f, 4, 1.4f, 5, 1, 1)
                    .Windows(3, 6.2f, 4, 1.4f, 5, 1, 1)
            ),
            House("FarmHip1", toy =>
                Hip(toy)
                    .Windows(0, 5.5f, 5.8f, 1, 5.4f, 3, 1, .85f)
                    .Windows(1, 6.3f, 4.5f, 2, 5.4f, 1, 1)
                    .Windows(3, 6.3f, 4.5f, 2, 5.4f, 1, 1)
                    .At(0, 0, 6.3f)
                    .Roof(6.4f, 1.2f, 6.4f, .2f, 5.4f, 6.4f, Ink)
                    .At(5, 0, 6)
                    .Bar(new(-2, 4.8f, .6f), new(2, 4.8f, .6f), .4f, Orange, 4)
                    .At()
            ),
            House("FarmWing1", toy =>
                Wing(toy)
                    .Window(0, 6.2f, 3.4f, 3.4f, 1.8f, 1.6f)
                    .Windows(1, 6.6f, 5, 2, 5.4f, 1, 1)
                    .Windows(3, 6.6f, 3, 2, 5.4f, 1, 1)
                    .Door(1.2f, -3.4f, 1.6f, 4, Dark)
                    .At(-4.6f, 0, 4)
                    .Turned(5, Yellow, (1.7f, 0), (1.3f, 2), (0, 4.2f))
                    .At()
            ),
            // built for snow: the roof prays, and five floors of silkworms slept under it
            House("FarmSnow1", toy =>
                toy.Walls(6, 5, 0, 4.6f, Dark, .3f)
                    .Windows(2, 5, 5, 1, 4, 2, 1)
                    .Pane(2, 6.5f, 0, 6.6f, 1.4f, .8f, Late, LateTop)
                    .Gable(W, D, 3.8f, 15.4f, new(0xC9A56A, .05f), Cream, .6f)
                    .Windows(0, 5, 5.4f, 1, 4, 3, 1, .8f)
                    .Windows(1, 6, 4, 1, 4, 2, 1)
                    .Windows(3, 6, 4, 1, 4, 2, 1)
                    .Pane(0, 6.5f, -1.5f, 6.6f, .9f, .8f, Late, LateTop)
                    .Pane(0, 6.5f, 1.5f, 6.6f, .9f, .8f, Glass, GlassTop)
                    .Pane(0, 6.4f, 0, 9, .8f, .7f, Late, LateTop)
            ),
            // a lion of clay on a red roof keeps bad dreams away
            House("HouseIsland1", toy =>
                toy.Walls(6, 5, 0, 4.8f, Cream, .4f)
                    .Windows(2, 5, 5, 1, 4.4f, 2, 1)
                    .Swung(W, D, 3.4f, .6f, 4.2f, 8.6f, .4f, new(0xE8744F, .15f, 0, 1))
                    .Windows(0, 5, 5.6f, .6f, 4.4f, 3, 1, .85f, .8f)
                    .Windows(1, 6, 4, 1, 4.4f, 1, 1)
                    .Windows(3, 6, 4, 1, 4.4f, 1, 1)
                    .At(2, 7.4f, 2)
                    .Roof(.6f, .9f, .5f, .5f, 0, 1.3f, Orange)
                    .At(2, 8.5f, 2.7f)
                    .Roof(.75f, .6f, .6f, .4f, 0, 1.2f, Orange)
                    .At(0, 0, 6.4f)
                    .Box(2.2f, .35f, 0, 2.4f, Stone)
                    .At()
            ),
            // bedding hangs over the balconies
            Flats("FlatsFlat1", toy =>
                Block(toy, 8, 6.2f, 14.4f)
                    .Windows(0, 6.2f, 7.4f, 3.4f, 14, 2, 3, .75f)
                    .Pane(0, 6.2f, 0, 1.5f, 1.6f, 1.5f, Orange)
                    .Windows(1, 8, 5, 1, 14, 1, 3)
                    .Windows(3, 8, 5, 1, 14, 1, 3)
                    .At(0, 0, 6.5f)
                    .Box(7.6f, .5f, 3.2f, 4.6f, Wall)
                    .Box(7.6f, .5f, 8.6f, 9.6f, White)
                    .Pane(0, .55f, -4, 9, 1.3f, .7f, Pink)
                    .At()
            ),
            Flats("FlatsFlat2", toy =>
                Block(toy, 8, 6.2f, 14.4f)
                    .Windows(0, 6.2f, 7.4f, 1, 14, 2, 3, .75f)
                    .Windows(1, 8, 5, 1, 14, 2, 3)
                    .Windows(3, 8, 5, 1, 14, 1, 3)
                    .At(4.6f, 0, -2.4f)
                    .Turned(6, White, (1.8f, 15.4f), (1.8f, 18), (0, 18.8f))
                    .At()
            ),
            Flats("FlatsFlat3", toy =>
                Block(toy, 8, 6.2f, 14.4f)
                    .Windows(0, 6.2f, 7.4f, 1, 14, 4, 3, .6f)
                    .Windows(1, 8, 5, 1, 14, 1, 3)
                    .Windows(3, 8, 5, 1, 14, 1, 3)
                    .At(-3, 0, 0)
                    .Box(2.4f, 2.2f, 15.4f, 17.6f, White)
                    .At()
            ),
            Flats("FlatsSteps1", toy =>
                toy.Walls(8, 6.4f, 0, 9, Wall, .5f)
                    .Box(8.4f, 6.8f, 8.8f, 9.8f, Roof)
                    .At(-2)
                    .Walls(5.2f, 5, 9.6f, 15, Wall, .5f)
                    .Box(5.6f, 5.4f, 14.8f, 16, Roof, .5f)
                    .Windows(0, 5, 4.6f, 9.8f, 14.8f, 2, 1)
                    .Windows(1, 5.2f, 4, 9.8f, 14.8f, 1, 1)
                    .At()
                    .Windows(0, 6.4f, 7.4f, .6f, 8.8f, 2, 2)
                    .Windows(2, 6.4f, 7, .6f, 8.8f, 1, 2, .8f)
                    .Windows(1, 8, 5, .6f, 8.8f, 1, 2)
                    .Windows(3, 8, 5, .6f, 8.8f, 1, 2)
            ),
        ];

    /// <summary>
    /// Gives the houses and farms one common footprint and height, so a build that needs more
    /// ground than W and D has to change them for the others too.
    /// </summary>
    static IEnumerable<Model> House(string name, Action<Toy> build) => Building(name, W, D, H, build);

    /// <summary>
    /// The blocks of flats are larger: 17 by 14 on the ground and 16 high. The 8.5 is the roof edge
    /// of a Block 8 wide, which adds .5 on each side, so a wider Block needs a larger number here.
    /// </summary>
    static IEnumerable<Model> Flats(string name, Action<Toy> build) => Building(name, 8.5f, 7, 16, build);

    /// <summary>
    /// The ridge runs from side to side, so the eaves face the street. The roof starts at 6.6 and
    /// the walls end at 7.4, and this overlap closes the joint. No windows are set here, not even
    /// at the back: callers add side 2 themselves, with the distance 5.4, and sides 1 and 3 with
    /// 6.4.
    /// </summary>
    static Toy Gable(Toy toy) => toy.Walls(6.4f, 5.4f, 0, 7.4f, Wall, .5f).Across(W, D, 6.6f, H, Roof, Wall, .5f);

    /// <summary>
    /// The roof narrows from W by D at 6.4 to a short ridge, 2.8 by .7 in half sizes, at 11.4. The
    /// back windows are already here, so callers add only the front and the sides, at the distances
    /// 5.5 and 6.3.
    /// </summary>
    static Toy Hip(Toy toy) =>
        toy.Walls(6.3f, 5.5f, 0, 7.2f, Wall, .5f)
            .Roof(W, D, 2.8f, .7f, 6.4f, 11.4f, Roof, .5f)
            .Windows(2, 5.5f, 5, 2.6f, 6, 2, 1);

    /// <summary>
    /// The walls stand .2 inside half, so 6.4 gives walls at 6.2, and that is the distance the
    /// caller must use for its side windows. The second, dark roof is a cap along the ridge: it
    /// starts at 12, below the 12.4 where the thatch ends, and so sits down into it.
    /// </summary>
    static Toy Thatch(Toy toy, float half) =>
        toy.Walls(half - .2f, 5, 0, 5.4f, Wall, .4f)
            .Windows(2, 5, 5, 1.4f, 5, 2, 1)
            .Roof(W, D, 4.4f, .6f, 4.8f, 12.4f, new(0xD9B36A, .05f), .8f)
            .Roof(4.8f, .9f, 4.6f, .4f, 12, 13, Dark);

    /// <summary>
    /// An L of two volumes. The main one is moved back by 2.2, which Across takes as its own last
    /// argument and the walls take from At, so both numbers must change together. Its front wall
    /// lies at -2.2 + 3.4 = 1.2, which is why callers put the door at 1.2. The wing stands at (3.4,
    /// 2) with its front at 2 + 4.2 = 6.2, where callers put the window. Its back end reaches into
    /// the main house, so the two join without a gap.
    /// </summary>
    static Toy Wing(Toy toy) =>
        toy.Across(W, 4.2f, 6.2f, H, Roof, Wall, .5f, 0, -2.2f)
            .At(0, 0, -2.2f)
            .Walls(6.6f, 3.4f, 0, 6.8f, Wall, .4f)
            .Windows(2, 3.4f, 5, 2.5f, 5.8f, 2, 1)
            .At(3.4f, 0, 2)
            .Walls(3, 4.2f, 0, 6, Wall)
            .Gable(3.8f, 4.6f, 5.6f, 9.6f, Roof, Wall)
            .At();

    /// <summary>
    /// The upper floor is set back to (-2, -1.6), which leaves a terrace at the front and on one
    /// side. The last At() drops that offset, so callers who want windows upstairs must set the
    /// same At(-2, 0, -1.6) again, and then use 4.2 and 4.8 as distances. The terrace is narrow:
    /// the upper wall ends at x = -2 + 4.8 = 2.8, and the parasol of HouseSteps2, at 4.8 with a
    /// radius of 1.9, begins at 2.9.
    /// </summary>
    static Toy Steps(Toy toy) =>
        toy.Box(6.9f, 6, 0, 6.2f, Wall, .5f)
            .Windows(2, 6, 6, 1.6f, 5.4f, 2, 1)
            .At(-2, 0, -1.6f)
            .Walls(4.8f, 4.2f, 6, 11.2f, Wall)
            .Box(5.2f, 4.6f, 11, 12, Roof)
            .At();

    /// <summary>
    /// The slab of the roof reaches down to 9.4 over walls that end at 9.8, and its top at 10.8 is
    /// the floor for a garden. The back gets one column of windows in two rows here; the other
    /// sides are left to the caller, at 5.9 and 6.8.
    /// </summary>
    static Toy Flat(Toy toy) =>
        toy.Walls(6.8f, 5.9f, 0, 9.8f, Wall, .5f).Box(W, D, 9.4f, 10.8f, Roof, .5f).Windows(2, 5.9f, 5, 2, 9, 1, 2);

    /// <summary>
    /// The sizes follow from the arguments, so a block can change its measures in one place, but
    /// callers repeat width and depth as distances for their windows. For 8, 6.2 and 14.4 the roof
    /// slab is 8.5 by 6.7 and goes from 14.2 to 15.6; tanks and huts on it start at 15.4, a little
    /// sunk in. The back windows span 7 to each side and run from 1 to 14 in three rows.
    /// </summary>
    static Toy Block(Toy toy, float width, float depth, float top) =>
        toy.Walls(width, depth, 0, top, Wall, .5f)
            .Box(width + .5f, depth + .5f, top - .2f, top + 1.2f, Roof, .5f)
            .Windows(2, depth, width - 1, 1, top - .4f, 1, 3, .8f);
}
