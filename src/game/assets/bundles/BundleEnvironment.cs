/*
 * Covers what differs between the places that bundles come from: names of manifests, addresses of
 * files, and the reading of assets and scenes. The loader passes itself into the calls, so these
 * classes keep no state of their own. The base class does the reading and leaves CreateUrl to its
 * subclasses: one addresses a server by path and version, the other the package by path alone.
 */
using System.Collections;

namespace Quorix.AssetBundles;

/// <summary>Where bundles come from, and how assets and scenes are read out of them.</summary>
public abstract class BundleEnvironment
{
    public virtual bool IsInitialized(AssetBundleLoaderImpl loader) => loader.HasValidManifest;

    /// <summary>Returns a handle that completes the load at once, or null.</summary>
    public virtual Holder? RequestEmptyHolder(string name) => null;

    public virtual bool RequireManifest() => true;

    public virtual string GetManifestName(AssetBundleLoaderImpl loader, string hash) =>
        hash + loader.Config.ManifestExt;

    /// <summary>Returns null when there is nothing of that type.</summary>
    public virtual object? LoadAsset(
        AssetBundleLoaderImpl loader,
        Bundle? bundle,
        string bundleName,
        string name,
        Type type
    )
    {
        if (bundle is null)
            return null;
        var asset = bundle.Load(name, type);
        OnLoadAsset(asset);
        return asset;
    }

    public virtual AssetLoading<object?> LoadAssetAsync(
        AssetBundleLoaderImpl loader,
        Bundle? bundle,
        string bundleName,
        string name,
        Type type
    )
    {
        if (bundle is null)
            return AssetLoading<object?>.Empty;
        var loading = new AssetLoading<object?>();
        // The loader runs the steps, so the loading returned may still be open.
        loader.Run(Load());
        return loading;

        IEnumerator Load()
        {
            var request = bundle.LoadLater(name, type);
            yield return request;
            // Ends before OnLoadAsset, so the hook sees no failed load.
            if (request.Error is not null)
            {
                loading.Fail(request.Error);
                yield break;
            }
            OnLoadAsset(request.Result);
            loading.Success(request.Result);
        }
    }

    public abstract string CreateUrl(AssetBundleLoaderImpl loader, string path, string hash);

    /// <summary>
    /// Runs after a load and before the caller gets the asset, which may be null; an override has
    /// to allow for that.
    /// </summary>
    protected virtual void OnLoadAsset(object? asset) { }

    public virtual bool LoadScene(
        AssetBundleLoaderImpl loader,
        Bundle? bundle,
        string bundleName,
        string sceneName,
        bool additive
    )
    {
        // A name that matches none of the bundle's scenes, or comes without a bundle, is passed on
        // as it is.
        EngineScene.Load(GetScenePath(bundle, sceneName), additive);
        return true;
    }

    /// <summary>Succeeds when the scene is there. Whoever waits for that goes on before it is drawn.</summary>
    public virtual AssetLoading<bool> LoadSceneAsync(
        AssetBundleLoaderImpl loader,
        Bundle? bundle,
        string bundleName,
        string sceneName,
        bool additive
    )
    {
        var loading = new AssetLoading<bool>();
        EngineScene.Load(GetScenePath(bundle, sceneName), additive).Done += request =>
        {
            if (request.Error is not null)
                loading.Fail(request.Error);
            else
                loading.Success(true);
        };
        return loading;
    }

    /// <summary>Returns the first of the bundle's scenes whose path ends with the name.</summary>
    public static string GetScenePath(Bundle? bundle, string name) =>
        bundle?.SceneNames.FirstOrDefault(path => path.EndsWith(name)) ?? name;

    protected static string Join(string start, string path)
    {
        // A path with a leading slash replaces the start; otherwise a slash is added where it is
        // missing. "a" and "b" give "a/b", as do "a/" and "b", while "a" and "/b" give "/b".
        if (path.StartsWith('/'))
            return path;
        return start == "" || start.EndsWith('/') ? start + path : $"{start}/{path}";
    }
}

public abstract class FileBundleEnvironment : BundleEnvironment;

/// <summary>Takes bundles from the asset server.</summary>
public sealed class NetworkBundleEnvironment : FileBundleEnvironment
{
    public override string CreateUrl(AssetBundleLoaderImpl loader, string path, string hash)
    {
        if (hash == "" && loader.GetManifest() is { } manifest)
            hash = manifest.GetAssetBundleVersion(path);
        // The version goes into the query, so two versions of a bundle have different addresses:
        // "ui.ab" in version 12 under "base" gives "base/ui.ab?v=12".
        return $"{Join(loader.Config.AssetBaseUrl, path)}?v={hash}";
    }
}

/// <summary>Takes bundles from the program's own package.</summary>
public sealed class StreamingAssetBundleEnvironment : FileBundleEnvironment
{
    /// <summary>
    /// Ignores the version and names the manifest after the platform: a prefix "win/" loses its
    /// last character, and the bundle extension follows. The prefix must not be empty, or the slice
    /// throws.
    /// </summary>
    public override string GetManifestName(AssetBundleLoaderImpl loader, string hash) =>
        loader.Config.PlatformPrefix[..^1] + loader.Config.BundleExt;

    public override string CreateUrl(AssetBundleLoaderImpl loader, string path, string hash) =>
        Join(
            GetStreamingAssetBaseUrl(loader) + loader.Config.StreamingAssetsPrefix + loader.Config.PlatformPrefix,
            path
        );

    public string GetStreamingAssetBaseUrl(AssetBundleLoaderImpl loader) =>
        $"jar:file://{AppContext.BaseDirectory}!/assets/";
}
