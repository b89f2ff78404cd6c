/*
 * Shows the `Uv` part of a texture stretched over the whole box, without keeping its aspect.
 */
namespace Engine;

/// <summary>Any texture in a box: a camera's picture, a video, a photo.</summary>
public sealed class Picture : Graphic
{
    public Texture? Texture
    {
        get;
        set => ChangeLooks(ref field, value);
    }
    public Rect Uv
    {
        get;
        set
        {
            // Redraws even when the value is the same.
            field = value;
            Redraw();
        }
    } = new(0, 0, 1, 1);

    public void UseTextureSize()
    {
        if (Texture is not null)
            Box.Size = new(Texture.Width, Texture.Height);
    }

    /// <summary>
    /// Read again at each build, so a new `Texture` shows after the redraw its setter asks for.
    /// </summary>
    private protected override Texture? FindTexture() => Texture;

    protected override void Build(VertexList into) => into.AddRect(Box.Rect, Uv, ShownColor);
}
