/*
 * Pins down the byte formats that leave the machine, without relays or engine. One test covers
 * records packed as MessagePack maps, one the operations on shared objects, and one the SyncValue
 * that decides which values are sent and whether they need reliable delivery. The expected bytes
 * are written out, so a change of field number, order or byte order fails here.
 */
using Brevant.Vantu;
using Quorix.Sync;
using Quorix.Vantu;

namespace Tests.Game.Realtime.Rooms;

public class RecordTests
{
    [Fact]
    public void Records_are_maps_of_numbered_fields()
    {
        var status = new PeerStatusInfo { PeerId = "a" };
        // 0x85 opens a map of five pairs: field 1 is the string "a", 5, 2 and 3 are 0, and 4 is
        // nil (0xC0). Without default values only field 1 remains, hence 0x81.
        Assert.Equal(
            [0x85, 1, 0xA1, (byte)'a', 5, 0, 2, 0, 3, 0, 4, 0xC0],
            Packer.Pack(status, skipDefaultValue: false)
        );
        Assert.Equal([0x81, 1, 0xA1, (byte)'a'], Packer.Pack(status, skipDefaultValue: true));
        Assert.Equal([0x80], Packer.Pack(new VoiceData(), skipDefaultValue: true));

        var response = new ConnectResponse
        {
            RoomId = "r",
            Peers = [status, null],
            InstanceRoomInfo = new() { Id = "i", Peers = ["a", "b"] },
        };
        // MainRoomInfo is filled beforehand to show that a packed null overwrites it.
        var read = new ConnectResponse { MainRoomInfo = new() };
        Packer.Unpack(read, Packer.Pack(response, skipDefaultValue: false));
        Assert.Equal(("r", null, "a", null), (read.RoomId, read.MainRoomInfo, read.Peers![0]!.PeerId, read.Peers[1]));
        Assert.Equal("a b", string.Join(" ", read.InstanceRoomInfo!.Peers!));
        // A later version has more fields.
        Packer.Unpack(status, [0x82, 9, 0x92, 1, 2, 3, 7]);
        // Field 9 with its array [1, 2] is unknown and skipped, and field 3 sets Revision to 7.
        // PeerId was "a" but isn't in the map, so unpacking resets it to null.
        Assert.Equal((null, 7), (status.PeerId, status.Revision));
    }

    [Fact]
    public void Operations_are_what_other_devices_expect()
    {
        var (ann, ben) = (Identifier.Create(), Identifier.Create());
        var query = new Operation(OperationType.QueryObjects);
        query.SetFrom(ann);
        var pong = new Operation(OperationType.Pong);
        pong.SetUnicast(ben);
        pong.SetUnreliable();
        pong.Write(1);
        pong.Write(1f);
        var batch = new Writer();
        batch.Write(query);
        batch.Write(pong);
        // The query takes 22 bytes: type, flags, 16 for the sender and a payload length of 0. The
        // pong's length, 8, is little-endian, while its int 1 and float 1 are big-endian.
        Assert.Equal(
            [
                5,
                0x13,
                .. ann.ToByteArray(),
                0,
                0,
                0,
                0,
                12,
                8,
                .. ben.ToByteArray(),
                8,
                0,
                0,
                0,
                1,
                0,
                0,
                0,
                0x3F,
                0x80,
                0,
                0,
            ],
            batch.ToBuffer()
        );

        // Somebody who passes it on may have read of it.
        var reader = new Reader(batch.ToBuffer());
        reader.ReadOperation();
        var received = reader.ReadOperation();
        Assert.Equal(1, received.GetReader().ReadInt());
        var again = new Writer();
        again.Write(received);
        // Having read the int must not shorten the payload when the operation is written again.
        Assert.Equal(batch.ToBuffer()[22..], again.ToBuffer());
        Assert.ThrowsAny<ArgumentException>(() => new Reader([5, 0x13, 1]).ReadOperation());
        // These four bytes announce a string of int.MaxValue bytes with nothing behind them.
        Assert.ThrowsAny<ArgumentException>(() => new Reader([0xFF, 0xFF, 0xFF, 0x7F]).ReadString());
    }

    [Fact]
    public void Only_changed_values_travel()
    {
        var values = new SyncValue();
        var (first, second, list) = (
            values.Create<SyncInt>(reliable: true),
            values.Create<SyncBool>(reliable: false),
            values.CreateList<SyncList<string>, SyncString>(reliable: true)
        );
        second.Set(true);
        // 02-00-00-00 is a bit mask with only the second value set, 01-00 the length of its data
        // and 01 the value true. False means that unreliable delivery will do.
        Assert.Equal("False 02-00-00-00-01-00-01", Sync(full: false));
        // The value doesn't change any more, so this last state must arrive.
        Assert.Equal("True 02-00-00-00-01-00-01", Sync(full: false));
        Assert.False(values.IsDirty);
        // Setting the value it already has is no change.
        first.Set(0);
        Assert.False(values.IsDirty);
        list.Add("é");
        // The mask 7 names all three values, each with its length before it: 4 bytes for the int,
        // 1 for the bool and 10 for the list, which holds a count of 1, a string length of 2 and
        // the UTF-8 bytes of "é".
        Assert.Equal(
            "True 07-00-00-00-04-00-00-00-00-00-01-00-01-0A-00-01-00-00-00-02-00-00-00-C3-A9",
            Sync(full: true)
        );
        // A full state doesn't count as sending the changes, so they are still due.
        Assert.True(values.IsDirty);

        string Sync(bool full)
        {
            var writer = new Writer();
            return $"{values.Sync(writer, full)} {BitConverter.ToString(writer.ToBuffer())}";
        }
    }
}
