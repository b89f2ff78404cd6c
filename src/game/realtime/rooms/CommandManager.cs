using Quorix.Pelloma;

namespace Brevant.Vantu;

/// <summary>The receivers of commands, and the path to them.</summary>
public interface IRoom
{
    IReadOnlyCollection<VantuPeer> Peers { get; }

    /// <summary>Null while the main path is down.</summary>
    MultiPathService? MainService { get; }
}

/// <summary>
/// Commands from one participant to another, or to all, that arrive once each and in their order, whatever becomes of the connections. A command is sent again until its
/// receiver acknowledges it or leaves, and nothing overtakes it.
/// </summary>
public sealed class CommandManager
{
    /// <summary>Seconds after which a command that nobody has acknowledged may be lost.</summary>
    const float LongestWay = 0.25f;

    readonly record struct CommandCache(string To, int Hash, byte[] Data, double Since);

    readonly List<CommandCache> m_Commands = [];
    readonly Dictionary<string, ReceivedCommands> m_ReceivedCommand = [];
    readonly CommandMessage m_Message = new();
    string m_SelfId = "";
    IRoom? m_Client;

    public event Action<byte[]>? Handle;

    public void Setup(string id, IRoom client)
    {
        m_SelfId = id;
        m_Client = client;
    }

    public void Send(string to, byte[] data)
    {
        SendLost(to);
        var command = new CommandCache(to, IdGenerator.GenInstantId(), data, Clock.RealTime);
        m_Commands.Add(command);
        Send(command);
    }

    /// <summary>Sends a command to all who are in the room now.</summary>
    public void Broadcast(byte[] data)
    {
        var hash = IdGenerator.GenInstantId();
        foreach (var peer in m_Client!.Peers)
            if (peer.Id != m_SelfId && peer.IsGamePlayer)
            {
                SendLost(peer.Id);
                m_Commands.Add(new CommandCache(peer.Id, hash, data, Clock.RealTime));
            }
        GetService()?.BroadcastCommand(m_SelfId, data, hash);
    }

    /// <summary>Repeats a peer's unacknowledged commands before the next one, so that he gets them in order when he has reconnected.</summary>
    void SendLost(string peerId)
    {
        if (
            m_Commands.Find(command => command.To == peerId).Since is > 0 and var since
            && Clock.RealTime - since > LongestWay
        )
            SendCache(peerId);
    }

    /// <summary>Sends again what is still open.</summary>
    public void SendCache()
    {
        foreach (var command in m_Commands)
            Send(command);
    }

    public void SendCache(string peerId)
    {
        foreach (var command in m_Commands)
            if (command.To == peerId)
                Send(command);
    }

    /// <summary>Sends a peer his open commands when he comes, or has reconnected.</summary>
    public void OnAddPeer(VantuPeer peer) => SendCache(peer.Id);

    public void OnRemovePeer(VantuPeer peer) => m_Commands.RemoveAll(command => command.To == peer.Id);

    public void OnCommand(string fromId, byte[] data, int hash)
    {
        if (!m_ReceivedCommand.TryGetValue(fromId, out var received))
            m_ReceivedCommand.Add(fromId, received = new ReceivedCommands());
        try
        {
            if (received.Add(hash))
                Handle?.Invoke(data);
        }
        finally
        {
            // The last acknowledgement may be lost.
            GetService()?.CommandAck(fromId, m_SelfId, hash);
        }
    }

    public void OnCommandAck(string fromId, int hash) =>
        m_Commands.RemoveAll(command => command.To == fromId && command.Hash == hash);

    public void Clear() => m_Commands.Clear();

    public MultiPathService? GetService() => m_Client?.MainService;

    void Send(in CommandCache command)
    {
        if (GetService() is not { } service)
            return;
        m_Message.FromId = m_SelfId;
        m_Message.Data = command.Data;
        m_Message.Hash = command.Hash;
        service.SendCommand(command.To, m_Message);
    }
}
