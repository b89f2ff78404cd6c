/*
 * Links an account or takes a migration number, makes the device forget the player, and checks
 * that the title brings the same player back. PlayedTests supplies the player, and the constructor
 * brings him into the room before each test. ForgetPlayer leads to the choice of recovery ways,
 * from which a test taps a service or fills in the number with Enter, and AssertIsFound or
 * ChangeTo confirms who came back. Map pins are kept on the device, so the tests also check that
 * they stay with their owner when players change.
 */
using Brevant;
using LocalServers.Game;

namespace Tests.Game.App.Accounts;

/// <summary>A player whose device has forgotten him finds his state again at the title.</summary>
public sealed class RecoveryTests : PlayedTests
{
    /// <summary>The name of the device's id, which stands beside the page with the services.</summary>
    const string DeviceId = "端末のID";

    /// <summary>
    /// The test framework builds a new instance for each test and each row of a theory, so every
    /// one of them starts in the room.
    /// </summary>
    public RecoveryTests() => player.EnterRoom();

    [Theory]
    [InlineData("トーク", "talk")]
    [InlineData("ひとこと", "words")]
    [InlineData("アルバム", "album")]
    [InlineData(DeviceId, "device")]
    public void By_an_account_that_he_linked(string service, string picture)
    {
        OpenServices(service);
        player.Tap(service);
        player.Tap(Environment.UserName);
        player.WaitFor(() => player.Sees("つながりました"), "the link");
        player.Tap("OK");
        player.AssertScreen($"home-linked-{picture}", ((Component)OutGameUIManager.I.UIStacker.Peek()!).Object);
        player.GoBack(() => OutGameUIManager.I.UIStacker.Peek() is UIAccountSettingDialog, "the accounts");
        // The device's id must show only m_checkSIWA, the other services only m_checkSNS. For
        // "トーク" the left side is false: m_checkSNS is found but isn't m_checkSIWA, and m_checkSIWA
        // is missing, so both comparisons give false as well.
        foreach (var check in (string[])["m_checkSNS", "m_checkSIWA"])
            Assert.Equal(service == DeviceId, (SceneObject.FindByName(check) is not null) == (check == "m_checkSIWA"));

        ForgetPlayer();
        player.Tap(service);
        // A refusal must leave him on the same list, because the service is tapped again right
        // after it.
        player.Tap("許可しない");
        player.WaitFor(() => player.Sees("引き継ぎをやめました"), "word of the refusal");
        player.Tap("OK");
        player.Tap(service);
        player.Tap(Environment.UserName);
        AssertIsFound();

        OpenServices(service);
        player.Tap($"{service}とつながっています");
        player.Tap("はい");
        player.WaitFor(() => player.Sees("つながりを切りました"), "the link's end");
        player.Tap("OK");
        // Both are needed: the offer to link must be back, and no service may still read as
        // linked.
        player.WaitFor(
            () => player.Sees($"{service}とつなげる") && !player.Sees("とつながっています"),
            "a service that can be linked again"
        );
        player.AssertNoErrors();
    }

    void OpenServices(string service)
    {
        player.EndGreetings();
        player.TapNamed("Menu");
        foreach (var step in (string[])["設定", "システム", "アカウント設定"])
            player.Tap(step);
        // The device's id stands on the account page itself; the others lie one page further.
        if (service != DeviceId)
            player.Tap("ほかのサービス");
    }

    [Fact]
    public void By_a_number_that_works_once()
    {
        // The number is made while he is still logged in, since his id is read from the running
        // game.
        var (number, password) = player.Servers.Game.Accounts.NewMigration(UserManager.I.UserData.Id);
        SaveData.I.Map.AddExternalMapSaveData(AppExternalMapManager.CreateData(default, "his pin"));

        ForgetPlayer();
        player.AssertScreen<UITitleAccountLogin>("home-recover");
        player.Tap("引き継ぎ番号");
        player.AssertScreen<UITitleAccountLoginMigrationNumber>("home-recover-number");
        player.GoBack(() => SceneObject.FindAny<UITitleAccountLoginMigrationNumber>() is null, "the other ways");
        player.GoBack(() => SceneObject.FindAny<UITitleAccountLogin>() is null, "the title");
        player.Tap("データ復旧");
        player.Tap("引き継ぎ番号");
        player.WaitFor<UITitleAccountLoginMigrationNumber>();
        player.Tap("ひきつぐ");
        player.WaitFor(() => player.Sees("番号を12けた"), "word of what is missing");
        player.Tap("OK");
        Enter(number, "wrong");
        player.WaitFor(() => player.Sees("合い言葉がちがいます"), "word of the wrong password");
        player.Tap("OK");
        player.StopServers();
        // The same number must survive the wrong password before and the lost connection now.
        // After "はい" nothing is typed again, so the request itself has to be repeated.
        Enter(number, password);
        player.WaitFor(() => player.Sees("もう一度"), "word of the lost connection");
        player.ReturnServers();
        player.Tap("はい");
        AssertIsFound();
        Assert.Single(SaveData.I.Map.ExternalMapSaveData);

        // Whoever plays here for a while finds nothing of his, and takes nothing from him.
        var (game, himself) = (player.Servers.Game, UserManager.I.UserData.Id);
        // The newcomer must see none of the pins on this device, and the owner must find his
        // single one again. His id was taken beforehand, because UserManager follows whoever is
        // logged in.
        ChangeTo(Newcomer.Resident(game.Store, game.Master, "アオイ", game.Clock.Now), pins: 0);
        ChangeTo(himself, pins: 1);
        player.EnterRoom();

        // A player who has an account gets a password for it before he goes over to another one, also on a machine whose clock was never set.
        player.Servers.Game.Clock.Now = new DateTime(2026, 1, 3);
        // ForgetPlayer isn't used here, as he has to keep his login: only then does the recovery
        // first give him a number of his own.
        AppGameScene.ReturnTitle();
        player.Tap("データ復旧");
        player.Tap("はい");
        player.WaitFor(() => player.Sees("合い言葉："), "a number of his own");
        player.Tap("OK");
        player.WaitFor<UITitleAccountLogin>();
        player.GoBack(() => SceneObject.FindAny<UITitleAccountLogin>() is null, "the title");
    }

    /// <summary>
    /// Brings another user onto this device by a fresh number; pins is how many map pins that user
    /// must then find. They are counted before "OK", which restarts the game.
    /// </summary>
    void ChangeTo(string user, int pins)
    {
        ForgetPlayer();
        player.Tap("引き継ぎ番号");
        player.WaitFor<UITitleAccountLoginMigrationNumber>();
        var (number, password) = player.Servers.Game.Accounts.NewMigration(user);
        Enter(number, password);
        player.WaitFor(() => player.Sees("記録が見つかりました"), "the player's state");
        Assert.Equal(pins, SaveData.I.Map.ExternalMapSaveData.Count());
        player.Tap("OK");
        // The game begins anew.
        player.WaitFor(
            () => SceneObject.FindAny<UITitleAccountLogin>() is null && player.Sees("データ復旧"),
            "the title"
        );
    }

    void Enter(long number, string password)
    {
        var fields = SceneObject.FindAny<UITitleAccountLoginMigrationNumber>()!.Object.GetAllInChildren<TextInput>();
        // Three fields take four digits each, so 123456789012 becomes 1234, 5678 and 9012. A
        // shorter number would make Substring throw. The password belongs in the fourth field,
        // which relies on the order in which the fields are found.
        for (var i = 0; i < 3; i++)
            player.Type(fields[i], number.ToString().Substring(4 * i, 4));
        player.Type(fields[3], password);
        player.Tap("ひきつぐ");
    }

    void ForgetPlayer()
    {
        // The token goes before the return, so that the title already comes up without a player.
        NetworkManager.I.UserAuth.ClearAuthToken();
        AppGameScene.ReturnTitle();
        player.Tap("データ復旧");
        player.WaitFor<UITitleAccountLogin>();
    }

    void AssertIsFound()
    {
        player.WaitFor(() => player.Sees("記録が見つかりました"), "the player's state");
        player.Tap("OK");
        player.WaitFor(() => SceneObject.FindAny<UITitleAccountLogin>() is null, "the title");
        player.EnterRoom();
        Assert.Equal("ひなた", UserManager.I.UserName);
    }
}
