/*
 * Defines the datagrams of the live sync service: Packet is the envelope, and the other two
 * records are payloads that travel in its Data. Connection wraps outgoing payloads with
 * Packet.Write and parses what arrives with Packet.Read. Each Write and its Read must keep the
 * same order and types of fields, as nothing in the bytes names them.
 */
using System.Security.Cryptography;
using System.Text;
using Quorix.Sync;

namespace Dorne;

/// <summary>The type of a datagram.</summary>
public enum CMD : short
{
    /// <summary>A heartbeat of the service.</summary>
    IDHeartbeat = 2,

    /// <summary>A client's request for data, which is also its heartbeat.</summary>
    IDRequestConnection = 3,

    /// <summary>Tells the client to rejoin the live.</summary>
    IDLeave = 4,

    /// <summary>The live's data.</summary>
    IDRelay = 10,
    /// <summary>
    /// A viewer's vote; the data is a written PacketVoteSelection.
    /// </summary>
    IDVoteSelect = 11,
}

/// <summary>One datagram of the live sync service, in both directions.</summary>
public sealed record Packet(CMD CmdID, ushort Seq, long ChannelID, byte[] Data)
{
    /// <summary>
    /// Number 2, channel 8, command 2 and data length 4 bytes; the length prefix in front isn't
    /// included.
    /// </summary>
    const int HeaderBodySize = 16;

    public byte[] Write()
    {
        var writer = new Writer(sizeof(int) + HeaderBodySize + Data.Length);
        // With 10 bytes of data the prefix says 26 and the datagram has 30 bytes.
        writer.Write(HeaderBodySize + Data.Length);
        // The casts keep the 16 bits: 40000 travels as -25536 and Read turns it back into 40000.
        writer.Write((short)Seq);
        writer.Write(ChannelID);
        writer.Write((short)CmdID);
        writer.Write(Data.Length);
        writer.Write(Data, Data.Length);
        return writer.ToBuffer();
    }

    /// <summary>Returns null when the datagram is shorter than its header says.</summary>
    public static Packet? Read(ReadOnlySpan<byte> datagram)
    {
        if (datagram.Length < sizeof(int) + HeaderBodySize)
            return null;
        var reader = new Reader(datagram.ToArray()) { Current = sizeof(int) };
        // Tuple elements are evaluated from left to right, so their order here is the order on the
        // wire.
        var (seq, channel, command, length) = (
            (ushort)reader.ReadShort(),
            reader.ReadLong(),
            (CMD)reader.ReadShort(),
            reader.ReadInt()
        );
        // Guards ReadBytes against a length the datagram can't hold: of 30 bytes 10 remain after
        // the header, so 10 is read and 11 gives null. Surplus bytes are ignored.
        return length < 0 || length > datagram.Length - reader.Current
            ? null
            : new Packet(command, seq, channel, reader.ReadBytes(length));
    }
}

/// <summary>Signed with the key that the game server gave; the key itself never travels.</summary>
public sealed record PacketRequestConnection(string ID, int N, byte[] Signature)
{
    /// <summary>
    /// The signed text joins id and number, as in "u1:8". As the number rises with each request, so
    /// does the signature change.
    /// </summary>
    public static PacketRequestConnection Sign(string id, int n, string securityKey) =>
        new(id, n, HMACSHA1.HashData(Encoding.UTF8.GetBytes(securityKey), Encoding.UTF8.GetBytes($"{id}:{n}")));

    public byte[] Write()
    {
        var writer = new Writer();
        writer.Write(ID);
        writer.Write(N);
        // The length goes first, so that Read knows how many bytes to take.
        writer.Write(Signature.Length);
        writer.Write(Signature, Signature.Length);
        return writer.ToBuffer();
    }

    public static PacketRequestConnection Read(byte[] data)
    {
        var reader = new Reader(data);
        return new PacketRequestConnection(reader.ReadString(), reader.ReadInt(), reader.ReadBytes(reader.ReadInt()));
    }
}

public sealed record PacketVoteSelection(
    string ID,
    int Type,
    int QuestionNumber,
    IReadOnlyList<PacketVoteSelection.Result> Results
)
{
    public readonly record struct Result(int Id, int Count);

    public byte[] Write()
    {
        var writer = new Writer();
        writer.Write(ID);
        writer.Write(Type);
        writer.Write(QuestionNumber);
        // Read relies on this count to know how many pairs follow; with 0 it gives an empty list.
        writer.Write(Results.Count);
        foreach (var result in Results)
        {
            writer.Write(result.Id);
            writer.Write(result.Count);
        }
        return writer.ToBuffer();
    }

    public static PacketVoteSelection Read(byte[] data)
    {
        var reader = new Reader(data);
        var (id, type, question, count) = (reader.ReadString(), reader.ReadInt(), reader.ReadInt(), reader.ReadInt());
        var results = new List<Result>();
        for (var i = 0; i < count; i++)
            results.Add(new Result(reader.ReadInt(), reader.ReadInt()));
        return new PacketVoteSelection(id, type, question, results);
    }
}
