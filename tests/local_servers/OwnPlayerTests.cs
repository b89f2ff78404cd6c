/*
 * Checks which player a program signs in as when several accounts use one data folder. The servers
 * run inside the engine's folder. Each test picks an account, signs in with a function that turns
 * the kept token into the one to use, and then reads UserAuth.Stored or asks the servers for the
 * owner's name. Account and prefs stay as the last step left them, so every step builds on those
 * before it.
 */
using Brevant;
using Brevant.Net;
using LocalServers;
using LocalServers.Game;
using Quorix;
using Tests.Engine;

namespace Tests.LocalServers;

/// <summary>Who plays when a program starts, in a folder that several accounts have played in.</summary>
[Collection("engine")]
public sealed class OwnPlayerTests : IDisposable
{
    readonly BareEngine engine = new();
    readonly ServerHost servers;

    public OwnPlayerTests()
    {
        servers = TestServers.Start(Path.Combine(engine.DataFolder, "servers"));
        GameProgram.UseAccount("");
    }

    public void Dispose()
    {
        // The chosen account is static and would otherwise reach the next test.
        GameProgram.UseAccount("");
        engine.Dispose();
        servers.Dispose();
    }

    [Fact]
    public void A_new_player_stays_himself_wherever_he_visits_and_whatever_his_folder_loses()
    {
        GameProgram.SignIn(servers.Game.SignInOwnPlayer);
        Assert.Equal("", UserAuth.Stored);
        using var client = new ServerClient(servers.Url);
        var player = client.Register("みなと");
        new UserAuth().AuthToken = client.Token;

        GameProgram.UseAccount("other servers");
        GameProgram.SignIn(token => token == "" ? "theirs" : $"got {token}");
        GameProgram.UseAccount("ひなた");
        GameProgram.SignIn(servers.Game.SignInFirstUser);
        Assert.Equal("ひなた", Owner());

        GameProgram.UseAccount("");
        GameProgram.SignIn(servers.Game.SignInOwnPlayer);
        // Two other accounts have signed in meanwhile, and neither may have touched this one's
        // token.
        Assert.Equal(client.Token, UserAuth.Stored);

        // With the prefs gone, the player can only be found again through what the servers have
        // kept about him.
        CryptoPrefs.DeleteAll();
        GameProgram.SignIn(servers.Game.SignInOwnPlayer);
        Assert.Equal(player.Name, Owner());
    }

    [Fact]
    public void Who_begins_anew_and_closes_the_game_before_he_has_a_name_is_still_new()
    {
        using var client = new ServerClient(servers.Url);
        client.Register();
        new UserAuth().AuthToken = client.Token;
        AppCryptoPrefs.SetString(PrefsKey.Map, "his places");

        // Both sides have to forget: the servers whose folder it is, and the game its token and
        // prefs.
        servers.Game.ForgetOwnPlayer();
        GameProgram.ForgetUser();
        Assert.False(AppCryptoPrefs.HasKey(PrefsKey.Map));
        GameProgram.SignIn(servers.Game.SignInOwnPlayer);

        Assert.Equal("", UserAuth.Stored);
    }

    [Fact]
    public void A_visitor_never_becomes_the_player_of_the_folder_and_its_own_game_does_at_once()
    {
        GameProgram.SignIn(servers.Game.SignInOwnPlayer);
        using var visitor = new ServerClient(servers.Url);
        visitor.Register("おきゃく");
        GameProgram.SignIn(servers.Game.SignInOwnPlayer);
        Assert.Equal("", UserAuth.Stored);

        using var client = new ServerClient(servers.Url);
        client.Register("みなと");
        // The visitor's token was never stored here, but this one is. No sign-in follows before
        // the prefs are deleted, so the servers must know the player already.
        new UserAuth().AuthToken = client.Token;
        CryptoPrefs.DeleteAll();
        GameProgram.SignIn(servers.Game.SignInOwnPlayer);
        Assert.Equal("みなと", Owner());
    }

    /// <summary>Older versions kept all accounts on the same other servers together, under those servers' pin.</summary>
    [Fact]
    public void Only_whose_it_is_takes_over_what_was_kept_under_an_older_name()
    {
        GameProgram.UseAccount("pin");
        GameProgram.SignIn(token => Visits.SignInFriend(servers.Url, "アオイ", token));
        AppCryptoPrefs.SetString(PrefsKey.Tutorial, "much");

        // The wrong player tries first. For ハルト the check compares アオイ with his name and refuses,
        // and the prefs under the pin must still be there when アオイ comes.
        foreach (var name in (string[])["ハルト", "アオイ"])
        {
            GameProgram.UseAccount($"town {name}");
            GameProgram.TakeOver("pin", token => Visits.NameAt(servers.Url, token) == name);
            GameProgram.SignIn(token => Visits.SignInFriend(servers.Url, name, token));
            Assert.Equal(name, Owner());
            Assert.Equal(name == "アオイ", AppCryptoPrefs.HasKey(PrefsKey.Tutorial));
        }
    }

    /// <summary>
    /// Logs in with the stored token, which shows that the servers accept it and not just that
    /// there is one.
    /// </summary>
    string Owner()
    {
        using var client = new ServerClient(servers.Url) { Token = UserAuth.Stored };
        return client.Login().Name;
    }
}
