/*
 * Keeps a drawable picture and brings it up to date only when it is read. Drawing code asks
 * `ColorForDrawing` and `DepthForDrawing` for what to write into, and the former marks the texture
 * as outdated. Whoever reads goes through `NameOnCard`, which first resolves several samples and
 * then renews the mipmaps. Buffers for depth and samples are made when first needed, and made
 * again when they are no longer usable.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A texture to draw into.</summary>
public sealed class RenderTexture : Texture
{
    readonly bool hasDepth;
    CardName? depth,
        many;
    /// <summary>
    /// True while `many` holds newer pixels than the texture itself.
    /// </summary>
    bool isUnresolved;
    bool areMipmapsOld;

    public RenderTexture(
        int width,
        int height,
        TextureFormat format = TextureFormat.Rgba8,
        bool depth = true,
        int samples = 1,
        bool mipmaps = false
    )
    {
        Width = Math.Max(width, 1);
        Height = Math.Max(height, 1);
        Format = format;
        HasMipmaps = mipmaps;
        IsMultiplied = true;
        // A texture in the depth format is the depth itself and gets no second buffer.
        hasDepth = depth && format != TextureFormat.Depth;
        Samples = Math.Clamp(samples, 1, 8);
    }

    public int Samples { get; }
    internal bool HasDepth => hasDepth;

    /// <summary>Grows each time something begins to draw into it.</summary>
    internal int Writes { get; private set; }

    /// <summary>True while it lies in the pool.</summary>
    internal bool IsReturned { get; set; }

    public void Clear(Color color, bool depth = true)
    {
        if (!Card.IsThere)
            return;
        Targets.Use(this);
        Targets.Clear(color, colorToo: true, depth);
    }

    /// <summary>Takes a texture from a pool; give it back with `Release`. Sizes below 1 count as 1.</summary>
    public static RenderTexture Borrow(
        int width,
        int height,
        TextureFormat format = TextureFormat.Rgba8,
        bool depth = false
    ) => RenderTexturePool.Borrow(Math.Max(width, 1), Math.Max(height, 1), format, depth, 1);

    /// <summary>
    /// Don't use it afterwards: the next `Borrow` with the same measures hands it to someone else.
    /// </summary>
    public void Release() => RenderTexturePool.Return(this);

    /// <summary>The picture as it is now. Waiting for the card costs time.</summary>
    public Texture Read(Rect? part = null)
    {
        var all = part ?? new Rect(0, 0, Width, Height);
        // A part that reaches over the edge is cut. In a texture 100 wide, a part at 90 with a
        // width of 30 gives left 90 and width 10.
        int left = Math.Clamp((int)all.X, 0, Width),
            low = Math.Clamp((int)all.Y, 0, Height);
        int width = Math.Clamp((int)all.Width, 1, Width - left),
            height = Math.Clamp((int)all.Height, 1, Height - low);
        var picture = new Texture
        {
            Width = width,
            Height = height,
            Format = Format == TextureFormat.R8 ? TextureFormat.R8 : TextureFormat.Rgba8,
            IsMultiplied = IsMultiplied,
        };
        var pixels = Pixels();
        var each = Format.BytesEach();
        // Row by row, since the part may be narrower than the texture: its row y begins `low + y`
        // whole rows and `left` pixels into the data.
        for (var y = 0; y < height; y++)
            picture.WritePixels(0, y, width, 1, pixels.AsSpan(((low + y) * Width + left) * each, width * each));
        return picture;
    }

    /// <summary>What a framebuffer writes into: the texture itself, or a buffer with several samples that becomes the texture once it is read.</summary>
    internal (uint Texture, uint Buffer) ColorForDrawing()
    {
        PixelsChanged();
        Writes++;
        areMipmapsOld = HasMipmaps;
        // The base's method on purpose: the override would take the marks just set as a reason to
        // resolve and make mipmaps before anything is drawn.
        if (Samples == 1)
            return (base.NameOnCard(), 0);
        if (many is not { IsUsable: true })
            many = MakeBuffer(Format.OnCard());
        isUnresolved = true;
        return (0, many.Name);
    }

    internal uint DepthForDrawing()
    {
        if (!hasDepth)
            return 0;
        if (depth is not { IsUsable: true })
            depth = MakeBuffer(InternalFormat.Depth24Stencil8);
        return depth.Name;
    }

    /// <summary>Copies the depth that was drawn so far into a texture of that format and this size.</summary>
    internal void CopyDepth(RenderTexture into)
    {
        if (Samples == 1 || !hasDepth || into.Format != TextureFormat.Depth)
            throw new InvalidOperationException(
                $"{AssetName} has no depth of several samples to copy into {into.AssetName}"
            );
        // Counts as drawing, so the colour is resolved anew at the next read. Below, the base's
        // `NameOnCard` again avoids doing that here.
        var (_, color) = ColorForDrawing();
        Targets.ResolveDepth(
            (color, DepthForDrawing()),
            (base.NameOnCard(), into.ColorForDrawing().Texture),
            Width,
            Height
        );
    }

    /// <summary>
    /// Each mark is cleared once it is dealt with, so further reads cost nothing until something
    /// draws again. Resolving comes first, because the mipmaps are made from the resolved picture.
    /// </summary>
    internal override uint NameOnCard()
    {
        var name = base.NameOnCard();
        if (isUnresolved)
        {
            isUnresolved = false;
            Targets.Resolve(many!.Name, name, Width, Height);
        }
        if (areMipmapsOld)
        {
            areMipmapsOld = false;
            Card.Gl.BindTexture(TextureTarget.Texture2D, name);
            Card.Gl.GenerateMipmap(TextureTarget.Texture2D);
            DrawState.ForgetTextures();
        }
        return name;
    }

    CardName MakeBuffer(InternalFormat format)
    {
        var made = Card.Make(CardThing.RenderBuffer);
        Card.Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, made.Name);
        // A single sample is asked for as 0, which means plain storage. The depth buffer has to
        // match the texture beside it, which has no samples, or the framebuffer would be
        // incomplete.
        Card.Gl.RenderbufferStorageMultisample(
            RenderbufferTarget.Renderbuffer,
            Samples == 1 ? 0u : (uint)Samples,
            format,
            (uint)Width,
            (uint)Height
        );
        return made;
    }

    private protected override void FreeContent()
    {
        base.FreeContent();
        Targets.ForgetHung();
        depth?.Dispose();
        many?.Dispose();
        // With both gone, a second call has nothing left to dispose.
        depth = many = null;
    }
}
