/*
 * Pins the exact bytes of frames, credentials and addresses. Expected frames are hexadecimal
 * strings split at field borders, and Hex runs a writer on a buffer of the stated size to compare
 * with them.
 */
using Quorix.Vantu;

namespace Tests.Game.Realtime;

/// <summary>Byte by byte, since servers read them.</summary>
public class FrameTests
{
    [Fact]
    public void Frames_lie_as_servers_expect_them()
    {
        // One byte of code comes first, then a length of four bytes, lowest byte first. The 6
        // counts what follows it: two bytes of service number and four of payload length.
        Assert.Equal(
            "0706000000" + "0A00" + "00000000",
            Hex(new UserMessage(10, []).GetFrameSize(), (byte[] buffer, ref int offset) =>
                new UserMessage(10, []).Write(OpCode.OpUserMessage, buffer, ref offset)
            )
        );
        // The length 8 is 2 + 4 + 2 payload bytes, and -2 is written as FEFF. With the five header
        // bytes that makes 13.
        Assert.Equal(
            "0A08000000" + "FEFF" + "02000000" + "AABB",
            Hex(13, (byte[] buffer, ref int offset) =>
                new UserMessage(-2, [0xAA, 0xBB]).Write(OpCode.OpFallbackUserMessage, buffer, ref offset)
            )
        );
        Assert.Equal(
            "010400000000000000",
            Hex(9, (byte[] buffer, ref int offset) => new PingFrame().Write(buffer, ref offset))
        );
        Assert.Equal("0203000000010000", Convert.ToHexString(ReliableHelloRequest.Pack([])));
        Assert.Equal(
            "01" + "0404000000" + "0200" + "CCDD",
            Convert.ToHexString(UnreliableHelloRequest.GetUdpPacketData([0xCC, 0xDD]))
        );
        Assert.Equal("08020000000000", Convert.ToHexString(ProtocolFallbackRequest.Pack()));
    }

    /// <summary>
    /// A delegate of its own is needed because Action cannot pass the offset by reference.
    /// </summary>
    delegate void Writing(byte[] buffer, ref int offset);

    static string Hex(int size, Writing write)
    {
        var buffer = new byte[size];
        var offset = 0;
        write(buffer, ref offset);
        // A writer must fill exactly the size announced, neither less nor more.
        Assert.Equal(size, offset);
        return Convert.ToHexString(buffer);
    }

    [Fact]
    public void Credentials_without_a_token_name_session_room_and_properties()
    {
        Guid session = new("11111111-2222-3333-4444-555555555555"),
            room = new("AAAAAAAA-BBBB-CCCC-DDDD-EEEEEEEEEEEE");
        var credentials = new InsecureCredentials(session, room) { Props = { ["a\"b"] = "é\t", ["k"] = "v" } };
        // Each id is preceded by its length in two bytes, lowest first: hexadecimal 24 is 36, the
        // length of a GUID as text.
        const string Ids =
            "\u0024\0" + "11111111-2222-3333-4444-555555555555" + "\u0024\0" + "aaaaaaaa-bbbb-cccc-dddd-eeeeeeeeeeee";
        // In a raw string the backslashes are literal, so the é is expected as an escape of six
        // characters.
        const string Props = """{"a\"b": "\u00e9\t","k": "v"}""";
        Assert.Equal(Ids, System.Text.Encoding.UTF8.GetString(credentials.Get(false)));
        // The properties are 29 characters long, so the cast yields a single byte in UTF-8.
        Assert.Equal(
            Ids + (char)Props.Length + "\0" + Props,
            System.Text.Encoding.UTF8.GetString(credentials.Get(true))
        );
    }

    [Theory]
    [InlineData("203.0.113.5:7000", "203.0.113.5", 7000)]
    [InlineData("::1:80", "::1", 80)]
    public void An_address_ends_at_its_last_colon(string text, string address, int port)
    {
        var place = new ServerEndPoint(text);
        Assert.Equal((address, port), (place.Address, place.Port));
    }
}
