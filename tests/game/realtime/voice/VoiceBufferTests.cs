/*
 * Writes one packet with VoiceBufferWriter and reads the file back byte by byte: type, packed
 * format, then the packet with its length.
 */
using Brevant;
using Brevant.Vantu;
using Quorix.Vantu;
using Tests.Engine;

namespace Tests.Game.Realtime.Voice;

[Collection("engine")]
public sealed class VoiceBufferTests
{
    [Fact]
    public void A_voice_is_written_packet_by_packet_behind_its_format()
    {
        using var engine = new BareEngine();
        byte[] packet = [.. Enumerable.Repeat((byte)7, 300)];
        using (var writer = new VoiceBufferWriter("ann", VoiceBufferWriter.Type.Opus))
        {
            writer.Init(48000, 2);
            writer.Write(packet);
        }
        // Read only after the writer is disposed, when the file is complete.
        var file = File.ReadAllBytes(Path.Combine(Device.CacheFolder, "ann.vvoice"));
        Assert.Equal((byte)VoiceBufferWriter.Type.Opus, file[0]);
        var format = new VoiceData();
        // Byte 1 holds the length of the packed format, which begins at byte 3.
        Packer.Unpack(format, file, 3, file[1]);
        Assert.Equal((48000, 2), (format.SamplingRate, format.Channel));
        // The length comes first, lowest byte first: 44 + 1 * 256 = 300.
        Assert.Equal([44, 1, .. packet], file[(3 + file[1])..]);
    }
}
