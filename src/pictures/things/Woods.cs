using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>Houses to which the story leads among trees. They face +z, and a storey has about the height of a tree's trunk and lowest branches.</summary>
static class Woods
{
    /// <summary>A house like a chest of drawers, in which somebody has made tea.</summary>
    public static Part[] Store() =>
        [
            Box(Wood, 5.2f, 3.9f, 2.4f, 0, 4.1f, 0, .15f),
            Box(Deep(Wood), 5.6f, .3f, 2.8f, 0, 8.2f, 0, .12f),
            .. Row(4, i => Can(Dark, .3f, .3f, i % 2 * 9.4f - 4.7f, .2f, i / 2 * 4 - 2)),
            .. from row in Enumerable.Range(0, 4)
            from column in Enumerable.Range(0, 3)
            where row > 1 || column != 1
            from part in Drawer(column * 3.4f - 3.4f, row * 1.85f + 1.35f)
            select part,
            Box(Dark, 1.45f, 1.75f, .1f, 0, 2.2f, 2.4f, .08f),
            Box(Blue, 1.2f, 1.5f, .06f, 0, 2.2f, 2.48f, .05f),
            Box(Dark, .06f, 1.5f, .08f, 0, 2.2f, 2.52f),
            .. Row(2, i => Box(Yellow, .07f, .2f, .06f, i * .5f - .25f, 2.2f, 2.56f)),
            Box(Red, .5f, .9f, .5f, 3.4f, 9.3f, -.6f, .08f),
            .. Row(3, i => Ball(White, .42f + .16f * i, 3.5f + .5f * i, 10.9f + 1.1f * i, -.6f)),
        ];

    static Part[] Drawer(float x, float y) =>
        [Box(Pale(Wood), 1.5f, .76f, .12f, x, y, 2.4f, .08f), Ball(Gold, .2f, x, y, 2.66f)];

    /// <summary>A bakery with a loaf on its roof that is seen from afar.</summary>
    public static Part[] Bakery() =>
        [
            Box(Cream, 3.6f, 1.9f, 2, 0, 1.9f, 0, .2f),
            Box(Dark, .8f, 1.3f, .1f, -1.7f, 1.3f, 2, .1f),
            Box(Sky, 1.2f, .7f, .1f, 1.3f, 2, 2, .1f),
            .. Row(6, i => Box(i % 2 == 0 ? Orange : White, .66f, .14f, .9f, i * 1.32f - 3.3f, 3.3f, 2.5f)),
            Box(Wood, 3.9f, .25f, 2.3f, 0, 4, 0, .2f),
            Egg(Orange, 3, 1.5f, 1.6f, 0, 5.5f),
            .. Row(3, i => Egg(Cream, .2f, .13f, 1, i * 1.4f - 1.4f, i == 1 ? 6.95f : 6.75f)),
        ];
}
