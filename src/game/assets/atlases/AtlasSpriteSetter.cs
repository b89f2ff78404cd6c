using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Gives an image sprites from an atlas that is loaded when the first one is wanted. The image is hidden until then.</summary>
public sealed class AtlasSpriteSetter : IDisposable
{
    readonly AtlasType m_Type;
    Image? m_Image;
    string m_SpriteName = "";
    SpriteAtlas? m_Atlas;
    IFuture<SpriteAtlas>? m_Loading;

    public AtlasSpriteSetter(AtlasType type, Image image, bool isNativeSize = false)
    {
        m_Type = type;
        m_Image = image;
        IsNativeSize = isNativeSize;
        if (image.Sprite is not { Texture: not null })
            image.Enabled = false;
    }

    /// <summary>Resizes the image to each sprite.</summary>
    public bool IsNativeSize { get; set; }

    public IFuture<bool> PreLoad() => ResourceManager.I.LoadAtlas(m_Type).Concat(_ => true);

    /// <summary>Shows a sprite. While the atlas loads, the last name counts.</summary>
    public void Set(string spriteName)
    {
        m_SpriteName = spriteName;
        if (m_Loading is not null)
        {
            Apply();
            return;
        }
        if (!m_Image.Exists())
        {
            Dispose();
            return;
        }
        m_Image.Enabled = false;
        m_Image.Sprite = null;
        m_Loading = ResourceManager.I.LoadAtlas(m_Type);
        m_Loading.ObserveSuccess(atlas =>
        {
            m_Atlas = atlas;
            Apply();
        });
    }

    public void Dispose()
    {
        m_Loading?.Dispose();
        m_Image = null;
        m_Atlas = null;
    }

    void Apply()
    {
        if (!m_Image.Exists())
        {
            Dispose();
            return;
        }
        if (m_Atlas is null)
            return;
        m_Image.Sprite = m_Atlas.Find(m_SpriteName);
        m_Image.Enabled = true;
        if (IsNativeSize)
            m_Image.UseSpriteSize();
    }
}
