/*
 * Builds the cheese thieves' models: mice, a cat, cheese, and the marks, lights and board around
 * them. Files yields them one by one, each built only when it is asked for: Thing makes an empty
 * Toy, lets the given action add shapes to it and wraps the result as a model under Things/.
 * Numbers in these actions are units of Size, so 20 of them are a metre. At sets the place for the
 * shapes after it, counted from the toy's origin, not from the last place.
 */
namespace Figures;

/// <summary>The cheese thieves and what belongs to them. Built in units of 5 cm.</summary>
static class Kingdom
{
    const float Size = .05f;

    static readonly Paint Grey = new(0xB9B4C6, .2f),
        Brown = new(0xC98B5B, .2f),
        Pink = new(0xF7A6B8, .2f),
        Ink = new(Palette.Ink, .4f),
        Yellow = new(Palette.Yellow, .3f),
        Orange = new(0xF2A65A, .2f),
        Cream = new(0xFFF3DF, .2f),
        Light = new(0xFFF0A8, 0, .9f);

    public static IEnumerable<Model> Files()
    {
        yield return Thing("mouse1", toy => Mouse(toy, Grey));
        // The mouse's head ends at 2.9 + 3.1 = 6 units, so a hat that starts at 5.3 sits over its
        // crown.
        yield return Thing("mouse2", toy =>
            Mouse(toy, Brown).At(0, 5.3f, .8f).Puff(7, Yellow, (1.5f, 0), (1, .8f), (0, 1.1f))
        );
        yield return Thing("watchcat", Cat);
        yield return Thing("cheese", toy => toy.Roof(1.6f, 1.1f, 1.6f, .05f, 0, 1.7f, Yellow));
        yield return Thing("cheeses", toy =>
        {
            // 2.4 radians is about 137 degrees, which spreads the pieces round a circle without
            // two in one spot. k / 3 is a whole-number division: pieces 0 to 2 lie at height 0,
            // pieces 3 and 4 one unit up.
            for (var k = 0; k < 5; k++)
                toy.At(MathF.Sin(k * 2.4f) * 2.4f, k / 3, MathF.Cos(k * 2.4f) * 2.4f, k * 70)
                    .Roof(2.6f, 1.8f, 2.6f, .1f, 0, 2.8f, Yellow);
        });
        // The dark disc starts at .55, just above the rim's .5, so that the two surfaces never
        // share a plane.
        yield return Thing("hole", toy =>
            toy.Turned(14, new(Palette.Red, .3f), (6.6f, 0), (6.2f, .5f), (5.2f, .5f))
                .At(0, .55f)
                .Turned(14, Ink, (5.1f, 0), (5, .04f))
        );
        yield return Thing("spot", toy => toy.Turned(20, Light, (11, 0), (10.6f, .06f)));
        // The lamp's light from her hand down to the spot: a metre long, as wide at its end as the spot is.
        yield return Thing("lampbeam", toy => toy.Turned(20, Light, (.6f, 0), (10, 20))) with
        {
            Shader = "Beam",
        };
        // The light above a lost giant: one across and ten high.
        yield return Thing("pillar", toy => toy.Turned(20, Light, (10, 0), (10, 200))) with
        {
            Shader = "Beam",
        };
        yield return Thing("marker", toy => toy.Turned(14, new(Palette.Blue, .2f, .4f), (4.4f, 0), (4.2f, .05f)));
        // Lies flat and points along +z. Its base at 4.6 is just outside the marker's radius of
        // 4.4, so both can share an origin.
        yield return Thing("arrow", toy =>
            toy.Lid([new(1.6f, 0, 4.6f), new(-1.6f, 0, 4.6f), new(0, 0, 8)], Vector3.UnitY, new(Palette.Red, .2f, .5f))
        );
        yield return Thing("board", toy =>
        {
            // The base ends at -.1, below the squares at 0. Eight squares of 20 units run from -80
            // to 80, so each is a metre wide.
            toy.Box(84, 84, -3, -.1f, new(Palette.Green, .1f));
            for (var x = 0; x < 8; x++)
            for (var z = 0; z < 8; z++)
                toy.At(x * 20 - 70, 0, z * 20 - 70)
                    .Lid(
                        [new(-10, 0, 10), new(10, 0, 10), new(10, 0, -10), new(-10, 0, -10)],
                        Vector3.UnitY,
                        new((x + z) % 2 == 0 ? 0xC4E8B8u : 0xB2DCA8u, .1f)
                    );
        });
    }

    /// <summary>Keeps watch on the cheese, with a lantern in front of him.</summary>
    static void Cat(Toy toy)
    {
        toy.Puff(8, Orange, (2.2f, 0), (3.4f, 1.8f), (2.8f, 4.6f), (1.4f, 6.4f))
            .Bar(new(0, .8f, -3), new(1.6f, 2, -5.4f), .5f, Orange, 5)
            .Bar(new(1.6f, 2, -5.4f), new(1.2f, 5, -6.2f), .45f, Orange, 5)
            .At(0, 5.4f, .8f)
            .Puff(9, Orange, (1.8f, 0), (3.3f, 1.5f), (2.9f, 3.6f), (0, 5))
            .Disc(0, 2.9f, -1.1f, 2.3f, .5f, Ink)
            .Disc(0, 2.9f, 1.1f, 2.3f, .5f, Ink)
            .Disc(0, 3.1f, 0, 1.3f, .36f, Pink, 6);
        // Runs for -1 and 1. The ears sit at height 9, the paws at 0, since the second At counts
        // from the origin again.
        for (var side = -1; side < 2; side += 2)
            toy.At(side * 1.9f, 9, .8f, 0, 0, side * -14)
                .Roof(1, .6f, .05f, .05f, 0, 2.2f, Orange)
                .At(side * 1.3f, 0, 2.6f)
                .Puff(6, Cream, (.9f, 0), (1, .6f), (0, 1.3f));
        // The lantern is stacked: each piece begins at the height where the one before ends, .3
        // and then 1.7.
        toy.At(0, 1.8f, 4.2f)
            .Turned(8, Ink, (1, 0), (1, .3f))
            .Turned(8, Light, (.8f, .3f), (.8f, 1.7f))
            .Turned(8, Ink, (1.1f, 1.7f), (.2f, 2.5f))
            .At();
    }

    static Toy Mouse(Toy toy, Paint fur)
    {
        toy.Puff(7, fur, (1.5f, 0), (2.3f, 1.2f), (1.7f, 3), (0, 3.9f))
            .Bar(new(0, .5f, -2), new(.9f, 1.3f, -3.8f), .18f, Pink, 3)
            .At(0, 2.9f, .8f)
            .Puff(7, fur, (1, 0), (1.8f, 1), (1.3f, 2.5f), (0, 3.1f))
            .Disc(0, 1.5f, -.6f, 1.5f, .3f, Ink, 6)
            .Disc(0, 1.5f, .6f, 1.5f, .3f, Ink, 6)
            .Disc(0, 1.7f, 0, .8f, .26f, Pink, 6);
        for (var side = -1; side < 2; side += 2)
            toy.At(side * 1.4f, 5, .6f).Puff(6, Pink, (.4f, -.2f), (1.1f, .5f), (.6f, 1.5f), (0, 1.7f));
        // Goes back to the origin, so that a caller can add to the mouse from a known place.
        return toy.At();
    }

    static Model Thing(string name, Action<Toy> build)
    {
        var toy = new Toy(trifle: 0, size: Size);
        build(toy);
        return new Model($"Things/{name}", new()).With(name, toy.Plain());
    }
}
