/*
 * Builds calls that write to a file, gives them the downloader's certificate handler before they
 * are sent, and disposes them.
 */
namespace Quorix.FileDownload;

/// <summary>Requests whose answer goes straight into a file.</summary>
public static class WebRequestHelper
{
    /// <summary>
    /// Throws on a relative or malformed URL, since this Uri constructor accepts absolute ones
    /// only.
    /// </summary>
    public static WebCall SendRequest(FileDownloader downloader, string url, string cachePath) =>
        SendRequest(downloader, new Uri(url), cachePath);

    public static WebCall SendRequest(FileDownloader downloader, Uri uri, string cachePath)
    {
        var request = new WebCall(uri.AbsoluteUri) { ToFile = cachePath };
        SetHandler(downloader, request);
        return request.Send();
    }

    public static void SetHandler(FileDownloader downloader, WebCall request) =>
        request.Certificate = downloader.CertificateHandler;

    public static void Abort(WebCall request) => request.Dispose();
}
