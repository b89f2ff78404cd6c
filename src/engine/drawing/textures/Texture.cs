using Silk.NET.OpenGL;

namespace Engine;

public class Texture : Asset
{
    /// <summary>The most bytes of a large picture that are uploaded in one frame.</summary>
    const int BytesAtOnce = 1 << 18;

    /// <summary>Pixels from the lower left, as `TextureFormats.InMemory` says; null once only the card has them.</summary>
    byte[]? pixels;

    /// <summary>Smaller pictures, each half as large as the one before; none when the card makes them.</summary>
    byte[][] mipmaps = [];

    /// <summary>How far an upload in parts has come.</summary>
    (int Level, int Rows) sent;

    /// <summary>True once the card has allocated memory for it.</summary>
    bool hasRoom;
    CardName? onCard;
    bool isOldOnCard = true;
    bool areSettingsOld = true;
    bool smooth = true;
    bool repeats;

    internal Texture() { }

    public int Width { get; internal init; }
    public int Height { get; internal init; }
    public TextureFormat Format { get; internal init; }
    internal bool HasMipmaps { get; init; }

    /// <summary>Its colours are multiplied by their alpha already, as those of drawn pictures are.</summary>
    internal bool IsMultiplied { get; init; }

    /// <summary>It keeps its pixels also once the card has a copy.</summary>
    internal bool KeepsPixels { get; init; }
    public bool Smooth
    {
        get => smooth;
        set
        {
            smooth = value;
            areSettingsOld = true;
        }
    }
    public bool Repeats
    {
        get => repeats;
        set
        {
            repeats = value;
            areSettingsOld = true;
        }
    }

    public static Texture Create(
        int width,
        int height,
        TextureFormat format = TextureFormat.Rgba8,
        bool mipmaps = false
    ) =>
        new()
        {
            Width = Math.Max(width, 1),
            Height = Math.Max(height, 1),
            Format = format,
            HasMipmaps = mipmaps,
        };

    /// <summary>PNG or JPEG, made smaller where its longest side has more pixels than that; 0 leaves it as it is. Null when the bytes are no picture.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file, int longestSide = 0) =>
        PictureFiles.Decode(file, longestSide);

    public byte[] ToPng() => PictureFiles.ToPng(this);

    public byte[] ToJpeg(int quality = 90) => PictureFiles.ToJpeg(this, quality);

    /// <summary>Reads all pixels as RGBA, four bytes each, from the lower left.</summary>
    public void ReadPixels(Span<byte> into)
    {
        var all = Pixels();
        if (Format.BytesEach() == 4)
        {
            all.CopyTo(into);
            return;
        }
        for (var i = 0; i < all.Length; i++)
            (into[i * 4], into[i * 4 + 1], into[i * 4 + 2], into[i * 4 + 3]) = (all[i], 0, 0, 255);
    }

    /// <summary>Computes the mipmaps on any thread, not on the card, once the pixels are there.</summary>
    internal void MakeMipmaps() => mipmaps = Mipmaps.Of(pixels!, Width, Height);

    internal override IEnumerator<Asset?> GetReady()
    {
        while (Card.IsThere && isOldOnCard && pixels is not null && !IsDestroyed)
        {
            SendSome();
            yield return null;
        }
        yield return this;
    }

    /// <summary>Replaces all pixels by these: RGBA, four bytes each, from the lower left.</summary>
    public void WritePixels(ReadOnlySpan<byte> pixels)
    {
        var count = Width * Height;
        if (pixels.Length != count * 4)
            throw new ArgumentException($"{Width} by {Height} pixels are {count * 4} bytes, not {pixels.Length}");
        this.pixels ??= new byte[count * Format.BytesEach()];
        if (Format.BytesEach() == 4)
            pixels.CopyTo(this.pixels);
        else
            for (var i = 0; i < count; i++)
                this.pixels[i] = pixels[i * 4];
        mipmaps = [];
        sent = default;
        isOldOnCard = true;
    }

    /// <summary>For large pictures that must not hold up a frame: it goes to the card in parts, over the next ones. The array is the caller's again when that is done.</summary>
    public Pending<Texture> WriteLater(byte[] rgba) => Background.RunInSteps(LogKind.Error, () =>
        {
            var smaller = HasMipmaps ? Mipmaps.Of(rgba, Width, Height) : [];
            return Send(rgba, smaller);
        });

    IEnumerator<Texture?> Send(byte[] rgba, byte[][] smaller)
    {
        pixels = rgba;
        mipmaps = smaller;
        sent = default;
        isOldOnCard = true;
        while (Card.IsThere && isOldOnCard && !IsDestroyed)
        {
            SendSome();
            yield return null;
        }
        pixels = null;
        yield return this;
    }

    /// <summary>Writes only this part, in the texture's own format: glyphs arrive one by one.</summary>
    internal unsafe void WritePixels(int x, int y, int width, int height, ReadOnlySpan<byte> part)
    {
        if (!isOldOnCard && onCard is { IsUsable: true })
        {
            pixels = null;
            Card.Gl.BindTexture(TextureTarget.Texture2D, onCard.Name);
            Card.Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
            fixed (byte* first = part)
                Card.Gl.TexSubImage2D(
                    TextureTarget.Texture2D,
                    0,
                    x,
                    y,
                    (uint)width,
                    (uint)height,
                    Format.InMemory(),
                    PixelType.UnsignedByte,
                    first
                );
            DrawState.ForgetTextures();
            return;
        }
        var each = Format.BytesEach();
        pixels ??= new byte[Width * Height * each];
        for (var row = 0; row < height; row++)
            part.Slice(row * width * each, width * each).CopyTo(pixels.AsSpan(((y + row) * Width + x) * each));
    }

    /// <summary>The colour at this place, blended with its neighbours when `Smooth`.</summary>
    public Color PixelAt(float u, float v)
    {
        if (!Smooth)
            return Pixel((int)MathF.Floor(u * Width), (int)MathF.Floor(v * Height));
        float x = u * Width - .5f,
            y = v * Height - .5f;
        int left = (int)MathF.Floor(x),
            low = (int)MathF.Floor(y);
        var below = Color.Lerp(Pixel(left, low), Pixel(left + 1, low), x - left);
        var above = Color.Lerp(Pixel(left, low + 1), Pixel(left + 1, low + 1), x - left);
        return Color.Lerp(below, above, y - low);
    }

    Color Pixel(int x, int y)
    {
        var all = Pixels();
        var at = Place(y, Height) * Width + Place(x, Width);
        return Format.BytesEach() == 1
            ? new Color(all[at] / 255f, 0, 0)
            : new Color(all[at * 4] / 255f, all[at * 4 + 1] / 255f, all[at * 4 + 2] / 255f, all[at * 4 + 3] / 255f);
    }

    int Place(int at, int size) => Repeats ? (at % size + size) % size : Math.Clamp(at, 0, size - 1);

    /// <summary>The pixels as they are now, kept for the next who asks.</summary>
    internal byte[] Pixels()
    {
        if (pixels is not null)
            return pixels;
        pixels = new byte[Width * Height * Format.BytesEach()];
        if (onCard is { IsUsable: true })
            Fetch(pixels);
        return pixels;
    }

    private protected void PixelsChanged() => pixels = null;

    unsafe void Fetch(byte[] into)
    {
        Card.Gl.BindTexture(TextureTarget.Texture2D, NameOnCard());
        Card.Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        fixed (byte* first = into)
            Card.Gl.GetTexImage(TextureTarget.Texture2D, 0, Format.InMemory(), PixelType.UnsignedByte, first);
        DrawState.ForgetTextures();
    }

    /// <summary>The texture's name on the card. It is uploaded first when it is new or changed.</summary>
    internal virtual uint NameOnCard()
    {
        if (IsDestroyed)
            return PlainTextures.White.NameOnCard();
        if (onCard is not { IsUsable: true })
        {
            onCard = Card.Make(CardThing.Texture);
            isOldOnCard = areSettingsOld = true;
            hasRoom = false;
        }
        if (isOldOnCard)
            Upload();
        if (areSettingsOld)
            ApplySettings();
        return onCard.Name;
    }

    unsafe void Upload()
    {
        if (pixels is not null)
        {
            while (isOldOnCard)
                SendSome();
            return;
        }
        Card.Gl.BindTexture(TextureTarget.Texture2D, onCard!.Name);
        var (memory, type) =
            Format == TextureFormat.Depth
                ? (PixelFormat.DepthStencil, PixelType.UnsignedInt248)
                : (Format.InMemory(), PixelType.UnsignedByte);
        Card.Gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            Format.OnCard(),
            (uint)Width,
            (uint)Height,
            0,
            memory,
            type,
            null
        );
        EndUpload();
    }

    /// <summary>Uploads the next rows, of the mipmaps too.</summary>
    unsafe void SendSome()
    {
        var gl = Card.Gl;
        if (onCard is not { IsUsable: true })
        {
            onCard = Card.Make(CardThing.Texture);
            sent = default;
            hasRoom = false;
        }
        // first, so that the card makes room for the smaller copies at once
        if (areSettingsOld)
            ApplySettings();
        gl.BindTexture(TextureTarget.Texture2D, onCard.Name);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        int width = Math.Max(Width >> sent.Level, 1),
            height = Math.Max(Height >> sent.Level, 1),
            row = width * Format.BytesEach();
        if (sent.Rows == 0 && !hasRoom)
            gl.TexImage2D(
                TextureTarget.Texture2D,
                sent.Level,
                Format.OnCard(),
                (uint)width,
                (uint)height,
                0,
                Format.InMemory(),
                PixelType.UnsignedByte,
                null
            );
        var rows = Math.Min(Math.Max(BytesAtOnce / row, 1), height - sent.Rows);
        fixed (byte* first = (sent.Level == 0 ? pixels : mipmaps[sent.Level - 1]).AsSpan(sent.Rows * row))
            gl.TexSubImage2D(
                TextureTarget.Texture2D,
                sent.Level,
                0,
                sent.Rows,
                (uint)width,
                (uint)rows,
                Format.InMemory(),
                PixelType.UnsignedByte,
                first
            );
        sent = sent.Rows + rows < height ? (sent.Level, sent.Rows + rows) : (sent.Level + 1, 0);
        DrawState.ForgetTextures();
        if (sent.Level > mipmaps.Length)
            EndUpload();
    }

    void EndUpload()
    {
        if (HasMipmaps && mipmaps.Length == 0)
            Card.Gl.GenerateMipmap(TextureTarget.Texture2D);
        if (!KeepsPixels)
        {
            pixels = null;
            mipmaps = [];
        }
        sent = default;
        hasRoom = true;
        isOldOnCard = false;
        DrawState.ForgetTextures();
    }

    void ApplySettings()
    {
        var gl = Card.Gl;
        gl.BindTexture(TextureTarget.Texture2D, onCard!.Name);
        var near = smooth ? GLEnum.Linear : GLEnum.Nearest;
        var far =
            !HasMipmaps ? near
            : smooth ? GLEnum.LinearMipmapLinear
            : GLEnum.NearestMipmapNearest;
        var edge = repeats ? GLEnum.Repeat : GLEnum.ClampToEdge;
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)far);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)near);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)edge);
        areSettingsOld = false;
        DrawState.ForgetTextures();
    }

    private protected override void FreeContent()
    {
        onCard?.Dispose();
        onCard = null;
        pixels = null;
    }
}
