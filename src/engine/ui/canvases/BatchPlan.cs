namespace Engine;

/// <summary>Gathers pieces into as few calls as their order allows: a piece joins an earlier batch when nothing between lies under it.</summary>
internal sealed class BatchPlan
{
    /// <summary>How many batches a piece looks back over.</summary>
    const int Reach = 16;

    readonly Stack<Batch> free = [];
    List<Batch> next = [];

    public List<Batch> Batches { get; private set; } = [];

    /// <summary>False when all pieces are drawn as before.</summary>
    public bool Change(List<Graphic> graphics)
    {
        foreach (var graphic in graphics)
        foreach (var piece in graphic.Pieces)
            Add(piece);
        var isSame = next.Count == Batches.Count;
        for (var i = 0; isSame && i < next.Count; i++)
            isSame = next[i].IsSameAs(Batches[i]);
        if (!isSame)
            (next, Batches) = (Batches, next);
        foreach (var batch in next)
        {
            batch.End();
            free.Push(batch);
        }
        next.Clear();
        return !isSame;
    }

    void Add(Piece piece)
    {
        var mask = piece.Owner.Around.Mask;
        var material = piece.Owner.Material ?? CanvasMaterials.For(piece.Texture, mask is not null);
        for (var i = next.Count - 1; i >= Math.Max(0, next.Count - Reach); i--)
        {
            if (next[i].Takes(material, piece.Texture, mask))
            {
                next[i].Add(piece);
                return;
            }
            if (next[i].LiesUnder(piece.Bounds))
                break;
        }
        var batch = free.TryPop(out var used) ? used : new Batch();
        batch.Begin(material, piece.Texture, mask);
        batch.Add(piece);
        next.Add(batch);
    }
}
