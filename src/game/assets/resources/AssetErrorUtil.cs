/*
 * Packs the kind of failure and its codes into one number, which is added to the caller's base
 * code. `GetErrorCode` chooses by exception type, and a bundle error that wraps a download error
 * counts as the download error.
 */
using Quorix.AssetBundles;
using Quorix.FileDownload;

namespace Brevant.Assets;

/// <summary>Turns a failed load or download into the number that the player sees and the support asks for.</summary>
public static class AssetErrorUtil
{
    const int BundleErrors = 1000,
        HttpErrors = 2000,
        DownloadErrors = 3000,
        CodeFactor = 100;

    public static ErrorCode GetErrorCode(Exception? exception, ErrorCode baseErrorCode)
    {
        switch (exception)
        {
            case AssetBundleLoaderException bundleError:
                return baseErrorCode + GetSubErrorCode(bundleError);
            case FileDownloaderException downloadError:
                return baseErrorCode + GetSubErrorCode(downloadError);
        }
        // Null ends up here too; the base code then goes out with nothing added.
        AppLog.Asset.Error("unknown error code {0}", exception);
        return baseErrorCode;
    }

    public static int GetSubErrorCode(AssetBundleLoaderException error) =>
        error is AssetBundleDownloadException download
            ? GetSubErrorCode(download.DownloadException)
            : BundleErrors + error.ErrorCode * CodeFactor + error.SubErrorCode;

    /// <summary>
    /// An HTTP error with sub code 404 gives 2000 + 404 = 2404; another error with code 3 and sub
    /// code 5 gives 3000 + 3 * 100 + 5 = 3305.
    /// </summary>
    public static int GetSubErrorCode(FileDownloaderException error) =>
        error.ErrorCode == FileDownloaderException.ERROR_CODE_HTTP
            ? HttpErrors + error.SubErrorCode
            : DownloadErrors + error.ErrorCode * CodeFactor + error.SubErrorCode;
}
