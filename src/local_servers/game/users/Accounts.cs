using System.Security.Cryptography;
using System.Text;

namespace LocalServers.Game;

/// <summary>Whose a token is, and the ways back to an account without one. Tokens, numbers and passwords are kept as digests only.</summary>
sealed class Accounts(UserStore store)
{
    const string Nobody = "";
    const int Rounds = 100_000;

    static readonly TimeSpan AfterFirstUse = TimeSpan.FromHours(1);

    /// <summary>Letters of a town's name.</summary>
    public const int TownLength = 16;

    public string NewToken(string user)
    {
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));
        Give("token", token, user);
        return token;
    }

    public string? OwnerOfToken(string token) => Owner("token", token);

    /// <summary>A random name for all these accounts together, which never changes.</summary>
    public string Town
    {
        get
        {
            if (store.Find<TownName>(Nobody) is { } kept)
                return kept.Name;
            var name = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(TownLength / 2));
            store.Save(Nobody, new TownName { Name = name });
            return name;
        }
    }

    /// <summary>The token of whoever plays in the servers' own folder: his, or a new one when it was lost. Empty while nobody has an account there.</summary>
    public string RenewOwnToken(string token)
    {
        if (OwnerOfToken(token) is { } user)
        {
            store.Save(Nobody, new OwnPlayer { User = user });
            return token;
        }
        return Home is { } player ? NewToken(player) : "";
    }

    /// <summary>Who plays in the servers' own folder; null while nobody has an account there.</summary>
    public string? Home => store.Find<OwnPlayer>(Nobody)?.User;

    /// <summary>True for the folder's own player, and for everybody while it has none.</summary>
    public bool IsHome(string? user) => Home is not { } player || player == user;

    /// <summary>Forgets the folder's own player. The next one to sign in takes his place.</summary>
    public void MoveOut() => store.Remove<OwnPlayer>(Nobody);

    /// <summary>An account of an outside sign-in service opens one user.</summary>
    public void Link(string service, string account, string user) => Give(service, account, user);

    public void Unlink(string service, string user)
    {
        if (store.Find<SignInLink>(user, service) is not { } link)
            return;
        store.Remove<AccountKey>(Nobody, link.Key);
        store.Remove<SignInLink>(user, service);
    }

    public bool IsLinked(string service, string user) => store.Find<SignInLink>(user, service) is not null;

    public string? OwnerOfLink(string service, string account) => Owner(service, account);

    /// <summary>A number and a password with which another device takes the user over. They work for a while after their first use, since the device may lose the answer.</summary>
    public (long Number, string Password) NewMigration(string user)
    {
        var number =
            RandomNumberGenerator.GetInt32(100_000, 1_000_000) * 1_000_000L + RandomNumberGenerator.GetInt32(1_000_000);
        var password = RandomNumberGenerator.GetString("abcdefghjkmnpqrstuvwxyz23456789", 8);
        store.Save(Nobody, new Migration { User = user, Password = Protect(password) }, number.ToString());
        return (number, password);
    }

    public string? UseMigration(long number, string password, DateTime now)
    {
        if (
            store.Find<Migration>(Nobody, number.ToString()) is not { } migration
            || !IsRight(password, migration.Password)
        )
            return null;
        if (migration.EndsAt == default)
        {
            migration.EndsAt = now + AfterFirstUse;
            store.Save(Nobody, migration, number.ToString());
        }
        return now < migration.EndsAt ? migration.User : null;
    }

    /// <summary>A salted digest of a password.</summary>
    public static string Protect(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return Convert.ToHexString(salt)
            + Convert.ToHexString(Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA256, 32));
    }

    public static bool IsRight(string password, string kept)
    {
        var bytes = Convert.FromHexString(kept);
        return CryptographicOperations.FixedTimeEquals(
            Rfc2898DeriveBytes.Pbkdf2(password, bytes.AsSpan(0, 16), Rounds, HashAlgorithmName.SHA256, 32),
            bytes.AsSpan(16)
        );
    }

    void Give(string kind, string secret, string user)
    {
        var key = Key(kind, secret);
        store.Save(Nobody, new AccountKey { User = user }, key);
        if (kind != "token")
            store.Save(user, new SignInLink { Key = key }, kind);
    }

    string? Owner(string kind, string secret) => store.Find<AccountKey>(Nobody, Key(kind, secret))?.User;

    static string Key(string kind, string secret) =>
        $"{kind}/{Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)))}";

    [Serializable]
    class AccountKey
    {
        public string User = null!;
    }

    [Serializable]
    class TownName
    {
        public string Name = null!;
    }

    [Serializable]
    class OwnPlayer
    {
        public string User = null!;
    }

    [Serializable]
    class SignInLink
    {
        public string Key = null!;
    }

    [Serializable]
    class Migration
    {
        public string User = null!;
        public string Password = null!;

        /// <summary>Set with the first use.</summary>
        public DateTime EndsAt;
    }
}
