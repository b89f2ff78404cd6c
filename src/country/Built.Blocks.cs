/*
 * Fills the blocks of a quarter with regions, buildings and roadside things. Fill shrinks a block
 * to its plot, measures people, water and slope in the middle, collects the sides that have a
 * street, and then picks one use for the plot; Place and Farm divide it further and hand the parts
 * to the builder. The fronts and the Dry and Open settings are shared state that holds for the
 * current block only. Streets must be complete before Fill runs, because Stands reads them. The
 * dice are shared by these steps, so their order decides the result.
 */
namespace Country;

// What stands in a block, by who lives there and what the land is like.
sealed partial class Built
{
    void Fill(Block block, bool square)
    {
        var ring = block.Sides.ConvertAll(side => Plan.Bend(side.Start));
        var plot = Plot(block, ring);
        // A plot can be cut away entirely, and the area is only asked for when three corners are
        // left.
        var area = plot.Count < 3 ? 0 : Shape.Area(plot);
        if (area < 120)
            return;
        var middle = Shape.Middle(plot);
        double people = ground.People(middle),
            luck = dice.Next(),
            dry = ground.Dry(middle),
            steep = ground.Steep(middle),
            far = 0;
        if (dry < -420)
            return;
        // far from water and woods, later checks for them are skipped
        foreach (var at in ring)
            far = Math.Max(far, (at - middle).Length);
        // The limit grows with the block: if its farthest corner is 60 from the middle, the middle
        // must be more than 142 from water.
        roadside.Dry = builder.Dry = dry > far * 1.7 + 40;
        builder.Open = people > .6 || steep < .05;
        // Must come before the roadside and the buildings, which both work from the fronts of this
        // block.
        FindFronts(block, ring);
        var wood = steep > .1 && ground.Wooded(middle);
        var scene =
            square || people > .8 ? Scene.City
            : wood && !Quarter.Pond ? Scene.Wood
            : people > .26 || Quarter.Pond ? Scene.Suburb
            : ground.Village(middle) ? Scene.Village
            : Scene.Field;
        foreach (var front in fronts)
            roadside.Line(front, scene, block.Verge);

        if (block.Verge || wood && ground.Wooded(ring, middle))
            return;
        // The first match wins, so the order matters: a pond or a harbour is handled before the
        // test that leaves plots in the water empty, and a partly wooded block becomes farmland
        // whatever its people.
        if (Quarter.Pond)
            Pond(plot, people);
        else if (wood)
            Farm(plot);
        else if (people > .4 && ground.Harbour(ring))
            Quay(ring, plot);
        else if (dry < -20)
            return;
        else if (area > 90000 && people > .45)
            Park(plot, "中央公園");
        else if (square)
        {
            Cover(RegionKind.Plaza, plot);
            roadside.Forecourt(plot);
        }
        else if (people > .8)
            Centre(plot, luck);
        else if (people > .26)
            Suburb(plot, middle, area, people, luck);
        // villages are islands in the fields, with a grove beside them
        else if (Near(plot))
        {
            if (luck < .88)
                Place(BuildingKind.Farm, plot, 720, .85);
            else
                Cover(RegionKind.Forest, Shape.Round(plot));
        }
        else if (luck < .26 && ground.Village(middle + (plot[0] - middle) * 2.4) || luck < .85 && Ground.Grove(middle))
            Cover(RegionKind.Forest, Shape.Round(plot));
        else
            Farm(plot);
    }

    /// <summary>What its streets leave of a block.</summary>
    static IReadOnlyList<Spot> Plot(Block block, List<Spot> ring)
    {
        // Cuts a strip off along each side: half the street plus 2.5, or plus 4 for a half above
        // 5, so 3 gives 5.5 and 6 gives 10. A side without a street loses nothing. Sides and ring
        // must match by index.
        IReadOnlyList<Spot> plot = ring;
        for (var k = 0; k < ring.Count && plot.Count > 2; k++)
        {
            var kind = block.Sides[k].Wall.Kind;
            plot = Shape.Keep(
                plot,
                ring[k],
                (ring[(k + 1) % ring.Count] - ring[k]).Unit,
                kind == RoadKind.None ? 0 : kind.Half() + (kind.Half() > 5 ? 4 : 2.5)
            );
        }
        return plot;
    }

    /// <summary>Collects the sides of a block on which a street was really built, since houses face those.</summary>
    void FindFronts(Block block, List<Spot> ring)
    {
        fronts.Clear();
        for (var k = 0; k < ring.Count; k++)
        {
            Spot a = ring[k],
                b = ring[(k + 1) % ring.Count];
            var wall = block.Sides[k].Wall;
            if (wall.Kind != RoadKind.None && Stands(block.Sides[k], a, b))
                fronts.Add(
                    new(
                        a,
                        (b - a).Unit,
                        wall.Kind.Half() + 3,
                        wall == Quarter.Arcade && Arcade is not null,
                        block.Sides[k]
                    )
                );
        }
    }

    void Pond(IReadOnlyList<Spot> plot, double people)
    {
        // Among few people the fields are laid first and the park follows the pond's outline,
        // pushed out by 60 from the quarter's middle: a point 100 away moves to 160. Otherwise the
        // park takes the whole plot.
        var home = new Spot((Quarter.I + 1) * Plan.Side, (Quarter.J + 1) * Plan.Side);
        if (people < .3)
            Farm(plot);
        Cover(
            RegionKind.Park,
            people < .3 ? [.. pond.Select(at => Plan.Bend(at + (at - home).Unit * 60))] : Shape.Round(plot),
            "池公園"
        );
    }

    /// <summary>A quay is paved all over, so its sheds need no street.</summary>
    void Quay(List<Spot> ring, IReadOnlyList<Spot> plot)
    {
        Cover(RegionKind.Plaza, ring);
        // Without a front, Nearest would return the largest double and Place would skip each part,
        // so the edges of the plot stand in as fronts.
        if (fronts.Count == 0)
            for (var k = 0; k < plot.Count; k++)
                fronts.Add(new(plot[k], (plot[(k + 1) % plot.Count] - plot[k]).Unit, 0, false, default));
        Place(BuildingKind.Warehouse, plot, 1500, .72);
    }

    void Centre(IReadOnlyList<Spot> plot, double luck)
    {
        if (luck < .06)
            Park(plot, "公園");
        else if (luck < .075)
        {
            Park(plot, "公園");
            builder.Alone(BuildingKind.Tower, plot, Names.Park(ref dice) + "タワー");
        }
        else
        {
            Cover(RegionKind.Plaza, plot);
            Place(BuildingKind.Office, plot, 1150, .94);
        }
    }

    void Suburb(IReadOnlyList<Spot> plot, Spot middle, double area, double people, double luck)
    {
        // A plot that fails a test on area or people goes on to the later ones. With luck .03 and
        // an area of 1500 it is too small for a park or a school and gets a temple.
        if (luck < .05 && area > 1800)
            Park(plot, "公園");
        else if (luck < .08 && area > 3800)
        {
            // The school's ground covers the whole plot, but the building gets only the part on
            // one side of a line through the middle, so the rest stays a yard.
            Cover(RegionKind.School, plot);
            builder.Alone(
                BuildingKind.School,
                Shape.Keep(plot, middle, Shape.Along(plot), 2),
                Names.Park(ref dice) + "小学校"
            );
        }
        else if (luck < .095)
        {
            Park(plot, null);
            builder.Alone(BuildingKind.Temple, plot, Names.Temple(ref dice));
        }
        else if (luck < .102 && people > .5)
        {
            Park(plot, null);
            builder.Alone(BuildingKind.Tower, plot, Names.Park(ref dice) + "タワー");
        }
        else if (luck < .125 && people < .6 && area > 3000)
        {
            Cover(RegionKind.Plaza, plot);
            builder.Alone(BuildingKind.Factory, plot, Names.Park(ref dice) + "工場");
        }
        else if (luck < .17 && people < .45)
            Farm(plot);
        else
            Place(BuildingKind.House, plot, people > .55 ? 560 : 440, people > .4 ? .96 : .88);
    }

    /// <summary>Whether houses stand in any corner of a plot.</summary>
    bool Near(IReadOnlyList<Spot> plot)
    {
        foreach (var corner in plot)
            if (ground.Settled(corner))
                return true;
        return ground.Settled(Shape.Middle(plot));
    }

    /// <summary>Whether the street along a side was built and kept. Those round the quarter cross brooks.</summary>
    bool Stands(Side side, Spot a, Spot b)
    {
        if (side.Wall.Kind.Main())
            return true;
        double half = side.Wall.Kind.Half() + 3,
            share = (side.From + side.To) / 2;
        // Streets on the border are paved by Atlas, not listed in Streets, so the ground decides:
        // dry in the middle, or at both ends with a brook between them.
        if (Array.IndexOf(Quarter.Borders, side.Wall) >= 0)
            return ground.Dry(Spot.Between(a, b, .5)) > half || ground.Dry(a) > half && ground.Dry(b) > half;
        // An inner street may have been built for part of its wall only, so the middle of the side
        // must lie in a built part: a side from .2 to .6 asks for .4.
        return Streets.Exists(street => street.Wall == side.Wall && street.From <= share && street.To >= share);
    }

    /// <summary>
    /// A name costs draws from the dice only when one is wanted.
    /// </summary>
    void Cover(RegionKind kind, IReadOnlyList<Spot> plot, string? name = null) =>
        Regions.Add(new(kind, [.. plot], (byte)dice.Next(4), name is null ? null : Names.Park(ref dice) + name));

    void Park(IReadOnlyList<Spot> plot, string? name)
    {
        Cover(RegionKind.Park, Shape.Round(plot), name);
        roadside.Garden(plot);
    }

    void Farm(IReadOnlyList<Spot> plot)
    {
        List<List<Spot>> parts = [];
        // The crop chosen next is 0 to 4: a wave of 1 gives 2 * 2.49 = 4.98, cut to 4.
        Shape.Divide(plot, 3200, ref dice, parts);
        // each plain has its crop, which changes with the way
        var crop = dice.Next() < .7 ? (int)((Chance.Wave(Shape.Middle(plot), 900, 52) + 1) * 2.49) : dice.Next(5);
        foreach (var part in parts)
        {
            // single farms stand among the fields, in their own trees
            var middle = Shape.Middle(part);
            if (dice.Next() < .07 && Nearest(middle) is var (front, away) && away < 60 && !ground.Wooded(middle))
            {
                // The inside of a block lies to the right of its sides, so the reversed direction
                // looks out to the street.
                builder.Build(BuildingKind.Farm, part, middle, front.Way.Right * -1);
                roadside.Yard(part);
            }
            else
                Field(part, crop);
        }
    }

    (Front Front, double Away) Nearest(Spot at)
    {
        // Measures to the endless line of a street, less its own half and verge, and not to its
        // ends. Without fronts the distance is the largest double and the front is empty, so
        // callers must test the distance before they use the front.
        var nearest = double.MaxValue;
        Front front = default;
        foreach (var one in fronts)
            if (Spot.Cross(one.Way, at - one.From) - one.Off is var away && away < nearest)
            {
                nearest = away;
                front = one;
            }
        return (front, nearest);
    }

    void Field(List<Spot> part, int crop)
    {
        // woods grow over the edges of fields
        if (Shape.Shrink(part, 1.2) is not { Count: > 2 } field || ground.Wooded(field, Shape.Middle(field)))
            return;
        // A field keeps the crop of its neighbours in 84 percent of cases, since the random fifth
        // can hit the same one.
        Regions.Add(new(RegionKind.Field, [.. field], (byte)(dice.Next() < .8 ? crop : dice.Next(5))));
        roadside.Field(field);
    }

    void Place(BuildingKind kind, IReadOnlyList<Spot> plot, double size, double share)
    {
        if (plot.Count < 3)
            return;
        List<List<Spot>> parts = [];
        Shape.Divide(plot, size, ref dice, parts);
        var crop = dice.Next(5);
        // The limit on people applies to houses and farms alike, because "or" joins the two kinds
        // within the pattern.
        var edge = kind is BuildingKind.House or BuildingKind.Farm && ground.People(Shape.Middle(plot)) < .36;
        foreach (var part in parts)
        {
            // The share is the chance that a part is used at all: .85 leaves about 15 in 100
            // empty.
            if (dice.Next() > share)
                continue;
            var middle = Shape.Middle(part);
            // towns and villages fray out into gardens
            if (edge && !ground.Settled(middle))
            {
                if (dice.Next() < .6)
                    Field(part, crop);
                continue;
            }
            // the front looks to the nearest street; plots behind others stay gardens
            var (front, nearest) = Nearest(middle);
            // The limit follows the size of the part: with an area of 400, its middle may be at
            // most 20 * .95 = 19 from the street's edge.
            if (nearest > Math.Sqrt(Shape.Area(part)) * .95)
                continue;
            // Along an arcade other kinds turn into shops, while offices stay offices.
            builder.Build(
                front.Shops && kind != BuildingKind.Office ? BuildingKind.Shop : kind,
                part,
                middle,
                front.Way.Right * -1
            );
        }
    }
}
