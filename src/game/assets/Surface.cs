// Public members that the application's spine is written against; a type leaves this file when it gets its body.
using System.Collections;
using Quorix;

namespace Brevant;

/// Loads assets from bundles by path. They stay as long as somebody who loaded them.
public class ResourceManager : Singleton<ResourceManager>
{
    public bool Initialized => false;
    /// With the manifest of this hash.
    public IFuture<bool> Initialize(string hash) => throw null!;
    /// While it is locked, loads don't wait for other loads.
    public SimpleLocker SyncLoadLocker { get; } = new();
    public LoadingContext<T> Load<T>(string path, string? name = null) where T : class => throw null!;
    public LoadingContext<bool> LoadScene(string path, string sceneName) => throw null!;
    public IEnumerator OnReboot() { yield break; }
}

/// A load that begins when somebody asks for its result.
public class LoadingContext<T>
{
    /// The future fails for the caller, and the player sees no dialog.
    public IFuture<T> ManualHandling() => throw null!;
    public IFuture<T> ToFuture() => throw null!;
}

/// Gives screens the atlases that they ask for.
public class AtlasBinder : IDisposable
{
    public bool IsBinding => false;
    public IWait BindingYieldInstruction => WaitFor.While(() => IsBinding);
    public IFuture<bool> Completed => FutureHelper.Successed;
    public void Update() { }
    public void Dispose() { }
}

public static class PreDownloader
{
    public enum ConfirmResult { Download = 0, NotDownload = 1, Cancel = 2 }

    public static IFuture<ConfirmResult> PreDownloadConfirm(string[] names, bool cancelable, bool forceNotConfirm) => throw null!;
    public static IFuture<bool> PreDownloadImpl(string[] names) => throw null!;
}

public static class AppAssetBundleLoader
{
    public static IFuture RemoveCacheFile() => throw null!;
}
