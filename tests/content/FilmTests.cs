/*
 * Reads the file of each film in LiveFilm.All from the movies folder and compares its length, and
 * that of its sound, with the seconds the film declares.
 */
using LocalServers;
using LocalServers.Performers;
using Tests.Engine;

namespace Tests.Content;

[Collection("engine")]
public sealed class FilmTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>When the scenes of a film have changed, `--films` makes it anew.</summary>
    [Fact]
    public void Films_of_lives_last_as_long_as_they_are_shown()
    {
        foreach (var film in LiveFilm.All)
        {
            var file = Path.Combine(ServerSettings.FindContent(), "movies", film.FileName);
            var made = Film.Read(File.ReadAllBytes(file));
            // For 60 declared seconds, 60.05 passes and 60.2 fails.
            Assert.Equal(film.Seconds, made.Length, .1);
            Assert.Equal(film.Seconds, made.Sound(film.Name)!.Length, .1);
        }
    }
}
