/*
 * Downloads a file through memory. Start clears the way on disk and sends the call, Downloading
 * polls it and hands the complete answer to the caching strategy, and Finish disposes the call.
 */
using System.Collections;

namespace Quorix.FileDownload;

/// <summary>Loads the whole response into memory before it is written. Its time-out counts from the start, whatever arrives.</summary>
public sealed class WWWCacheFileDownload : DownloadMethod
{
    WebCall? www;

    protected override void Start()
    {
        if (!TryDeleteCacheFile(info.RelativeFilePath) || !TryCreateDirectoryIfNeeded(info.RelativeFilePath))
            return;
        try
        {
            www = new WebCall(info.RequestUrl);
            WebRequestHelper.SetHandler(Downloader, www);
            www.Send();
        }
        catch (Exception error)
        {
            Failed(new CreateRequestException("failed create webrequest.", error));
        }
    }

    protected override IEnumerator Downloading()
    {
        while (!www!.IsDone)
        {
            if (CheckTimeOut())
            {
                Failed(new DownloadTimeOutException());
                yield break;
            }
            yield return null;
        }
        // Checked before writing, so that the answer of a failed call doesn't end up in the cache.
        if (www.Error is not null)
        {
            Failed(new WWWException(www));
            yield break;
        }
        try
        {
            // The strategy gets the version along with the bytes, so it can store both.
            Downloader.Caching.WriteFile(GetCreateFilePath(), info.Version, www.Answer.ToArray());
        }
        catch (Exception error)
        {
            Failed(new CreateFileException(error));
        }
    }

    protected override void Finish()
    {
        // The call is null if Start returned before creating it.
        www?.Dispose();
        www = null;
    }
}
