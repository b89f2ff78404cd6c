/*
 * Checks the video player with a tiny film that the tests write themselves, as an AVI file of JPEG
 * pictures. Chunk and List build the nested parts of the file, Picture makes a frame of one
 * colour, and Film puts them together in the engine's data folder. The tests then step the engine
 * by known times and look at the texture shown, or cut the file short and look at the error.
 */
using System.Text;

namespace Tests.Engine.Video;

[Collection("engine")]
public sealed class VideoPlayerTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// A RIFF chunk is a name of four letters, the length of its data and the data, filled up to an
    /// even size. The length leaves out the filling: 301 bytes are followed by one zero but still
    /// written as 301.
    /// </summary>
    static byte[] Chunk(string name, params byte[][] parts)
    {
        byte[] data = [.. parts.SelectMany(part => part)];
        return
        [
            .. Encoding.ASCII.GetBytes(name),
            .. BitConverter.GetBytes(data.Length),
            .. data,
            .. new byte[data.Length % 2],
        ];
    }

    /// <summary>
    /// A list is a chunk whose data begins with a second name, before the chunks inside it.
    /// </summary>
    static byte[] List(string name, params byte[][] parts) => Chunk("LIST", [Encoding.ASCII.GetBytes(name), .. parts]);

    static byte[] Picture(Color color)
    {
        var texture = Texture.Create(8, 8);
        byte[] pixel = [(byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), 255];
        texture.WritePixels([.. Enumerable.Repeat(pixel, 64).SelectMany(part => part)]);
        return texture.ToJpeg(100);
    }

    /// <summary>Half a second of white, half a second of black.</summary>
    string Film()
    {
        var head = new byte[56];
        // The head gives the microseconds for each picture at offset 0, and width and height at 32
        // and 36. Two pictures of 500,000 make the length of 1 second.
        BitConverter.GetBytes(500_000).CopyTo(head, 0);
        BitConverter.GetBytes(8).CopyTo(head, 32);
        BitConverter.GetBytes(8).CopyTo(head, 36);
        var file = Path.Combine(engine.DataFolder, "film.avi");
        File.WriteAllBytes(
            file,
            Chunk(
                "RIFF",
                Encoding.ASCII.GetBytes("AVI "),
                List("hdrl", Chunk("avih", head)),
                List("movi", Chunk("00dc", Picture(Color.White)), Chunk("00dc", Picture(Color.Black)))
            )
        );
        return file;
    }

    [Fact]
    public void Pictures_follow_the_time_to_the_end()
    {
        var screen = new SceneObject("screen", withBox: true);
        var shown = screen.Add<Picture>();
        var player = screen.Add<VideoPlayer>();
        var ends = 0;
        player.Ended += () => ends++;
        player.Source = Film();
        player.Play();
        // The clock stands at 0.2 seconds here, in the white half, then at 0.7 in the black one,
        // and at 1.2 beyond the end, where Ended must have come just once.
        engine.Step(2, 0.1f);
        Assert.Equal((1, true), (player.Length, player.IsPlaying));
        Assert.True(shown.Texture!.PixelAt(.5f, .5f).R > .9f);
        engine.Step(5, 0.1f);
        Assert.True(shown.Texture.PixelAt(.5f, .5f).R < .1f);
        engine.Step(5, 0.1f);
        Assert.Equal((1, false), (ends, player.IsPlaying));
    }

    [Fact]
    public void What_is_no_film_is_told()
    {
        var player = new SceneObject("screen").Add<VideoPlayer>();
        player.Source = Film();
        // The first 100 bytes are heads, so the cut falls into the first picture while the lengths
        // written before it still promise the rest.
        File.WriteAllBytes(player.Source, File.ReadAllBytes(player.Source)[..300]);
        var pending = player.Prepare();
        engine.Step(2);
        // The failure is kept in the pending work's Error and isn't thrown out of Prepare or the
        // step.
        Assert.Contains("beyond the file", Assert.IsType<InvalidDataException>(pending.Error).Message);
    }
}
