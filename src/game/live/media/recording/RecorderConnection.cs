/*
 * Puts a gate before an `IConnection`, which opens when `Start` has completed. `DoInitialize` adds
 * the connection to the owner's object and must come first; `Stop` or `OnRelease` destroys it.
 * Samples go out through `BroadcastMessage` and announcements through `CustomBroadcastMessage`,
 * and both are reported to `OnSent`.
 */
using Quorix.FutureEx;

namespace Quorix.Pelloma.Media;

/// <summary>The connection from a recorder to the viewers. Before it is open, samples are dropped and track announcements wait.</summary>
public sealed class RecorderConnection
{
    /// <summary>
    /// The newest announcement of each track by its id, kept until the connection opens.
    /// </summary>
    readonly Dictionary<int, SyncTrackData> m_WaitingCache = [];
    IConnection? m_Connection;
    bool m_IsStarted,
        m_Disconnected;

    /// <summary>Raised once, when the connection is closed.</summary>
    public event Action<Exception?>? OnDisconnection;
    public event Action<object>? OnSent;

    public IFuture<bool> DoInitialize<T>(SceneObject owner, object? param)
        where T : Component, IConnection, new()
    {
        m_Connection = owner.Add<T>();
        m_Connection.OnDisconnection += Disconnection;
        return m_Connection.Initialize(param).Concat(_ => true);
    }

    public IFuture<bool> Start() =>
        m_Connection!
            .Begin()
            .Concat(_ =>
            {
                // It must be set before the loop. Otherwise `SendSyncTrack` would take the
                // announcements for waiting ones, and `Clear` would lose them.
                m_IsStarted = true;
                foreach (var waiting in m_WaitingCache.Values)
                    SendSyncTrack(waiting);
                m_WaitingCache.Clear();
                return true;
            });

    public IFuture<bool> Stop(bool succeeded)
    {
        if (m_Connection is not { } connection)
            return Brevant.FutureHelper.Successed;
        return connection
            .Destroy(succeeded)
            .ObserveComplete(() =>
            {
                m_IsStarted = false;
                // The first `Destroy` may only have told the viewers.
                connection.Destroy(succeeded);
                m_Connection = null;
            });
    }

    public void SendMediaData(MediaTrackData data, bool reliable)
    {
        if (!m_IsStarted)
            return;
        m_Connection?.BroadcastMessage(data, reliable);
        OnSent?.Invoke(data);
    }

    public void SendSyncTrack(SyncTrackData data)
    {
        // While waiting, the higher sequence number wins: if 7 is waiting, 5 is ignored and 9
        // replaces it.
        if (m_IsStarted)
            SendTrack(data);
        else if (!m_WaitingCache.TryGetValue(data.Info.TrackID, out var waiting) || data.Info.Seq > waiting.Info.Seq)
            m_WaitingCache[data.Info.TrackID] = data;
    }

    public void SendRemoveTrack(RemoveTrackData data)
    {
        // A track that is still waiting was never announced here, so forgetting it is enough and
        // no removal is sent.
        if (m_IsStarted)
            SendTrack(data);
        else
            m_WaitingCache.Remove(data.Info.TrackID);
    }

    public void OnRelease()
    {
        if (m_Connection is null)
            return;
        // Unsubscribing first keeps our own `Destroy` from being reported as a disconnection.
        m_Connection.OnDisconnection -= Disconnection;
        m_Connection.Destroy(false);
        m_Connection = null;
    }

    void SendTrack(object data)
    {
        // Announcements are sent reliably, since viewers who miss one would have a wrong list of
        // tracks until it is repeated.
        m_Connection?.CustomBroadcastMessage(data, reliable: true);
        OnSent?.Invoke(data);
    }

    void Disconnection(Exception? error)
    {
        // The flag is never reset, so later disconnections are ignored.
        if (m_Disconnected)
            return;
        m_Disconnected = true;
        OnDisconnection?.Invoke(error);
    }
}
