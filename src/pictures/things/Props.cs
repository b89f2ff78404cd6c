/*
 * Maps the words for held things to a file name and a function that makes the parts. The table
 * holds only functions, so nothing is drawn until Make is called, and each call runs the drawing
 * again. Some entries are built here from simple shapes, and others borrow from Gifts, OldMail,
 * Items and Pieces and at times turn the result or add to it. Umbrella serves two entries, once
 * alone and once in three colours, and tilts its parts itself, so that the three need only be
 * moved apart.
 */
using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>What people of the story hold up, by the words of its texts: `フミ holds 赤い長ぐつ: …`.</summary>
static class Props
{
    /// <summary>
    /// The key must match the word in the text exactly. A key written twice would not fail: the
    /// later entry silently replaces the earlier. The File names differ from each other, and
    /// nothing here checks that. Some entries count parts: the pencils come as eight in one list,
    /// four to a pencil, so i &lt; 4 means the first one, and a fifth part per pencil needs that
    /// number changed in both places. The bow tie keeps just the first three parts of the bow, so
    /// it depends on the order in which Items.Bow gives them.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, (string File, Func<Part[]> Make)> All = new Dictionary<
        string,
        (string, Func<Part[]>)
    >
    {
        // The exclamation mark only quiets the compiler and checks nothing at run time, so the
        // number has to be one that Gifts.Of knows. Further down, places are often worked out from
        // the index with whole-number division. The six fragments take column i % 3 and row i / 3,
        // so i = 4 lies at x 0, y .34. In the heap each card is turned 137.5 degrees on from the
        // last, and 57.3 brings degrees to radians; from first to last the cards climb from -1 to
        // nearly 1 while their distance from the middle shrinks from 1.2 to about .42.
        ["花束"] = ("Bouquet", () => Gifts.Of(3000001)!),
        ["花"] = ("Flower", () =>
            [
                .. Pieces.Flower(Red, .5f).At(0, .55f, .1f),
                Rod(Leaf, .05f, 0, .55f, 0, 0, -1, 0),
                Egg(Leaf, .3f, .12f, .05f, .26f, -.3f).Turn(z: 28),
            ]
        ),
        ["葉っぱ"] = ("Leaf", () =>
            [
                Plate(
                    Leaf,
                    .05f,
                    (0, .9f),
                    (.4f, .5f),
                    (.5f, 0),
                    (.3f, -.4f),
                    (0, -.62f),
                    (-.3f, -.4f),
                    (-.5f, 0),
                    (-.4f, .5f)
                ),
                Line(Deep(Leaf), .04f, (0, .7f, .06f), (0, -1, .06f)),
                .. Many(3, i =>
                    [
                        Line(Deep(Leaf), .025f, (0, .3f - .3f * i, .06f), (.3f, .5f - .3f * i, .06f)),
                        Line(Deep(Leaf), .025f, (0, .3f - .3f * i, .06f), (-.3f, .5f - .3f * i, .06f)),
                    ]
                ),
            ]
        ),
        ["おべんとう"] = ("Lunch", () => Gifts.Of(3000010)!),
        ["赤い長ぐつ"] = ("Boots", () => Gifts.Of(3000015)!),
        ["手紙の束"] = ("Letters", () => Gifts.Of(3000019)!.Turn(x: 50)),
        // Its sauce runs down and the plate is blue, so that it shows before yellow clothes.
        ["プリン"] = ("Pudding", () =>
            [
                .. Gifts.Of(3000028)!,
                Cone(Dark, .82f, .67f, .26f, 0, .4f).Shiny(),
                Cone(Blue, 1.15f, 1.5f, .09f, 0, -.7f),
            ]
        ),
        ["目ざまし時計"] = ("AlarmClock", () => Gifts.Of(3000053)!),
        // Woods, a house and a cloud, but no way.
        ["地図"] = ("Map", () =>
            [
                Box(Cream, 1, .72f, .03f, 0, 0, 0, .02f),
                .. Row(9, i =>
                    Cone(i % 3 == 1 ? Leaf : Green, .13f, .02f, .17f, i * .21f - .84f, i % 3 * .36f - .48f, .04f)
                ),
                Box(White, .15f, .12f, .03f, .06f, -.02f, .05f),
                Plate(Red, .03f, (-.2f, 0), (0, .17f), (.2f, 0)).At(.06f, .1f, .05f),
                .. Row(3, i => Egg(Sky, .12f, .08f, .03f, i * .13f - .68f, .55f + i % 2 * .04f, .04f)),
            ]
        ),
        ["小箱"] = ("SmallBox", () => Gifts.Of(3000060)!),
        ["あいた小箱"] = ("OpenBox", () => OldMail.OpenBox()),
        ["ラムネのびん"] = ("Ramune", () => Gifts.Of(3000014)!),
        ["包み"] = ("Parcel", () =>
            [
                Box(Straw, .9f, .5f, .6f, 0, 0, 0, .1f),
                Box(Red, .05f, .52f, .62f),
                Box(Red, .92f, .05f, .62f),
                .. Items.Bow(Red, .2f).At(0, .08f, .64f),
                Box(White, .24f, .14f, .02f, .5f, -.24f, .64f).Turn(z: -8),
            ]
        ),
        // It hangs from both hands, and is too full to close.
        ["かばん"] = ("Bag", () =>
            [
                Box(Wood, .95f, .5f, .42f, 0, -.5f, 0, .12f),
                Box(Deep(Wood), .97f, .07f, .44f, 0, -.06f),
                Box(White, .3f, .2f, .02f, 0, -.5f, .43f),
                Heart(Red, .1f, .03f, 0, -.5f, .46f),
                Box(Red, .26f, .3f, .16f, -.55f, .1f, .18f).Turn(z: 8),
                Box(Straw, .3f, .22f, .16f, .05f, .08f, .2f).Turn(z: -5),
                Box(Sky, .2f, .34f, .14f, .6f, .1f, .16f).Turn(z: -10),
                Box(Pink, .3f, .32f, .1f, -.2f, .2f, -.18f).Turn(z: -6),
                Rod(Cream, .09f, .35f, 0, -.2f, .45f, .62f, -.2f),
                Line(
                    Dark,
                    .05f,
                    (-.85f, -.1f, 0),
                    (-.7f, .6f, 0),
                    (-.3f, .95f, 0),
                    (.3f, .95f, 0),
                    (.7f, .6f, 0),
                    (.85f, -.1f, 0)
                ),
            ]
        ),
        // The station-master's, with its lid open.
        ["時計"] = ("Watch", () =>
            [
                Disc(Gold, .8f, .14f),
                Disc(White, .66f, .16f),
                Box(Ink, .05f, .22f, .02f, 0, .2f, .17f),
                Box(Ink, .16f, .05f, .02f, .14f, 0, .17f),
                Ring(Gold, .16f, .05f, 0, .98f),
                Disc(Gold, .8f, .06f).Turn(y: 60).At(-1.15f, 0, .6f),
            ]
        ),
        // All six are there, each of them square.
        ["かけら"] = ("Pieces", () =>
            Many(6, i =>
                new[] { Box(Wood, .32f, .32f, .04f), Box(Dark, .26f, .26f, .05f), Box(Violet, .045f, .26f, .06f, .1f) }
                    .Turn(z: i % 2 * 8 - 4)
                    .At(i % 3 * .68f - .68f, i / 3 * .68f - .34f, i % 2 * .08f)
            )
        ),
        // The cheers of a whole house.
        ["ひかり玉"] = ("Light", () =>
            [
                Ball(0xFFF1A8, .7f).Glowing(),
                .. Many(8, i => [Star(Yellow, .16f, .03f, 0, .98f).Glowing().Turn(z: i * 45)]),
            ]
        ),
        // Its ends look to the ear and the mouth of whoever holds it.
        ["電話"] = ("Phone", () =>
            [
                Rod(Blue, .17f, -.75f, .2f, 0, .75f, .2f, 0),
                .. Many(2, i =>
                    [Can(Blue, .3f, .16f, -.75f + 1.5f * i, 0), Can(White, .2f, .03f, -.75f + 1.5f * i, -.18f)]
                ),
            ]
        ),
        ["ベル"] = ("Bell", () =>
            [
                Cone(Gold, .6f, .2f, .45f, 0, .1f).Shiny(),
                Can(Gold, .66f, .06f, 0, -.38f),
                Ball(Dark, .14f, 0, -.5f),
                Rod(Wood, .09f, 0, .6f, 0, 0, 1, 0),
            ]
        ),
        ["石板"] = ("Slab", () =>
            [
                Box(Grey, .75f, .9f, .13f, 0, 0, 0, .1f),
                Star(Yellow, .34f, .04f, 0, .1f, .14f).Glowing(.4f),
                Box(Deep(Grey), .4f, .03f, .02f, 0, -.5f, .14f),
            ]
        ),
        ["ハガキ"] = ("Postcard", () => OldMail.Card()),
        ["白いハガキ"] = ("NewPostcard", () => OldMail.NewCard()),
        ["書いたハガキ"] = ("WrittenPostcard", () => OldMail.WrittenCard()),
        // Somebody stands in it up to the chin.
        ["ハガキの山"] = ("Heap", () =>
            [
                .. Row(8, i => Can(Cream, 1.12f - .1f * i, .13f, 0, -.91f + .26f * i)),
                .. Row(170, i =>
                    Box(i % 3 == 0 ? Straw : White, .17f, .12f, .01f)
                        .Turn(x: -55 + i * 37 % 40, y: i * 137.5f, z: i * 53 % 60 - 30)
                        .At(
                            MathF.Sin(i * 137.5f / 57.3f) * (1.2f - .78f * i / 170),
                            -1 + 2f * i / 170,
                            MathF.Cos(i * 137.5f / 57.3f) * (1.2f - .78f * i / 170)
                        )
                ),
            ]
        ),
        ["歌の紙"] = ("SongLine", () => OldMail.SongLine()),
        // It leans away from the face.
        ["つりざお"] = ("Rod", () =>
            [
                Rod(Straw, .035f, .5f, -.6f, 0, -.9f, .8f, 0),
                Rod(Dark, .06f, .5f, -.6f, 0, .25f, -.35f, 0),
                Disc(Red, .12f, .06f, .2f, -.3f, .06f),
                Line(White, .012f, (-.9f, .8f, 0), (-1, .4f, 0), (-1, 0, 0)),
                Ball(Red, .07f, -1, -.06f),
            ]
        ),
        ["ネジ"] = ("Screw", () =>
            [
                Can(Grey, .2f, .6f, 0, -.2f).Shiny(),
                .. Row(5, i => Ring(Deep(Grey), .2f, .04f).Turn(x: 84).At(0, -.7f + i * .2f)),
                Can(Grey, .5f, .12f, 0, .5f).Shiny(),
                Box(Ink, .34f, .05f, .07f, 0, .6f),
            ]
        ),
        ["リボン"] = ("Ribbon", () => Items.Bow(Pink, 1)),
        ["ちょうネクタイ"] = ("BowTie", () => Items.Bow(Blue, 1)[..3]),
        ["ぼうし"] = ("Hat", () =>
            [Can(Green, .95f, .07f, 0, -.4f), Cone(Green, .62f, .5f, .4f), Can(Yellow, .63f, .1f, 0, -.26f)]
        ),
        ["切手"] = ("Stamp", () => OldMail.Sheet()),
        ["きっぷ"] = ("Ticket", () => OldMail.Ticket()),
        ["手紙"] = ("Letter", () =>
            [
                Box(Pink, 1, .66f, .04f),
                Line(White, .04f, (-.95f, .6f, .05f), (0, -.02f, .05f), (.95f, .6f, .05f)),
                Disc(Red, .14f, .03f, 0, -.02f, .06f),
            ]
        ),
        ["便せん"] = ("Paper", () =>
            [Box(White, .75f, 1, .03f), .. Row(6, i => Box(Sky, .6f, .012f, .035f, 0, .6f - .25f * i))]
        ),
        ["えんぴつ"] = ("Pencils", () =>
            Many(2, i =>
                    [
                        Rod(i == 0 ? Red : Blue, .09f, 0, -.7f, 0, 0, .55f, 0),
                        Cone(Straw, .09f, .02f, .13f, 0, .72f),
                        Ball(Ink, .03f, 0, .85f),
                        Ball(Pink, .1f, 0, -.78f),
                    ]
                )
                .Select((part, i) => part.Turn(z: i < 4 ? 14 : -14).At(i < 4 ? .2f : -.2f, 0))
                .ToArray()
        ),
        ["台帳"] = ("Ledger", () =>
            [
                Box(Dark, .85f, 1, .16f),
                Box(Cream, .8f, .94f, .13f, .08f, 0),
                Box(Dark, .84f, 1, .04f, 0, 0, .14f),
                Box(Cream, .42f, .2f, .03f, 0, .35f, .17f),
                Box(Gold, .3f, .03f, .03f, 0, .35f, .2f),
            ]
        ),
        ["かさ"] = ("Umbrella", () => Umbrella(Green)),
        ["三本のかさ"] = ("Umbrellas", () => Many(3, i => Umbrella(
                        i switch
                        {
                            0 => Red,
                            1 => Yellow,
                            _ => Sky,
                        }
                    )
                    .At(0, .33f - .33f * i, .16f * i))),
        ["お茶"] = ("Tea", () =>
            [
                Box(Wood, 1, .05f, .55f),
                Box(Dark, 1, .1f, .04f, 0, .04f, .55f),
                Box(Dark, 1, .1f, .04f, 0, .04f, -.55f),
                .. Many(2, i =>
                    [
                        Cone(i == 0 ? Sky : Pink, .17f, .24f, .2f, -.45f + .9f * i, .25f),
                        Can(Leaf, .2f, .02f, -.45f + .9f * i, .44f),
                    ]
                ),
            ]
        ),
        ["フミの絵"] = ("Portrait", () =>
            [
                Box(Wood, .85f, 1, .07f),
                Box(Cream, .7f, .85f, .09f),
                Egg(0xEDAE3F, .46f, .3f, .08f, 0, -.62f, .05f),
                Ball(Grey, .2f, 0, .5f, .03f),
                Egg(Grey, .42f, .4f, .14f, 0, .12f, .03f),
                Egg(0xFFDCC2, .33f, .33f, .2f, 0, .02f, .08f),
                Ball(Ink, .045f, -.12f, .05f, .27f),
                Ball(Ink, .045f, .12f, .05f, .27f),
                Line(Red, .022f, (-.1f, -.1f, .27f), (0, -.15f, .28f), (.1f, -.1f, .27f)),
            ]
        ),
    };

    /// <summary>It is held by its middle, and leans away from the face.</summary>
    public static Part[] Umbrella(uint colour) =>
        new[]
        {
            Cone(colour, .24f, .03f, .62f, 0, .15f),
            Cone(Deep(colour), .1f, .25f, .06f, 0, -.5f),
            Rod(Wood, .04f, 0, -1.05f, 0, 0, .95f, 0),
            Line(Wood, .05f, (0, -1, 0), (.03f, -1.16f, 0), (.15f, -1.22f, 0), (.26f, -1.14f, 0), (.28f, -1, 0)),
        }.Turn(z: 72);
}
