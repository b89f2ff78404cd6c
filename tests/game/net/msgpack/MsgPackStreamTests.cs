/*
 * Checks MsgPackWriter and MsgPackReader byte by byte. The writer is held to an exact hex form for
 * each value. The reader works in two steps: Read takes the next header and gives false at the end
 * of the stream, and then a typed method gives the value. The remaining tests feed it nested, cut
 * and random bytes, which must be passed over or end in a clear error without much memory being
 * used.
 */
using Quorix.Net;

namespace Tests.Game.Net;

public class MsgPackStreamTests
{
    /// <summary>
    /// Thirty letters still fit the one-byte header (A0 + 30 = BE). The row with 31 letters needs a
    /// two-byte length and writes its first letter as the 61 before these.
    /// </summary>
    static readonly byte[] Text30 = new string('a', 30).Select(c => (byte)c).ToArray();

    /// <summary>
    /// The form depends on the type as well as the value: a signed 128 takes two bytes after D1, an
    /// unsigned one a single byte after CC. One-byte headers end at 14 elements and 30 bytes of
    /// text, so 15 and 31 take the longer form. WriteFixed stores the value times two to the given
    /// power: 0.5 with 1 bit gives 1, while 0.25 gives 0.
    /// </summary>
    public static TheoryData<string, Action<MsgPackWriter>> Forms =>
        new()
        {
            { "C0", w => w.WriteNil() },
            { "C2", w => w.Write(false) },
            { "C3", w => w.Write(true) },
            { "00", w => w.Write(0) },
            { "7F", w => w.Write(127) },
            { "FF", w => w.Write(-1) },
            { "E0", w => w.Write(-32L) },
            { "D0DF", w => w.Write(-33) },
            { "D10080", w => w.Write(128) },
            { "D100C8", w => w.Write((short)200) },
            { "D18000", w => w.Write(-32768) },
            { "D200008000", w => w.Write(32768) },
            { "D30000000080000000", w => w.Write(1L << 31) },
            { "D38000000000000000", w => w.Write(long.MinValue) },
            { "7F", w => w.Write(127u) },
            { "CC80", w => w.Write(128ul) },
            { "CCFF", w => w.Write((byte)255) },
            { "CD0100", w => w.Write((ushort)256) },
            { "CE00010000", w => w.Write(65536u) },
            { "CFFFFFFFFFFFFFFFFF", w => w.Write(ulong.MaxValue) },
            { "CA3F800000", w => w.Write(1f) },
            { "CB3FF0000000000000", w => w.Write(1d) },
            { "01", w => w.WriteFixed(0.5f, 1) },
            { "00", w => w.WriteFixed(0.25f, 1) },
            { "A0", w => w.Write("") },
            { "A3E38182", w => w.Write("あ") },
            { "BE" + Convert.ToHexString(Text30), w => w.Write(new string('a', 30)) },
            { "DA001F61" + Convert.ToHexString(Text30), w => w.Write(new string('a', 31)) },
            { "C50000", w => w.Write(Array.Empty<byte>()) },
            { "C500020102", w => w.Write(new byte[] { 1, 2 }) },
            { "9E", w => w.WriteArraySize(14) },
            { "DC000F", w => w.WriteArraySize(15) },
            { "DD00010000", w => w.WriteArraySize(65536) },
            { "80", w => w.WriteMapSize(0) },
            { "DE000F", w => w.WriteMapSize(15) },
            { "92CA3F800000CA40000000", w => w.Write(new Vector2(1, 2)) },
            { "CB3FF8000000000000", w => w.Write(new DateTime(1970, 1, 1, 0, 0, 1, 500, DateTimeKind.Utc)) },
        };

    [Theory, MemberData(nameof(Forms))]
    public void Each_value_has_one_exact_form(string hex, Action<MsgPackWriter> write) =>
        Assert.Equal(hex, Convert.ToHexString(Bytes(write)));

    [Fact]
    public void What_is_written_is_read_back()
    {
        // Three bytes for each character make 210,000 bytes, more than a 16-bit length can hold.
        var long70000 = new string('語', 70000);
        var reader = new MsgPackReader(
            new MemoryStream(
                Bytes(w =>
                {
                    w.Write(-5);
                    w.Write(3_000_000_000u);
                    // Written as a float and read as a double; 2.5 is exact in both.
                    w.Write(2.5f);
                    w.Write(long70000);
                    w.Write(new byte[] { 9, 8 });
                    w.Write(new Vector3(1, 2, 3));
                    // Read below with one fraction bit, so 3 becomes 1.5.
                    w.Write(3);
                    w.WriteNil();
                })
            )
        );
        // A typed method works on the header that Read has just taken, so each value needs its own
        // Read. An early end becomes an exception and is not mistaken for a value.
        T Next<T>(Func<T> get) => reader.Read() ? get() : throw new InvalidOperationException("ended early");

        Assert.Equal(-5, Next(reader.ReadI32));
        Assert.Equal(3_000_000_000u, Next(reader.ReadU32));
        Assert.Equal(2.5, Next(reader.ReadDouble));
        Assert.Equal(long70000, Next(reader.ReadString));
        // The header gives only the length; the caller passes it on to fetch the bytes.
        Assert.Equal([9, 8], Next(() => reader.ReadBuffer(reader.ContainerLength)));
        Assert.Equal(new Vector3(1, 2, 3), Next(reader.ReadVector3));
        Assert.Equal(1.5f, Next(() => reader.ReadFixed(1)));
        Assert.Null(Next(reader.ReadString));
        Assert.False(reader.Read());
    }

    [Fact]
    public void Both_integer_registers_are_filled()
    {
        // One signed byte, FF. The signed view is -1, while the unsigned one keeps the bare byte,
        // 255, without extending the sign. All three calls use the same header, so reading a
        // number doesn't move the stream.
        var reader = Read("D0FF");
        Assert.True(reader.IsSigned);
        Assert.Equal((-1L, 255ul, (byte)255), (reader.ReadI64(), reader.ReadU64(), reader.ReadU8()));
        Assert.Equal(-1, Read("FF").ReadInteger());
    }

    [Fact]
    public void Skipping_stops_behind_the_whole_value()
    {
        // A map of two keys: "a" with the array 1, 2, and "b" with an array around two raw bytes.
        // The 2A behind it is 42 and must be the next value.
        var reader = Read("82A161920102A16291C4020000" + "2A");
        reader.SkipValue();
        Assert.True(reader.Read());
        Assert.Equal(42, reader.ReadInteger());

        // Deeper than any call stack.
        var deep = new MsgPackReader(new MemoryStream([.. Enumerable.Repeat((byte)0x91, 1_000_000), 1]));
        // Takes the outermost array; skipping must then pass the other headers and the final 1. A
        // skip that called itself for each level would overflow the stack and end the process.
        deep.Read();
        deep.SkipValue();
        Assert.False(deep.Read());
    }

    /// <summary>
    /// The first two forms are not supported, and the third is a number read as a boolean. The
    /// others promise more than follows: A3 announces three bytes and has two, and the last three
    /// claim lengths of 2 GB and more with one byte behind them.
    /// </summary>
    [Theory]
    [InlineData("C7", "FormatType:Extra8")]
    [InlineData("D6", "FormatType:FixExt4")]
    [InlineData("01", "type:PositiveInt")]
    [InlineData("A36162", "stream end.")]
    [InlineData("DB7FFFFFFF61", "stream end.")]
    [InlineData("DD7FFFFFFF61", "stream end.")]
    [InlineData("C6FFFFFFFF61", "stream end.")]
    public void Bad_input_has_a_clear_error(string hex, string message)
    {
        // A seekable stream can tell how much is left, the other only by reading to its end; both
        // must give the same message.
        foreach (var seekable in new[] { true, false })
        {
            var error = Assert.ThrowsAny<Exception>(() =>
            {
                var reader = new MsgPackReader(new OneByteAtATime(Convert.FromHexString(hex), seekable));
                reader.Read();
                if (reader.IsString || reader.IsBinary)
                    reader.ReadString();
                else if (reader.IsArray)
                    reader.SkipValue();
                else
                    reader.ReadBoolean();
            });
            Assert.Equal(message, error.Message);
        }
    }

    [Fact]
    public void Random_input_ends_in_a_clear_error_without_reserving_much()
    {
        // A fixed seed, so that a failure can be repeated.
        var chance = new Random(1);
        var bytes = new byte[64];
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var run = 0; run < 20_000; run++)
        {
            chance.NextBytes(bytes);
            var reader = new MsgPackReader(new MemoryStream(bytes));
            try
            {
                // Containers that are not skipped are simply entered, as the next Read takes their
                // first element. An exception of a kind not listed below fails the test.
                while (reader.Read())
                    if (reader.IsString)
                        reader.ReadString();
                    else if (chance.Next(4) == 0)
                        reader.SkipValue();
                    else if (reader.IsBinary)
                        reader.ReadBuffer(reader.ContainerLength);
            }
            catch (Exception error) when (error is FormatException or NotSupportedException or IndexOutOfRangeException)
            { }
        }
        // On average 4000 bytes for each run, reader and stream included. One length believed
        // without a check could break this bound.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 20_000 * 4000L);
    }

    /// <summary>
    /// The writer is neither flushed nor closed, so it has to pass its bytes on at once.
    /// </summary>
    static byte[] Bytes(Action<MsgPackWriter> write)
    {
        var stream = new MemoryStream();
        write(new MsgPackWriter(stream));
        return stream.ToArray();
    }

    /// <summary>
    /// Gives the reader back with its first header already taken.
    /// </summary>
    static MsgPackReader Read(string hex)
    {
        var reader = new MsgPackReader(new MemoryStream(Convert.FromHexString(hex)));
        Assert.True(reader.Read());
        return reader;
    }

    /// <summary>Gives one byte for each read, as a network may.</summary>
    sealed class OneByteAtATime(byte[] bytes, bool seekable) : MemoryStream(bytes)
    {
        public override bool CanSeek => seekable;

        /// <summary>
        /// Both overloads are limited, as the reader may call either. An empty buffer still reads
        /// nothing.
        /// </summary>
        public override int Read(Span<byte> buffer) => base.Read(buffer[..Math.Min(1, buffer.Length)]);

        public override int Read(byte[] buffer, int offset, int count) => base.Read(buffer, offset, Math.Min(1, count));
    }

    [Fact]
    public void A_number_that_no_double_can_hold_is_read_as_it_was_written()
    {
        var stream = new MemoryStream();
        // A double has 53 bits of precision and would round this to two to the power of 64, so
        // ReadNumber must not go through one.
        new MsgPackWriter(stream).Write(ulong.MaxValue - 1);
        stream.Position = 0;
        var reader = new MsgPackReader(stream);
        reader.Read();
        Assert.Equal(ulong.MaxValue - 1, reader.ReadNumber());
    }
}
