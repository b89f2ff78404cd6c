using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;
using Engine;

namespace LocalServers.Partner.Snow;

/// <summary>Who is in the town, whatever device plays him.</summary>
static class SnowSides
{
    /// <summary>The performer and the viewers, and nobody else who is in their way.</summary>
    public static List<FieldBattleSyncPlayerInfo> All =>
        [
            .. SceneObject
                .FindAll<Player>()
                .Select(player => player.SyncData)
                .OfType<FieldBattleSyncPlayerInfo>()
                .Where(one => one.CharacterType != (int)SyncMain.CharacterType.Enemy),
        ];

    public static List<FieldBattleSyncPlayerInfo> Alive => All.FindAll(one => one.Hp > 0);

    public static bool WearsJacket(this FieldBattleSyncPlayerInfo one) =>
        one.ActionParams?[(int)Player.ActionParamsType.EquipBulletproofVest] > 0;

    public static bool IsActor(this FieldBattleSyncPlayerInfo one) =>
        one.CharacterType == (int)SyncMain.CharacterType.ActorPlayer;
}
