using Brevant.Net;
using LocalServers.Game;
using LocalServers.Partner;

namespace LocalServers.Performers;

/// <summary>Tells the devices of performers, which play with viewers, what they need to know of the game server. Keeps their duels.</summary>
sealed class PartnerDesk(GameServer game, ServerSettings settings)
{
    public PartnerTask Order(Broadcast live, Duel duel)
    {
        var room = $"{Guid.NewGuid()}";
        // Her device uses the machine's clock, which may differ from that of the servers.
        var ahead = (long)(game.Clock.Now - DateTime.Now).TotalMilliseconds;
        return new PartnerTask(
            duel.Game,
            live.Playbill.LiveId,
            duel.PellomaId,
            Duel.SettingId,
            live.Start - Playbill.FirstTick - ahead,
            int.MaxValue,
            game.Address,
            Convert.ToHexString(game.Relays.Fingerprint),
            game.ManifestHash,
            Path.Combine(settings.DataFolder, "partners", $"{duel.PellomaId}"),
            settings.ContentFolder,
            room,
            VoiceRules.Admit(game, room),
            game.Relays.Invite(live.Playbill.LiveId, "performer", "owner"),
            game.Relays.Invite(live.Playbill.LiveId, "neighbour", "user")
        );
    }

    /// <summary>Keeps the duel for the recording of the live, also after a restart.</summary>
    public void Keep(Broadcast live, PastDuel duel) => duel.Save(FileOf(live));

    /// <summary>The duel that was played in the live; null when there was none.</summary>
    public PastDuel? Remember(Broadcast live) => PastDuel.Load(FileOf(live));

    string FileOf(Broadcast live) => Path.Combine(settings.LivesFolder, "duels", $"{live.Playbill.LiveId}.json.gz");

    /// <summary>Somebody of the town, for a live in which nobody else takes the call.</summary>
    public User Neighbour(Broadcast live, int number = 0) =>
        game.Master.Neighbours[(live.Playbill.LiveId + number) % game.Master.Neighbours.Length];

    public string NameOf(int pellomaId) => game.Master.Performers.First(one => one.PellomaId == pellomaId).ShortName;

    /// <summary>Under which id a user is in the live's room.</summary>
    public string PeerOf(Broadcast live, string userId) => game.Relays.PeerOf(live.Playbill.LiveId, userId);
}
