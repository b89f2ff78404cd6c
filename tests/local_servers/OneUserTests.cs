using Brevant.Net;
using LocalServers;
using LocalServers.Game;

namespace Tests.LocalServers;

/// <summary>Tests with one new user on servers of their own.</summary>
public abstract class OneUserTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private protected ServerHost host;
    private protected ServerClient game;
    readonly string user;

    /// <summary>What the test has done itself; no game was told.</summary>
    readonly List<ResponseBase> own = [];

    protected OneUserTests()
    {
        (host, game) = Start();
        user = game.Register().Id;
    }

    /// <summary>At its end each test looks whether the player would find everything again.</summary>
    public void Dispose()
    {
        Dictionary<string, object> untold = [];
        foreach (var answer in own)
            ServerClient.Learn(answer.UserDataSet, untold);
        Stop();
        using (var kept = new UserStore(Path.Combine(folder, "users.db")))
            foreach (
                var (name, record) in game.Told.Where(entry => IsKept(entry.Value) && !untold.ContainsKey(entry.Key))
            )
            {
                Assert.True(Find(kept, user, record) is not null, $"{name} is gone");
                Records.AssertKept(Wire.Pack(record), Wire.Pack(Find(kept, user, record)!), name);
            }
        Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>News and places are only told, and the story's part in answers of its own too. What is used up is gone.</summary>
    static bool IsKept(object record) =>
        record.GetType().Name.StartsWith("User")
        && record is not (UserMainEpisode or UserConsumableItem { UsageNum: 0 } or UserMyRoomStorage { Amount: 0 });

    static object? Find(UserStore kept, string user, object record) =>
        kept.All(record.GetType(), user).Find(one => UserState.IdOf(one) == UserState.IdOf(record));

    /// <summary>As rules see the user.</summary>
    private protected Call Call()
    {
        own.Add(new ResponseBase());
        return new(host.Game, user, own[^1]);
    }

    /// <summary>The deed returns what the player is shown. Afterwards he has exactly that more, in his bags or in the post, and so much less as it costs.</summary>
    private protected void AssertGets(Func<IEnumerable<CommonItem>> deed, params CommonItem[] price)
    {
        var expected = Belongings.Of(Call());
        foreach (var item in deed())
            expected.Add(item, 1);
        foreach (var item in price)
            expected.Add(item, -1);
        Assert.Equal($"{expected}", $"{Belongings.Of(Call())}");
    }

    private protected static CommonItem Coins(int amount) =>
        CommonItem.Of(CommonItemType.Item, CommonItem.COIN_ITEM_ID, amount);

    /// <summary>With a hit for each pressure point, in a second.</summary>
    private protected BattleEndLog Hits(Enemy[] enemies)
    {
        var points = enemies.Sum(enemy => enemy.SparkIds.Length);
        var time = Call().Find<RunningBattle>()?.PlayTime ?? 30;
        return new BattleEndLog
        {
            Ancefuls = time - points,
            Doallup = points,
            Comphoman =
            [
                .. Enumerable
                    .Range(1, points)
                    .Select(shot => new ShotLog { Vanchr = time - shot * .5f, Specons = [1] }),
            ],
        };
    }

    /// <summary>What isn't on the disk is gone then.</summary>
    protected void Restart()
    {
        var token = game.Token;
        Stop();
        (host, game) = Start();
        game.Token = token;
    }

    (ServerHost, ServerClient) Start()
    {
        var started = ServerHost.Start(new ServerSettings { DataFolder = folder, MakesContent = false });
        return (started, new ServerClient(started.Url) { Told = game?.Told ?? [] });
    }

    void Stop()
    {
        game.Dispose();
        host.Dispose();
    }
}
