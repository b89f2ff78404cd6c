/*
 * Holds pieces that share material, texture and mask, along with the shader values for their call.
 * BatchPlan begins a batch, adds pieces while Takes agrees, and uses LiesUnder to see whether a
 * later piece may be moved past it. Material is null between End and the next Begin, so a batch
 * must be begun before it is filled or compared.
 */
namespace Engine;

/// <summary>Pieces that are drawn in one call.</summary>
internal sealed class Batch
{
    static readonly NameId TextureName = "_MainTex";

    public readonly List<Piece> Pieces = [];
    public readonly ShaderValues Values = new();
    Rect bounds;

    public Material Material { get; private set; } = null!;
    public Texture? Texture { get; private set; }
    public Mask? Mask { get; private set; }

    /// <summary>Quads on the sheet.</summary>
    public int First,
        Count;

    public void Begin(Material material, Texture? texture, Mask? mask)
    {
        Pieces.Clear();
        bounds = default;
        Material = material;
        Texture = texture;
        Mask = mask;
        // When just the material has a texture, nothing is set here that would cover it.
        if (texture is not null || material.Texture is null)
            Values.SetTexture(TextureName, texture);
        else
            Values.Clear();
    }

    /// <summary>It holds nothing any more.</summary>
    public void End()
    {
        // Ended batches wait in a pool, so they let go of what they referred to.
        Pieces.Clear();
        Values.Clear();
        Material = null!;
        Texture = null;
        Mask = null;
    }

    public bool Takes(Material material, Texture? texture, Mask? mask) =>
        Material == material && Texture == texture && Mask == mask;

    public void Add(Piece piece)
    {
        var added = piece.Bounds;
        // The first piece sets the bounds outright; joining with the empty rect would stretch them
        // to the origin.
        if (Pieces.Count == 0)
            bounds = added;
        else
        {
            float left = Math.Min(bounds.X, added.X),
                bottom = Math.Min(bounds.Y, added.Y);
            bounds = new Rect(
                left,
                bottom,
                Math.Max(bounds.Right, added.Right) - left,
                Math.Max(bounds.Top, added.Top) - bottom
            );
        }
        Pieces.Add(piece);
    }

    public bool LiesUnder(in Rect place)
    {
        // The joint bounds are a quick first test. Pieces at x 0 to 10 and 90 to 100 span 0 to
        // 100, yet a place at 40 to 50 touches neither and gives false.
        if (!bounds.Overlaps(place))
            return false;
        foreach (var piece in Pieces)
            if (piece.Bounds.Overlaps(place))
                return true;
        return false;
    }

    /// <summary>What the shader needs to cut by the mask, wherever that stands now.</summary>
    public void FollowMask()
    {
        if (Mask is not null)
            MaskValues.Set(Values, Mask);
    }

    public bool IsSameAs(Batch other) =>
        Takes(other.Material, other.Texture, other.Mask) && Pieces.SequenceEqual(other.Pieces);
}
