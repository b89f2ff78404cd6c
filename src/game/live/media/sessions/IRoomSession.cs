using Brevant.Realtime;
using Brevant.Vantu;
using Quorix.Sync;

namespace Quorix.Pelloma;

/// <summary>The room of a game that is played inside a live.</summary>
public interface IRoomSession
{
    event Action<IGamePeer>? OnAdd;
    event Action<IGamePeer>? OnRemove;
    event Action<Exception>? OnError;
    event Action<byte[]>? OnCommand;

    /// <summary>The first argument is the speaker's id.</summary>
    event Action<string, VoiceData>? OnVoiceData;
    IGamePeer? SelfPeer { get; }

    /// <summary>The players in the room.</summary>
    IReadOnlyCollection<IGamePeer> Peers { get; }
    IFuture<CTuple<RoomResponse, Transport>> ActorRoomCreate();
    IFuture<Transport> ActorRoomJoin(string roomId);
    IFuture<bool> InstanceRoomCreate(string roomId, string[] members);
    IFuture<Transport> InstanceRoomJoin(string instanceRoomId);
    IFuture<bool> InstanceRoomDispose(string instanceRoomId);
    void KickInstanceRoomUser(string userId);
    void SendCommand(Identifier peer, byte[] command);
    void BroadcastCommand(byte[] command);
    void SendVoiceData(int samplingRate, int channel, byte[] data, bool silent, int type);

    /// <summary>Leaves the room.</summary>
    void Close();

    /// <summary>Ends the session itself too.</summary>
    void End();
}

public class RoomResponse
{
    public string RoomID;
}
