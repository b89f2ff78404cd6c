using Brevant.UI;

namespace Brevant;

/// <summary>
/// Shows a picture out of a bundle in the image beside it: a turning sign while it loads, and one more try every half minute while it can't be had.
/// Unless it is told to, the picture takes the place that the template gives it, whatever its own size.
/// </summary>
public class ImageBundleHelper : Component
{
    const float AutoRetryInterval = 30;

    string m_PathName = "";
    string m_FileName = "";
    bool m_SetNativeSize;

    /// <summary>What shows while it loads; without one it makes its own.</summary>
    SceneObject? m_LoadingIcon;
    bool m_IgnoreError = true;
    bool m_AutoRetry = true;

    [NonSerialized]
    Image? m_Image;

    [NonSerialized]
    UIImageLoadingIndicator? m_DefaultLoadingIndicator;
    SingleRequestAssetLoader<Sprite>? m_Loader;

    /// <summary>The timer of the next try. It stays set, since a picture from a later try calls nobody back.</summary>
    Tween? m_AutoRetryTween;
    UIImageLoadingIndicator.ParamIndicator? m_LoadingParam;
    Action? m_OnLoadedAction;
    bool m_isSetDefaultLoadingIndicator = true;

    /// <summary>The path of the picture that shows, or is on its way.</summary>
    internal string PathName => m_PathName;
    public bool SetNativeSize
    {
        set => m_SetNativeSize = value;
    }
    public Image Image
    {
        get
        {
            Setup();
            return m_Image!;
        }
    }
    public SingleRequestAssetLoader<Sprite> Loader
    {
        get
        {
            Setup();
            return m_Loader!;
        }
    }

    protected override void OnCreated() => Setup();

    protected override void OnFirstFrame()
    {
        if (m_PathName != "" && m_FileName != "")
            Load(m_PathName, m_FileName, null);
    }

    protected override void OnDestroyed()
    {
        m_AutoRetryTween?.Kill();
        m_Loader?.Dispose();
        DestroyDefaultLoadingIndicator();
    }

    /// <summary>The picture bears the name at the path's end.</summary>
    public void Load(string path, UIImageLoadingIndicator.ParamIndicator? loadingParam = null) =>
        Load(path, Path.GetFileNameWithoutExtension(path), loadingParam);

    /// <summary>Asking again for what it shows already only calls back.</summary>
    public void Load(string path, string name, UIImageLoadingIndicator.ParamIndicator? loadingParam = null)
    {
        m_LoadingParam = loadingParam;
        Setup();
        if (path != m_PathName || name != m_FileName)
        {
            m_AutoRetryTween?.Kill();
            m_AutoRetryTween = null;
            m_PathName = path;
            m_FileName = name;
        }
        else if (m_Loader!.Status == AssetLoaderStatus.Loaded)
        {
            m_OnLoadedAction?.Invoke();
            return;
        }
        m_Loader!.Load(path, name);
    }

    /// <summary>Shows this sprite instead of one that still loads.</summary>
    public void Replace(Sprite sprite)
    {
        Setup();
        m_AutoRetryTween?.Kill();
        m_Loader!.Abort();
        OnLoaded(sprite);
    }

    public void SetOnLoadedAction(Action? action) => m_OnLoadedAction = action;

    /// <summary>Switches the loading sign off, unless the template has one of its own.</summary>
    public void SetDefaultLoadingIndicatorEnable(bool isEnable) => m_isSetDefaultLoadingIndicator = isEnable;

    void Setup()
    {
        if (m_Image is not null)
            return;
        m_Image = Object.Get<Image>()
            ?? throw new InvalidOperationException($"{Object}: an ImageBundleHelper needs an Image beside it");
        // A picture that the template has shows until another is asked for.
        m_Image.Enabled = m_Image.Sprite is not null;
        m_Loader = new SingleRequestAssetLoader<Sprite>(m_IgnoreError && !m_AutoRetry, m_IgnoreError, m_AutoRetry);
        m_Loader.OnLoaded += OnLoaded;
        m_Loader.OnLoading += OnLoading;
        m_Loader.OnFailed += OnFailed;
    }

    void OnLoading()
    {
        if (m_isSetDefaultLoadingIndicator && !m_LoadingIcon.Exists())
        {
            m_DefaultLoadingIndicator = UIImageLoadingIndicator.Create(
                Transform,
                m_LoadingParam ?? new UIImageLoadingIndicator.ParamIndicator()
            );
            m_LoadingIcon = m_DefaultLoadingIndicator?.Object;
        }
        SetLoadingIconActive(true);
    }

    void OnLoaded(Sprite? sprite)
    {
        var isRetry = m_AutoRetryTween is not null;
        if (this.Exists() && m_Image.Exists())
        {
            DestroyDefaultLoadingIndicator();
            SetLoadingIconActive(sprite is null);
            m_Image.Sprite = sprite;
            if (m_SetNativeSize)
                m_Image.UseSpriteSize();
        }
        if (!isRetry)
            m_OnLoadedAction?.Invoke();
    }

    void OnFailed(Exception error)
    {
        m_AutoRetryTween?.Kill();
        m_AutoRetryTween = Tween.Call(
            AutoRetryInterval,
            () => m_Loader!.Load(m_PathName, m_FileName, force: true),
            this,
            inRealTime: true
        );
    }

    void SetLoadingIconActive(bool isActive)
    {
        if (m_LoadingIcon.Exists())
            m_LoadingIcon.ActiveSelf = isActive;
        m_Image!.Enabled = !isActive;
    }

    void DestroyDefaultLoadingIndicator()
    {
        if (m_DefaultLoadingIndicator is null)
            return;
        m_DefaultLoadingIndicator.Object.Destroy();
        m_DefaultLoadingIndicator = null;
        m_LoadingIcon = null;
    }
}
