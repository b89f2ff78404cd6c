using System.Collections;
using Brevant.Assets;
using Quorix;
using Quorix.AssetBundles;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>
/// Loads assets, templates and engine scenes from bundles by path. A load begins when somebody looks at its context; what is loaded stays as long as it is needed.
/// Loads that fail together share one question to the player.
/// </summary>
public sealed partial class ResourceManager : Singleton<ResourceManager>, IResourceLoader
{
    const string ShaderBundle = "shaders";
    const string LiveAssetBundle = "Live/Common/AssetData";

    /// <summary>Bundles that no path of this game leads to.</summary>
    const string ForeignBundles = "ruravazo/";
    const float AutoRetrySeconds = 3;

    readonly List<ILoadingContext> m_WaitUnloadList = [];
    readonly List<IResourceLoadHandler> m_LoadHandlers = [];
    readonly List<Action<bool>> m_RetryHandle = [];
    readonly WeakReferenceHolder<SpriteAtlas> m_AtlasHolder = new();
    LoadingContextConfig m_LoadingConfig = null!;
    Task<string[]>? m_BundlePaths;
    IManifest? m_Manifest;
    Holder? m_ShaderHolder;
    bool m_HasError;

    /// <summary>True from the title's manifest on, until the game begins anew.</summary>
    public bool Initialized { get; private set; }
    public Holder? LiveAssetHolder { get; private set; }

    /// <summary>While it is locked, loads don't wait for other frames.</summary>
    public SyncLoadLocker SyncLoad { get; private set; } = null!;
    public PreDownloader PreDownloader { get; private set; } = null!;

    public event Action OnPreDownloadStart
    {
        add => PreDownloader.OnPreDownloadStart += value;
        remove => PreDownloader.OnPreDownloadStart -= value;
    }
    public event Action<long, long> OnPreDownloadProgress
    {
        add => PreDownloader.OnPreDownloadProgress += value;
        remove => PreDownloader.OnPreDownloadProgress -= value;
    }
    public event Action OnPreDownloadEnd
    {
        add => PreDownloader.OnPreDownloadEnd += value;
        remove => PreDownloader.OnPreDownloadEnd -= value;
    }

    /// <summary>Loads the manifest with this hash. When that can't be had, the player sees an alert and the result stays open.</summary>
    public IFuture<bool> Initialize(string hash)
    {
        AppAssetBundleLoader.Initialize(NetworkManager.GetAssetAbsoluteURL(), config => config.Retry = Retry.Auto(2));
        var result = new Future<bool>();
        AppAssetBundleLoader
            .LoadManifest(hash)
            .Observe(
                (manifest, error) =>
                {
                    if (error is not null)
                        AppGameScene.Alert(
                            AssetErrorUtil.GetErrorCode(error, ErrorCode.ASSET_MANIFET_LOAD_FAIL),
                            ErrorCode.ASSET_MANIFET_LOAD_FAIL
                        );
                    else
                        LoadCommon(manifest)
                            .ObserveSuccess(_ =>
                            {
                                Initialized = true;
                                result.Success(true);
                            });
                }
            );
        return result;
    }

    public LoadingContext<Holder> LoadBundle(string path)
    {
        foreach (var handler in m_LoadHandlers)
            handler.OnLoadBundle(path);
        return Watch(new BundleLoadingContext(path, "", m_LoadingConfig));
    }

    /// <summary>Returns whether the asset server has a bundle for this path.</summary>
    public bool IsListed(string path) =>
        m_Manifest?.GetAllAssetBundles().Contains(AppAssetBundleLoader.GetBundlePath(path)) == true;

    /// <summary>Loads the asset that is called like the file.</summary>
    public LoadingContext<T> Load<T>(string path)
        where T : class => Load<T>(path, Path.GetFileNameWithoutExtension(path));

    public LoadingContext<T> Load<T>(string path, string name)
        where T : class
    {
        foreach (var handler in m_LoadHandlers)
            handler.OnLoad(path, name);
        return Watch(new AssetLoadingContext<T>(path, name, m_LoadingConfig));
    }

    public LoadingContext<bool> LoadScene(string path, string sceneName)
    {
        foreach (var handler in m_LoadHandlers)
            handler.OnLoadScene(path, sceneName);
        return Watch(new SceneLoadingContext(path, sceneName, m_LoadingConfig));
    }

    /// <summary>Copies a template; its bundle stays loaded as long as the copy lives.</summary>
    public InstantiatingContext<T> Instantiate<T>(string path)
        where T : class => Load<T>(path).InstantiateAsOwner();

    public InstantiatingContext<T> Instantiate<T>(string path, Transform parent)
        where T : class => Load<T>(path).InstantiateAsOwner(parent);

    public IFuture<T> LoadSingle<T>(string path)
        where T : class => Load<T>(path).ToFuture();

    public IFuture<SpriteAtlas> LoadAtlas(AtlasType type)
    {
        var name = type.ToString();
        if (m_AtlasHolder.TryGetValue(name, out var atlas))
            return FutureHelper.Success(atlas);
        return Load<SpriteAtlas>($"Atlas/{name}/{name}", name)
            .ObserveSuccess(loaded => m_AtlasHolder.Set(name, loaded))
            .Protected();
    }

    public List<string> GetAtlasHolderAliveKeys() => m_AtlasHolder.GetAliveKeys();

    /// <summary>Returns the paths of all bundles in lower case; null before there is a manifest.</summary>
    public string[]? GetBundleNames() => m_BundlePaths?.Result;

    public void AddLoadHandler(IResourceLoadHandler handler) => m_LoadHandlers.Add(handler);

    public void RemoveLoadHandler(IResourceLoadHandler handler) => m_LoadHandlers.Remove(handler);

    /// <summary>Called before the game begins anew.</summary>
    public IEnumerator OnReboot()
    {
        Initialized = false;
        AbortWebImageDownloader();
        AbortWebVideoDownloader();
        yield return AppAssetBundleLoader.Abort().WaitForCompletion();
    }

    protected override void Init()
    {
        ServiceLocator<IResourceLoader>.Provide(this);
        m_LoadingConfig = new LoadingContextConfig
        {
            OnRetry = AskForRetry,
            OnError = AlertOnce,
            OnAutoRetry = next => Run(RetryLater(next)),
        };
        SyncLoad = new SyncLoadLocker();
        PreDownloader = new PreDownloader();
        m_webImageDownloader = CreateDownloader("Image");
        m_webVideoDownloader = CreateDownloader("Movie");
    }

    /// <summary>Unloads what nobody needs any more.</summary>
    protected override void OnFrame()
    {
        for (var i = m_WaitUnloadList.Count - 1; i >= 0; i--)
        {
            var context = m_WaitUnloadList[i];
            if (context.IsScheduleUnload && !context.CheckRelease())
                continue;
            context.TryUnload();
            m_WaitUnloadList.RemoveAt(i);
        }
    }

    T Watch<T>(T context)
        where T : ILoadingContext
    {
        m_WaitUnloadList.Add(context);
        return context;
    }

    IFuture<bool> LoadCommon(IManifest? manifest)
    {
        m_Manifest = manifest;
        if (manifest is not null)
            m_BundlePaths = Task.Run(() =>
                manifest
                    .GetAllAssetBundles()
                    .Where(name => !name.StartsWith(ForeignBundles, StringComparison.Ordinal))
                    .Select(BundleNameConversion.FromPath)
                    .ToArray()
            );
        return FutureHelper.Combine([
            LoadBundle(ShaderBundle).ObserveSuccess(holder => m_ShaderHolder = holder),
            LoadBundle(LiveAssetBundle).ObserveSuccess(holder => LiveAssetHolder = holder),
        ]);
    }

    /// <summary>One dialog answers all that have failed until it closes.</summary>
    void AskForRetry(ILoadingContext context, Exception error, Action<bool> answer)
    {
        if (!UIManager.IsValid())
        {
            answer(false);
            return;
        }
        m_RetryHandle.Add(answer);
        if (m_RetryHandle.Count > 1)
            return;
        UIManager
            .I.OpenErrorConfirm(
                AssetErrorUtil.GetErrorCode(error, ErrorCode.ASSET_LOAD_RETRAY),
                ErrorCode.ASSET_LOAD_RETRAY
            )
            .ObserveSuccess(retry =>
            {
                var waiting = m_RetryHandle.ToArray();
                m_RetryHandle.Clear();
                foreach (var handle in waiting)
                    handle(retry);
            });
    }

    void AlertOnce(ILoadingContext context, Exception error)
    {
        if (m_HasError)
            return;
        m_HasError = true;
        AppGameScene.Alert(AssetErrorUtil.GetErrorCode(error, ErrorCode.ASSET_LOAD_FAIL), ErrorCode.ASSET_LOAD_FAIL);
    }

    static IEnumerator RetryLater(Action next)
    {
        yield return WaitFor.RealSeconds(AutoRetrySeconds);
        next();
    }
}
