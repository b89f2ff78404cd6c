using Brevant;
using Brevant.Net;
using LocalServers.Game;

namespace Desktop;

/// <summary>Who plays, by what the options say and what the data folder knows from earlier.</summary>
static class Players
{
    /// <summary>Signs him in at the server. `ownServer` is none when another game's servers are joined.</summary>
    public static void SignIn(StartOptions options, string server, GameServer? ownServer)
    {
        if (ownServer is not null)
            GameProgram.UseAccount(options.Account);
        else if (Visits.TownAt(server) is { } town)
            UseAccountIn(town, options, server);
        else
            GameProgram.UseAccount(options.AccountIn(options.FormerAccount));
        if (options.NewUser)
        {
            ownServer?.ForgetOwnPlayer();
            GameProgram.ForgetUser();
        }
        else if (options.Friend is { } name)
        {
            GameProgram.SignIn(token => Visits.SignInFriend(server, name, token));
            return;
        }
        if (ownServer is not null)
            GameProgram.SignIn(options.Account == "" ? ownServer.SignInOwnPlayer : ownServer.SignInFirstUser);
    }

    /// <summary>Uses the account that this folder has in the town of another game.</summary>
    static void UseAccountIn(string town, StartOptions options, string server)
    {
        if (options.Pin is null)
            throw new FormatException("--pin is missing, without which no duel begins: the other game names it too");
        GameProgram.FetchFromHere();
        GameProgram.UseAccount(options.AccountIn(town));
        // Who began there as a newcomer plays in an account without a name.
        foreach (var former in (string[])[options.FormerAccount, town])
            GameProgram.TakeOver(former, token => IsHis(token, options, server));
        // The other game may have gone back to an older copy of its database, which doesn't know this player yet.
        if (options.Friend is null && UserAuth.Stored is not "" and var stored && Visits.NameAt(server, stored) is null)
            GameProgram.ForgetUser();
    }

    static bool IsHis(string token, StartOptions options, string server)
    {
        var owner = Visits.NameAt(server, token);
        if (options.Friend is null || owner is null || owner == options.Friend)
            return owner is not null;
        Console.WriteLine($"This folder has played there as {owner}: without --friend it goes on so.");
        return false;
    }
}
