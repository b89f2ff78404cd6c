/*
 * Gives each room command its own number: connecting, peers and the main room from 1000, the game
 * and its members from 2000, commands and object deletion from 3000.
 */
namespace Brevant.Vantu;

/// <summary>The command numbers of the room service.</summary>
public static class RoomCommand
{
    public const short Connect = 1000,
        Close = 1001,
        PeerStatus = 1002,
        MainRoom = 1003;
    public const short InstanceRoom = 2000,
        Kick = 2001,
        CheckRoomPeer = 2002,
        GetInstanceRoom = 2003;
    public const short Command = 3000,
        SendCommand = 3001,
        BroadcastCommand = 3002,
        CommandAck = 3003,
        SyncDeleteObject = 3100;
}
