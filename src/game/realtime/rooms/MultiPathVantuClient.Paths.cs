/*
 * Keeps the set of paths in step with a list of addresses and settles which path is the main one.
 * UpdateConnection makes and ends the paths, and what they report comes back through the handlers
 * wired up in CreateConnection. The owner chooses the main room, in OnConnectService or
 * TryChangeMainRoom, and raises the revision with each choice; the others follow the info that
 * reaches OnUpdateRoomInfo. UpdateMainConnection finds the path to that room by its RoomID, and
 * until one fits the previous main path stays.
 */
using Brevant.Net;
using Quorix.Vantu;

namespace Brevant.Vantu;

/// <summary>The ways to the room: which are open, and which is the main one.</summary>
public partial class MultiPathVantuClient
{
    /// <summary>
    /// Keeps the paths to these addresses, ends the others and opens new ones. A path that has tried in vain is opened anew;
    /// one whose relay has dismissed the participant is not.
    /// </summary>
    public void UpdateConnection(VantuAuthInfo[] authInfos)
    {
        if (IsDisconnected)
            return;
        var connections = new List<Connection>();
        foreach (var connection in m_Connections)
        {
            if (
                (connection.IsReceiveAlert || !connection.HasGivenUp)
                && Array.Exists(authInfos, connection.IsSameAddress)
            )
            {
                connections.Add(connection);
                continue;
            }
            // The handler has to go with the path, or Peer would keep hold of an ended path and go
            // on telling it of departures.
            Peer.OnRemove -= connection.OnRemovePeer;
            connection.Disconnect(false);
        }
        foreach (var info in authInfos)
        {
            if (connections.Exists(connection => connection.IsSameAddress(info)))
                continue;
            var created = CreateConnection(info);
            // Being in the list at once, it also keeps a repeated address in authInfos from
            // opening a second path.
            connections.Add(created);
            // A new path to the same relay is the main one again: the room is still there.
            if (m_MainConnection is { HasGivenUp: true } && m_MainConnection.IsSameAddress(info))
                m_MainConnection = created;
        }
        // A new array takes the old one's place, so a loop over the paths that led here, such as
        // the one in Dispatch, ends undisturbed over the old array.
        m_Connections = [.. connections];
        UpdateMainConnection();
    }

    /// <summary>
    /// The present addresses go along, since UpdateConnection ends a path whose address is missing.
    /// </summary>
    public void AddConnection(VantuAuthInfo[] infos) =>
        UpdateConnection([.. m_Connections.Select(connection => connection.AuthInfo), .. infos]);

    public void DetachDisconnected(out VantuAuthInfo[] disconnect)
    {
        disconnect =
        [
            .. m_Connections.Where(connection => !connection.IsConnection).Select(connection => connection.AuthInfo),
        ];
        UpdateConnection([
            .. m_Connections.Where(connection => connection.IsConnection).Select(connection => connection.AuthInfo),
        ]);
    }

    /// <summary>For the owner: goes on with a path that is up. False when none is; the next that comes is taken then.</summary>
    public bool TryChangeMainRoom()
    {
        if (!IsOwner)
            return false;
        if (
            m_MainRoomInfo is null
            || Array.Find(m_Connections, connection => connection is { IsConnection: true, RoomID: not null })
                is not { } next
        )
        {
            m_NextConnectionUseMain = true;
            return false;
        }
        // The higher revision lets this choice prevail, as OnUpdateRoomInfo drops an info with a
        // lower one.
        m_MainRoomInfo.Revision++;
        m_MainRoomInfo.RoomId = next.RoomID;
        foreach (var connection in m_Connections)
            connection.UpdateMainRoomInfo(m_MainRoomInfo);
        UpdateMainConnection();
        return true;
    }

    void JudgeMainConnection()
    {
        if (m_MainConnection is null)
            return;
        if (m_MainConnection.IsConnection)
        {
            m_JudgeConnectionTime = JudgeConnectionTimeCycle;
            m_JudgeCount = 0;
            return;
        }
        // No verdict while any path is still on its first attempt. After that the main path may be
        // down for 5 seconds; if it is judged at 5.1, the next limit is 10.1. A path that its
        // relay has dismissed doesn't wait for the limit.
        if (
            HasFirstConnecting()
            || !m_MainConnection.IsReceiveAlert && m_MainConnection.DisconnectTime <= m_JudgeConnectionTime
        )
            return;
        m_JudgeConnectionTime = m_MainConnection.DisconnectTime + JudgeConnectionTimeCycle;
        OnJudgeConnection?.Invoke(++m_JudgeCount);
    }

    Connection CreateConnection(VantuAuthInfo info)
    {
        var connection = new Connection(info, new SslVerifier(PH.Hash), Command);
        connection.OnReceiveMessage += (_, serviceId, data, reliable) =>
            OnReceiveMessage?.Invoke(serviceId, data, reliable);
        connection.OnUpdateRoomInfo += OnUpdateRoomInfo;
        connection.OnConnectService += OnConnectService;
        connection.OnSyncDeleteObject += (from, list) => OnSyncDeleteObject?.Invoke(from, list);
        connection.OnVoiceData += (_, from, voice) => OnVoiceData?.Invoke(from, voice);
        connection.OnError += error => OnConnectionError?.Invoke(error);
        if (IsOwner)
            connection.UpdateInstanceRoomInfo(m_InstanceRoomInfo);
        Peer.OnRemove += connection.OnRemovePeer;
        // StartService has reached only the paths that existed then, so a later one is started
        // here.
        if (m_Start)
            connection.StartService();
        return connection;
    }

    void UpdateMainConnection()
    {
        if (m_MainRoomInfo is null)
            return;
        var main = Array.Find(m_Connections, connection => connection.RoomID == m_MainRoomInfo.RoomId);
        // Listeners send their data again on the event, so it is not raised here when the main
        // path stays the same.
        if (main is null || main == m_MainConnection)
            return;
        m_MainConnection = main;
        OnUpdateMainConnection?.Invoke();
    }

    void OnUpdateRoomInfo(MainRoomInfo info)
    {
        // A comparison with null is false, so the first info is taken. With revision 3 at hand, 2
        // is dropped, but 3 and 4 are taken.
        if (info.Revision < m_MainRoomInfo?.Revision)
            return;
        m_MainRoomInfo = info;
        UpdateMainConnection();
    }

    void OnConnectService(Connection path)
    {
        Peer.Update(0);
        if (!IsOwner)
        {
            if (m_MainRoomInfo?.RoomId != path.RoomID)
                return;
            if (IsAbandoned(path))
            {
                GiveUp(new GeneralVantuSyncException(GeneralVantuSyncException.Type.SocketDisconnect));
                return;
            }
            // Announced even if this path was the main one before, so that the listeners send
            // their data again after a reconnection.
            m_MainConnection = path;
            OnUpdateMainConnection?.Invoke();
            return;
        }
        // The flag starts as true, so the owner's first path to come up becomes the main one. It
        // is cleared only here, where m_MainRoomInfo is filled too, so the other branch can rely
        // on that being set.
        if (m_NextConnectionUseMain)
        {
            m_NextConnectionUseMain = false;
            if (m_MainRoomInfo is null)
                SelfId = path.SelfId;
            m_MainRoomInfo ??= new MainRoomInfo { OwnerId = SelfId, LiveId = m_LiveId };
            m_MainRoomInfo.Revision++;
            m_MainRoomInfo.RoomId = path.RoomID;
            m_MainConnection = path;
            path.UpdateMainRoomInfo(m_MainRoomInfo);
            OnUpdateMainConnection?.Invoke();
        }
        else
            path.UpdateMainRoomInfo(m_MainRoomInfo!);
        path.UpdateInstanceRoomInfo(m_InstanceRoomInfo);
    }

    /// <summary>The host has ended the game and left. A relay remembers one who is only cut off.</summary>
    static bool IsAbandoned(Connection path) =>
        path.InstanceRoomInfo is null
        && !path.GetPeerStatusInfos().Any(peer => RoleUtil.ToRole(peer.Role) == Role.Owner);
}
