/*
 * Checks ByteStream against MemoryStream by giving both the same 5,000 random steps and comparing
 * position and length after each, and the whole content at the end.
 */
using Quorix;
using Quorix.Net;

namespace Tests.Game.Core;

public class ByteStreamTests
{
    /// <summary>Does the same random operations with a `ByteStream` and a `MemoryStream`.</summary>
    [Fact]
    public void Is_like_a_memory_stream()
    {
        // The fixed seed repeats the same steps in each run, so a failure can be found again.
        var random = new Random(3);
        using var stream = new ByteStream(4);
        using var model = new MemoryStream();
        var (writer, modelWriter) = (new MsgPackWriter(stream), new MsgPackWriter(model));
        for (var i = 0; i < 5000; i++)
        {
            // The limit is a power of two from 1 to 2^30, so small numbers are as likely as large
            // ones and MessagePack writes them in different lengths.
            var value = random.Next(1 << random.Next(31));
            switch (random.Next(6))
            {
                case 0:
                    // Next leaves out its upper limit, so the + 1 lets the position reach the end.
                    stream.Position = model.Position = random.Next((int)model.Length + 1);
                    break;
                case 1:
                    // Lengths go up to two past the present one, so the streams both shrink and
                    // grow.
                    var length = random.Next((int)model.Length + 3);
                    stream.SetLength(length);
                    model.SetLength(length);
                    break;
                case 2:
                    var (read, expected) = (new byte[5], new byte[5]);
                    // Near the end fewer than five bytes come, and the rest of both arrays must
                    // stay zero.
                    Assert.Equal(model.Read(expected), stream.Read(read));
                    Assert.Equal(expected, read);
                    break;
                case 3:
                    Assert.Equal(model.ReadByte(), stream.ReadByte());
                    break;
                default:
                    writer.Write(value);
                    modelWriter.Write(value);
                    break;
            }
            Assert.Equal((model.Position, model.Length), (stream.Position, stream.Length));
        }
        Assert.Equal(model.ToArray(), stream.ToArray());
    }
}
