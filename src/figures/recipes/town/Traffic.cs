/*
 * Draws vehicles, boats, birds and people as recipes: a name, a half size and a delegate that sets
 * shapes on a Toy. Reading All only makes the recipes; Town.Make runs a delegate once for the near
 * model and once for the far one. Car, Hull, Wheels and Bird draw shared bodies, to which the
 * delegates add parts, moving with At and going back to the middle with At(). Town.Files may run
 * recipes in parallel, so a delegate should draw on its own toy alone and share nothing but the
 * fixed paints.
 */
using static Figures.Town;

namespace Figures;

/// <summary>What drives, swims and rolls. It looks ahead along +z; entry 1 is its colour.</summary>
static class Traffic
{
    /// <summary>
    /// Own carries entry 1, so what is painted with it takes the colour given by the shader. Tail
    /// has entry 5 and glows at night like Lamp; Pane has no entry and keeps its blue.
    /// </summary>
    static readonly Paint Own = new(Palette.Yellow, .4f, 0, 1),
        Tail = new(0xE23B2E, .3f, .2f, 5),
        Pane = new(0x9CC7EA, .5f);

    /// <summary>
    /// The half length given to Thing must agree with the drawing: Car1 gives 3.1 to Thing and to
    /// Car alike. Cabins start .1 below the deck, as at 1.4 on the deck of 1.5 in Car2, so that no
    /// gap shows.
    /// </summary>
    public static IEnumerable<Model>[] All =>
        [
            Thing("Car1", 3.1f, toy =>
                Car(toy, 3.1f)
                    .At(0, 1.9f, -.3f)
                    .Roof(1.5f, 1.9f, 1.2f, 1.2f, 0, 1.3f, Pane)
                    .Roof(1.25f, 1.3f, 1.1f, 1.1f, 1.2f, 1.6f, White)
                    .At()
            ),
            // a small truck with a big cabbage
            Thing("Car2", 3.1f, toy =>
                Car(toy, 3.1f, 1.5f)
                    .At(0, 1.4f, 1.9f)
                    .Roof(1.55f, 1.1f, 1.4f, .8f, 0, 2.1f, Pane)
                    .Box(1.45f, .85f, 2, 2.35f, Own)
                    .At(0, 1.4f, -1.2f)
                    .Box(1.6f, .12f, 0, .7f, White)
                    .At(0, 1.2f, -1.3f)
                    .Turned(6, Leaf, (.9f, 0), (1.2f, .8f), (0, 1.9f))
                    .At()
            ),
            // taxi
            Thing("Car3", 3.1f, toy =>
                Car(toy, 3.1f)
                    .At(0, 1.9f, -.3f)
                    .Roof(1.5f, 1.9f, 1.2f, 1.2f, 0, 1.3f, Pane)
                    .Box(1.25f, 1.25f, 1.25f, 1.6f, Own)
                    .Box(.5f, .3f, 1.6f, 2.1f, Lamp)
                    .At()
            ),
            // it brings parcels that others forgot
            Thing("Car4", 3.4f, toy =>
                Car(toy, 3.4f, 1.4f)
                    .At(0, 1.3f, 2.3f)
                    .Roof(1.6f, 1, 1.5f, .7f, 0, 2.2f, Pane)
                    .At(0, 1.3f, -.9f)
                    .Box(1.75f, 2.3f, 0, 3.3f, White, .25f)
                    .Pane(1, 1.75f, 0, 1.8f, 1.1f, .8f, Red)
                    .Pane(3, 1.75f, 0, 1.8f, 1.1f, .8f, Red)
                    .Pane(2, 2.3f, 0, 1.6f, 1.2f, 1.3f, Cream)
                    .Pane(2, 2.36f, 0, 1.6f, .12f, 1.3f, Red)
                    .At()
            ),
            Thing("Bus1", 5.6f, toy =>
                toy.Box(1.8f, 5.4f, .3f, .8f, Ink)
                    .Box(2, 5.6f, .7f, 4.6f, Own, .35f)
                    .Pane(1, 2, 0, 3.2f, 5, .75f, Late, LateTop)
                    .Pane(3, 2, 0, 3.2f, 5, .75f, Late, LateTop)
                    .Pane(0, 5.6f, 0, 3, 1.6f, 1, Pane)
                    .Pane(2, 5.6f, 0, 3.2f, 1.4f, .7f, Pane)
                    .Pane(0, 5.6f, 0, 4.3f, 1, .2f, Lamp)
                    .Wheels(2, 3.6f, .95f)
                    .Pane(2, 5.6f, -1.4f, 1.3f, .35f, .25f, Tail)
                    .Pane(2, 5.6f, 1.4f, 1.3f, .35f, .25f, Tail)
                    .At(0, 4.6f, -2)
                    .Box(1, 1.4f, 0, .5f, White)
                    .At()
            ),
            Thing("Bike1", 1.4f, toy =>
                toy.Disc(1, 0, 1, .8f, .8f, Ink, 8)
                    .Disc(1, 0, -1, .8f, .8f, Ink, 8)
                    .Disc(3, 0, 1, .8f, .8f, Ink, 8)
                    .Disc(3, 0, -1, .8f, .8f, Ink, 8)
                    .Bar(new(0, .8f, 1), new(0, 2.2f, .7f), .1f, Own, 3)
                    .Bar(new(0, .8f, -1), new(0, 1.7f, .8f), .1f, Own, 3)
                    .Box(.7f, .1f, 2.1f, 2.3f, Ink)
                    .At(0, 1.7f, -.6f)
                    .Box(.22f, .4f, 0, .25f, Dark)
                    .At(0, 1.5f, 1.3f)
                    .Box(.45f, .35f, 0, .7f, Wood)
                    .At()
            ),
            // a carriage for the railways, with a face like all trains
            Thing("Train1", 9, toy =>
                toy.Box(2.2f, 8.8f, .3f, 1.2f, Ink)
                    .Box(2.6f, 9, 1.1f, 6.4f, Cream, .6f)
                    .Pane(1, 2.6f, 0, 2.2f, 8.3f, .5f, Own)
                    .Pane(3, 2.6f, 0, 2.2f, 8.3f, .5f, Own)
                    .Windows(1, 2.6f, 8, 3.2f, 5.6f, 5, 1, .8f, .8f)
                    .Windows(3, 2.6f, 8, 3.2f, 5.6f, 5, 1, .8f, .8f)
                    .Pane(0, 9, 0, 4.4f, 2, 1, Pane)
                    .Pane(2, 9, 0, 4.4f, 2, 1, Pane)
                    .Pane(0, 9, -1.5f, 2.2f, .4f, .35f, Lamp)
                    .Pane(0, 9, 1.5f, 2.2f, .4f, .35f, Lamp)
                    .Pane(2, 9, -1.5f, 2.2f, .4f, .35f, Tail)
                    .Pane(2, 9, 1.5f, 2.2f, .4f, .35f, Tail)
                    .Box(1.6f, 3, 6.4f, 7, Grey)
            ),
            Person("Person1", 0xFFDDBE, 0x45436A, 0),
            Person("Person2", 0xF6C9A0, 0x8A5A3C, 1),
            Person("Person3", 0xFFDDBE, 0xF0ECE6, 2),
            Person("Person4", 0xC98F63, 0x45436A, 3),
            Thing("Bird1", .8f, Bird),
            Thing("BirdUp1", 1.8f, toy =>
            {
                // Bird leaves the toy at its middle, from which the wing points count. The 1.8
                // given to Thing is the reach of a wing tip here.
                Bird(toy);
                foreach (var side in (int[])[-1, 1])
                {
                    Vector3[] wing =
                    [
                        new(side * .3f, .95f, .45f),
                        new(side * 1.8f, 1.5f, .1f),
                        new(side * 1.5f, 1.4f, -.5f),
                        new(side * .3f, .95f, -.4f),
                    ];
                    // A Lid has one normal, so the wing is laid twice: white with the normal up,
                    // then grey with the points reversed and the normal down.
                    toy.Lid(wing, Vector3.UnitY, White).Lid([.. wing.Reverse()], -Vector3.UnitY, Grey);
                }
            }),
            Thing("Boat1", 4.8f, toy =>
                Hull(toy, 4.8f, 1.9f, Own)
                    .At(0, 1.4f, -1.2f)
                    .Box(1, 1.3f, 0, 2.2f, White, .2f)
                    .Pane(0, 1.3f, 0, 1.4f, .75f, .45f, Late, LateTop)
                    .Pane(1, 1, 0, 1.4f, .8f, .45f, Late, LateTop)
                    .Pane(3, 1, 0, 1.4f, .8f, .45f, Late, LateTop)
                    .Pane(2, 1.3f, 0, 1.4f, .6f, .45f, Late, LateTop)
                    .Box(1.2f, 1.5f, 2.1f, 2.5f, Red)
                    .At()
                    .Bar(new(0, 1, 1.6f), new(0, 6, 1.3f), .16f, Wood, 3)
                    .At(0, 0, 1.3f)
                    .Turned(4, Lamp, (0, 5.8f), (.45f, 6.3f), (0, 6.8f))
                    .At()
            ),
            Thing("Boat2", 3.6f, toy =>
                Hull(toy, 3.6f, 1.4f, Own)
                    .At(0, 1.5f, -.6f)
                    .Box(1.2f, .35f, 0, .3f, Wood)
                    .At(0, 1.5f, 1.1f)
                    .Box(1.1f, .35f, 0, .3f, Wood)
                    .At()
                    .Bar(new(-.6f, 2, -.4f), new(-3, .2f, .6f), .13f, Wood, 3)
                    .Bar(new(.6f, 2, -.4f), new(3, .2f, .6f), .13f, Wood, 3)
            ),
            // its sail was somebody's tablecloth
            Thing("Boat3", 4.4f, toy =>
            {
                // The hull is White because the main sail carries Own: here entry 1 colours the
                // cloth.
                Hull(toy, 4.4f, 1.6f, White).Bar(new(0, 1, .5f), new(0, 9, .3f), .16f, Wood, 4);
                Vector3 foot = new(0, 2, 0),
                    top = new(0, 8.7f, .2f),
                    back = new(.7f, 2, -3.8f),
                    bow = new(-.4f, 1.8f, 4);
                // The main sail runs aft of the mast. For the fore sail, the with expressions copy
                // foot and top and move the copies to z .8, just ahead of the mast.
                foreach (
                    var (a, b, c, paint) in ((Vector3, Vector3, Vector3, Paint)[])
                        [(foot, back, top, Own), (foot with { Z = .8f }, top with { Z = .8f }, bow, White)]
                )
                {
                    // The cross product of two edges stands square on the cloth. For the main sail
                    // (.7, 0, -3.8) and (0, 6.7, .2) give about (.98, -.01, .18), so this face
                    // looks to +x.
                    var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
                    // Exchanging b and c turns the order round to suit the negated normal, which
                    // gives the thin sail its other face.
                    toy.Lid([a, b, c], normal, paint).Lid([a, c, b], -normal, paint);
                }
            }),
            // squid boats: all their lamps are lit at night
            Thing("Boat4", 6, toy =>
            {
                Hull(toy, 6, 2.1f, Blue)
                    .At(0, 1.5f, -2.4f)
                    .Box(1.2f, 1.4f, 0, 2.6f, White, .2f)
                    .Pane(0, 1.4f, 0, 1.8f, .9f, .45f, Late, LateTop)
                    .At();
                toy.Bar(new(0, 4.2f, -1.6f), new(0, 4.4f, 4.4f), .12f, Grey, 3)
                    .Bar(new(0, 1, 4.4f), new(0, 4.6f, 4.4f), .14f, Grey, 3);
                // The lamps hang at z -.8, .4, 1.6, 2.8 and 4. Each starts at 3.3 and is .9 high,
                // so its tip at 4.2 meets the wire drawn above; move both together.
                for (var k = 0; k < 5; k++)
                    toy.At(0, 3.3f, k * 1.2f - .8f).Turned(4, Lamp, (0, 0), (.42f, .45f), (0, .9f));
                toy.At();
            }),
        ];

    /// <summary>A wooden doll that hops through the town; some wear a hat, some carry a bag.</summary>
    static IEnumerable<Model> Person(string name, uint skin, uint hair, int luck) => Thing(name, 1, 1.45f, toy =>
        {
            // Drawn 3.62 high and enlarged by the 1.45 given to Thing. The hair is wider than the
            // head but sits .14 further back, so its front, .82 - .14 = .68, stays behind the
            // head's .78.
            toy.Turned(7, Own, (.72f, 0), (.86f, .35f), (.5f, 2.1f))
                .Puff(7, new(skin, .15f), (.4f, 1.95f), (.78f, 2.45f), (.74f, 2.95f), (0, 3.4f))
                .Pane(0, .66f, -.26f, 2.62f, .07f, .15f, Ink)
                .Pane(0, .66f, .26f, 2.62f, .07f, .15f, Ink)
                .At(0, 0, -.14f)
                .Puff(6, new(hair, .2f), (.8f, 2.5f), (.82f, 3.05f), (0, 3.62f))
                .At();
            // Odd luck gives a hat, yellow for 1 and red for 3; luck above 1 gives a bag. So 0 has
            // neither, 2 only the bag and 3 both.
            if (luck % 2 == 1)
                toy.Turned(7, luck == 1 ? Yellow : Red, (1.15f, 3.1f), (.7f, 3.2f), (.6f, 3.75f));
            if (luck > 1)
                toy.At(.85f).Box(.22f, .5f, .7f, 1.5f, Wood).At();
        });

    /// <summary>
    /// Serves as the whole of Bird1 and as the body of BirdUp1. The beak counts from the middle of
    /// the bird, not from the head, so At() must come before it.
    /// </summary>
    static void Bird(Toy toy) =>
        toy.Turned(6, Own, (.2f, .1f), (.5f, .45f), (.45f, .8f), (.1f, 1.1f))
            .Bar(new(0, .6f, -.2f), new(0, .75f, -1), .22f, Grey, 4)
            .At(0, .95f, .3f)
            .Puff(6, Own, (.2f, 0), (.32f, .3f), (0, .62f))
            .At()
            .Bar(new(0, 1.22f, .5f), new(0, 1.15f, .9f), .1f, Ink, 3);

    /// <summary>
    /// half is half the length and deck the top of the body, on which the caller sets a cabin. The
    /// wheels follow the length: with 3.1 they stand 1.86 before and behind the middle. Side 0 is
    /// the front with the lamps, side 2 the back.
    /// </summary>
    static Toy Car(Toy toy, float half, float deck = 2) =>
        toy.Box(1.45f, half - .3f, .25f, .8f, Ink)
            .Box(1.7f, half, .6f, deck, Own, .3f)
            .Wheels(1.7f, half * .6f, .72f)
            .Pane(2, half, -1.1f, 1.2f, .3f, .2f, Tail)
            .Pane(2, half, 1.1f, 1.2f, .3f, .2f, Tail)
            .Pane(0, half, -1.1f, 1.2f, .3f, .22f, Lamp)
            .Pane(0, half, 1.1f, 1.2f, .3f, .22f, Lamp);

    /// <summary>
    /// radius is both the height of the hub and the size of the disc, so a wheel just touches the
    /// ground. Both sides get +ahead and -ahead, so it does not matter which way a side counts
    /// along its wall.
    /// </summary>
    static Toy Wheels(this Toy toy, float wall, float ahead, float radius) =>
        toy.Disc(1, wall, ahead, radius, radius, Ink, 7)
            .Disc(1, wall, -ahead, radius, radius, Ink, 7)
            .Disc(3, wall, ahead, radius, radius, Ink, 7)
            .Disc(3, wall, -ahead, radius, radius, Ink, 7);

    /// <summary>A hull whose bow runs to a point, with a deck.</summary>
    static Toy Hull(Toy toy, float half, float width, Paint paint)
    {
        (float Z, float Wide, float Rise)[] ribs =
        [
            (-half, .8f, .1f),
            (-half * .2f, 1, 0),
            (half * .5f, .85f, .15f),
            (half, .05f, .9f),
        ];
        // The ribs run from stern to bow, and each pass joins one to the rib before it: four ribs
        // make three plates a side. The last is only .05 of the width, which makes the point.
        for (var k = 1; k < ribs.Length; k++)
            foreach (var side in (int[])[-1, 1])
            {
                // Mirroring x turns the order of the corners round, so the ribs change places on
                // one side; thus the normal below points outward on both.
                var (a, b) = side > 0 ? (ribs[k], ribs[k - 1]) : (ribs[k - 1], ribs[k]);
                // The foot is .6 as wide as the rim and a little shorter, so the sides lean
                // outward: with width 1.9 the widest rib measures 1.14 below and 1.9 above.
                Vector3 Low((float Z, float Wide, float Rise) rib) =>
                    new(side * rib.Wide * width * .6f, -.5f, rib.Z * .92f);
                Vector3 High((float Z, float Wide, float Rise) rib) =>
                    new(side * rib.Wide * width, 1.5f + rib.Rise, rib.Z);
                // Three corners give the normal for the whole plate; High(b) need not lie in their
                // plane.
                var normal = Vector3.Normalize(Vector3.Cross(Low(b) - Low(a), High(a) - Low(a)));
                toy.Lid([Low(a), Low(b), High(b), High(a)], normal, paint);
            }
        // One ring around the rim: along +x to the bow, then back along -x. It repeats the formula
        // of High, so the deck meets the side plates without a gap.
        Vector3[] deck =
        [
            .. ribs.Select(rib => new Vector3(rib.Wide * width, 1.5f + rib.Rise, rib.Z)),
            .. ribs.Reverse().Select(rib => new Vector3(-rib.Wide * width, 1.5f + rib.Rise, rib.Z)),
        ];
        // The ring faces down as built, hence the reversal to suit UnitY. The second Lid closes
        // the stern with the first rib's numbers worked out by hand: .8 * .6 = .48 and 1.5 + .1 =
        // 1.6. Change that rib and these must follow.
        return toy.Lid([.. deck.Reverse()], Vector3.UnitY, Cream)
            .Lid(
                [
                    new(-.48f * width, -.5f, -half * .92f),
                    new(-.8f * width, 1.6f, -half),
                    new(.8f * width, 1.6f, -half),
                    new(.48f * width, -.5f, -half * .92f),
                ],
                -Vector3.UnitZ,
                White
            );
    }
}
