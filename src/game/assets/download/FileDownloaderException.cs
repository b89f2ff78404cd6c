/*
 * Classifies the failures of a download, so that callers can react to numbers instead of messages.
 * The base class gives defaults: unknown code, sub-code 0, high level, no retry. Subclasses
 * override what differs, and those for disk errors share one code and are told apart by their
 * sub-code. The place that throws often doesn't know the request, so SetRequestInfo adds it
 * afterwards.
 */
namespace Quorix.FileDownload;

/// <summary>Why a download failed: `ErrorCode` and `SubErrorCode` become the number that the player sees.</summary>
public class FileDownloaderException(string? message, Exception? innerException = null)
    : Exception(message, innerException)
{
    /// <summary>
    /// Ordered by severity, so levels can be compared; a subclass that sets none counts as
    /// ERROR_LEVEL_HIGH.
    /// </summary>
    public const int ERROR_LEVEL_IGNORABLE = -1,
        ERROR_LEVEL_LOW = 0,
        ERROR_LEVEL_NORMAL = 1,
        ERROR_LEVEL_HIGH = 5,
        ERROR_LEVEL_FATAL = 10;
    public const int ERROR_CODE_UNKNOWN = 0,
        ERROR_CODE_ABORT = 1,
        ERROR_CODE_TIMEOUT = 2,
        ERROR_CODE_HTTP = 3,
        ERROR_CODE_IO = 4,
        ERROR_CODE_REQUEST = 5;

    /// <summary>
    /// Both stay null until SetRequestInfo is called.
    /// </summary>
    public string? RelativeFilePath { get; private set; }
    public string? RequestUrl { get; private set; }

    /// <summary>True when another attempt may help.</summary>
    public virtual bool IsRetryable => false;
    public virtual int ErrorCode => ERROR_CODE_UNKNOWN;
    public virtual int SubErrorCode => 0;
    public virtual int ErrorLevel => ERROR_LEVEL_HIGH;

    public void SetRequestInfo(DownloadRequestInfo info)
    {
        RelativeFilePath = info.RelativeFilePath;
        RequestUrl = info.RequestUrl;
    }
}

/// <summary>
/// PreDownloader ends without an alert or another attempt when it meets this type.
/// </summary>
public sealed class AbortRequestException() : FileDownloaderException("Abort Download Request")
{
    public override int ErrorCode => ERROR_CODE_ABORT;
    public override int ErrorLevel => ERROR_LEVEL_IGNORABLE;
}

public sealed class DownloadTimeOutException() : FileDownloaderException("Time Out")
{
    public override bool IsRetryable => true;
    public override int ErrorCode => ERROR_CODE_TIMEOUT;
    public override int ErrorLevel => ERROR_LEVEL_LOW;
}

/// <summary>The server refused, or nothing answered: then the response code is 0.</summary>
public sealed class WebRequestException(int responseCode, string? error)
    : FileDownloaderException($"responseCode({responseCode}), {error}")
{
    /// <summary>
    /// Copies status and error text out of the call, so the exception stays usable after the
    /// download has disposed it. A status of 404 gives ErrorCode 3, SubErrorCode 404 and a message
    /// that begins with "responseCode(404)".
    /// </summary>
    public WebRequestException(WebCall request)
        : this(request.Status, request.Error) { }

    public override bool IsRetryable => true;
    public override int ErrorCode => ERROR_CODE_HTTP;
    public override int SubErrorCode => responseCode;
    public override int ErrorLevel => ERROR_LEVEL_NORMAL;
}

/// <summary>The same for downloads that pass through memory.</summary>
public sealed class WWWException(WebCall www) : FileDownloaderException(www.Error)
{
    public override bool IsRetryable => true;
    public override int ErrorCode => ERROR_CODE_HTTP;
    /// <summary>
    /// An initializer, not a getter body: the status is read once at construction. A body would
    /// keep the call and read it after its disposal.
    /// </summary>
    public override int SubErrorCode { get; } = www.Status;
    public override int ErrorLevel => ERROR_LEVEL_NORMAL;
}

/// <summary>
/// Keeps the default of no retry, since the same URL or path would fail in the same way.
/// </summary>
public sealed class CreateRequestException(string message, Exception innerException)
    : FileDownloaderException(message, innerException)
{
    public override int ErrorCode => ERROR_CODE_REQUEST;
}

/// <summary>
/// Without a message of its own it shows that of the inner exception, which therefore must not be
/// null. The subclasses below all rely on this.
/// </summary>
public class FileDownloaderIOException(Exception innerException, string? message = null)
    : FileDownloaderException(message ?? innerException.Message, innerException)
{
    /// <summary>
    /// The tens digit groups the operations: 1 for deleting, 2 for creating, 3 for moving.
    /// </summary>
    public const int SUB_ERROR_CODE_DELETE_FILE = 11,
        SUB_ERROR_CODE_DELETE_DIRECTORY = 12,
        SUB_ERROR_CODE_CREATE_FILE = 21,
        SUB_ERROR_CODE_CREATE_DIRECTORY = 22,
        SUB_ERROR_CODE_MOVE = 31;

    public override int ErrorCode => ERROR_CODE_IO;
    public override int ErrorLevel => ERROR_LEVEL_FATAL;
}

public sealed class DeleteFileException(Exception innerException) : FileDownloaderIOException(innerException)
{
    public override int SubErrorCode => SUB_ERROR_CODE_DELETE_FILE;
}

public sealed class DeleteDirectoryException(Exception innerException) : FileDownloaderIOException(innerException)
{
    public override int SubErrorCode => SUB_ERROR_CODE_DELETE_DIRECTORY;
}

public sealed class CreateFileException(Exception innerException) : FileDownloaderIOException(innerException)
{
    public override int SubErrorCode => SUB_ERROR_CODE_CREATE_FILE;
}

public sealed class CreateDirectoryException(Exception innerException) : FileDownloaderIOException(innerException)
{
    public override int SubErrorCode => SUB_ERROR_CODE_CREATE_DIRECTORY;
}

public sealed class MoveFileException(Exception innerException) : FileDownloaderIOException(innerException)
{
    public override int SubErrorCode => SUB_ERROR_CODE_MOVE;
}
