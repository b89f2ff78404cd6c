/*
 * Turns a tree of graphics into quads on the card, rewriting as little as possible. `Update`
 * renews the drawing order if it is old, prepares the queued graphics, and then either overwrites
 * their quads in place or lays out every piece again; `Draw` only issues the batches that the last
 * `Update` left. Flags and a queue gather changes between updates, so callers merely mark things
 * as old. `output` is shared scratch space: `Transform` fills it for one piece and `Send` must
 * copy it out before the next piece is transformed.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// The graphics that are drawn as one thing: those of a canvas, or a text in the world. Keeps their quads on the card in drawing order
/// and touches only what changed since the last frame.
/// </summary>
internal sealed class Sheet(SceneObject root) : IDisposable
{
    readonly QuadBuffer quads = new();
    readonly Clipping clipping = new();
    readonly VertexList output = new();
    readonly List<Graphic> changed = [];
    readonly DrawingOrder order = new();
    readonly BatchPlan plan = new();
    /// <summary>
    /// Swapped at each search for the order, so that the new list can be compared with the one
    /// before it.
    /// </summary>
    List<Graphic> graphics = [],
        lastGraphics = [];
    /// <summary>
    /// Renewed at the start of `Update`; all positions written in that update rely on it.
    /// </summary>
    Matrix4x4 worldToSheet;
    /// <summary>
    /// `indexedQuads` tells how many quads have indices already. `orderRound` is stamped on each
    /// graphic a search finds, which tells those apart that it missed.
    /// </summary>
    int indexedQuads,
        orderRound;
    bool isOrderOld = true,
        areBatchesOld = true,
        isAllOld = true;

    public SceneObject Root { get; } = root;

    /// <summary>From back to front.</summary>
    public List<Feeler> Feelers => order.Feelers;
    public float PixelsPerUnit
    {
        get;
        set
        {
            // Redrawing all graphics is costly, so the same value again does nothing.
            if (field == value)
                return;
            field = value;
            foreach (var graphic in graphics)
                graphic.Redraw();
        }
    } = 1;

    /// <summary>The one that draws an object.</summary>
    public static Sheet? Find(SceneObject thing)
    {
        // Begins with the object itself, and the nearest sheet wins: a sheet inside another keeps
        // its own graphics.
        for (var above = thing; above is not null; above = above.Parent)
            if (above.Transform is Box { Sheet: { } sheet })
                return sheet;
        return null;
    }

    /// <summary>Call it when other things are drawn, in another order, or when more or less of them shows.</summary>
    public static void OrderChanged(SceneObject thing) => Find(thing)?.AskForOrder();

    public void AskForOrder() => isOrderOld = true;

    public void AskForBatches() => areBatchesOld = true;

    public void AskForAll() => isAllOld = true;

    /// <summary>Call it when a graphic moved, or looks different.</summary>
    public void Add(Graphic graphic)
    {
        // The flag keeps a graphic from standing in the queue twice, without a search through it.
        if (graphic.IsQueued)
            return;
        graphic.IsQueued = true;
        changed.Add(graphic);
    }

    /// <summary>Brings the quads up to date.</summary>
    public void Update()
    {
        worldToSheet = Root.Transform.WorldToLocal;
        // Comes before the queue is read, because the search may bring in graphics and queue them.
        if (isOrderOld)
            FindOrder();
        if (isAllOld)
            foreach (var graphic in graphics)
                Add(graphic);
        isAllOld = false;
        // Old batches need work even with an empty queue, as when a graphic was only taken away.
        if (changed.Count == 0 && !areBatchesOld)
            return;
        // building one may change others
        for (var i = 0; i < changed.Count; i++)
            Prepare(changed[i]);
        // The plan is asked only when the batches may differ. If it finds no change, each piece
        // still has its old place and the changed ones can be overwritten there.
        if (areBatchesOld && plan.Change(graphics))
            WriteAll();
        else
            WriteChanged();
        areBatchesOld = false;
        EndChanges();
    }

    /// <summary>What was changed again meanwhile waits for the next frame.</summary>
    void EndChanges()
    {
        // Closes the gaps in place: graphics that still need building move to the front, and the
        // tail is cut off. Their `IsQueued` stays true because they remain in the list.
        var left = 0;
        for (var i = 0; i < changed.Count; i++)
        {
            var graphic = changed[i];
            if (graphic.IsBuilt || graphic.Sheet != this)
                graphic.IsQueued = false;
            else
                changed[left++] = graphic;
        }
        changed.RemoveRange(left, changed.Count - left);
    }

    void Prepare(Graphic graphic)
    {
        // It may have gone to another sheet, or to none, after it was queued.
        if (graphic.Sheet != this)
            return;
        // A graphic that only moved is built already; it needs new bounds but no new pieces.
        if (!graphic.IsBuilt)
        {
            graphic.Guard(static graphic => ((Graphic)graphic).BuildPieces());
            areBatchesOld |= graphic.HasNewPieces;
        }
        var place = graphic.Transform.LocalToWorld * worldToSheet;
        foreach (var piece in graphic.Pieces)
        {
            var bounds = piece.FindBounds(place);
            // Two opposite corners inside the former bounds mean that the piece covers nothing
            // new, so the batches can stay. A piece from 0 to 10 that moves by 2 ends at 12,
            // outside, and makes them old.
            areBatchesOld |=
                !piece.Bounds.Contains(bounds.Position) || !piece.Bounds.Contains(bounds.Position + bounds.Size);
            piece.Bounds = bounds;
        }
    }

    void WriteChanged()
    {
        foreach (var graphic in changed)
            if (graphic.Sheet == this && !Write(graphic))
            {
                // One piece without enough room shifts those behind it, so everything is written
                // again and the rest of this loop is pointless.
                WriteAll();
                return;
            }
    }

    bool Write(Graphic graphic)
    {
        foreach (var piece in graphic.Pieces)
        {
            Transform(graphic, piece);
            // `Room` counts quads and `output` counts corners, four to a quad. False means that
            // nothing of this piece was sent.
            if (output.Count > piece.Room * 4)
                return false;
            Send(piece);
        }
        return true;
    }

    /// <summary>New places for everything; what has grown gets room to grow on.</summary>
    void WriteAll()
    {
        // Counted in quads. Pieces of a batch lie one behind another, so that one draw call covers
        // them.
        var at = 0;
        foreach (var batch in plan.Batches)
        {
            batch.First = at;
            foreach (var piece in batch.Pieces)
            {
                Transform(piece.Owner, piece);
                var needed = output.Count / 4;
                piece.First = at;
                // The first time a piece gets just what it needs; one that outgrows its room gets
                // double. With 3 quads the room is 3; when it needs 5 the room becomes 10, and it
                // can reach 10 before all must be laid out again.
                if (needed > piece.Room)
                    piece.Room = piece.Room == 0 ? needed : needed * 2;
                at += piece.Room;
                Send(piece);
            }
            batch.Count = at - batch.First;
        }
        WriteIndices(at);
    }

    void Send(Piece piece)
    {
        // what isn't used shows nothing
        while (output.Count < piece.Room * 4)
            output.AddQuad(default, default, default, default);
        quads.Write(piece.First * 4, output.All);
    }

    /// <summary>Two triangles for each quad, always the same.</summary>
    void WriteIndices(int needed)
    {
        if (needed <= indexedQuads)
            return;
        // Indices depend on the quad's number alone, so those already written stay valid and only
        // the new tail is sent. With 100 indexed and 120 needed it grows to 200 and writes from
        // index 600 on. Quad 2 gets 8, 9, 10, 8, 10, 11.
        var first = indexedQuads;
        indexedQuads = Math.Max(needed, indexedQuads * 2);
        var indices = new int[(indexedQuads - first) * 6];
        for (int quad = first, i = 0; quad < indexedQuads; quad++)
            foreach (var corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3])
                indices[i++] = quad * 4 + corner;
        quads.WriteIndices(first * 6, indices);
    }

    /// <summary>Writes a piece into `output`, in the units of the sheet, with all that tints and cuts it.</summary>
    void Transform(Graphic graphic, Piece piece)
    {
        output.Cut();
        var around = graphic.Around;
        var tint = graphic.Tint with { A = graphic.Tint.A * around.Alpha };
        // Leaves `output` without quads, and `Send` then fills the room with empty ones: a graphic
        // that can't be seen keeps its place.
        if (tint.A <= 0)
            return;
        var place = graphic.PlaceOn(this, graphic.Transform.LocalToWorld * worldToSheet);
        clipping.Begin(around.Clip, worldToSheet);
        Span<UiVertex> quad = stackalloc UiVertex[4];
        ReadOnlySpan<UiVertex> vertices = piece.Vertices.All;
        for (var i = 0; i < vertices.Length; i += 4)
        {
            for (var corner = 0; corner < 4; corner++)
            {
                // Works on a copy. The piece keeps its vertices in the graphic's own space, so
                // moving or tinting needs no new build.
                quad[corner] = vertices[i + corner];
                quad[corner].Position = Vector3.Transform(quad[corner].Position, place);
                quad[corner].Color *= tint;
            }
            if (clipping.IsNeeded)
                clipping.Add(quad, output);
            else
                output.AddQuad(quad[0], quad[1], quad[2], quad[3]);
        }
    }

    void FindOrder()
    {
        isOrderOld = false;
        orderRound++;
        order.Find(Root);
        (graphics, lastGraphics) = (lastGraphics, graphics);
        graphics.Clear();
        foreach (var feeler in order.Feelers)
            if (feeler.Component is Graphic graphic)
                Take(graphic, feeler.Around);
        // Lets go of graphics that this search no longer found, unless another sheet has taken
        // them meanwhile.
        foreach (var graphic in lastGraphics)
            if (graphic.Sheet == this && graphic.OrderRound != orderRound)
                graphic.Sheet = null;
        areBatchesOld |= !graphics.SequenceEqual(lastGraphics);
        // a screen that has gone is free then, with all that it knew
        lastGraphics.Clear();
    }

    void Take(Graphic graphic, Surroundings around)
    {
        graphics.Add(graphic);
        graphic.OrderRound = orderRound;
        if (graphic.Sheet == this && graphic.Around == around)
            return;
        // Only the mask matters to the batches; alpha and clip are worked into the vertices by
        // `Transform`.
        areBatchesOld |= graphic.Around.Mask != around.Mask;
        graphic.Around = around;
        if (graphic.Sheet != this)
        {
            // The former sheet still lists it and must search again to drop it.
            graphic.Sheet?.AskForOrder();
            graphic.Sheet = this;
            // The flag spoke of the former sheet's queue; left true, it would make `Add` below
            // skip the graphic.
            graphic.IsQueued = false;
        }
        Add(graphic);
    }

    public void Draw(in Matrix4x4 viewProjection)
    {
        foreach (var batch in plan.Batches)
        {
            if (batch.Count == 0 || batch.Texture is { IsDestroyed: true })
                continue;
            // Vertices are in the sheet's units, so the root's present matrix is applied here and
            // a root that moves as a whole needs no new quads.
            batch.FollowMask();
            quads.Draw(
                batch.First * 6,
                batch.Count * 6,
                batch.Material,
                batch.Values,
                Root.Transform.LocalToWorld,
                viewProjection
            );
        }
    }

    public void Dispose() => quads.Dispose();
}
