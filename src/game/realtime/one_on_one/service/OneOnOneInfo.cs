/*
 * Turns the data of the bird, penguin and fruit duels into one common record, so that the shared
 * service and screen can work without the games' own types. Each Of builds a new record and keeps
 * no state. Status and step become plain numbers, which the shared code compares and uses as panel
 * indexes, so the games' enums must number matching stages alike. What one game has alone, such as
 * the scores of the bird game, isn't carried over and must be read from its own data.
 */
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>The data that the live sends about a duel of any kind.</summary>
/// <param name="Player">The viewer who is called; none until he is chosen.</param>
/// <param name="CameraTrackID">Of the object on the stage with the game's camera; 0 for none.</param>
public record OneOnOneInfo(
    int Status,
    int InGameStatus,
    OneOnOnePlayer? Player,
    int PellomaID,
    OneOnOneTurn Turn,
    int TurnCount,
    OneOnOneWinner Winner,
    RewardItemInfo? RewardItem,
    int CameraTrackID,
    int MonitorTrackID
)
{
    public static OneOnOneInfo Of(BirdServiceInfo info) =>
        new(
            (int)info.Status,
            (int)info.InGameStatus,
            info.BattlePlayerInfo is { } player
                ? new(player.UserID, player.PlayerName, player.PlayerProfileIconPath, player.JoinStatus)
                : null,
            info.CurrentBattlePellomaID,
            info.CurrentTurn,
            info.CurrentTurnCount,
            info.Winner,
            info.RewardItem,
            info.CameraTrackID,
            info.MonitorTrackID
        );

    /// <summary>
    /// Without a BattlePlayerInfo the Player is null: the shared screen then still switches its
    /// panel for the step, but doesn't play it, and no phone rings.
    /// </summary>
    public static OneOnOneInfo Of(PenguinServiceInfo info) =>
        new(
            (int)info.Status,
            (int)info.InGameStatus,
            info.BattlePlayerInfo is { } player
                ? new(player.UserID, player.PlayerName, player.PlayerProfileIconPath, player.JoinStatus)
                : null,
            info.CurrntBattlePellomaID,
            info.CurrntTurn,
            info.CurrntTurnCount,
            info.Winner,
            info.RewardItem,
            info.CameraTrackID,
            info.MonitorTrackID
        );

    public static OneOnOneInfo Of(FruitsServiceInfo info) =>
        new(
            (int)info.Status,
            (int)info.InGameStatus,
            info.BattlePleyerInfo is { } player
                ? new(player.UserID, player.PlayerName, player.PlayerProfileIconPath, player.JoinStatus)
                : null,
            info.CurrentBattlePellomaID,
            info.CurrentTurn,
            info.CurrentTurnCount,
            info.Winner,
            info.RewardItem,
            info.CameraTrackID,
            info.MonitorTrackID
        );
}

/// <summary>
/// UserID is compared with the device's own user to decide whose phone rings. The screen loads the
/// picture again only when IconPath differs from the last one.
/// </summary>
public record OneOnOnePlayer(string UserID, string PlayerName, string IconPath, OneOnOneJoinStatus JoinStatus);
