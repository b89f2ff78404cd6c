namespace Brevant;

/// <summary>The layers of a room's cells, and what a cell holds when it is no piece's number. Walls have the lower two.</summary>
static class CellLayer
{
    public const int Rugs = 0,
        Furniture = 1,
        OnFurniture = 2;

    public const int Free = 0,
        Blocked = -1;
}
