using Brevant;
using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;
using LocalServers;
using LocalServers.Game;
using LocalServers.Partner;

namespace Tests.Game.Realtime.Games;

[Collection("engine")]
public sealed class SnowFightTests : IDisposable
{
    const int LiveId = 1,
        Sora = 4;

    readonly Player player = new();
    readonly string folder = Directory.CreateTempSubdirectory("partner-").FullName;
    readonly List<string> news = [];

    [Fact]
    public void A_called_viewer_fights_beside_two_neighbours()
    {
        player.PassTitle();
        using var partner = Start();
        player.WaitFor(() => Heard("tell who 0"), "the performer's choice");
        var self = UserManager.I.UserData;
        partner.Send($"{PartnerOrder.Admit} {player.Servers.Relays.PeerOf(LiveId, self.Id)}");
        partner.Send($"viewer {self.Id} - {self.Name}");
        var others = player.Servers.Game.Master.Neighbours[..2];
        foreach (var other in others)
            partner.Send($"local {other.Id} - {other.Name}");
        var main = new SyncMain();
        AppGameSceneManager.Instance!.Push<SyncScene>(
            new SyncScene.Parameter
            {
                LiveId = LiveId,
                Service = main,
                Info = new FieldBattleServiceInfo
                {
                    CurrentBattleUserIDList = [self.Id, .. others.Select(other => other.Id)],
                    CurrentBattleTalentPellomaID = [Sora],
                    CurrentBattleTalentUserID = [$"performer-{Sora}"],
                    InGameMissionType = (int)SyncMain.InGameMissionType.Revellion,
                },
            }
        );
        player.WaitFor(() => main.Status == FieldBattleInGameStatus.Playing, "the fight");
        player.WaitFor(() => Fighters.Count == 4, "the others");
        player.WaitFor(() => Fighters.Any(fighter => fighter.GetHpRate() < 1), "a hit");
        player.AssertNoErrors();
    }

    static List<FieldBattlePlayerController> Fighters => SceneObject.FindAll<FieldBattlePlayerController>();

    PartnerProcess Start()
    {
        var (servers, relays) = (player.Servers, player.Servers.Relays);
        return new PartnerProcess(
            new PartnerTask(
                "FieldBattle",
                LiveId,
                Sora,
                1,
                0,
                0,
                servers.Url,
                Convert.ToHexString(relays.Fingerprint),
                servers.Game.ManifestHash,
                folder,
                ServerSettings.FindContent(),
                "snow",
                VoiceRules.Admit(servers.Game, "snow"),
                relays.Invite(LiveId, "performer", "owner"),
                relays.Invite(LiveId, "neighbour", "user")
            ),
            (kind, text) =>
            {
                lock (news)
                    news.Add($"{kind} {text}".Trim());
            }
        );
    }

    bool Heard(string what)
    {
        lock (news)
            return news.Contains(what);
    }

    public void Dispose()
    {
        player.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
