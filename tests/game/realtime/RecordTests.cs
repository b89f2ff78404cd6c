/*
 * Checks the packing of records and the reading of MessagePack values from fixed bytes. Number
 * serves as the record, and Read turns either a value or an exception type into an object, so that
 * one table can list both.
 */
using Quorix;
using Quorix.Vantu;
using Quorix.Vantu.Serialization;

namespace Tests.Game.Realtime;

public class RecordTests
{
    [Fact]
    public void A_record_stands_behind_its_header()
    {
        // A longer record goes first, so that bytes left over from it would show in the next
        // result.
        Packer.Pack(new Number { Value = 1_000_000 }, false);
        Assert.Equal("0102" + "810105", Convert.ToHexString(Packer.Pack([1, 2], new Number { Value = 5 }, false)));
        var read = new Number();
        // A peer may know more fields than we do.
        Packer.Unpack(read, Convert.FromHexString("FF" + "8307" + "9301C0A161" + "0109" + "08C0"), 1, 11);
        Assert.Equal(9, read.Value);

        var offset = 1;
        // The id 256 takes three bytes after the map's one, so the offset moves from 1 to 5 and
        // stops before the value.
        Assert.Equal(256u, Packer.ReadMapFirstFieldId(Convert.FromHexString("FF82CD010001"), ref offset, 5));
        Assert.Equal(5, offset);
    }

    /// <summary>
    /// The first number is 2 to the power of 31, one more than an int can hold. In the second row
    /// the encoding decides: -2 would fit an int, but its 64-bit form is refused. Nil reads as
    /// zero.
    /// </summary>
    [Theory]
    [InlineData("CE80000000", 2147483648L, typeof(OverflowException), 2147483648d)]
    [InlineData("D3FFFFFFFFFFFFFFFE", -2L, typeof(Tidewell.Serialization.MessagePack.FormatException), -2d)]
    [InlineData("E0", -32L, -32, -32d)]
    [InlineData("CDFFFF", 65535L, 65535, 65535d)]
    [InlineData("C0", 0L, 0, 0d)]
    public void A_number_is_taken_in_every_form_that_fits(string bytes, object asLong, object asInt, object asDouble)
    {
        Assert.Equal(asLong, Read(bytes, reader => reader.ReadLong()));
        Assert.Equal(asInt, Read(bytes, reader => reader.ReadInt()));
        Assert.Equal(asDouble, Read(bytes, reader => reader.ReadDouble()));
    }

    [Fact]
    public void What_does_not_fit_is_refused()
    {
        Assert.Equal(
            typeof(Tidewell.Serialization.MessagePack.FormatException),
            Read("FF", reader => reader.ReadUint())
        );
        // This double is about 1e39, beyond the largest float.
        Assert.Equal(typeof(InvalidCastException), Read("CB48078287F49C4A1D", reader => reader.ReadFloat()));
        // The string claims 2,147,483,647 bytes, but only one follows.
        Assert.Equal(
            typeof(Tidewell.Serialization.MessagePack.FormatException),
            Read("DB7FFFFFFF41", reader => reader.ReadString())
        );
    }

    /// <summary>The value, or the type of the error.</summary>
    static object? Read<T>(string bytes, Func<MsgPackReader, T> read)
    {
        var reader = new MsgPackReader(new ByteStream(Convert.FromHexString(bytes)));
        // The reader must stand on a token before a typed read. An error here is not caught and
        // fails the test.
        reader.Read();
        try
        {
            return read(reader);
        }
        catch (Exception error)
        {
            return error.GetType();
        }
    }
}
