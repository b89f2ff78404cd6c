using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>What the story finds a clue on: a card and a box with the same stamp, whose singer stands on her head.</summary>
static class OldMail
{
    const uint Skin = 0xFFDCC2;

    // Strokes of ink, half a unit to each side.
    static readonly (float X, float Y)[][] hi =

        [
            [(-.42f, .32f), (-.12f, .36f), (-.34f, .02f), (-.3f, -.28f), (-.02f, -.38f), (.2f, -.22f), (.24f, .06f)],
            [(.24f, .06f), (.18f, .34f), (.28f, .14f), (.44f, .02f)],
        ],
        da =

        [
            [(-.44f, .22f), (.04f, .26f)],
            [(-.16f, .42f), (-.34f, -.4f)],
            [(.06f, .02f), (.34f, .04f)],
            [(.04f, -.26f), (.14f, -.36f), (.4f, -.34f)],
            [(.24f, .42f), (.3f, .3f)],
            [(.38f, .46f), (.44f, .34f)],
        ],
        ma =

        [
            [(-.32f, .26f), (.34f, .26f)],
            [(-.28f, .06f), (.3f, .06f)],
            [(.02f, .44f), (.02f, -.26f), (-.14f, -.38f), (-.28f, -.3f), (-.14f, -.2f), (.08f, -.24f), (.36f, -.38f)],
        ],
        ri =

        [
            [(-.22f, .38f), (-.26f, .08f), (-.18f, -.02f)],
            [(.2f, .4f), (.24f, .02f), (.14f, -.26f), (-.08f, -.42f)],
        ];

    /// <summary>The stamp as it should stand, about two units high.</summary>
    public static Part[] Stamp() =>
        [
            Box(White, .78f, .96f, .03f),
            .. Row(10, i => Ball(White, .1f, i % 2 * 1.56f - .78f, -.76f + i / 2 * .38f)),
            .. Row(8, i => Ball(White, .1f, -.57f + i / 2 * .38f, i % 2 * 1.92f - .96f)),
            Box(Sky, .64f, .82f, .05f),
            Plate(Red, .04f, (-.42f, -.72f), (.42f, -.72f), (.1f, .12f), (-.1f, .12f)).At(0, 0, .05f),
            Rod(Skin, .06f, .1f, 0, .08f, .46f, .3f, .08f),
            Rod(Skin, .06f, -.1f, 0, .08f, -.46f, .3f, .08f),
            Disc(Ink, .27f, .04f, 0, .36f, .05f),
            Disc(Ink, .12f, .04f, 0, .66f, .05f),
            Disc(Skin, .21f, .04f, 0, .3f, .08f),
            Ball(Ink, .03f, -.08f, .32f, .13f),
            Ball(Ink, .03f, .08f, .32f, .13f),
            Disc(Red, .05f, .02f, 0, .2f, .12f),
        ];

    static Part[] OnItsHead(float size) => Stamp().Turn(z: 174).Sized(size);

    public static Part[] Card() =>
        [
            Box(Cream, 1, .68f, .03f),
            .. OnItsHead(.32f).At(-.64f, .3f, .04f),
            .. Row(3, i => Box(Grey, .5f - i % 2 * .14f, .022f, .03f, .34f - i % 2 * .14f, .14f - .24f * i, .02f)),
            Box(Violet, .3f, .035f, .03f, .26f, .44f, .02f),
        ];

    /// <summary>A card on which nothing stands yet.</summary>
    public static Part[] NewCard() =>
        [
            Box(White, 1, .68f, .03f),
            Box(Sky, .16f, .2f, .02f, -.72f, .36f, .02f),
            .. Row(5, i => Box(Red, .07f, .09f, .02f, -.1f + .2f * i, .46f, .02f)),
            .. Row(3, i => Box(Sky, .6f, .012f, .02f, .16f, .1f - .26f * i, .02f)),
        ];

    public static Part[] WrittenCard() =>
        [
            .. NewCard(),
            .. Stamp().Sized(.3f).At(-.7f, .3f, .04f),
            .. Row(3, i => Box(Ink, .5f - i % 2 * .16f, .035f, .02f, .06f - i % 2 * .16f, .17f - .26f * i, .03f)),
        ];

    /// <summary>A sheet from which some have gone. One was stuck on the wrong way.</summary>
    public static Part[] Sheet() =>
        [
            Box(White, .92f, .74f, .02f),
            .. Many(5, i =>
                (i == 1 ? OnItsHead(.3f) : Stamp().Sized(.3f)).At(-.58f + i % 3 * .58f, .34f - i / 3 * .68f, .03f)
            ),
        ];

    public static Part[] SmallBox() =>
        [
            Box(Dark, .6f, .45f, .6f, 0, -.2f),
            Box(Wood, .65f, .12f, .65f, 0, .3f),
            Box(Cream, .5f, .33f, .02f, 0, -.24f, .61f),
            Box(Gold, .08f, .1f, .04f, 0, .2f, .66f),
            .. OnItsHead(.2f).At(-.3f, -.2f, .64f),
        ];

    /// <summary>Its lid leans against its back; two pencils and white paper look out.</summary>
    public static Part[] OpenBox() =>
        [
            .. SmallBox().Where((_, i) => i is not (1 or 3)),
            Box(Wood, .65f, .65f, .1f, 0, .68f, -.62f),
            Box(White, .4f, .5f, .02f, -.08f, .35f, -.2f),
            Rod(Red, .06f, -.1f, 0, .2f, -.2f, .75f, .2f),
            Rod(Blue, .06f, .15f, 0, .2f, .28f, .7f, .2f),
        ];

    /// <summary>A postmark with the name of the post office where the mail was handed in: ひだまり.</summary>
    public static Part[] Postmark(uint ink) =>
        [
            Ring(ink, .94f, .035f),
            Ring(ink, .82f, .02f),
            .. Many(4, i =>
                new[] { hi, da, ma, ri }[i]
                    .Select(stroke =>
                        Line(ink, .022f, [.. stroke.Select(at => (at.X * .42f - .54f + i * .36f, at.Y * .42f, 0f))])
                    )
                    .ToArray()
            ),
            .. Row(2, i => Box(ink, .4f, .014f, .02f, 0, i * .8f - .4f)),
        ];

    /// <summary>A ticket, forty years old, for a way that nobody took.</summary>
    public static Part[] Ticket() =>
        [
            Box(0xC9A074, 1, .55f, .05f),
            Box(0xDDBB92, .92f, .47f, .06f),
            .. Row(4, i => Box(0x6B4A35, .02f, .06f, .07f, -.7f, -.33f + .22f * i)),
            .. Row(4, i => Box(0x6B4A35, .1f, .1f, .065f, -.42f + i * .28f, .12f)),
            Box(0x6B4A35, .5f, .022f, .065f, 0, -.2f),
            Disc(0xA9552F, .12f, .07f, .66f, -.26f),
        ];

    /// <summary>Half a page with a line of the song; its lower edge is torn.</summary>
    public static Part[] SongLine() =>
        [
            Plate(
                Cream,
                .03f,
                (-.8f, .55f),
                (.8f, .55f),
                (.8f, -.4f),
                (.5f, -.52f),
                (.2f, -.36f),
                (-.1f, -.54f),
                (-.45f, -.38f),
                (-.8f, -.5f)
            ),
            .. Row(2, i => Box(Ink, .58f - .16f * i, .03f, .02f, -.08f - .12f * i, .22f - .3f * i, .035f)),
        ];
}
