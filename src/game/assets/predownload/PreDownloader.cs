using System.Collections;
using Brevant.Assets;
using Brevant.Net;
using Quorix;
using Quorix.AssetBundles;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>
/// Fetches what a scene needs in one go. It asks the player when that is much, shows how far it is, and offers another attempt when it fails.
/// A player who declines that, or a third failure, leads back to the title; the result then stays open.
/// </summary>
public sealed class PreDownloader
{
    public enum Result
    {
        Download = 0,
        NotDownload = 1,
        Cancel = 2,
    }

    public const string AssetPathFirstBegin = "UI/UIPreDownloadBeginDialogFirst";
    public const string AssetPathAllBegin = "UI/UIPreDownloadBeginDialogAll";

    const int Attempts = 3;

    /// <summary>The player isn't asked about downloads up to this size.</summary>
    public static long QuietBytes { get; set; } = 2 * 1024 * 1024;

    /// <summary>Running downloads, with the bytes that earlier attempts have fetched.</summary>
    readonly List<(PreDownloadContext Context, long Before)> m_Running = [];

    /// <summary>Raised when the first of several simultaneous downloads starts.</summary>
    public event Action? OnPreDownloadStart;

    /// <summary>The downloaded bytes and the total.</summary>
    public event Action<long, long>? OnPreDownloadProgress;
    public event Action? OnPreDownloadEnd;

    /// <summary>True when something was downloaded; false when nothing was missing, or the player declined.</summary>
    public IFuture<bool> PreDownload(string[] names, bool cancelable = false, bool isForceNotConfirm = false) =>
        PreDownloadConfirm(names, out _, cancelable, isForceNotConfirm)
            .Concat(result => result == Result.Download ? PreDownloadImpl(names) : FutureHelper.Success(false))
            .Expand();

    /// <summary>Whether to download; `size` is how much is missing.</summary>
    public IFuture<Result> PreDownloadConfirm(
        string[] names,
        out long size,
        bool cancelable = false,
        bool isForceNotConfirm = false,
        bool isFirstPreDownload = false,
        bool isAllPreDownload = false
    )
    {
        size = AppAssetBundleLoader.GetPreDownloadSize(names);
        if (size <= 0)
            return FutureHelper.Success(Result.NotDownload);
        // The player is always asked before he downloads everything. That takes minutes even from his own machine, which makes much of it only then.
        if (size <= QuietBytes && !isAllPreDownload || isForceNotConfirm)
            return FutureHelper.Success(Result.Download);
        return Ask(AppTextManager.FormatBytes(size), cancelable, isFirstPreDownload, isAllPreDownload);
    }

    /// <summary>Asks whether to download. The size doesn't include films.</summary>
    public IFuture<Result> PreDownloadConfirm(
        string[] names,
        Movie[] movies,
        out long size,
        bool cancelable = false,
        bool isForceNotConfirm = false,
        bool isFirstPreDownload = false,
        bool isAllPreDownload = false
    ) => PreDownloadConfirm(names, out size, cancelable, isForceNotConfirm, isFirstPreDownload, isAllPreDownload);

    /// <summary>Downloads without asking the player.</summary>
    public IFuture<bool> PreDownloadImpl(string[] names) =>
        Future.StartCoroutine<bool>(ResourceManager.I, future => Download(names, future));

    public IFuture<bool> PreDownloadImpl(string[] names, Movie[] movies) =>
        Future.StartCoroutine<bool>(ResourceManager.I, future => Download(names, movies, future));

    static IFuture<Result> Ask(string size, bool cancelable, bool isFirst, bool isAll)
    {
        var texts = MessageDataManager.I;
        var description = texts.GetMessage(MessageId.CommonData.PreDownloadDiscription);
        string message,
            subMessage,
            subMessage2;
        string? template = null;
        if (isFirst || isAll)
        {
            message = string.Format(texts.GetMessage(MessageId.CommonData.FirstPreDownloadBeginDialogMessage), size);
            subMessage = description;
            subMessage2 = isFirst ? texts.GetMessage(MessageId.CommonData.FirstPreDownloadBeginDialogSubMessage) : "";
            template = isAll ? AssetPathAllBegin : AssetPathFirstBegin;
        }
        else
        {
            message = texts.GetMessage(MessageId.CommonData.PreDownloadBeginDialogMessage);
            subMessage = string.Format(texts.GetMessage(MessageId.CommonData.PreDownloadSizeMessageFormat), size);
            subMessage2 = description;
        }
        return cancelable
            ? UIManager
                .I.OpenSystemConformUniqueAsset("", message, subMessage, subMessage2, template)
                .Concat(yes => yes ? Result.Download : Result.Cancel)
            : UIManager
                .I.OpenSystemDialogUniqueAsset("", message, subMessage, subMessage2, template)
                .Concat(_ => Result.Download);
    }

    IEnumerator Download(string[] names, IFuture<bool> future)
    {
        var total = 0L;
        for (var attempt = 1; ; attempt++)
        {
            var ctx = AppAssetBundleLoader.PreDownload(names);
            total = Math.Max(total, ctx.TotalSize);
            // The bar goes on from what earlier attempts have fetched.
            m_Running.Add((ctx, total - ctx.TotalSize));
            if (m_Running.Count == 1)
                OnPreDownloadStart?.Invoke();
            while (!ctx.Completed)
            {
                OnPreDownloadProgress?.Invoke(
                    m_Running.Sum(one => one.Context.CurrentSize + one.Before),
                    m_Running.Sum(one => one.Context.TotalSize + one.Before)
                );
                yield return null;
            }
            m_Running.RemoveAll(one => one.Context == ctx);
            if (m_Running.Count == 0)
                OnPreDownloadEnd?.Invoke();
            if (ctx.Succeeded)
            {
                future.Success(true);
                yield break;
            }
            // The callers have returned to the title.
            if (ctx.Exception is Quorix.FileDownload.AbortRequestException)
                yield break;
            LogFailure(ctx);
            if (attempt == Attempts)
            {
                AppGameScene.Alert(
                    AssetErrorUtil.GetErrorCode(ctx.Exception, ErrorCode.ASSET_PREDOWNLOAD_FAIL),
                    ErrorCode.ASSET_PREDOWNLOAD_FAIL
                );
                yield break;
            }
            var again = UIManager.I.OpenErrorConfirm(
                AssetErrorUtil.GetErrorCode(ctx.Exception, ErrorCode.ASSET_PREDOWNLOAD_RETRAY),
                ErrorCode.ASSET_PREDOWNLOAD_RETRAY
            );
            yield return again.WaitForCompletion();
            if (again.Value)
                continue;
            ReturnToTitle();
            yield break;
        }
    }

    IEnumerator Download(string[] names, Movie[] movies, IFuture<bool> future)
    {
        yield return Download(names, new Future<bool>());
        foreach (var movie in movies)
        {
            yield return WaitFor.Callback(done => ResourceManager.I.RequestWebVideo(movie, _ => done()));
        }
        future.Success(true);
    }

    internal static void ReturnToTitle() =>
        UIManager
            .I.OpenSystemDialog("", MessageId.CommonData.ReturnToTitleDialogMessage)
            .ObserveComplete(AppGameScene.ReturnTitle);

    static void LogFailure(PreDownloadContext ctx) =>
        AppLog.Asset.Error(
            "predownload error  url:{0}\nmessage :{1}",
            (ctx.Exception as Quorix.FileDownload.FileDownloaderException)?.RequestUrl,
            ctx.Exception
        );
}
