/*
 * Uses a clip whose samples tell their own position, sample i being i / 16000, so that the first
 * sample of a piece shows where in the clip it was taken from.
 */
using Quorix.AudioStream;
using Tests.Engine;

namespace Tests.Game.Realtime.Voice;

[Collection("engine")]
public class MicReaderTests
{
    /// <summary>The microphone records into a clip of one second, over and over.</summary>
    [Fact]
    public void Each_piece_comes_once_with_its_age_also_over_the_clips_end()
    {
        using var engine = new BareEngine();
        var clip = AudioClip.Create("microphone", 16000, 1, 16000);
        clip.Write([.. Enumerable.Range(0, 16000).Select(i => i / 16000f)], 0);
        var reader = new SceneObject("microphone").Add<MicReader>();
        var heard = new List<(int, int)>();
        var context = new MicReaderContext(reader, 1024);
        context.OnRead += (_, _, samples, delay) => heard.Add(((int)MathF.Round(samples[0] * 16000), delay));
        context.Update(clip, 2560);
        // At 16 samples a millisecond, the piece from 0 is 2560 / 16 = 160 ms old and the one from
        // 1024 is 1536 / 16 = 96.
        Assert.Equal([(0, 160), (1024, 96)], heard);
        heard.Clear();
        context.Update(clip, 15872);
        context.Update(clip, 512);
        // The position 512 now means 16512. The last piece begins at 15360, takes its final 384
        // samples from the clip's start, and is 1152 / 16 = 72 ms old.
        Assert.Equal((15 * 1024, 72), heard[^1]);
        Assert.Equal(14, heard.Count);
    }
}
