/*
 * Decides for each plot whether a building fits and what it looks like, and appends it to the list
 * it was given. Built sets Dry and Open for a block and then calls Build, or Alone for a single
 * building. Build moves the middle, settles the kind, measures the plot with Fit, checks the place
 * with IsFree and then draws height, form and colour. The dice start from the quarter's numbers
 * and are used up in order, so an added, dropped or moved draw changes the buildings that come
 * later in the quarter.
 */
namespace Country;

/// <summary>Puts buildings on plots. Each quarter has its own heights and its favourite colour.</summary>
sealed class Builder(Ground ground, List<Building> buildings, Square?[] squares, int i, int j)
{
    readonly double tall = .72 + .6 * Chance.Share(i, j, 47);
    readonly byte tone = (byte)(Chance.Bits(i, j, 48) % 8);
    Dice dice = new(Chance.Bits(i, j, 49));

    /// <summary>Whether no water is near.</summary>
    public bool Dry { get; set; }

    /// <summary>Whether no woods are near.</summary>
    public bool Open { get; set; }

    /// <summary>A single building in a yard or a park.</summary>
    public void Alone(BuildingKind kind, IReadOnlyList<Spot> part, string name)
    {
        // Plots cut down to fewer than three corners are passed over without a word to the caller.
        if (part.Count > 2)
            Build(kind, part, Shape.Middle(part), Shape.Along(part).Right, name);
    }

    public void Build(BuildingKind kind, IReadOnlyList<Spot> part, Spot middle, Spot front, string? name = null)
    {
        // The middle moves first, since people, size and free ground are all judged at the new
        // place. When Fit or IsFree refuses, nothing is added, but the draws made so far stay
        // used.
        middle = Centred(part, middle);
        var people = ground.People(middle);
        if (kind == BuildingKind.House)
            kind = HomeOrShop(people);
        if (Fit(kind, part, middle, front) is not var (width, depth) || !IsFree(middle, front, width, depth))
            return;
        var height = HeightOf(kind, people);
        var form = Look(kind, height, width / depth);
        // The favourite also turns up among the eight random colours, so it gets .45 + .55 / 8,
        // about 52 percent of the buildings.
        buildings.Add(
            new(kind, form, middle, front, width, depth, height, dice.Next() < .45 ? tone : (byte)dice.Next(8), name)
        );
    }

    /// <summary>Moves a building away from the nearest edge, so that odd plots get a proper house too.</summary>
    static Spot Centred(IReadOnlyList<Spot> part, Spot middle)
    {
        // Each turn moves away from the nearest edge by .4 of its lead over the second nearest. In
        // a long strip with 2 on one side and 10 on the other, the first turn moves 3.2, giving
        // 5.2 and 6.8, and the next gives 5.84 and 6.16. The corners must run so that the inside
        // lies to the right of each edge.
        for (var turn = 0; turn < 6; turn++)
        {
            double least = double.MaxValue,
                next = double.MaxValue;
            Spot inward = default;
            for (var k = 0; k < part.Count; k++)
            {
                var way = (part[(k + 1) % part.Count] - part[k]).Unit;
                var room = Spot.Cross(way, middle - part[k]);
                if (room < least)
                {
                    next = least;
                    least = room;
                    inward = way.Right;
                }
                else
                    next = Math.Min(next, room);
            }
            middle += inward * ((next - least) * .4);
        }
        return middle;
    }

    /// <summary>
    /// With people at .8, luck below .56 gives flats, above .834 a shop, and a house between them.
    /// At .5 or less there are no flats.
    /// </summary>
    BuildingKind HomeOrShop(double people)
    {
        var luck = dice.Next();
        return people > .5 && luck < (people - .45) * 1.6 ? BuildingKind.Flats
            : luck > .93 - people * .12 ? BuildingKind.Shop
            : BuildingKind.House;
    }

    /// <summary>Half the width and depth of a building on this plot; null when the plot is too small.</summary>
    (double Width, double Depth)? Fit(BuildingKind kind, IReadOnlyList<Spot> part, Spot middle, Spot front)
    {
        // Sizes here are halves, measured from the middle along the front and across it.
        var (low, high) = Shape.Extent(part, front.Right);
        var (near, far) = Shape.Extent(part, front);
        double width = (high - low) / 2,
            depth = (far - near) / 2;
        // the largest box with this shape that the plot holds, and the largest square
        double most = 1,
            even = 10;
        // A box reaches x * width + y * depth towards an edge, so the room there, less a gap of
        // 1.1, limits its scale. With an edge along the width, 6 away, and a half depth of 7, the
        // scale is 4.9 / 7 = .7. The tightest edge decides.
        for (var k = 0; k < part.Count; k++)
        {
            var way = (part[(k + 1) % part.Count] - part[k]).Unit;
            double room = Spot.Cross(way, middle - part[k]) - 1.1,
                x = Math.Abs(Spot.Cross(way, front.Right)),
                y = Math.Abs(Spot.Cross(way, front));
            most = Math.Min(most, room / (x * width + y * depth));
            even = Math.Min(even, room / (x + y));
        }
        var fill = kind switch
        {
            BuildingKind.Office => .96,
            BuildingKind.Farm => dice.Next(.5, .66),
            BuildingKind.Temple => .5,
            BuildingKind.School or BuildingKind.Factory => .9,
            _ => dice.Next(.7, .9),
        };
        double longest = kind switch
        {
            BuildingKind.Office => 30,
            BuildingKind.School => 44,
            BuildingKind.Factory => 34,
            BuildingKind.Warehouse => 22,
            BuildingKind.Flats => 17,
            BuildingKind.Temple => 15,
            BuildingKind.Tower => 12,
            _ => 10,
        };
        // The limits are halves too: a school is at most 88 wide and 22 deep.
        width = Math.Min(width * most * fill, longest);
        depth = Math.Min(depth * most * fill, kind == BuildingKind.School ? 11 : longest * .9);
        if (kind == BuildingKind.Tower)
            width = depth = Math.Min(width, depth);
        // A thin box gives way to the largest square, which is used without the fill. If even that
        // has a half side below 3.4, the plot stays empty.
        if (Math.Min(width, depth) < 4.4)
            width = depth = even;
        return even < 3.4 ? null : (width, depth);
    }

    /// <summary>True when a building here would stand on no town square, no water and no woods.</summary>
    bool IsFree(Spot middle, Spot front, double width, double depth)
    {
        // The building counts as a circle through its corners: halves of 6 and 8 keep it 10 beyond
        // the square's own size.
        var round = Math.Sqrt(width * width + depth * depth);
        foreach (var square in squares)
            if (square is not null && (middle - square.At).Length < square.Size + round)
                return false;
        Spot side = front.Right * width,
            back = front * depth;
        if (!Dry)
            foreach (
                var corner in (ReadOnlySpan<Spot>)
                    [middle + side + back, middle + side - back, middle - side + back, middle - side - back]
            )
                if (ground.Dry(corner) < 16)
                    return false;
        return Open || !ground.Wooded(middle);
    }

    /// <summary>
    /// Offices grow only where people is above .76: at .98 the factor is .22 / .22 = 1, which adds
    /// 14 to 56 before tall is applied. At .76 or less, just the draw of 0 to 12 is left.
    /// </summary>
    double HeightOf(BuildingKind kind, double people) =>
        kind switch
        {
            BuildingKind.Office => 12
                + (56 * Math.Max(0, people - .76) / .22 * dice.Next(.25, 1) + dice.Next(0, 12)) * tall,
            BuildingKind.Flats => 11 + dice.Next(0, 18) * people * tall,
            BuildingKind.Tower => 45 + 40 * people * dice.Next(.6, 1.2),
            BuildingKind.School or BuildingKind.Factory => 12,
            BuildingKind.Temple => 13,
            BuildingKind.Warehouse => dice.Next(7, 10),
            BuildingKind.Shop => dice.Next(5.5, 10),
            _ => dice.Next(5.6, 9) * (.85 + tall * .15),
        };

    /// <summary>
    /// One draw is made for any kind, even where the form is fixed. The limits add up, so a house
    /// is a gable for 36 percent of draws and a hip for the next 26. An office that is too low or
    /// too long to be round falls through to the flat form.
    /// </summary>
    Form Look(BuildingKind kind, double height, double wide)
    {
        var luck = dice.Next();
        return kind switch
        {
            BuildingKind.House => luck < .36 ? Form.Gable
            : luck < .62 ? Form.Hip
            : luck < .80 ? Form.Wing
            : luck < .90 ? Form.Steps
            : Form.Flat,
            BuildingKind.Farm => luck < .45 ? Form.Gable
            : luck < .7 ? Form.Hip
            : Form.Wing,
            BuildingKind.Flats => luck < .6 ? Form.Flat : Form.Steps,
            BuildingKind.Shop => luck < .5 ? Form.Flat
            : luck < .7 ? Form.Gable
            : luck < .85 ? Form.Arch
            : Form.Steps,
            BuildingKind.Office => height > 26 && wide is > .75 and < 1.35 && luck < .3 ? Form.Round
            : luck < .62 ? Form.Flat
            : Form.Steps,
            BuildingKind.Warehouse => luck < .5 ? Form.Arch
            : luck < .8 ? Form.Gable
            : Form.Saw,
            BuildingKind.Temple => luck < .5 ? Form.Pagoda : Form.Hip,
            BuildingKind.Factory => Form.Saw,
            BuildingKind.Tower => Form.Mast,
            BuildingKind.School => Form.Steps,
            _ => Form.Hip,
        };
    }
}
