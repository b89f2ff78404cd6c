/*
 * Downloads single pictures and films into a local cache and hands them to callbacks, each request
 * as its own coroutine. A picture is requested once and decoded into a texture; a film is handed
 * over as a file path and may be tried again after asking the player. The two kinds have separate
 * downloaders, so that either can be aborted alone. `Init` creates both, which has to happen
 * before the first request.
 */
using System.Collections;
using Brevant.Assets;
using Brevant.Net;
using Quorix;
using Quorix.FileDownload;
using Quorix.FutureEx;

namespace Brevant;

// Pictures and films that lie on the servers by themselves, each kept on this machine by its version.
public sealed partial class ResourceManager
{
    const string ImageFolder = "/web/img/";
    const string MovieFolder = "m/";
    const int VideoAttempts = 3;
    const double SecondsBeforeSign = 0.5;

    FileDownloader? m_webImageDownloader;
    FileDownloader? m_webVideoDownloader;

    /// <summary>Downloads a picture, which belongs to the caller.</summary>
    public RunningTask RequestWebImage(
        string path,
        int version,
        Action<Texture?> onLoaded,
        Action<Exception>? onError
    ) => Run(LoadWebImage(path, version, onLoaded, onError));

    /// <summary>The film's file on this machine. It tries three times, with a question to the player in between; with `onError` only once, since the caller can do without the film.</summary>
    public void RequestWebVideo(Movie movie, Action<string> onLoaded, Action<Exception>? onError = null) =>
        Run(LoadWebVideo(movie, onLoaded, onError));

    public void AbortWebImageDownloader() => m_webImageDownloader?.Abort();

    public void AbortWebVideoDownloader() => m_webVideoDownloader?.Abort();

    static FileDownloader CreateDownloader(string directory)
    {
        var config = FileDownloaderConfig.CreateDefault(false);
        config.Directory = directory;
        return new FileDownloader(config);
    }

    IEnumerator LoadWebImage(string path, int version, Action<Texture?> onLoaded, Action<Exception>? onError)
    {
        // For a path under `/web/img/` this cuts an `/assets` directly in front of it; other
        // addresses stay as they are.
        var url = $"{WebRequestImage.Join(NetworkManager.GetImageAbsoluteURL(), path)}?v={version}".Replace(
            "/assets" + ImageFolder,
            ImageFolder
        );
        // Path `/web/img/banner/a.png` with version 3 is requested as `banner/a` with version
        // `3.png`: the extension moves from the name to the version.
        var request = m_webImageDownloader!.Request(
            url,
            Path.ChangeExtension(path.Replace(ImageFolder, ""), null).TrimStart('/'),
            version + Path.GetExtension(path),
            (int)Priority.Low
        );
        yield return request;
        if (!request.IsSucceeded)
        {
            // Reports both: why the download failed, and that there is no file.
            onError?.Invoke(request.Error!);
            // `onError` thus runs twice for one failure, and a handler has to cope with that.
            onError?.Invoke(new Exception("localFilePath is NullOrEmpty."));
            yield break;
        }
        // Reading and decoding run on a pool thread, so that a large picture doesn't hold up the
        // frame.
        var reading = Task.Run(() => Texture.Decode(File.ReadAllBytes(request.Value)));
        yield return reading;
        onLoaded(reading.Result);
    }

    IEnumerator LoadWebVideo(Movie movie, Action<string> onLoaded, Action<Exception>? onError)
    {
        var file = MovieUtility.ConvertMovieFilePath(movie.Name);
        var url = $"{NetworkManager.GetAssetAbsoluteURL()}{MovieFolder}{file}?v={movie.Version}";
        // The loop has no bound of its own, since the body returns or continues. If the player
        // agrees each time, failures 1 and 2 lead to a question and failure 3 to the alert.
        for (var attempt = 1; ; attempt++)
        {
            var request = m_webVideoDownloader!.Request(
                url,
                MovieFolder + Path.ChangeExtension(file, null),
                movie.Version + Path.GetExtension(file),
                (int)Priority.Low
            );
            yield return WaitWithSign(request);
            if (request.IsSucceeded)
            {
                onLoaded(request.Value);
                yield break;
            }
            // Comes before the count, so a caller with `onError` gets the first failure and the
            // player sees neither question nor alert.
            if (onError is not null)
            {
                onError(request.Error!);
                yield break;
            }
            if (attempt == VideoAttempts)
            {
                AppLog.Asset.Error("predownload error  url:{0}\nmessage :{1}", url, request.Error);
                AppGameScene.Alert(
                    AssetErrorUtil.GetErrorCode(request.Error, ErrorCode.ASSET_MOVIE_DOWNLOAD_FAIL),
                    ErrorCode.ASSET_MOVIE_DOWNLOAD_FAIL
                );
                yield break;
            }
            AppLog.Asset.Error("WebVideo error  url:{0}\nmessage :{1}", url, request.Error);
            var again = UIManager.I.OpenErrorConfirm(
                AssetErrorUtil.GetErrorCode(request.Error, ErrorCode.ASSET_MOVIE_DOWNLOAD_RETRY),
                ErrorCode.ASSET_MOVIE_DOWNLOAD_RETRY
            );
            yield return again.WaitForCompletion();
            if (again.Value)
                continue;
            // The player declined: the game goes back to the title and `onLoaded` isn't called.
            PreDownloader.ReturnToTitle();
            yield break;
        }
    }

    /// <summary>Waits for a download, and shows the busy sign once it takes a while.</summary>
    static IEnumerator WaitWithSign(DownloadRequestContext request)
    {
        var start = Clock.RealTime;
        IDisposable? sign = null;
        while (!request.IsCompleted)
        {
            // A download of 0.3 seconds shows no sign, one of 2 seconds shows it after about 0.5.
            // Once there is a sign, the null check keeps a second from being opened.
            if (sign is null && Clock.RealTime - start > SecondsBeforeSign && UIManager.IsValid())
                sign = UIManager.I.Indicator?.ShowConnecting(false);
            yield return null;
        }
        // Runs however the download ended, or the sign would stay up after a failure.
        sign?.Dispose();
    }
}
