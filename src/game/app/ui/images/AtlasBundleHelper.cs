/*
 * Loads an atlas through a single loader and puts the sprite of the wanted name into the Image on
 * the same object. Load remembers the name, and SetSprite looks it up, either at once when the
 * atlas is there or when the loader reports it. Meanwhile the image is disabled and the loading
 * icon, if there is one, shows.
 */
namespace Brevant;

/// <summary>Shows one sprite of an atlas in the image beside it. Unless it is told to, the sprite takes the place that the template gives it.</summary>
public class AtlasBundleHelper : Component
{
    bool m_SetNativeSize;
    SceneObject? m_LoadingIcon;

    [NonSerialized]
    Image? m_Image;
    string m_SpriteName = "";
    SingleRequestAssetLoader<SpriteAtlas>? m_Loader;

    [NonSerialized]
    SpriteAtlas? m_Atlas;

    protected override void OnCreated() => Setup();

    protected override void OnDestroyed()
    {
        m_Loader?.Dispose();
        m_Atlas = null;
        if (m_Image.Exists())
            m_Image.Sprite = null;
        m_Image = null;
    }

    /// <summary>An empty name hides the image.</summary>
    public void Load(AtlasType type, string spriteName)
    {
        // Load may run before OnCreated; Setup does its work only while m_Image is null, so the
        // handlers are not added twice.
        Setup();
        if (spriteName == "")
        {
            m_Image!.Object.ActiveSelf = false;
            return;
        }
        // Set before loading starts, because SetSprite reads the name when the atlas arrives.
        m_SpriteName = spriteName;
        if (m_Loader!.Load($"Atlas/{type}/{type}", type.ToString()) == AssetLoaderStatus.Loaded)
            SetSprite(m_Atlas);
        m_Image!.Object.ActiveSelf = true;
    }

    void Setup()
    {
        if (m_Image is not null)
            return;
        m_Image = Object.Get<Image>()
            ?? throw new InvalidOperationException($"{Object}: an AtlasBundleHelper needs an Image beside it");
        m_Loader = new SingleRequestAssetLoader<SpriteAtlas>(false, false, false);
        m_Loader.OnLoading += () =>
        {
            m_Image.Sprite = null;
            SetLoadingIconActive(true);
        };
        m_Loader.OnLoaded += SetSprite;
    }

    void SetSprite(SpriteAtlas? atlas)
    {
        if (!this.Exists() || !m_Image.Exists())
            return;
        m_Atlas = atlas;
        var sprite = atlas?.Find(m_SpriteName);
        // An atlas without this name leaves the image disabled and the loading icon on.
        SetLoadingIconActive(sprite is null);
        m_Image.Sprite = sprite;
        if (m_SetNativeSize)
            m_Image.UseSpriteSize();
    }

    void SetLoadingIconActive(bool isActive)
    {
        if (m_LoadingIcon.Exists())
            m_LoadingIcon.ActiveSelf = isActive;
        if (m_Image.Exists())
            m_Image.Enabled = !isActive;
    }
}
