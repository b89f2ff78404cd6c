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

    /// <summary>Answers to what the test did by itself. No game has got them.</summary>
    readonly List<ResponseBase> own = [];

    protected OneUserTests()
    {
        (host, game) = Start();
        user = game.Register().Id;
    }

    /// <summary>At the end of each test, checks that the servers have kept all that they told the player.</summary>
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
                var now = Find(kept, user, record);
                Assert.True(now is not null, $"{name} is gone");
                // What the game is to explain is kept once it has done so.
                if (record is User told)
                    told.DividedTutorialFlag &= ((User)now).DividedTutorialFlag;
                Records.AssertKept(Wire.Pack(record), Wire.Pack(now), name);
            }
        Directory.Delete(folder, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>False for records that needn't be kept: news and places are only told, the story's part also comes in answers of its own, and used items are gone.</summary>
    static bool IsKept(object record) =>
        record.GetType().Name.StartsWith("User")
        && record is not (UserMainEpisode or UserConsumableItem { UsageNum: 0 } or UserMyRoomStorage { Amount: 0 });

    static object? Find(UserStore kept, string user, object record) =>
        kept.All(record.GetType(), user).Find(one => UserState.IdOf(one) == UserState.IdOf(record));

    /// <summary>A call in the user's name, as the servers' rules get it.</summary>
    private protected Call Call()
    {
        own.Add(new ResponseBase());
        return new(host.Game, user, own[^1]);
    }

    /// <summary>Asserts what a deed brings and costs. The deed returns what the player is shown: afterwards he has exactly that more, in his bags or in the post, and the price less.</summary>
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

    /// <summary>The log of a battle in which each pressure point was hit, with two shots a second.</summary>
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

    /// <summary>Restarts the servers, which loses all that isn't on the disk.</summary>
    protected void Restart()
    {
        var token = game.Token;
        Stop();
        (host, game) = Start();
        game.Token = token;
    }

    (ServerHost, ServerClient) Start()
    {
        var started = TestServers.Start(folder);
        return (started, new ServerClient(started.Url) { Told = game?.Told ?? [] });
    }

    void Stop()
    {
        game.Dispose();
        host.Dispose();
    }
}
