using static Pictures.Kit;

namespace Pictures.Things;

/// Things that stand for something else.
static class Signs
{
    static readonly uint[] Colours = [Red, Orange, Yellow, Green, Blue, Violet, Pink, Sky];

    /// What a live is about, by the ids of `lives.csv`.
    public static Part[]? OfLive(int id) => id switch
    {
        1 => Gifts.Of(3000050),
        2 => Furniture.Of(1000075),
        3 => Items.Of(1000016),
        4 => Gifts.Of(3000053),
        5 => Furniture.Of(1000033),
        6 => Furniture.Of(1000029),
        7 => Furniture.Of(1000017),
        8 => Furniture.Of(1000063),
        9 => Items.Of(4000126),
        10 => Gifts.Of(3000057),
        11 => Items.Of(7000001),
        12 => Gifts.Of(3000059),
        13 => Gifts.Of(3000010),
        14 => Gifts.Of(3000024),
        15 => Items.Of(11000001),
        16 => Furniture.Of(1000015),
        17 => Wear.OfPerformer(7),
        18 => Gifts.Of(3000015),
        19 => Items.Of(4000115),
        20 => Furniture.Of(1000021),
        21 => Gifts.Of(3000001),
        22 => Furniture.Of(1000031),
        23 => Furniture.Of(1000026),
        24 => Gifts.Of(3000017),
        _ => null,
    };

    /// The stage is dark.
    public static Part[] Ended() => [.. Furniture.Of(1000021)!, Star(Yellow, .16f, .04f, .65f, .75f), Star(Yellow, .1f, .04f, .8f, .2f)];

    /// By the numbers of the map's campaigns: each has its thing and an arrow up.
    public static Part[] OfBoost(int type) =>
    [
        .. type switch
        {
            1000 => [Star(Yellow, .9f, .15f)],
            1001 => Items.Of(2000004)!,
            1002 => Items.Of(13000001)!,
            1003 => Items.Of(4000001)!,
            2001 => Items.Of(4000002)!,
            2002 => Items.Of(4000004)!,
            2003 => [Cone(Violet, .1f, .8f, .4f, 0, -.3f), Can(Violet, .8f, .15f, 0, .2f), Rod(Yellow, .1f, 0, .3f, 0, 0, .75f, 0), Ball(White, .14f, -.25f, .05f, .72f), Ball(White, .14f, .25f, .05f, .72f), Ball(Ink, .07f, -.25f, .05f, .84f), Ball(Ink, .07f, .25f, .05f, .84f)],
            3001 => Furniture.Of(1000019)!,
            _ => Parcel(type),
        },
        Plate(Red, .08f, (0, .45f), (.42f, 0), (.16f, 0), (.16f, -.4f), (-.16f, -.4f), (-.16f, 0), (-.42f, 0)).At(.8f, -.55f, 1),
    ];

    /// Stands for what has no drawing of its own yet; neighbours differ.
    public static Part[] Parcel(int id) =>
        [Box(Colours[id % 8], .7f, .55f, .6f), Box(Colours[(id / 8 + id + 3) % 8], .12f, .57f, .62f), .. Items.Bow(Colours[(id / 8 + id + 3) % 8], .4f).At(0, .65f)];
}
