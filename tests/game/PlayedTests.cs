namespace Tests.Game;

/// <summary>Base of tests that play the whole game, each from its start, and take pictures on the way when an album is open.</summary>
[Collection("engine")]
public abstract class PlayedTests : IDisposable
{
    protected readonly Album album = new();
    protected readonly Player player;

    protected PlayedTests(bool isNew = false, int part = 0) => player = new Player(isNew, part: part);

    protected static MapManager Map => SceneObject.FindAny<MapManager>()!;

    public void Dispose()
    {
        player.Dispose();
        GC.SuppressFinalize(this);
    }
}
