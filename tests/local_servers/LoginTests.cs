/*
 * Runs the game client and its server in one process and takes the first user through login, a
 * profile change, a picture upload and a data set update. The constructor starts the server in the
 * engine's data folder, points the client at it and adds the managers, which the test then reaches
 * through their static I. Ask sends a request and Wait steps the engine until the answer is there.
 * The steps of the test build on each other, so their order matters.
 */
using Brevant;
using Brevant.DesktopPhone;
using Brevant.Net;
using LocalServers;
using Quorix;
using Tests.Engine;

namespace Tests.LocalServers;

/// <summary>The game's own client against the game server.</summary>
[Collection("engine")]
public sealed class LoginTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly ServerHost host;

    public LoginTests()
    {
        // The engine comes from a field initializer, which runs before this body, so its data
        // folder is already known here.
        host = TestServers.Start(Path.Combine(engine.DataFolder, "servers"));
        PhoneClasses.Register();
        GameProgram.UseServer(host.Url);
        GameProgram.SignIn(host.Game.SignInFirstUser);
        var managers = new SceneObject("managers");
        managers.Add<AppEventManager>();
        managers.Add<SaveData>();
        managers.Add<NetworkManager>();
        managers.Add<MasterDataManager>();
        managers.Add<TimeManager>();
        managers.Add<UserManager>();
    }

    public void Dispose()
    {
        engine.Dispose();
        host.Dispose();
    }

    [Fact]
    public void The_first_user_logs_in_with_all_tables_and_changes_their_profile()
    {
        var provision = Ask(new GameProvisionApi());
        // Login comes only after the provision answer has been handed on: version, platform and
        // summaries to the master data, version and hash to the network manager.
        MasterDataManager.I.SetupFixedData(
            provision.FixedDataVersion,
            provision.FixedDataPlatformType,
            provision.FixedDataSummaries
        );
        NetworkManager.I.SetFixedDataVersion(provision.FixedDataVersion.ToString());
        NetworkManager.I.SetManifestHash(provision.Hash);
        Assert.True(Wait(UserManager.I.Login()));

        Assert.Equal("ひなた", UserManager.I.UserName);
        Assert.Equal(500, UserManager.I.UserItemList.GetUserItem(CommonItem.COIN_ITEM_ID)!.Amount);
        Assert.Equal("コイン", UserManager.I.UserItemList.GetUserItem(CommonItem.COIN_ITEM_ID)!.item!.Name);
        Assert.Equal(1224, MasterDataManager.I.Cities!.Length);
        Assert.Equal(2, MasterDataManager.I.GetTmpDataFromKey("HomeStartEpisodeNum"));

        Ask(new ProfileChangeProfileApi { Param = { Name = "ひなたぼ", Nickname = "ひな" } });
        // The answer itself is ignored; the name is read from the manager to show that the client
        // took the change over.
        Assert.Equal("ひなたぼ", UserManager.I.UserName);
        Ask(new ProfileUploadApi { Param = { ImageBase64 = Convert.ToBase64String(Texture.Create(4, 4).ToPng()) } });
        Assert.StartsWith(host.Url, UserManager.I.UserData.ProfileImageUrl);
        // The picture reaches the player's record also when an answer replaces that meanwhile.
        UserManager.I.DownloadIcon(UserManager.I.UserData, null, true);
        UserManager.I.ApplyUser(new User { Id = UserManager.I.UserData.Id, Name = "ひなたぼ" });
        // UserData is read anew at each check, so this looks at the record that ApplyUser put in
        // place, not at the one given to DownloadIcon.
        engine.StepUntil(() => UserManager.I.UserData.IconTexture is not null);
        // Duration drops the sign, so the client's clock may be up to a minute ahead or behind.
        Assert.InRange(
            (TimeManager.I.CurrentTime - host.Game.Clock.Now).Duration(),
            TimeSpan.Zero,
            TimeSpan.FromMinutes(1)
        );

        var ear = new Ear();
        UserManager.I.RegisterListUserItemListener(ear);
        UserManager.I.RegisterUserDataSetListener(ear);
        UserManager.I.ApplyUserDataSet(
            new UserDataSet
            {
                UserItems = [new UserItem { ItemId = CommonItem.COIN_ITEM_ID, Amount = 7 }],
                UserMileage = new UserMileage { Point = 3 },
                Stamina = new Stamina { Amount = 5 },
            }
        );
        // Both lines show 7 3 5, so mileage and stamina must already be in place when the item
        // listener is called, and that one is called before the data set listener.
        Assert.Equal(["coins: 7 3 5", "all: 7 3 5"], ear.Heard);
    }

    /// <summary>Notes what he sees whenever he hears of a change.</summary>
    sealed class Ear : IUserItemListener, IUserDataSetListener
    {
        public readonly List<string> Heard = [];

        /// <summary>
        /// Reads the manager's state instead of the notified argument, so a half applied data set
        /// would show in the text.
        /// </summary>
        void Note(string what)
        {
            var now = UserManager.I;
            var coins = now.UserItemList.GetUserItem(CommonItem.COIN_ITEM_ID)!.Amount;
            Heard.Add($"{what}: {coins} {now.UserDataSet!.UserMileage!.Point} {now.UserDataSet.Stamina!.Amount}");
        }

        public void Notify(UserItem? item) => Note("coins");

        public void Notify(UserDataSet dataSet) => Note("all");

        public void InitializeNotify(UserItem? item) { }

        public void InitializeNotify(UserDataSet? dataSet) { }

        public void AddAmount(int amount) { }
    }

    /// <summary>
    /// OnSuccess is set before the request goes out, so the answer cannot come in unheard.
    /// </summary>
    TRes Ask<TReq, TRes>(Quorix.Net.Api<TReq, TRes> api)
        where TReq : class, new()
        where TRes : class
    {
        var answer = new Future<TRes>();
        api.OnSuccess = answer.Success;
        NetworkManager.I.Request(api);
        return Wait(answer);
    }

    T Wait<T>(IFuture<T> future)
    {
        engine.StepUntil(() => future.Completed);
        // Checked before Value is read, so a failed future reports its error.
        Assert.Null(future.Error);
        return future.Value;
    }
}
