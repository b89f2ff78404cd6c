/*
 * Runs one bundle file through download, load and, if the load yields nothing, a limited second
 * try. LoadingImpl is stepped by Update: each pass calls Download, waits for isCached, then opens
 * the file at once or through a pending request. TryReload decides on another pass, and LoadFaild
 * ends the attempt. Subclasses only say how the cached file is opened, using assetBundleFilePath,
 * which is set when the download completes.
 */
using System.Collections;
using Quorix.FileDownload;

namespace Quorix.AssetBundles;

/// <summary>What is known of the file that is being loaded. A checked one is never loaded unchecked.</summary>
public enum LoadStatus
{
    /// <summary>
    /// The numbers matter: states up to RetryCrc load with the checksum, and adding one leads from
    /// a first try to its retry, 0 to 1 or 2 to 3.
    /// </summary>
    FirstCrc = 0,
    RetryCrc = 1,
    NoneCrc = 2,
    RetryNoneCrc = 3,
    Faild = 4,
}

/// <summary>Downloads the file unless it is cached, and loads it. A bad file is deleted and fetched once more.</summary>
public abstract class DownloadAndLoadRequestBase : LoadingMethod
{
    bool isCached;
    DownloadRequestContext? downloadContext;
    Pending<Bundle>? bundleLoadRequest;
    LoadStatus loadStatus;
    Bundle? syncLoadBundle;

    protected string assetBundleFilePath { get; private set; } = "";
    public override bool IsDownloading => !isCached;

    protected abstract Bundle? SyncLoad(uint crc);
    protected abstract Pending<Bundle>? CreateLoadRequest(uint crc);

    /// <summary>Returns whether a bad file is downloaded again in this state.</summary>
    protected virtual bool IsRetryableCrcLoad(LoadStatus status) => status == LoadStatus.FirstCrc;

    protected override IEnumerator LoadingImpl()
    {
        // With a checksum the states run FirstCrc, RetryCrc, Faild. Without one, NoneCrc goes
        // straight to Faild unless a subclass makes it retryable.
        loadStatus = Crc != 0 ? LoadStatus.FirstCrc : LoadStatus.NoneCrc;
        do
        {
            Download();
            while (!isCached)
                yield return null;

            var crc = loadStatus <= LoadStatus.RetryCrc ? Crc : 0;
            if (Loader.ForceSync)
                syncLoadBundle = SyncLoad(crc);
            else
            {
                bundleLoadRequest = CreateLoadRequest(crc);
                if (bundleLoadRequest is null)
                {
                    TriggerError(new FaildLoadFromFileException(Name));
                    yield break;
                }
                while (!bundleLoadRequest.IsDone)
                    yield return null;
            }
            var bundle = syncLoadBundle ?? bundleLoadRequest?.Result;
            // Cleared before the bundle is handed on, so that a later abort doesn't unload it and
            // another pass doesn't see an old result.
            syncLoadBundle = null;
            bundleLoadRequest = null;
            if (bundle is not null)
            {
                SetBundle(bundle);
                yield break;
            }
        } while (TryReload());
        LoadFaild();
    }

    protected override IEnumerator AbortImpl()
    {
        downloadContext?.Cancel();
        // A pending load is waited for, as its bundle can only be unloaded once it exists. The
        // stream is closed last, because the bundle reads through it.
        while (bundleLoadRequest is { IsDone: false })
            yield return null;
        bundleLoadRequest?.Result?.Unload(true);
        bundleLoadRequest = null;
        GetDisposable()?.Dispose();
    }

    void Download()
    {
        isCached = false;
        downloadContext = Downloader.Request(Path, Name, Hash, (int)Priority, false);
        downloadContext.Observe(
            (path, error) =>
            {
                if (error is FileDownloaderException failure)
                {
                    TriggerError(new AssetBundleDownloadException(Name, failure));
                    return;
                }
                isCached = true;
                assetBundleFilePath = path;
                // Goes on without waiting for the next frame. If the callback runs inside
                // Download, this call does nothing and the running step sees isCached itself.
                Update();
            }
        );
    }

    bool TryReload()
    {
        // Closes the stream before its file is deleted.
        GetDisposable()?.Dispose();
        // The second test holds whatever an override answers: from RetryCrc, one more step would
        // reach NoneCrc and load a checked file unchecked.
        if (!IsRetryableCrcLoad(loadStatus) || loadStatus is not (LoadStatus.FirstCrc or LoadStatus.NoneCrc))
            return false;
        loadStatus++;
        return TryDeleteFile();
    }

    void LoadFaild()
    {
        loadStatus = LoadStatus.Faild;
        // When the deletion fails, TryDeleteFile has already reported that error.
        if (TryDeleteFile())
            TriggerError(new FaildLoadFromFileException(Name));
    }

    bool TryDeleteFile()
    {
        try
        {
            Loader.DeleteCache(Name);
            return true;
        }
        catch (Exception error)
        {
            TriggerError(new DeleteFileException(Name, error));
            return false;
        }
    }
}

public sealed class LoadFromFileMethod : DownloadAndLoadRequestBase
{
    protected override Bundle? SyncLoad(uint crc) => Bundle.FromFile(assetBundleFilePath, crc, (long)Offset);

    protected override Pending<Bundle> CreateLoadRequest(uint crc) =>
        Bundle.FromFileLater(assetBundleFilePath, crc, (long)Offset);
}
