using Brevant.Net;
using LocalServers.Game;

namespace Tests.LocalServers;

public sealed class UserStoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Several_threads_can_ask_at_once()
    {
        using var store = new UserStore(Path.Combine(folder, "users.db"));
        Parallel.For(0, 500, i =>
        {
            store.Together(() =>
            {
                store.Save("hinata", new User { Id = $"{i}" }, $"{i}");
                return true;
            });
            Assert.Equal($"{i}", store.Find<User>("hinata", $"{i}")?.Id);
            Assert.NotEmpty(store.All<User>("hinata"));
        });
        Assert.Equal(500, store.All<User>("hinata").Count);
    }
}
