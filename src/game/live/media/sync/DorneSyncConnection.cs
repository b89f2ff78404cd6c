/*
 * Joins one Dorne.Client per server into a single connection for a live. Initialize connects the
 * clients, and what they receive is unpacked, deserialised and handed to the registered m_Comm.
 * Outgoing messages are serialised into m_Packer, whose flushes go to every client in m_Clients;
 * OnLateFrame flushes at intervals. Begin reads the live's files and also runs again when a client
 * returns from a longer interruption. Clients leave the list as they are lost, and losing the last
 * one raises OnDisconnection.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Pelloma.CDN;
using Quorix.Pelloma.Media;
using Quorix.Pelloma.Streaming;

namespace Quorix.Pelloma;

/// <summary>Receives a live from the live sync service. Its initial state comes from its files.</summary>
public sealed class DorneSyncConnection : Component, IConnection
{
    /// <summary>
    /// Limits the packer's datagrams as well as each single message, as BroadcastMessage doesn't
    /// split messages.
    /// </summary>
    const int UdpBroadcastPacketSize = 1100;
    const float BroadcastFlushInterval = 0.1f;

    /// <summary>How often and how long a performer tells that the live is over.</summary>
    const int EndRepeats = 5;
    const float EndInterval = 0.5f;

    readonly PacketPacker m_Packer = new(UdpBroadcastPacketSize);
    readonly List<Dorne.Client> m_Clients = [];

    /// <summary>Voices that travel once more, in case their first datagram gets lost.</summary>
    readonly Queue<byte[]> m_VoiceQueue = [];
    Param m_Param;
    /// <summary>
    /// Null until Register is called; data that arrives before that is dropped in Receive.
    /// </summary>
    PellomaCommBase? m_Comm;
    double m_LatestFlushTime;
    /// <summary>
    /// True while TellEnd runs, so that another Destroy returns at once and doesn't start a second
    /// series of messages.
    /// </summary>
    bool m_IsEnding;

    /// <summary>The credentials for each server, all of the same user.</summary>
    public sealed record Param(IAuthInfo[] AuthInfoList, RealtimeCdnResource? CdnResource, bool IsActor);

    public event Action<Exception?>? OnDisconnection;
    public event Action<PellomaCommBase?, object?>? OnReadCdnData;
    public bool IsActive { get; private set; }
    public string UniqueId { get; private set; }

    public void Register(PellomaCommBase comm) => m_Comm = comm;

    public IFuture<bool> Initialize(object? param)
    {
        m_Packer.OnFlush += datagram => m_Clients.ForEach(client => client.Send(datagram));
        // Wrong arguments come back as a failed future, not as an exception.
        if (param is not Param given)
            return Failed(new ArgumentException("paramがDorneSyncConnection.Param型ではありません"));
        // UniqueId is taken from the first entry and used for all servers, so the entries must
        // agree on it.
        if (given.AuthInfoList.Select(info => info.GetUid()).Distinct().Count() > 1)
            return Failed(new ArgumentException("AuthInfoのUID指定に、複数のUIDが指定されています"));
        m_Param = given;
        UniqueId = given.AuthInfoList[0].GetUid();
        // The future's value is IsActor and not a sign of success: a viewer gets false from a
        // connect that worked.
        return Future
            .Combine(given.AuthInfoList.Select(Connect))
            .Concat(_ => IsActive = true)
            .Concat(_ => given.IsActor);
    }

    /// <summary>The result is what the live's files tell of it; none before it begins.</summary>
    public async IFuture<object?> Begin()
    {
        if (m_Param.CdnResource is not { } resource)
            return null;
        var client = new CdnClient(CdnClient.OwnerType.Dorne, this);
        client.Set(resource);
        var master = await client.Initialize(waitStart: false);
        // A live still in preparation gives null without a playlist request, and OnReadCdnData
        // isn't raised.
        if (master.CdnStatus == CdnStatus.Preparing)
            return null;
        var playlist = await client.RequsetPlayList();
        OnReadCdnData?.Invoke(m_Comm, playlist);
        return playlist;
    }

    public void Send(object data, bool reliable) => throw new NotImplementedException("DorneSyncConnection.Send");

    public void BroadcastMessage(object data, bool reliable)
    {
        var bytes = Serializer.Serialize(data);
        // Exactly 1100 bytes still pass, 1101 throw.
        if (bytes.Length > UdpBroadcastPacketSize)
            throw new ArgumentException(
                $"[{data.GetType().Name}] UDP送信可能サイズ({UdpBroadcastPacketSize} bytes)を超えるデータが送信されました"
            );
        if (m_Packer.Write(bytes))
            RepeatVoices();
        // Queued after the repeat above, so a voice is never written twice by the same call; its
        // copy waits for a later one or for OnLateFrame.
        if (data is AudioMediaData { LowBitrate: true })
            m_VoiceQueue.Enqueue(bytes);
    }

    public void CustomBroadcastMessage(object data, bool reliable) => BroadcastMessage(data, reliable);

    public void SendVoteSelection(VoteSelection selection)
    {
        var vote = new Dorne.PacketVoteSelection(
            UniqueId,
            selection.Type,
            selection.QuestionNumber,
            [.. selection.Results.Select(result => new Dorne.PacketVoteSelection.Result(result.Id, result.Count))]
        );
        // Goes straight to the clients as a command of its own, without the packer and its delay.
        m_Clients.ForEach(client => client.SendVoteSelection(vote));
    }

    public void UpdateCdnResource(CdnResource resource) => m_Param.CdnResource?.Update(resource);

    /// <summary>A performer first tells the viewers that the live is over.</summary>
    public IFuture<bool> Destroy(bool succeeded)
    {
        if (m_IsEnding)
            return FutureHelper.Successed;
        // The farewell needs a running coroutine, hence an active object, and somebody to send to.
        // In other cases there is nothing to wait for.
        if (this.Exists() && Object.Active && m_Clients.Count > 0 && m_Param.IsActor)
            return Future.StartCoroutine<bool>(this, result => TellEnd(succeeded, result));
        if (this.Exists())
            RemoveSelf();
        return FutureHelper.Successed;
    }

    protected override void OnLateFrame()
    {
        if (Clock.RealTime < m_LatestFlushTime + BroadcastFlushInterval)
            return;
        m_LatestFlushTime = Clock.RealTime;
        // Flushes before the voices are repeated, so that the copies land in a later datagram than
        // the one leaving now. If both were in one, a single loss would take both.
        m_Packer.Flush();
        RepeatVoices();
    }

    protected override void OnDestroyed()
    {
        IsActive = false;
        // Goes over a copy, since Dispose removes the client from m_Clients and changing a list
        // during its enumeration throws.
        foreach (var client in m_Clients.ToArray())
            Dispose(client);
    }

    IFuture<Dorne.Client> Connect(IAuthInfo info)
    {
        // Without a parent the client's object doesn't go with this one, so Dispose has to destroy
        // it.
        var client = Dorne.Client.Create(null);
        m_Clients.Add(client);
        client.OnDisconnected += OnDisconnected;
        client.OnReceive += (_, data) => PacketPacker.Read(data, Receive);
        // The result can be discarded, as Begin also delivers the playlist through OnReadCdnData.
        client.OnPrepareFocus += back => _ = Begin();
        var param = new Dorne.Client.Param(
            UniqueId,
            info.GetChannelID(),
            info.GetSecurityKey(),
            info.ConnectionInfo().Address,
            info.ConnectionInfo().PortNo
        );
        // A performer keeps trying practically without limit and notices a dead service after 15 s
        // without a heartbeat. A viewer keeps the default of 2 attempts and, back after a silence
        // of 1 to 60 s, reconnects; from 60 s on the client gives up.
        param = m_Param.IsActor
            ? param with
            {
                AutoReconnectCount = int.MaxValue,
                HeatbeatTimeout = 15000,
            }
            : param with
            {
                UnfocusSetting = new Dorne.Client.Param.Unfocus(ChatteringTimer: 1, RejoinTimer: 60),
            };
        // One server that can't be reached calls Destroy for the whole connection, not just for
        // its own client.
        return client.Connect(param).ObserveFail(_ => Destroy(false)).Concat(_ => client);
    }

    void Receive(ReadOnlyMemory<byte> record) => m_Comm?.OnMessage(Serializer.Deserialize(record.ToArray()));

    void RepeatVoices()
    {
        while (m_VoiceQueue.TryDequeue(out var voice))
            m_Packer.Write(voice);
    }

    IEnumerator TellEnd(bool succeeded, IFuture<bool> result)
    {
        m_IsEnding = true;
        // UDP doesn't confirm delivery, so the message is sent 5 times, 0.5 s apart, about 2.5 s
        // in all. The waits also give OnLateFrame time to flush each one, the last included.
        for (var i = 0; i < EndRepeats; i++)
        {
            BroadcastMessage(new FinishLiveRequest { Succeeded = succeeded }, reliable: false);
            yield return WaitFor.Seconds(EndInterval);
        }
        m_IsEnding = false;
        result.Success(true);
    }

    /// <summary>The live counts as disconnected when the last client has gone.</summary>
    void OnDisconnected(Dorne.Client client, Dorne.DisconnectReason reason)
    {
        // Removed first, so that the count is right. With two servers the first loss stays silent,
        // and the second raises the event with its own reason.
        Dispose(client);
        if (m_Clients.Count == 0)
            OnDisconnection?.Invoke(new DorneDisconnectedException(reason));
    }

    void Dispose(Dorne.Client client)
    {
        m_Clients.Remove(client);
        client.OnDisconnected -= OnDisconnected;
        // The client may be gone already, for instance when the scene is torn down.
        if (client.Exists())
            client.Object.Destroy();
    }

    static IFuture<bool> Failed(Exception error)
    {
        var failed = new Future<bool>();
        failed.Fail(error);
        return failed;
    }
}
