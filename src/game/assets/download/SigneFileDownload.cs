/*
 * Variant of the streaming download that sends a cookie with each request. The base class drives
 * the sequence, and this class replaces its steps for preparing, sending and placing the file.
 */
using Quorix.FileDownload;

namespace Brevant;

/// <summary>For files that need a signed access: the request carries the cookie that the function gives at that moment.</summary>
public sealed class SigneFileDownload : WebRequestCacheFileDownload
{
    Func<string>? cookie;

    /// <summary>
    /// The outer call binds the cookie function; the returned factory makes a new object per call,
    /// because each holds the state of one transfer.
    /// </summary>
    public static Func<DownloadMethod> Method(Func<string> cookie) =>
        () =>
        {
            var method = new SigneFileDownload();
            method.SetCookie(cookie);
            return method;
        };

    public void SetCookie(Func<string> cookie) => this.cookie = cookie;

    public override float GetProgress() => webRequest?.Progress ?? 0;

    protected override WebCall Send(Uri uri, string cachePath)
    {
        var request = new WebCall(uri.AbsoluteUri) { ToFile = cachePath };
        if (cookie is not null)
            request.SetHeader("Cookie", cookie());
        // Header and handler must both be set before Send.
        WebRequestHelper.SetHandler(Downloader, request);
        return request.Send();
    }

    protected override void Place(string temporary, string path) => File.Move(temporary, path, overwrite: true);

    /// <summary>
    /// Skips the shared lock, so these preparations can overlap.
    /// </summary>
    protected override void Prepare() => PrepareAlone();
}
