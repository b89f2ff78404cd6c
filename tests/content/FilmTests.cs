using Engine;
using Tests.Engine;
using LocalServers.Performers;

namespace Tests.Content;

[Collection("engine")]
public sealed class FilmTests : IDisposable
{
    readonly BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    /// With pictures and sound for as long as the live has planned it.
    [Fact]
    public void Films_of_lives_last_as_long_as_they_are_shown()
    {
        foreach (var film in LiveFilm.All)
        {
            var made = Film.Read(film.Read());
            Assert.Equal(film.Seconds, made.Length, .1);
            Assert.Equal(film.Seconds, made.Sound(film.Name)!.Length, .1);
        }
    }
}
