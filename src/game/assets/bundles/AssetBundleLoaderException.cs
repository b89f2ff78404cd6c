/*
 * Classifies bundle failures by an error code, a sub-code and a level, so that handlers can decide
 * on them without knowing the concrete type. The base class supplies the defaults, the abstract
 * classes below it fix the code for loading and for file errors, and the sealed ones add the
 * sub-code or level. Download failures take their details from the downloader's exception.
 */
using Quorix.FileDownload;

namespace Quorix.AssetBundles;

/// <summary>Why a bundle couldn't be loaded: the codes become the number that the player sees.</summary>
public abstract class AssetBundleLoaderException(string name, string? message, Exception? innerException = null)
    : Exception($"{name} : {message}", innerException)
{
    /// <summary>
    /// Ordered by severity, with the ignorable level below zero; `IsIgnorable` tests for exactly
    /// that value.
    /// </summary>
    public const int ERROR_LEVEL_IGNORABLE = -1,
        ERROR_LEVEL_LOW = 0,
        ERROR_LEVEL_NORMAL = 1,
        ERROR_LEVEL_HIGH = 5,
        ERROR_LEVEL_FATAL = 10;
    public const int ERROR_CODE_UNKNOWN = 0,
        ERROR_CODE_ABORT = 1,
        ERROR_CODE_DOWNLOAD = 2,
        ERROR_CODE_LOAD = 3,
        ERROR_CODE_IO = 4;

    public string AssetBundleName { get; } = name;

    /// <summary>True for loads that the game has cancelled itself, as when it returns to the title: they are no errors.</summary>
    internal static bool IsIgnorable(Exception? error) =>
        error is AssetBundleLoaderException { ErrorLevel: ERROR_LEVEL_IGNORABLE };

    /// <summary>True when another attempt may help.</summary>
    public virtual bool IsRetryable => false;
    public virtual int ErrorCode => ERROR_CODE_UNKNOWN;
    public virtual int SubErrorCode => 0;
    /// <summary>
    /// Subclasses that don't override this, such as `NoManifestException`, count as high.
    /// </summary>
    public virtual int ErrorLevel => ERROR_LEVEL_HIGH;
}

public sealed class AbortLoadingException(string name) : AssetBundleLoaderException(name, "avort loading request.")
{
    public override int ErrorCode => ERROR_CODE_ABORT;
    /// <summary>
    /// This level makes `IsIgnorable` true, so a cancelled load isn't taken for a failure.
    /// </summary>
    public override int ErrorLevel => ERROR_LEVEL_IGNORABLE;
}

public sealed class AssetBundleDownloadException(string name, FileDownloaderException error)
    : AssetBundleLoaderException(name, error.Message, error)
{
    public FileDownloaderException DownloadException { get; } = error;
    public override bool IsRetryable => DownloadException.IsRetryable;
    public override int ErrorCode => ERROR_CODE_DOWNLOAD;
    /// <summary>
    /// Packs two codes into one number: code 3 with sub-code 404 gives 30404. The parts can be told
    /// apart only while the inner sub-code stays between 0 and 9999.
    /// </summary>
    public override int SubErrorCode => DownloadException.ErrorCode * 10000 + DownloadException.SubErrorCode;
    /// <summary>
    /// Taken from the downloader, so a download error with the ignorable level is ignorable here
    /// too.
    /// </summary>
    public override int ErrorLevel => DownloadException.ErrorLevel;
}

public abstract class LoadAssetBundleException(string name, string? message, Exception? innerException = null)
    : AssetBundleLoaderException(name, message, innerException)
{
    /// <summary>
    /// Sub-codes are unique only within one error code: 11 means a missing manifest here, but a
    /// failed deletion under `ERROR_CODE_IO`.
    /// </summary>
    public const int SUB_ERROR_CODE_NO_MANIFEST = 11,
        SUB_ERROR_CODE_LOAD_FLOM_FILE_ASYNC = 21;

    public override int ErrorCode => ERROR_CODE_LOAD;
}

public sealed class NoManifestException(string name) : LoadAssetBundleException(name, "no manifest.")
{
    public override int SubErrorCode => SUB_ERROR_CODE_NO_MANIFEST;
}

public sealed class FaildLoadFromFileException(string name)
    : LoadAssetBundleException(name, $"faild AssetBundle.LoadFromFileAsync, AssetBundleName - {name}")
{
    public override int SubErrorCode => SUB_ERROR_CODE_LOAD_FLOM_FILE_ASYNC;
    public override int ErrorLevel => ERROR_LEVEL_FATAL;
}

public abstract class AssetBundleLoaderIOException(string name, string? message, Exception? innerException = null)
    : AssetBundleLoaderException(name, message, innerException)
{
    public const int SUB_ERROR_CODE_DELETE_FILE = 11;

    public override int ErrorCode => ERROR_CODE_IO;
    public override int ErrorLevel => ERROR_LEVEL_FATAL;
}

public sealed class DeleteFileException(string name, Exception error)
    : AssetBundleLoaderIOException(name, error.Message, error)
{
    public override int SubErrorCode => SUB_ERROR_CODE_DELETE_FILE;
}
