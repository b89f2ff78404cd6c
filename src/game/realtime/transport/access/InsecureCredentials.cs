namespace Quorix.Vantu;

/// For servers that admit whoever names a room, without tokens.
public class InsecureCredentials(Guid sessionId, Guid roomId) : ICredentials
{
    public InsecureCredentials(Guid roomId) : this(Guid.NewGuid(), roomId) { }

    public string SessionId { get; set; } = sessionId.ToString();
    public string RoomID { get; set; } = roomId.ToString();
    public Dictionary<string, string> Props { get; set; } = [];

    /// Each field behind its length.
    public byte[] Get(bool reliable)
    {
        byte[] session = BinaryUtil.GetStringByte(SessionId), room = BinaryUtil.GetStringByte(RoomID), props = BinaryUtil.SerializeProps(Props);
        byte[][] fields = reliable ? [session, room, props] : [session, room];
        var body = new byte[fields.Sum(field => sizeof(short) + field.Length)];
        var offset = 0;
        foreach (var field in fields) BinaryUtil.WriteCounted(field, body, ref offset);
        return body;
    }
}
