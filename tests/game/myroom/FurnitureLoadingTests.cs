/*
 * Enters the room as a player and checks that furniture and wallpaper load on demand, with the
 * sizes and texture that a room needs.
 */
using Brevant;

namespace Tests.Game.MyRoom;

public sealed class FurnitureLoadingTests() : PlayedTests(part: 15)
{
    [Fact]
    public void Furniture_and_wallpapers_come_as_rooms_ask_for_them()
    {
        player.EnterRoom();
        var sofa = Load<SceneObject>("Live/Track/Objects/MyRoom/1000001").Copy();
        Assert.Equal(2, sofa.Get<BoxCollider>()!.Size.X, .05f);
        Assert.Equal(2, sofa.GetInChildren<MeshRenderer>()!.Bounds.Size.X, .05f);
        Assert.NotNull(Load<Material>("MyRoom/Decoration/Material/2000001").Values.GetTexture("_MainTex"));
        player.AssertNoErrors();
    }

    /// <summary>
    /// Steps the game through the player until the load completes, since Value is read only then;
    /// the path names the wait.
    /// </summary>
    T Load<T>(string path)
        where T : class
    {
        var load = ResourceManager.I.Load<T>(path).ToFuture();
        player.WaitFor(() => load.Completed, path);
        return load.Value;
    }
}
