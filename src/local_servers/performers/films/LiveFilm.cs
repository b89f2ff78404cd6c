/*
 * Turns a list of scenes and a piece of music into a film file. Beats are the common measure: the
 * score's tempo converts them to seconds, which decide how many pictures and sound samples there
 * are. `MakeAll` runs `Make` for each film, which prepares the painters, draws and encodes the
 * pictures in parallel, adds the sound from `Play` and hands everything to `AviFile`.
 */
using SkiaSharp;
using Sounds;

namespace LocalServers.Performers;

/// <summary>A film that lives show, of drawn pictures and our own music. It lies in `content/movies`; whoever has changed it makes it anew (`--films`).</summary>
/// <param name="Name">As `lives.csv` names it.</param>
/// <param name="Music">The number of the music that it is cut to.</param>
sealed record LiveFilm(string Name, string Title, int Music, FilmScene[] Scenes)
{
    /// <summary>
    /// The sound rate is half the band's because `Play` makes one sample out of two; change them
    /// together.
    /// </summary>
    const int PicturesPerSecond = 12,
        Quality = 62,
        SoundRate = Clip.Rate / 2;
    const double Loudness = -18,
        FadeOut = 1.2;

    public static readonly LiveFilm[] All =
    [
        new("FilmEight", "八人が、来る", 39, FilmScenes.Eight),
        new("FilmOneDay", "町の一日", 19, FilmScenes.OneDay),
        new("FilmFirst", "まもなく、開演", 39, FilmScenes.First) { FileName = "openinglive.mp4" },
    ];

    public static LiveFilm? Find(string name) => Array.Find(All, film => film.Name == name);

    /// <summary>The file's name, as clients ask for it.</summary>
    public string FileName { get; init; } = $"{Name}.avi";

    /// <summary>
    /// 32 beats at a tempo of 120 would last 16 seconds. `Screening` times the stage by this value,
    /// so other beats or another tempo call for a newly made file.
    /// </summary>
    public float Seconds => Scenes.Sum(scene => scene.Beats) * BeatLength;

    float BeatLength => (float)(60 / Score.Tempo);

    Score Score => Track.All.First(track => track.Id == Music).Score;

    public static void MakeAll(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var film in All)
            File.WriteAllBytes(Path.Combine(folder, film.FileName), film.Make());
    }

    byte[] Make()
    {
        // `AsOrdered` keeps painter and scene at the same index, on which `Draw` relies.
        Action<SKCanvas, float>[] painters = [.. Scenes.AsParallel().AsOrdered().Select(scene => scene.Prepare())];
        byte[][] pictures =
        [
            .. Enumerable
                .Range(0, (int)(Seconds * PicturesPerSecond))
                .AsParallel()
                .AsOrdered()
                .Select(i => Draw(painters, i / (PicturesPerSecond * BeatLength))),
        ];
        return AviFile.Write(pictures, FilmScenes.Width, FilmScenes.Height, PicturesPerSecond, Play(), SoundRate);
    }

    byte[] Draw(Action<SKCanvas, float>[] painters, float beat)
    {
        // Takes off the beats of finished scenes: beat 7 in scenes of 3 becomes beat 1 of the
        // third. The last scene keeps any remainder, so rounding cannot lead past the end.
        var i = 0;
        for (; beat >= Scenes[i].Beats && i < Scenes.Length - 1; i++)
            beat -= Scenes[i].Beats;
        using var picture = new SKBitmap(FilmScenes.Width, FilmScenes.Height);
        using var canvas = new SKCanvas(picture);
        if (i > 0 && beat < Scenes[i].Fade)
        {
            // The earlier scene is painted as it stands at its very end, so painters must also
            // accept a beat equal to `Beats`.
            painters[i - 1](canvas, Scenes[i - 1].Beats);
            using var part = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * beat / Scenes[i].Fade)) };
            canvas.SaveLayer(part);
        }
        painters[i](canvas, beat);
        canvas.Flush();
        using var data = picture.Encode(SKEncodedImageFormat.Jpeg, Quality);
        return data.ToArray();
    }

    /// <summary>The film's sound, with both channels in one.</summary>
    short[] Play()
    {
        var sound = Band.Perform(Score, Loudness);
        // The performed music must last at least as long as the film, since the loop reads two of
        // its samples for each one here.
        var samples = new short[(int)(Seconds * SoundRate)];
        for (var i = 0; i < samples.Length; i++)
        {
            // `left` is the remaining time as a share of the fade-out. It is above 1 until the
            // last 1.2 seconds, where `Min` lets it take over and lead to silence.
            var (at, left) = (2 * i, (samples.Length - i) / (FadeOut * SoundRate));
            var value = (sound.Left[at] + sound.Left[at + 1] + sound.Right[at] + sound.Right[at + 1]) / 4;
            samples[i] = (short)(value * Math.Min(1, left) * short.MaxValue);
        }
        return samples;
    }
}
