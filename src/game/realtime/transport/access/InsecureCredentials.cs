namespace Quorix.Vantu;

/// <summary>Credentials for servers that admit whoever names a room, without tokens.</summary>
public class InsecureCredentials(Guid sessionId, Guid roomId) : ICredentials
{
    public InsecureCredentials(Guid roomId)
        : this(Guid.NewGuid(), roomId) { }

    public string SessionId { get; set; } = sessionId.ToString();
    public string RoomID { get; set; } = roomId.ToString();
    public Dictionary<string, string> Props { get; set; } = [];

    public byte[] Get(bool reliable) =>
        reliable
            ? new ReliableInsecureBody(SessionId, RoomID, Props).Get()
            : new UnreliableInsecureBody(SessionId, RoomID).Get();
}

/// <summary>The hello of the TCP session to such a server. Each field follows its length.</summary>
public sealed record ReliableInsecureBody(string SessionID, string RoomID, Dictionary<string, string> Props)
{
    public byte[] Get() =>
        [
            .. new UnreliableInsecureBody(SessionID, RoomID).Get(),
            .. UnreliableInsecureBody.Counted(BinaryUtil.SerializeProps(Props)),
        ];
}

/// <summary>The hello of the UDP session to such a server.</summary>
public sealed record UnreliableInsecureBody(string SessionID, string RoomID)
{
    public byte[] Get() =>
        [.. Counted(BinaryUtil.GetStringByte(SessionID)), .. Counted(BinaryUtil.GetStringByte(RoomID))];

    internal static byte[] Counted(byte[] field)
    {
        var counted = new byte[sizeof(short) + field.Length];
        var offset = 0;
        BinaryUtil.WriteCounted(field, counted, ref offset);
        return counted;
    }
}
