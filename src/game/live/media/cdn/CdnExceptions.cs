/*
 * Exceptions for failures in loading and playing a live's files. Each adds what it knows, such as
 * the owner, request type, HTTP status or reason, to a fixed base, so that the error code alone
 * tells where a request failed. The two that carry an owner ask CdnErrors whether it is a realtime
 * one and are rejoinable only then. The recording's own errors aren't rejoinable, while a
 * broadcast's timeout is.
 */
using Quorix.FileDownload;

namespace Quorix.Pelloma.CDN;

/// <summary>Thrown when a live's files can't be loaded. The error code shown to the player identifies the request.</summary>
public sealed class CdnClientException(CdnClient.OwnerType owner, CdnClientException.Reason reason)
    : ConnectionException($"{owner}:cdn exception {reason}")
{
    public enum Reason
    {
        AlreadyDisposed = 1,
    }

    public override int BaseErrorCode => 602000;
    /// <summary>
    /// For an owner whose number is 2, AlreadyDisposed gives 602000 + 20000 + 1 = 622001.
    /// </summary>
    public override int ErrorCode => BaseErrorCode + CdnErrors.PerOwner * (int)owner + (int)reason;
    public override bool Rejoinable => CdnErrors.IsRealtime(owner);
}

public sealed class CdnClientWebRequestException(
    CdnClient.OwnerType owner,
    CdnClient.RequestType requestType,
    int responseCode,
    string? error
) : ConnectionException($"{owner}:{error}")
{
    public CdnClient.OwnerType Owner => owner;
    public CdnClient.RequestType RequestType => requestType;

    /// <summary>The HTTP status, or 0 without an answer.</summary>
    public int ResponseCode => responseCode;
    /// <summary>
    /// Steps of 1000 per request type leave room for a three-digit status: owner 0, type 1 and
    /// status 404 give 604404. Without an answer the error code is this base itself.
    /// </summary>
    public override int BaseErrorCode => 603000 + 1000 * (int)requestType + CdnErrors.PerOwner * (int)owner;
    public override int ErrorCode => BaseErrorCode + responseCode;
    public override bool Rejoinable => CdnErrors.IsRealtime(owner);
}

/// <summary>A broadcast has stopped without an end.</summary>
public sealed class RealtimeCdnException(RealtimeCdnException.Reason reason)
    : ConnectionException($"cdn disconnected {reason}")
{
    public enum Reason
    {
        PlayListUpdateTimeout = 1,
    }

    public override int ErrorCode => 621000 + (int)reason;
    public override bool Rejoinable => true;
}

/// <summary>A recording can't be played, or not from there.</summary>
public sealed class ArchiveCdnException(ArchiveCdnException.Reason reason, string? detail = null)
    : ConnectionException($"cdn archive error {reason}" + (detail is null ? "" : $" : {detail}"))
{
    public enum Reason
    {
        AlreadySeeking = 1,
        SeekLoadSegment = 2,
        SeekDeserialize = 3,
        PlaySeekCdnSegment = 4,
        NotFoundSeekIndex = 5,
        NotIndexInfos = 6,
        PlayerDeserialize = 7,
    }

    public override int ErrorCode => 631000 + (int)reason;
    public override bool Rejoinable => false;
}

/// <summary>A file of a recording can't be loaded.</summary>
public sealed class ArchiveCdnDownloadException(FileDownloaderException? inner) : ConnectionException(inner?.Message)
{
    const int Http = 637000,
        Other = 638000;

    bool IsHttp => inner?.ErrorCode == FileDownloaderException.ERROR_CODE_HTTP;
    public override int BaseErrorCode => IsHttp ? Http : Other;
    /// <summary>
    /// HTTP status 404 gives 637404; another failure with code 3 and sub-code 7 gives 638307. A
    /// null inner, which the loader passes for errors that aren't the downloader's own, gives plain
    /// 638000.
    /// </summary>
    public override int ErrorCode =>
        inner is null ? Other
        : IsHttp ? Http + inner.SubErrorCode
        : Other + 100 * inner.ErrorCode + inner.SubErrorCode;
    public override bool Rejoinable => false;
}

static class CdnErrors
{
    public const int PerOwner = 10000;

    public static bool IsRealtime(CdnClient.OwnerType owner) =>
        owner is CdnClient.OwnerType.Dorne or CdnClient.OwnerType.RealtimeCdn;
}
