/*
 * Scatters small things over the land by adding them to a list handed in from outside. The public
 * methods each work out places and facings for one setting, such as a street, a railway, a field
 * or a shore, and pass them to Put. Put alone decides whether a thing may stand there, by the
 * squares and the distance to water, and picks its size. The methods share one dice, so the order
 * of calls changes what comes out, and Dry switches the water check off until it is set again.
 */
namespace Country;

/// <summary>The side of a block along a street that was built: where it begins, its way, and how far the plots keep off.</summary>
readonly record struct Front(Spot From, Spot Way, double Off, bool Shops, Side Side);

/// <summary>
/// The number is the index into Roadside.Scenes, so the order here must match the order there. A
/// kind listed twice among those between is drawn twice as often.
/// </summary>
enum Scene
{
    City,
    Suburb,
    Village,
    Field,
    Wood,
}

/// <summary>Small things along streets, in fields, parks and at the water, so that no way is empty.</summary>
sealed class Roadside(Ground ground, List<Thing> things, Square?[] squares, Dice dice)
{
    /// <summary>For each `Scene`: the things that form a row along a street, and those between them.</summary>
    static readonly (ThingKind[] Rows, ThingKind[] Between)[] Scenes =
    [
        (
            [ThingKind.Tree, ThingKind.Tree, ThingKind.Lamp],
            [
                ThingKind.Lamp,
                ThingKind.Flowers,
                ThingKind.Car,
                ThingKind.Car,
                ThingKind.Bench,
                ThingKind.Machine,
                ThingKind.Sign,
            ]
        ),
        (
            [ThingKind.Tree, ThingKind.Hedge, ThingKind.Fence, ThingKind.Pole],
            [
                ThingKind.Pole,
                ThingKind.Car,
                ThingKind.Car,
                ThingKind.Flowers,
                ThingKind.Machine,
                ThingKind.Lamp,
                ThingKind.Tree,
                ThingKind.Sign,
            ]
        ),
        (
            [ThingKind.Hedge, ThingKind.Fence, ThingKind.Tree, ThingKind.Pole],
            [
                ThingKind.Pole,
                ThingKind.Flowers,
                ThingKind.Lantern,
                ThingKind.Car,
                ThingKind.Shrine,
                ThingKind.Tree,
                ThingKind.Machine,
            ]
        ),
        (
            [ThingKind.Tree, ThingKind.Fence, ThingKind.Pole, ThingKind.Pole],
            [
                ThingKind.Flowers,
                ThingKind.Rock,
                ThingKind.Hut,
                ThingKind.Sign,
                ThingKind.Shrine,
                ThingKind.Tree,
                ThingKind.Rack,
                ThingKind.Flowers,
            ]
        ),
        (
            [ThingKind.Rock, ThingKind.Tree, ThingKind.Fence],
            [ThingKind.Rock, ThingKind.Sign, ThingKind.Shrine, ThingKind.Flowers, ThingKind.Torii, ThingKind.Lantern]
        ),
    ];

    /// <summary>Whether no water is near.</summary>
    public bool Dry { get; set; }

    /// <summary>
    /// Walks one side of a block from start to end and sets things to its right, which is inside
    /// the block, as its ring runs clockwise.
    /// </summary>
    public void Line(Front front, Scene scene, bool verge)
    {
        Spot from = front.Side.Start,
            to = front.Side.End;
        double length = (to - from).Length,
            half = front.Side.Wall.Kind.Half(),
            step = scene == Scene.Wood ? 26 : 21;
        if (length < 34)
            return;
        var (rows, between) = Scenes[(int)scene];
        var row = rows[dice.Next(rows.Length)];
        if (verge)
            row = scene is Scene.City or Scene.Suburb ? ThingKind.Hedge : ThingKind.Fence;
        // Leaves 10 units free at both ends. With length 125 and step 21, count is 5, share .08
        // and next .168. From 34 to just under 41 count is 0 and nothing is set; Max keeps the
        // division from zero.
        var count = (int)((length - 20) / step);
        double share = 10 / length,
            next = (1 - 2 * share) / Math.Max(1, count);
        var last = Plan.Bend(Spot.Between(from, to, share));
        for (var k = 0; k < count; k++)
        {
            // Ends of pieces are bent before the way is taken from them, so the row follows the
            // curve of the street.
            var end = Plan.Bend(Spot.Between(from, to, share + next * (k + 1)));
            Spot way = (end - last).Unit,
                at = Spot.Between(last, end, .5);
            last = end;
            // Shops go before a verge. A verge gets an unbroken row; elsewhere the odd pieces are
            // drawn at random.
            var kind =
                front.Shops ? (k % 2 == 0 ? ThingKind.Lamp : ThingKind.Flowers)
                : k % 2 == 0 || verge ? row
                : between[dice.Next(between.Length)];
            // two lanes leave a street no kerb to park at
            if (kind == ThingKind.Car && front.Side.Wall.Kind == RoadKind.Road)
                kind = ThingKind.Flowers;
            // what is large stands behind the pavement
            var off = kind switch
            {
                ThingKind.Car => half - 1.9,
                ThingKind.Hut or ThingKind.Rack => half + 10,
                ThingKind.Torii => half + 8,
                ThingKind.Hedge or ThingKind.Fence => half + (half > 5 ? 3.9 : 2.4),
                _ => half + 1.9,
            };
            // Things look back at the street, cars along it. On a Local street, with half = 4, a
            // car stands 2.1 from the middle line, a tree 5.9 and a hedge 6.4.
            Put(kind, at + way.Right * off, kind == ThingKind.Car ? way : way.Right * -1);
        }
    }

    /// <summary>Arches over both ends of a street with shops.</summary>
    public void Arcade(Wall street)
    {
        // One arch 14 in from either end; its size grows with the street, 5.5 + 1.5 = 7 for a
        // Road.
        foreach (var at in (ReadOnlySpan<double>)[14, street.Length - 14])
            Put(
                ThingKind.Gate,
                Plan.Bend(street.At(at / street.Length)),
                (street.B - street.A).Unit,
                4,
                street.Kind.Half() + 1.5
            );
    }

    /// <summary>A mast beside each piece of a railway.</summary>
    public void Mast(Spot a, Spot b)
    {
        // Turns the water check in Put on, and it stays on after this call. Pieces of 30 or less
        // get no mast.
        Dry = false;
        if ((b - a).Length > 30)
            Put(ThingKind.Pole, Spot.Between(a, b, .5) + (b - a).Unit.Right * 4.4, (b - a).Unit);
    }

    /// <summary>Where a railway ends: a stop across the rails, and flowers behind it.</summary>
    public void Buffer(Spot end, Spot way)
    {
        // The way has to point from the end back along the rails: the barrier stands 2 along it,
        // the flowers 4 against it.
        way = way.Unit;
        Put(ThingKind.Barrier, end + way * 2, way, 4, 4);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            Put(ThingKind.Flowers, end - way * 4 + way.Right * (side * 2.5), way);
    }

    /// <summary>Barriers where a railway crosses a street.</summary>
    public void Crossing(Wall street, Spot gate)
    {
        var way = (street.B - street.A).Unit;
        // The two stand crosswise: one 6 + 5 = 11 before the track on the left of the street, one
        // 11 behind it on the right.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            Put(
                ThingKind.Barrier,
                Plan.Bend(
                    gate + way * (side * (RoadKind.Rail.Half() + 5)) + way.Right * (side * (street.Kind.Half() + 1))
                ),
                way * side,
                4,
                street.Kind.Half()
            );
    }

    /// <summary>Now and then something stands in a field.</summary>
    public void Field(List<Spot> field)
    {
        // One draw settles both whether and what. The gaps between limits are the odds: .24 - .13
        // = .11 for a hut, .8 - .5 = .3 for a tree.
        var luck = dice.Next();
        if (luck > .8)
            return;
        var kind =
            luck < .13 ? ThingKind.Scarecrow
            : luck < .24 ? ThingKind.Hut
            : luck < .37 ? ThingKind.Rack
            : luck < .43 ? ThingKind.Greenhouse
            : luck < .5 ? ThingKind.Flowers
            : ThingKind.Tree;
        var middle = Shape.Middle(field);
        Put(
            kind,
            kind is ThingKind.Scarecrow or ThingKind.Greenhouse or ThingKind.Rack
                ? middle
                : Spot.Between(middle, field[dice.Next(field.Count)], .72),
            Shape.Along(field).Right
        );
    }

    /// <summary>Trees and hedges round a single farm.</summary>
    public void Yard(List<Spot> plot)
    {
        var middle = Shape.Middle(plot);
        // A plot with four corners gets six trees and two hedges, less what Put turns down.
        for (var k = 0; k < plot.Count; k++)
        {
            Spot a = plot[k],
                b = plot[(k + 1) % plot.Count];
            Put(ThingKind.Tree, Spot.Between(middle, a, .8), new(0, 1));
            Put(
                k % 2 == 0 ? ThingKind.Tree : ThingKind.Hedge,
                Spot.Between(middle, Spot.Between(a, b, .5), .84),
                (b - a).Unit.Right
            );
        }
    }

    /// <summary>Flower beds, benches and lamps along the inside of a park.</summary>
    public void Garden(IReadOnlyList<Spot> plot)
    {
        var middle = Shape.Middle(plot);
        for (var k = 0; k < plot.Count; k++)
        {
            var at = Spot.Between(plot[k], plot[(k + 1) % plot.Count], .5);
            // The first thing stands 5 in from the edge, the second .32 of the way to the middle.
            // At 16 that is 5.12, so on shorter ways the two would meet or change places.
            if ((at - middle).Length < 16)
                continue;
            Put(
                k % 2 == 0 ? ThingKind.Bench : ThingKind.Flowers,
                Spot.Between(at, middle, 5 / (at - middle).Length),
                (middle - at).Unit
            );
            Put(k % 2 == 0 ? ThingKind.Lamp : ThingKind.Flowers, Spot.Between(at, middle, .32), (middle - at).Unit);
        }
    }

    /// <summary>Rows of trees, cars, benches and lamps before a station.</summary>
    public void Forecourt(IReadOnlyList<Spot> plot)
    {
        var inner = Shape.Shrink(plot, 6);
        for (var k = 0; k < inner.Count; k++)
        {
            Spot a = inner[k],
                b = inner[(k + 1) % inner.Count],
                way = (b - a).Unit;
            // Places begin 4 from a corner and follow at 11: an edge of 40 has 4, 15 and 26, for a
            // tree, a bench and a lamp. The next edge starts with a tree again.
            for (double at = 4; at < (b - a).Length - 4; at += 11)
                Put(
                    ((int)(at / 11) % 4) switch
                    {
                        0 => ThingKind.Tree,
                        1 => ThingKind.Bench,
                        2 => ThingKind.Lamp,
                        _ => ThingKind.Flowers,
                    },
                    a + way * at,
                    way.Right
                );
        }
    }

    /// <summary>Boats on the shores; trees and benches round a pond.</summary>
    public void Shore(Spot corner, bool pond)
    {
        const int count = 12;
        Dry = false;
        // One random point in each cell of a 12 by 12 grid, so the 144 tries spread over the whole
        // square instead of clumping.
        for (var k = 0; k < count * count; k++)
        {
            var at = Plan.Bend(
                corner
                    + new Spot(
                        (k % count + dice.Next()) * (Plan.Side / count),
                        (k / count + dice.Next()) * (Plan.Side / count)
                    )
            );
            var dry = ground.Dry(at);
            if (dry is < -190 or > 30)
                continue;
            // The distance grows away from the water, so the differences over 4 units point
            // inland: slope * -1 looks at the water, slope.Right runs along the shore.
            var slope = new Spot(ground.Dry(at + new Spot(4, 0)) - dry, ground.Dry(at + new Spot(0, 4)) - dry).Unit;
            var luck = dice.Next();
            if (dry < -5)
            {
                // Boats are common up to 26 from the shore and rare farther out. The limit of -200
                // lets them past the water check, as points below -190 were left out above.
                if (luck < (dry > -26 ? .7 : .1))
                    Put(ThingKind.Boat, at, slope.Right, -200);
            }
            else if (pond && dry > 6)
                Put(
                    luck < .55 ? ThingKind.Tree
                        : luck < .75 ? ThingKind.Bench
                        : luck < .9 ? ThingKind.Flowers
                        : ThingKind.Lantern,
                    at,
                    slope * -1
                );
            else if (!pond && dry is > 3 and < 22)
                Put(
                    luck < .3 ? ThingKind.Boat
                        : luck < .7 ? ThingKind.Rock
                        : ThingKind.Tree,
                    at,
                    slope.Right,
                    2
                );
        }
    }

    /// <summary>
    /// dry is the least distance from water, and size 0 stands for the kind's own size. Shore
    /// passes 2 on land, because the default of 4 would refuse its places between 3 and 4.
    /// </summary>
    void Put(ThingKind kind, Spot at, Spot front, double dry = 4, double size = 0)
    {
        // Entries may be null. A thing refused here or below is dropped without a word and draws
        // no size, which shifts the later draws.
        foreach (var square in squares)
            if (square is not null && (at - square.At).Length < square.Size)
                return;
        // With Dry set the ground is not asked, so the caller must know that no water is near.
        if (!Dry && ground.Dry(at) < dry)
            return;
        things.Add(
            new(
                kind,
                at,
                front,
                size > 0
                    ? size
                    : kind switch
                    {
                        ThingKind.Tree => dice.Next(2.4, 4),
                        ThingKind.Hedge or ThingKind.Fence => dice.Next(6, 9),
                        ThingKind.Rock => dice.Next(1.2, 3),
                        ThingKind.Flowers => dice.Next(1.6, 3),
                        ThingKind.Hut => dice.Next(3, 4.2),
                        ThingKind.Rack => 5,
                        ThingKind.Greenhouse => 9,
                        ThingKind.Car => 3.1,
                        ThingKind.Boat => dice.Next(3.5, 6),
                        ThingKind.Torii => dice.Next(3, 4.5),
                        ThingKind.Bench or ThingKind.Shrine => 1.7,
                        _ => 1.1,
                    }
            )
        );
    }
}
