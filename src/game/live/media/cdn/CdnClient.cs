/*
 * Fetches the master playlist, picks one of its locations, and builds the paths of playlists and
 * segments from that choice. Set must come first, as it supplies the base address, the path and
 * the cookie; Initialize or RequsetPlayList then loads the locations, and RequestChunk and GetUrl
 * work only after that. SelectLocation is the one place where a location is taken into use. Every
 * download ends in RequestImpl, which runs a WebCall as a coroutine of the owner, and Request adds
 * the deserializing.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Logging;
using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma.CDN;

/// <summary>Downloads a live's playlists and segments. There may be several locations, the best one first. It works until its owner is disposed.</summary>
public sealed class CdnClient(CdnClient.OwnerType ownerType, Component owner) : IDisposable
{
    public static readonly LogContext Log = LibraryLogs.Context.CreateContext("pelloma-cdn", LogForwardMode.Mixed);

    const int MostFailures = 4,
        UsualTimeout = 10,
        TimeoutSegments = 10;

    string m_MasterPlaylistPath = "",
        m_BasePath = "",
        m_Cookie = "",
        m_PlaylistUrl = "";
    string? m_CdnCacheKey;
    CdnPlaylistLocation[] m_Locations = [];
    CdnPlaylistLocation? m_CurrentLocation;
    CdnPlaylist? m_CurrentPlaylist;
    int m_LocationIndex,
        m_PlaylistRequestCount;
    bool m_Disposed;

    /// <summary>The caller; it is part of every error code.</summary>
    public enum OwnerType
    {
        None = 0,
        Dorne = 1,
        RealtimeCdn = 2,
        ArchiveCdn = 3,
    }

    public enum RequestType
    {
        MasterPlaylist = 0,
        Playlist = 1,
        Segment = 2,
    }

    /// <summary>True once the locations are known.</summary>
    public bool Initialized { get; private set; }

    /// <summary>
    /// Only this overload sets the cache key, which is then added to segment requests and to
    /// repeated playlist requests.
    /// </summary>
    public void Set(RealtimeCdnResource resource)
    {
        m_CdnCacheKey = resource.CdnCacheKey;
        Set(resource.CdnResource);
    }

    public void Set(CdnResource resource)
    {
        // The comparison must run before the path is overwritten. The same path keeps the chosen
        // location and just renews address and cookie; another path makes the next RequsetPlayList
        // load the master playlist again.
        Initialized &= resource.MasterPlaylistPath == m_MasterPlaylistPath;
        m_MasterPlaylistPath = resource.MasterPlaylistPath;
        m_BasePath = resource.BaseUrl;
        m_Cookie = GetCookie(resource);
    }

    /// <summary>
    /// Credentials a=1 and b=2 give "a=1;b=2"; a null list gives an empty string.
    /// </summary>
    public static string GetCookie(CdnResource resource) =>
        string.Join(';', (resource.CdnCredentials ?? []).Select(credential => $"{credential.Key}={credential.Value}"));

    /// <summary>With `waitStart` it goes on asking until the broadcast begins.</summary>
    public IFuture<CdnMasterPlaylist> Initialize(bool waitStart) =>
        Future.StartCoroutine<CdnMasterPlaylist>(owner, result => InitializeImpl(waitStart, result));

    /// <summary>The newest state of the live.</summary>
    public IFuture<CdnPlaylist> RequsetPlayList() =>
        Initialized
            ? RequsetPlayListImpl()
            : Request<CdnMasterPlaylist>(m_MasterPlaylistPath, RequestType.MasterPlaylist)
                .Concat(master =>
                {
                    // This has to come first, since it sets the playlist path that the next call
                    // requests.
                    SetMasterPlaylist(master);
                    return RequsetPlayListImpl();
                })
                .Expand();

    public IFuture<byte[]> RequestChunk(int index) =>
        RequestImpl(
            $"{m_CurrentLocation!.Location}/{index}.bytes"
                + (string.IsNullOrEmpty(m_CdnCacheKey) ? "" : $"?ccKey={m_CdnCacheKey}"),
            RequestType.Segment
        );

    /// <summary>The address of a file at the present location.</summary>
    public string GetUrl(string name) => $"{m_BasePath}{m_CurrentLocation!.Location}/{name}";

    /// <summary>
    /// When no location is left, duration is 0 and the present location stays in use. The index
    /// then remains past the end, so further calls fail too until a master playlist is loaded anew.
    /// </summary>
    public bool TrySwitchLocation(out int duration)
    {
        var isThere = ++m_LocationIndex < m_Locations.Length;
        duration = isThere ? m_Locations[m_LocationIndex].Duration : 0;
        if (isThere)
            SelectLocation(m_Locations[m_LocationIndex]);
        return isThere;
    }

    /// <summary>Switches to a CDN location with longer segments, for slow connections. False when there is none.</summary>
    public bool TrySwitchLocationLargerDuration(ref int duration)
    {
        m_LocationIndex++;
        // A lambda can't capture a ref parameter, so the value is copied.
        var least = duration;
        var found = m_Locations.Skip(m_LocationIndex).FirstOrDefault(location => location.Duration > least);
        duration = found?.Duration ?? 0;
        if (found is not null)
            SelectLocation(found);
        return found is not null;
    }

    /// <summary>
    /// The flag is read by InitializeImpl after its present request; requests that are already
    /// running still deliver their result.
    /// </summary>
    public void Dispose() => m_Disposed = true;

    IEnumerator InitializeImpl(bool waitStart, IFuture<CdnMasterPlaylist> result)
    {
        for (var failures = 0; ; )
        {
            var request = Request<CdnMasterPlaylist>(m_MasterPlaylistPath, RequestType.MasterPlaylist);
            yield return request.WaitForCompletion();
            // The state is checked after the wait, because it can change while the request runs.
            if (m_Disposed || !PellomaCommBase.IsValid())
            {
                result.Fail(new CdnClientException(ownerType, CdnClientException.Reason.AlreadyDisposed));
                yield break;
            }
            // Failures add up over the whole loop and an answer in between doesn't reset them, so
            // the fourth one ends it. A broadcast that is still preparing isn't a failure and can
            // be waited for without limit.
            if (request.Failed && ++failures >= MostFailures)
            {
                result.Fail(request.Error);
                yield break;
            }
            if (request.Succeeded && (request.Value.CdnStatus != CdnStatus.Preparing || !waitStart))
            {
                // Without waitStart the caller also gets a playlist that is still preparing, but
                // its locations aren't adopted and Initialized is left alone.
                if (request.Value.CdnStatus != CdnStatus.Preparing)
                    SetMasterPlaylist(request.Value);
                result.Success(request.Value);
                yield break;
            }
            yield return WaitFor.RealSeconds(1);
        }
    }

    void SetMasterPlaylist(CdnMasterPlaylist master)
    {
        // The lowest Priority value comes first, and equal ones keep the order of the playlist. At
        // least one location is required, since the first is selected at once.
        m_Locations = [.. master.Locations.OrderBy(location => location.Priority)];
        m_LocationIndex = 0;
        SelectLocation(m_Locations[0]);
        Initialized = true;
    }

    void SelectLocation(CdnPlaylistLocation location)
    {
        m_CurrentLocation = location;
        m_PlaylistUrl = $"{location.Location}/{location.Filename}";
        // Without a current playlist the next request carries no seq, and time-outs fall back to
        // UsualTimeout.
        m_CurrentPlaylist = null;
        m_PlaylistRequestCount = 0;
    }

    IFuture<CdnPlaylist> RequsetPlayListImpl()
    {
        var path = m_PlaylistUrl;
        if (m_CurrentPlaylist is not null)
        {
            // After a playlist with NowIndex 41 this asks for "?seq=42&count=1", then count=2 and
            // so on while 41 is still the newest, so each repeated request has a different
            // address.
            path += $"?seq={m_CurrentPlaylist.NowIndex + 1}&count={++m_PlaylistRequestCount}";
            if (!string.IsNullOrEmpty(m_CdnCacheKey))
                path += $"&ccKey={m_CdnCacheKey}";
        }
        return Request<CdnPlaylist>(path, RequestType.Playlist).ObserveSuccess(TakeOver);
    }

    void TakeOver(CdnPlaylist playlist)
    {
        // A playlist without a segment isn't remembered, so the next request repeats the same
        // position.
        if (playlist.CdnStatus == CdnStatus.Preparing || playlist.NowSegment is null)
            return;
        if (m_CurrentPlaylist?.NowIndex != playlist.NowIndex)
            m_PlaylistRequestCount = 0;
        m_CurrentPlaylist = playlist;
    }

    /// <summary>An answer that can't be read is a failure too.</summary>
    IFuture<T> Request<T>(string path, RequestType type)
        where T : class =>
        RequestImpl(path, type)
            .Concat(bytes =>
            {
                try
                {
                    return (T)Serializer.Deserialize(bytes)!;
                }
                catch (Exception error)
                {
                    Log.Error("error {0}.", error);
                    throw;
                }
            });

    /// <summary>
    /// The future is returned at once and completed by Wait. Once a playlist is known the time-out
    /// follows its segment length: 2000 milliseconds give 2000 * 10 / 1000 = 20 seconds.
    /// </summary>
    IFuture<byte[]> RequestImpl(string path, RequestType type)
    {
        var result = new Future<byte[]>();
        var call = new WebCall(m_BasePath + path)
        {
            TimeoutSeconds = m_CurrentPlaylist is null
                ? UsualTimeout
                : m_CurrentPlaylist.Duration * TimeoutSegments / 1000,
        };
        call.SetHeader("Cookie", m_Cookie);
        owner.Run(Wait());
        return result;

        IEnumerator Wait()
        {
            yield return call.Send();
            if (call.Error is null)
                result.Success(call.Answer.ToArray());
            else
                result.Fail(new CdnClientWebRequestException(ownerType, type, call.Status, call.Error));
        }
    }
}

/// <summary>A live's files while it is broadcast.</summary>
public sealed class RealtimeCdnResource(CdnResource resource, string cdnCacheKey)
{
    public CdnResource CdnResource { get; private set; } = resource;
    public string CdnCacheKey => cdnCacheKey;

    /// <summary>
    /// A CdnClient copies the values in Set, so it sees the new resource only after another Set.
    /// </summary>
    public void Update(CdnResource resource) => CdnResource = resource;
}
