/*
 * Builds the scenery of cut-scenes as GLB models, from a station under the ground to a door after
 * the rain. Files lists the names and shaders, and File hands each builder over as a function that
 * puts the place together and writes its bytes. A builder is a chain of calls on one Toy: At moves
 * to a spot, and the shapes after it are added there until the next At. The calls change the toy
 * itself, so loops may drop what they return. Hall and Guests are separate models that fit
 * together only because both take their places from Seats.
 */
using Figures;

namespace LocalServers.Assets.Recipes;

/// <summary>Grounds and walls of places that only cut-scenes show, in metres. The camera stands at +z, and +x is on the right of its picture.</summary>
sealed class CutScenePlaces : IRecipe
{
    const string Folder = "Sequence/Things/";

    static readonly Paint White = new(0xF6EEDF, .15f),
        Tile = new(0xE9DCCB, .2f),
        Yellow = new(0xFFC629, .1f),
        Steel = new(0xD8D4E4, .5f),
        Gravel = new(0x8A84A4, .05f),
        Wood = new(0xA9795A, .1f),
        DarkWood = new(0x7A5240, .1f),
        Floor = new(0xC79E74, .15f),
        Black = new(0x0C0B1E, 0),
        Grass = new(0x9FD08F, .05f),
        Earth = new(0xD9B58F, .05f),
        Water = new(0x6FB7E0, .6f),
        Foam = new(0xBFE3F5, .5f),
        Cream = new(0xFBF1D9, .1f),
        Brick = new(0xE2725B, .15f),
        Lamp = new(0xFFE08A, .3f, .35f, 5);

    /// <summary>
    /// PlatformLamps is a file apart because a model has one shader, and the lamps need another
    /// than the platform they hang over. The racks become StoreRack0 to StoreRack2, each built with
    /// its own number.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            File("Platform", "Scenery", Platform),
            // The town's lamps can go out.
            File("PlatformLamps", "Town", PlatformLamps),
            File("River", "Scenery", River),
            File("Store", "Scenery", Store),
            // The shade of a thousand boxes at once would take a minute.
            .. Enumerable.Range(0, 3).Select(rack => File($"StoreRack{rack}", "Scenery", () => StoreRack(rack))),
            File("StoreDoor", "Scenery", StoreDoor),
            File("Hall", "Scenery", Hall),
            File("Guests", "Scenery", Guests),
            File("TrainWindows", "Scenery", TrainWindows),
            File("Doorstep", "Scenery", Doorstep),
            File("StoneTable", "Scenery", StoneTable),
            File("Stand", "Scenery", Stand),
            File("Eyes", "Scenery", Eyes),
            File("Drop", "Scenery", () => new Toy().Puff(7, Foam, (0, -.03f), (.024f, -.018f), (.02f, 0), (0, .045f))),
        ];

    /// <summary>
    /// The name serves three times, as the file's, the model's and its single piece's. Building
    /// waits inside the function, so listing the files costs no geometry.
    /// </summary>
    static ContentFile File(string name, string shader, Func<Toy> build) =>
        ContentFile.Made(
            $"{Folder}{name}.glb",
            typeof(Toy),
            () =>
                GlbWriter.Bytes(
                    new Figures.Model(Folder + name, new()) { Shader = shader }.With(name, build().Build())
                ),
            second: typeof(CutScenePlaces)
        );

    /// <summary>
    /// The platform's end is also written out in plain numbers: its boxes lie round z = -7 and
    /// reach 13 both ways, from -20 to 6. Whoever moves TunnelEnd must move the platform, its walls
    /// and its ceiling too, or they no longer meet the tunnel.
    /// </summary>
    const float TunnelEnd = -20,
        TrackMiddle = 2.6f;
    /// <summary>
    /// Only PlatformLamps counts by this. Platform has a 6 of its own for the pillars, and both use
    /// steps of 3.4, so that lamps and pillars keep pace along the platform.
    /// </summary>
    const int Lamps = 6;

    /// <summary>A platform under the ground. The rails beside it lead into a tunnel, right behind those who stand there.</summary>
    static Toy Platform()
    {
        // Boxes take half their width, half their depth, then bottom and top. The tiles thus reach
        // from x = -4.2, where the left wall begins, to 1, and the white and yellow strips lie .01
        // and .015 above them so that they are not buried.
        var toy = new Toy()
            .At(-1.6f, 0, -7)
            .Box(2.6f, 13, -1.1f, 0, Tile)
            .At(.78f, 0, -7)
            .Box(.2f, 13, -.2f, .01f, White)
            .At(.42f, 0, -7)
            .Box(.1f, 13, -.2f, .015f, Yellow)
            .At(TrackMiddle, 0, -20)
            .Box(1.7f, 26, -1.3f, -1.1f, Gravel);
        foreach (var side in (int[])[-1, 1])
            toy.At(TrackMiddle + side * .55f, 0, -20).Box(.04f, 26, -1.1f, -.96f, Steel);
        // The sleepers end at z = -18.5, before the tunnel. Their tops at -1.04 are higher than
        // the foot of the rails at -1.1 and lower than their heads at -.96, so the rails seem to
        // be sunk into them.
        for (var i = 0; i < 26; i++)
            toy.At(TrackMiddle, 0, 4 - i * .9f).Box(.85f, .11f, -1.12f, -1.04f, DarkWood);
        // Walls, with a band of colour as stations have it, and the ceiling.
        foreach (var (x, from) in ((float, float)[])[(-4.3f, 0), (4.4f, -1.1f)])
            toy.At(x, 0, -7).Box(.1f, 13, from, 3.6f, White).Box(.12f, 13, 1.5f, 1.75f, new(0x4A97E6, .2f));
        // At without arguments goes back to the origin, as Ceiling is given its corners in the
        // coordinates of the whole place.
        Ceiling(toy.At(), -4.5f, 4.5f, -20, 6, 3.5f, new(0xCFC6D8, .1f));
        // Each pair is a radius and a height, turned round the upright axis. The last one, at 3.5,
        // is the height of the ceiling, so the pillars touch it.
        for (var i = 0; i < 6; i++)
            toy.At(-2.7f, 0, .6f - i * 3.4f).Turned(14, White, (.2f, 0), (.15f, .2f), (.14f, 3.1f), (.3f, 3.5f));
        // The tunnel: a wall with a hole, and the dark behind it.
        toy.At(-1.75f, 0, TunnelEnd).Box(2.65f, .2f, -1.1f, 3.6f, White);
        // This is the lintel. The wall to the left ends at x = .9 and the lintel starts at a
        // height of 2.4, which leaves the hole between .9 and the station's right wall.
        toy.At(TrackMiddle, 0, TunnelEnd).Box(1.8f, .2f, 2.4f, 3.6f, White);
        foreach (var side in (int[])[-1, 1])
        {
            // The frame's front lies at z = -19.74, .06 before the wall's at -19.8. In one plane
            // the two would flicker.
            toy.At(TrackMiddle + side * 1.55f, 0, TunnelEnd + .16f).Box(.14f, .1f, -1.1f, 2.5f, new(0xB9A9C4, .1f));
            // The dark sides run from the hole at -20 to -44, where the black wall at the end of
            // this method closes them.
            toy.At(TrackMiddle + side * 1.75f, 0, TunnelEnd - 12).Box(.1f, 12, -1.2f, 2.6f, Black);
        }
        Ceiling(toy.At(), TrackMiddle - 1.8f, TrackMiddle + 1.8f, TunnelEnd - 24, TunnelEnd, 2.5f, Black);
        return toy.At(TrackMiddle, 0, TunnelEnd + .16f)
            .Box(1.7f, .1f, 2.3f, 2.6f, new(0xB9A9C4, .1f))
            .At(TrackMiddle, 0, TunnelEnd - 24)
            .Box(1.8f, .2f, -1.2f, 2.7f, Black)
            .At();
    }

    /// <summary>Boxes are open below.</summary>
    static void Ceiling(Toy toy, float left, float right, float back, float front, float height, Paint paint) =>
        toy.Lid(
            [new(left, height, back), new(right, height, back), new(right, height, front), new(left, height, front)],
            -Vector3.UnitY,
            paint
        );

    static Toy PlatformLamps()
    {
        var toy = new Toy();
        // Six lamps from z = 1 to -16, each a flat box with a thin rod that reaches from its top
        // up to the ceiling at 3.5.
        for (var i = 0; i < Lamps; i++)
            toy.At(-.7f, 2.9f, 1 - i * 3.4f)
                .Box(.09f, .7f, 0, .1f, Lamp)
                .Box(.02f, .02f, .1f, .6f, new(0xF6EEDF, .15f));
        return toy.At();
    }

    /// <summary>A bank with a river behind those who stand on it, and a bridge in the distance.</summary>
    static Toy River()
    {
        // The near grass ends at z = -1 and the slope of earth covers its edge down to the water.
        // The far bank begins at -21.6, while the water goes on to -23, so no gap shows between
        // them.
        var toy = new Toy()
            .At(0, 0, 5)
            .Box(30, 6, -1, 0, Grass)
            .At(0, 0, -1.15f)
            .Roof(30, .55f, 30, .3f, -1, -.03f, Earth)
            .At(0, 0, -12)
            .Box(40, 11, -1.4f, -.32f, Water)
            .At(0, 0, -30)
            .Box(60, 8.4f, -1, .1f, Grass);
        // Seven and sixteen have no common divisor, so the sixteen strips take sixteen different
        // columns in a scattered order: x is -8, then -.3, 7.4 and -2.5. They rise .01 above the
        // water to stay visible.
        for (var i = 0; i < 16; i++)
            toy.At(i * 7 % 16 * 1.1f - 8, 0, -2.4f - i * 1.15f).Box(.3f + i % 3 * .16f, .018f, -.33f, -.31f, Foam);
        toy.At(0, 0, -17).Box(14, .45f, 1.5f, 1.9f, Cream).Box(14, .5f, 1.9f, 2.05f, Brick);
        // The piers start below the water at -.32 and end at 1.6, inside the deck that begins at
        // 1.5, so neither end shows.
        for (var i = 0; i < 7; i++)
            toy.At(i * 4 - 12, 0, -17).Roof(.45f, .42f, .3f, .4f, -.6f, 1.6f, Cream);
        return toy.At();
    }

    /// <summary>A rack up to the ceiling, full of parcels that nobody has fetched.</summary>
    static Toy StoreRack(int rack)
    {
        // The 8 in the two remainders below is the length of this list and has to change with it.
        uint[] papers = [0xF0523F, 0xFFC629, 0x4A97E6, 0x58BF8A, 0xFBF1D9, 0xFF8FB0, 0xF7983B, 0xA9D8F5];
        var toy = new Toy();
        foreach (var end in (int[])[-1, 1])
            toy.At(end * 1.2f).Box(.05f, .42f, 0, 8.4f, DarkWood);
        // Shelves are .92 apart and .07 thick, which leaves .85 for parcels of at most .72.
        for (var floor = 0; floor < 9; floor++)
        {
            toy.At(0, floor * .92f).Box(1.2f, .42f, 0, .07f, DarkWood);
            for (var i = 0; i < 3; i++)
            {
                // Stands in for chance, so that a rack looks the same each time it is built. Rack
                // 1, floor 2, place 1 gives 29 + 14 + 3 = 46: half a width of .28, a height of .6,
                // paper 6, ribbon 1 and a turn of -2 degrees.
                var number = rack * 29 + floor * 7 + i * 3;
                // Half widths are .22, .28 or .34. Two of the widest, turned by the full 8
                // degrees, take about .74 of the .76 between places, so larger numbers would push
                // parcels into each other.
                float wide = .22f + number % 3 * .06f,
                    high = .36f + number * 5 % 4 * .12f;
                // The ribbon is three papers further on in a list of eight, so it cannot have the
                // colour of its own parcel.
                Paint paper = new Paint(papers[number * 5 % 8], .1f).Towards(Wood, .22f),
                    ribbon = new Paint(papers[(number * 5 + 3) % 8], .2f).Towards(Wood, .12f);
                // The ribbons are .007 or .008 larger than the parcel, or they would vanish in its
                // sides and lid.
                toy.At(i * .76f - .76f, floor * .92f + .07f, 0, number * 13 % 16 - 8)
                    .Box(wide, .24f, 0, high, paper, .03f)
                    .Box(.05f, .247f, 0, high + .008f, ribbon)
                    .Box(wide + .007f, .05f, 0, high + .008f, ribbon);
            }
        }
        return toy.At();
    }

    /// <summary>A hall of boards, whose racks are models of their own.</summary>
    static Toy Store()
    {
        // The floor ends at z = 3.4, just where the grass begins, and no wall stands there, as
        // that is the side of the door and the camera.
        var toy = new Toy()
            .At(0, 0, -4)
            .Box(4.4f, 7.4f, -.2f, 0, Floor)
            // Before the door.
            .At(0, 0, 8.4f)
            .Box(12, 5, -.2f, -.01f, Grass)
            .At(0, 0, -9.3f)
            .Box(4.4f, .1f, 0, 9, Wood)
            .At(4.3f, 0, -4)
            .Box(.1f, 7.4f, 0, 9, Wood)
            .At(-4.3f, 0, -4)
            .Box(.1f, 7.4f, 0, 9, Wood)
            .At();
        Ceiling(toy, -4.4f, 4.4f, -11.4f, 3.4f, 8.8f, DarkWood);
        // Dark seams between the boards, .006 above the floor so that they are not hidden by it.
        for (var x = -4; x < 5; x++)
            toy.At(x * .9f, 0, -4).Box(.012f, 7.4f, -.1f, .006f, DarkWood);
        // Somebody has just had tea.
        return toy.At(.95f, 0, -3.2f)
            .Turned(20, Wood, (.3f, 0), (.08f, .05f), (.07f, .6f), (.5f, .64f), (.5f, .7f))
            .At();
    }

    /// <summary>One leaf of the door. It hangs on x = 0.</summary>
    static Toy StoreDoor()
    {
        // The box is 2.2 wide and lies wholly left of x = 0, so turning the model about its origin
        // swings it on its hinge. The handle sits near the other edge.
        var toy = new Toy().At(-1.1f, 0, 0).Box(1.1f, .05f, 0, 3.6f, new(0x4A7FC8, .2f), .02f);
        foreach (var y in (float[])[.5f, 1.8f, 3.1f])
            toy.At(-1.1f, 0, 0).Box(1, .08f, y - .09f, y + .09f, new(0x3A63A5, .2f));
        return toy.At(-1.95f, 0, 0).Box(.045f, .13f, 1.45f, 1.75f, Yellow).At();
    }

    /// <summary>
    /// The seat numbered Rows * SeatsOfRow is the last one that Seats yields, and Hall and Guests
    /// both rely on that to single it out. Another SeatsOfRow also needs another middle than the 3
    /// in Seats, or the rows stand off centre.
    /// </summary>
    const int Rows = 6,
        SeatsOfRow = 7;

    static readonly Paint Velvet = new(0x9E2B3A, .15f),
        Night = new(0x463C96, .2f),
        Gold = new(0xF2B21B, .4f);

    /// <summary>Where people sit; the last one has the pillar beside him.</summary>
    static IEnumerable<(float X, float Z, int Number)> Seats() =>
        from row in Enumerable.Range(0, Rows)
        from seat in Enumerable.Range(0, SeatsOfRow)
        select ((seat - 3) * .66f, 2.7f + row * .85f, row * SeatsOfRow + seat + 1);

    /// <summary>A small hall with forty-two seats, and a lamp over the middle of its stage.</summary>
    static Toy Hall()
    {
        // The stage is at height 0 and the people sit .6 lower. Guests does not see this constant,
        // and its heights are written to match.
        const float floor = -.6f;
        var toy = new Toy()
            .At(0, 0, -1.1f)
            .Box(3.4f, 2.5f, floor, 0, Floor, .02f)
            .At(0, 0, 5)
            .Box(4, 4.6f, floor - .2f, floor, Night);
        for (var x = -5; x < 6; x++)
            toy.At(x * .62f, 0, -1.1f).Box(.01f, 2.49f, -.05f, .004f, DarkWood);
        // Folds stand .48 apart and are at least .26 in radius, so neighbours overlap and the
        // curtain has no slits. Each second one comes .07 forward.
        for (var fold = 0; fold < 15; fold++)
            toy.At(fold * .48f - 3.36f, 0, -2.9f + .07f * (fold % 2)).Turned(10, Velvet, (.3f, -.1f), (.26f, 4.6f));
        foreach (var side in (int[])[-1, 1])
        {
            toy.At(side * 4, 0, 4).Box(.1f, 8, floor, 5, Night);
            toy.At(side * 2.75f, floor, 6.9f)
                .Turned(18, White, (.3f, 0), (.3f, .12f), (.22f, .2f), (.2f, 4.2f), (.3f, 4.5f));
        }
        toy.At(0, 0, 9.6f).Box(4, .1f, floor, 5, Night);
        foreach (var (x, z, number) in Seats())
        {
            // Somebody has kept the last one warm.
            var cloth = number == Rows * SeatsOfRow ? new Paint(0xFFB85A, .2f, .3f) : Velvet;
            // The back rest is on the +z side of the seat, so whoever sits there looks at the
            // stage and turns his back to the camera.
            toy.At(x, floor, z)
                .Box(.2f, .18f, 0, .34f, DarkWood, .03f)
                .Box(.24f, .22f, .34f, .46f, cloth, .04f)
                .At(x, floor, z + .22f)
                .Box(.25f, .045f, .3f, .92f, cloth, .05f);
        }
        return toy.At(0, 2.25f, 0)
            .Turned(20, Gold, (.24f, 0), (.1f, .14f), (.03f, .2f))
            .Turned(14, new(0xFFF1C4, 0, 1), (0, -.07f), (.07f, -.03f), (.08f, .02f))
            .Box(.008f, .008f, .2f, 3, DarkWood)
            .At();
    }

    /// <summary>All seats but the last are taken. One sees them from behind.</summary>
    static Toy Guests()
    {
        Paint[] coats = [new(0x3A3480, .15f), new(0x54489E, .15f), new(0x2F2A6B, .15f)];
        var toy = new Toy();
        // Seats goes row by row, so SkipLast leaves out number 42. The remainders shift people a
        // little: number 1 sits .02 to the right and at a height of -.094. Body and head take
        // neighbouring coats, so that they differ.
        foreach (var (x, z, number) in Seats().SkipLast(1))
            toy.At(x + number * 5 % 7 * .012f - .04f, -.16f + number * 3 % 5 * .022f, z)
                .Puff(10, coats[number % 3], (.16f, 0), (.2f, .2f), (.15f, .42f), (.05f, .5f))
                .Puff(10, coats[(number + 1) % 3], (.05f, .5f), (.14f, .58f), (.16f, .7f), (.1f, .82f), (0, .85f));
        return toy.At();
    }

    /// <summary>What is seen of a train that passes in the dark.</summary>
    static Toy TrainWindows()
    {
        var toy = new Toy();
        // The whole-number division i / 5 adds half a metre after each five windows, as between
        // carriages: windows 4 and 5 are 1.45 apart instead of .95.
        for (var i = 0; i < 14; i++)
            toy.At((i - 6.5f) * .95f + i / 5 * .5f).Box(.33f, .01f, 0, .6f, new(0xFFF1C4, 0, 1), .008f);
        return toy.At();
    }

    /// <summary>A table in the woods, whose foot hides the feet of those behind it. The stones round it have signs that shine.</summary>
    static Toy StoneTable()
    {
        Paint stone = new(0xCBC8D6, .1f),
            pale = new(0xE6E3EA, .1f);
        var toy = new Toy()
            .Box(30, 30, -.3f, 0, Grass)
            .At(0, 0, -.3f)
            .Turned(44, stone, (3.1f, 0), (3.05f, .012f))
            .Turned(40, pale, (1.8f, .012f), (1.76f, .024f))
            .At()
            .Box(.6f, .46f, 0, .5f, stone, .03f)
            .Box(.74f, .6f, .48f, .62f, pale, .04f);
        for (var k = 0; k < 7; k++)
        {
            // Angles run from 105 to 255 degrees with 180 right behind the table, so no stone
            // stands before the camera. The turn is the same angle plus 180, which makes each
            // stone face the middle.
            var (sin, cos) = MathF.SinCos((105 + k * 25) * MathF.PI / 180);
            toy.At(sin * 2.7f, 0, cos * 2.7f - .3f, 285 + k * 25)
                .Box(.25f, .1f, 0, 1.3f + k * 3 % 4 * .12f, stone, .04f)
                .Box(.1f, .11f, .85f, 1.05f, new(0xFFE08A, .2f, .7f));
        }
        return toy.At();
    }

    /// <summary>A small round table with a cloth, half a metre high.</summary>
    static Toy Stand() =>
        new Toy()
            .Turned(24, Gold, (.2f, 0), (.2f, .03f), (.05f, .07f), (.045f, .4f))
            .Turned(28, Velvet, (.33f, .3f), (.32f, .49f), (.3f, .5f), (0, .5f));

    /// <summary>Two eyes, a metre apart, of which nothing else is seen in the dark.</summary>
    static Toy Eyes()
    {
        var toy = new Toy();
        // The tilt of 90 degrees points the round shapes at the camera. White, pupil and glint
        // start at z = 0, .05 and .08, each where the one before ends. Pupils move .06 towards
        // each other, but both glints move to the right, as from one light.
        foreach (var side in (int[])[-1, 1])
            toy.At(side * .5f, 0, 0, 0, 90)
                .Turned(24, new(0xFFF6D8, 0, 1), (.3f, 0), (.28f, .03f), (0, .05f))
                .At(side * .5f - side * .06f, -.02f, .05f, 0, 90)
                .Turned(20, Black, (.15f, 0), (.14f, .02f), (0, .03f))
                .At(side * .5f - side * .06f + .05f, .06f, .08f, 0, 90)
                .Turned(12, new(0xFFFFFF, 0, 1), (.045f, 0), (0, .012f));
        return toy.At();
    }

    /// <summary>A door after the rain, with a puddle before it.</summary>
    static Toy Doorstep()
    {
        // The puddle lies .001 above the ground so as not to flicker with it. From wall to door
        // knob each layer stands further out: the wall's front is at z = -1.7, the frame's at
        // -1.65, the door's at -1.62, the pane's at -1.6.
        var toy = new Toy()
            .At(0, 0, 1)
            .Box(5, 4, -.2f, 0, new(0xE3D5C6, .25f))
            .At(0, .001f, .05f)
            .Turned(30, new(0xC9BCC4, .5f), (.74f, 0), (.72f, .003f))
            .Turned(30, new(0x9CCBEA, .9f), (.66f, .003f), (.64f, .006f))
            .At(0, 0, -1.9f)
            .Box(5, .2f, 0, 4, Cream)
            .Box(5, .22f, 0, .3f, new(0xD9B58F, .1f))
            .At(0, 0, -1.55f)
            .Box(.75f, .3f, 0, .09f, new(0xCBC0B4, .1f), .02f)
            .At(0, 0, -1.7f)
            .Box(.56f, .05f, .09f, 2.1f, White, .02f)
            .Box(.47f, .08f, .09f, 2, new(0x3FA877, .25f), .02f)
            .Box(.2f, .1f, 1.25f, 1.7f, new(0xFFE9B0, .3f, .2f), .02f)
            .At(.36f, 0, -1.6f)
            .Turned(10, Gold, (.03f, .98f), (.045f, 1.02f), (.03f, 1.06f));
        for (var i = 0; i < 7; i++)
            toy.At(i * 1.1f - 3.3f, 0, .9f + i % 3 * .5f).Box(.5f, .008f, -.05f, .002f, new(0xCFC0B4, .2f));
        foreach (var side in (int[])[-1, 1])
        {
            toy.At(side * 1.05f, 0, -1.5f)
                .Turned(14, Brick, (.15f, 0), (.2f, .28f), (.21f, .3f))
                .Puff(10, Grass, (.1f, .28f), (.24f, .42f), (.2f, .62f), (0, .74f));
            // Steps of 1.3 radians spread five blossoms almost once round the bush, at two heights
            // in turn.
            for (var i = 0; i < 5; i++)
                toy.At(side * 1.05f + MathF.Sin(i * 1.3f) * .17f, .5f + i % 2 * .1f, -1.5f + MathF.Cos(i * 1.3f) * .17f)
                    .Puff(6, new(0xFF8FB0, .1f), (0, -.03f), (.045f, 0), (0, .04f));
        }
        return toy.At();
    }
}
