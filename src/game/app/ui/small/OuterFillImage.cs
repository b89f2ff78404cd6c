namespace Brevant;

/// <summary>Covers the whole screen but one frame. The four bands hang on the frame's edges.</summary>
public class OuterFillImage : Component
{
    /// <summary>Beyond the upper and lower edge, where a screen has a margin.</summary>
    const float SafeAreaSizeY = 200;

    Color m_TargetColor = Color.White;

    /// <summary>What stays free.</summary>
    Image m_TargetImage;
    Image m_TopImage;
    Image m_BottomImage;
    Image m_LeftImage;
    Image m_RightImage;

    /// <summary>Updates the bands in every frame.</summary>
    bool m_IsUpdate;

    protected override void OnCreated()
    {
        foreach (
            var image in (ReadOnlySpan<Image>)[m_TargetImage, m_TopImage, m_BottomImage, m_LeftImage, m_RightImage]
        )
            image.Color = m_TargetColor;
        Fill();
    }

    protected override void OnFrame() => Apply();

    /// <summary>The frame's own picture: its corners.</summary>
    public void SetCornerShow(bool isShow) => m_TargetImage.Enabled = isShow;

    public void SetPos(Vector3 pos) => m_TargetImage.Transform.Position = pos;

    public void SetSize(Vector2 size) => m_TargetImage.Box.Size = size;

    public void SetScale(float scale) => m_TargetImage.Transform.LocalScale = new Vector3(scale, scale, 1);

    public void SetImageSize(Image targetImage, float sizeX, float sizeY) =>
        targetImage.Box.Size = new Vector2(sizeX, sizeY);

    public void Apply()
    {
        if (m_IsUpdate)
            Fill();
    }

    void Fill()
    {
        if (m_TargetImage.Object.Parent?.Transform is not Box canvas)
            return;
        var (all, free, place) = (canvas.Rect, m_TargetImage.Box.Rect, m_TargetImage.Box.Anchored);
        var across = (place.X - all.X) / all.Width;
        m_TopImage.Box.Pivot = new Vector2(across, 0);
        m_BottomImage.Box.Pivot = new Vector2(across, 1);
        SetImageSize(m_TopImage, all.Width, all.Top - place.Y - free.Top + SafeAreaSizeY);
        SetImageSize(m_BottomImage, all.Width, free.Y - (all.Y - place.Y) + SafeAreaSizeY);
        SetImageSize(m_LeftImage, free.X - (all.X - place.X), free.Height);
        SetImageSize(m_RightImage, all.Right - place.X - free.Right, free.Height);
    }
}

/// <summary>Does the same in one image, which covers its parent all round itself.</summary>
public class OuterFillImageMesh : Image
{
    protected override void Build(VertexList into)
    {
        base.Build(into);
        if (Object.Parent?.Transform is not Box canvas)
            return;
        var (all, own, place) = (canvas.Rect, Box.Rect, Box.Anchored);
        Add(all.X - place.X, own.Top, own.Right, all.Top - place.Y);
        Add(own.Right, own.Y, all.Right - place.X, all.Top - place.Y);
        Add(own.X, all.Y - place.Y, all.Right - place.X, own.Y);
        Add(all.X - place.X, all.Y - place.Y, own.X, own.Top);

        void Add(float left, float bottom, float right, float top) =>
            into.AddQuad(Corner(left, bottom), Corner(left, top), Corner(right, top), Corner(right, bottom));
        UiVertex Corner(float x, float y) =>
            new()
            {
                Position = new Vector3(x, y, 0),
                Uv = Middle,
                Color = Color,
            };
    }

    /// <summary>The middle of the picture, where it has one plain colour.</summary>
    Vector2 Middle =>
        Sprite is { Texture: { } texture } sprite
            ? sprite.Rect.Center / new Vector2(texture.Width, texture.Height)
            : default;
}
