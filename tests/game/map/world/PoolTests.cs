/*
 * Checks that an owner whose pool list has been removed doesn't affect a tree lent later under the
 * same index when it is destroyed.
 */
using Brevant;

namespace Tests.Game.Maps;

[Collection("engine")]
public sealed class PoolTests : IDisposable
{
    readonly Tests.Engine.BareEngine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void What_grows_no_longer_takes_nobody_elses_tree_with_it()
    {
        var pool = new MapObjectPoolController();
        var beeches = Lend("beech");
        pool.RemoveList("beech");
        Lend("pine");
        beeches.Object.Destroy();
        engine.Step();
        Assert.True(pool.GetObj(0)!.ActiveSelf);
        // Nothing is free to lend: the pine is still out, and the beech did not come back.
        Assert.Null(pool.UseObject());

        MapObjectPoolOwner Lend(string path)
        {
            pool.ClearQueue();
            pool.Create(0, path, new SceneObject(path), null);
            var owner = new SceneObject("tile").Add<MapObjectPoolOwner>();
            owner.Entry(pool.UseObject()!, pool);
            return owner;
        }
    }
}
