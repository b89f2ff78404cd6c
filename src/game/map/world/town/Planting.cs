/*
 * Scatters trees and bushes over one tile and adds them to the tile's plan. `Grow` first has
 * `Reserve` mark cells of `m_Taken` round roads, water edges, things and buildings, so this must
 * come before planting. Then each square of a coarser grid gets one chance, and a number from
 * `TownPlan.Luck` settles the spot, the kind, the size and the direction.
 */
using Country;

namespace Brevant;

/// <summary>Grows what the map data leaves out: woods, parks and gardens.</summary>
sealed class Planting(TownPlan plan, TileMap map)
{
    const int Side = 512;

    /// <summary>Units between two chances for a plant.</summary>
    const int Grid = 15;
    const int Cell = 4;
    const int Cells = Side / Cell;

    readonly bool[] m_Taken = new bool[Cells * Cells];

    public void Grow()
    {
        Reserve();
        for (var y = 0; y < Side; y += Grid)
        for (var x = 0; x < Side; x += Grid)
        {
            var luck = TownPlan.Luck(map.Tile.Corner + new Spot(x, y), 5);
            // The shift stays below 13 of the square's 15 units, so spots in neighbouring squares
            // keep over 2 units apart. Both shifts use up 97 * 89 = 8633 values, hence the
            // division before `Plant`.
            Spot at = new(x + luck % 97 / 97.0 * (Grid - 2), y + luck / 97 % 89 / 89.0 * (Grid - 2));
            if (!IsTaken(at))
                Plant(at, luck / 8633);
        }
    }

    void Plant(Spot at, int luck)
    {
        var region = map.Regions.Find(region => IsIn(region.Ring, at));
        var isWood = region?.Kind == RegionKind.Forest || IsInOdd(map.Woods, at);
        var share =
            isWood ? 92
            : region?.Kind == RegionKind.Park ? 42
            : region is null ? 24
            : 0;
        if (luck % 100 >= share)
            return;
        // What is left of the roll is below `share`, so it is divided away before it can skew the
        // choice of kind.
        luck /= 100;
        var isBush = !isWood && luck % 3 == 0;
        var kinds = isWood ? plan.WoodTrees : plan.Trees;
        if (plan.Find(isBush ? "Bush" : kinds[luck % kinds.Length], luck / 7) is not { } model)
            return;
        var size = isBush ? 2 : 3.2f + luck % 11 * .18f;
        var (sine, cosine) = Math.SinCos(luck % 360);
        plan.Add(model, at, new(sine, cosine), size, 0);
    }

    void Reserve()
    {
        foreach (var road in map.Roads)
            Reserve(map.Nodes[road.From], map.Nodes[road.To], road.Kind.Half() + 6);
        foreach (var (a, b, kind) in map.Rim)
            Reserve(a, b, kind.Half() + 6);
        // Only the shore is marked here; `IsTaken` tests the water's inside by its rings.
        foreach (var ring in map.Water)
            for (int i = 0, before = ring.Length - 1; i < ring.Length; before = i++)
                Reserve(ring[before], ring[i], 9);
        foreach (var thing in map.Things)
            Reserve(thing.At, thing.At, 5);
        foreach (var building in map.Buildings)
        {
            // A line from back to front, widened by half the width, covers the house at any angle.
            var along = building.Front * building.HalfDepth;
            Reserve(building.At - along, building.At + along, building.HalfWidth + 4);
        }
    }

    void Reserve(Spot a, Spot b, double reach)
    {
        int left = At(Math.Min(a.X, b.X) - reach),
            right = At(Math.Max(a.X, b.X) + reach),
            top = At(Math.Min(a.Y, b.Y) - reach),
            bottom = At(Math.Max(a.Y, b.Y) + reach);
        for (var y = top; y <= bottom; y++)
        for (var x = left; x <= right; x++)
            if (new Spot((x + .5) * Cell, (y + .5) * Cell).To(a, b) < reach)
                m_Taken[y * Cells + x] = true;
    }

    /// <summary>
    /// Places beyond the tile fall into its border cells, so 513 gives 127 and -3 gives 0.
    /// </summary>
    static int At(double place) => Math.Clamp((int)(place / Cell), 0, Cells - 1);

    bool IsTaken(Spot at) => m_Taken[At(at.Y) * Cells + At(at.X)] || IsInOdd(map.Water, at);

    static bool IsInOdd(List<Spot[]> rings, Spot at)
    {
        // Each edge crossed flips the answer, so a ring within a ring is a hole. Level edges fail
        // the first test, which also prevents a division by zero.
        var isInside = false;
        foreach (var ring in rings)
            for (int i = 0, before = ring.Length - 1; i < ring.Length; before = i++)
                if (
                    ring[i].Y > at.Y != ring[before].Y > at.Y
                    && at.X
                        < (ring[before].X - ring[i].X) * (at.Y - ring[i].Y) / (ring[before].Y - ring[i].Y) + ring[i].X
                )
                    isInside = !isInside;
        return isInside;
    }

    static bool IsIn(Spot[] ring, Spot at) => IsInOdd([ring], at);
}
