/*
 * Turns the name in a task into a new game: `PartnerHost.Play` looks it up once the room is joined
 * and calls the factory with its stage.
 */
using LocalServers.Partner.Duels;
using LocalServers.Partner.Phone;
using LocalServers.Partner.Snow;
using SyncMain = Brevant.Realtime.FieldBattle.SyncMain;

namespace LocalServers.Partner;

/// <summary>The realtime games that performers can play, by the names under which the servers start them.</summary>
static class PartnerGames
{
    /// <summary>
    /// Case is ignored, so `bird` finds `Bird`, and a key that differs only in case would silently
    /// replace the earlier entry. An unknown name throws `KeyNotFoundException` in `Play`.
    /// </summary>
    public static readonly Dictionary<string, Func<PartnerStage, PartnerGame>> All = new(
        StringComparer.OrdinalIgnoreCase
    )
    {
        ["Bird"] = stage => new BirdPartner(stage),
        ["Penguin"] = stage => new PenguinPartner(stage),
        ["Fruits"] = stage => new FruitsPartner(stage),
        ["VoiceChatStart"] = stage => new PhonePartner(stage),
        ["FieldBattle"] = stage => new SnowPartner(stage),
        ["BattleRoyal"] = stage => new SnowPartner(stage, SyncMain.InGameMissionType.BattleRoyal),
        ["Extermination"] = stage => new SnowPartner(stage, SyncMain.InGameMissionType.Extermination),
    };
}
