/*
 * Runs a performer's program in its own process, so that a test can send it orders and ask what it
 * has reported. The constructor gives it a temporary folder, two invitations to the relays and
 * admission to a voice room. Its reports are gathered in news, where Heard looks them up, and its
 * log is read from the folder.
 */
using LocalServers;
using LocalServers.Game;
using LocalServers.Partner;

namespace Tests.Game.Realtime.Games;

/// <summary>The process in which a performer plays, beside the player's game.</summary>
sealed class PerformerDevice : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("partner-").FullName;
    readonly List<string> news = [];
    readonly PartnerProcess process;

    /// <param name="hook">What the process loads first, to know a game of the tests.</param>
    public PerformerDevice(
        ServerHost servers,
        string game,
        int live,
        int performer,
        Type? hook = null,
        bool isRehearsal = false
    )
    {
        // The game and the live make the room's name: Bird and 1 give Bird1. The task and the
        // voice admission must carry the same one.
        var (relays, room) = (servers.Relays, $"{game}{live}");
        process = new PartnerProcess(
            new PartnerTask(
                game,
                live,
                performer,
                1,
                0,
                0,
                servers.Url,
                Convert.ToHexString(relays.Fingerprint),
                servers.Game.ManifestHash,
                folder,
                ServerSettings.FindContent(),
                room,
                VoiceRules.Admit(servers.Game, room),
                relays.Invite(live, "performer", "owner"),
                relays.Invite(live, "neighbour", "user"),
                isRehearsal
            ),
            (kind, text) =>
            {
                lock (news)
                    news.Add($"{kind} {text}".Trim());
            },
            new Dictionary<string, string>
            {
                // She speaks Japanese on a machine that can't write it.
                ["LC_ALL"] = "en_US.ISO-8859-1",
                ["DOTNET_STARTUP_HOOKS"] = hook?.Assembly.Location ?? "",
            }
        );
    }

    public bool HasEnded => process.HasEnded;

    /// <summary>The log of her program so far.</summary>
    public string[] Log
    {
        get
        {
            // The program may still be writing its log, so the file is opened with sharing for
            // writers. It has to exist already.
            using var file = new StreamReader(
                File.Open(Path.Combine(folder, "partner.log"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite)
            );
            return file.ReadToEnd().Split('\n');
        }
    }

    public void Send(string order) => process.Send(order);

    /// <summary>
    /// Compares whole reports: "tell who 0" isn't found by "tell who". A report is kept once it has
    /// come, so this stays true afterwards.
    /// </summary>
    public bool Heard(string what)
    {
        lock (news)
            return news.Contains(what);
    }

    public void Dispose()
    {
        // The process goes first, because it works in the folder that is deleted next.
        process.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
