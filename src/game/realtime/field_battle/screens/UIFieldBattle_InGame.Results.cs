/*
 * Presents the battle's announcements: the starting title, the call lottery, the result and the
 * reward. Title and lottery run as tasks that wait for header entries to load and then hand names
 * and pictures to their views. A result event fills the result view and keeps the winner's name
 * for the reward card. The MVP is read from the performer's sync data and may come after the
 * result, in which case the result view is filled a second time.
 */
using System.Collections;
using Brevant.Realtime.FieldBattle;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

// Who is called, who fights whom, who wins, and what he gets.
public sealed partial class UIFieldBattle_InGame
{
    /// <summary>
    /// Checks once a frame, for at most LongestWait (1000) frames, so a picture that never comes
    /// delays the caller but can't hold it forever. A timeout isn't reported: callers go on with
    /// what the entry has.
    /// </summary>
    IEnumerator WaitLoaded(UIFieldBattle_InGameHeader_PlayerState entry)
    {
        for (var i = 0; i < LongestWait && !entry.IsLoaded; i++)
            yield return null;
    }

    IEnumerator ShowTitle()
    {
        var param = new UIFieldBattle_InGame_StartingTitle.Param
        {
            IsRealtime = m_isRealtime,
            IsTogether = m_missionType == (int)SyncMain.InGameMissionType.Extermination,
        };
        // A free place has nothing to load, so waiting for it could use up the whole limit.
        if (ActorEntry.UserID != "")
        {
            yield return WaitLoaded(ActorEntry);
            if (ActorEntry.UserPofile is { } actor)
            {
                param.ActorInfos.Add(new(actor.Name, ActorEntry.GetUserProfileImageSprite(), true));
                param.ActorTeamName = actor.Name + Team;
            }
        }
        // The filter is evaluated as the loop advances, so a guest whose profile arrives while an
        // earlier one is awaited is still included.
        foreach (var guest in Guests.Where(guest => guest.UserPofile is not null))
        {
            yield return WaitLoaded(guest);
            param.UserInfos.Add(
                new(guest.UserPofile?.Name ?? "", guest.GetUserProfileImageSprite(), guest.PlayerInfo is not null)
            );
        }
        param.UserTeamName = m_UserPlayerTeamName;
        m_uiStartingTitle.Set(param);
    }

    /// <summary>Shows those who aren't called who is.</summary>
    [EventHandler(Event.ShowCallLotteryMultiUI)]
    void OnShowCallLotteryMulti(UIStacker? stacker)
    {
        if (stacker is not null)
            Run(ShowLottery(stacker));
    }

    IEnumerator ShowLottery(UIStacker stacker)
    {
        var param = new CallLotteryMultiUI.Param { WaitTime = LotteryTime };
        // Index 1 is the first guest. Up to 100 frames are granted for a status event to fill in
        // the ids, then the card opens with whoever is known, even nobody.
        for (var i = 0; i < LongestWaitForId && m_uiHeaderPlayerStateList[1].UserID == ""; i++)
            yield return null;
        foreach (var guest in Guests.Where(guest => guest.UserID != ""))
        {
            yield return WaitLoaded(guest);
            if (guest.UserPofile is { } profile)
                param.UserInfos.Add(new(profile.Name, guest.GetUserProfileImageSprite()));
        }
        stacker.Push<CallLotteryMultiUI>(CallLotteryMultiUI.AssetPath, param);
    }

    [EventHandler(FieldBattleService.StateEvent.WaitConnectActors)]
    void OnWaitConnectActors()
    {
        // Reset leaves this id alone. If it stayed, OnReceivedRealtimePlayer would return early
        // and keep the MVP of the battle before.
        m_ResultMvpUserID = "";
        Show((int)FieldBattleInGameStatus.StartWait);
    }

    [EventHandler(FieldBattleService.StateEvent.InGame)]
    void OnInGame()
    {
        if (m_ServiceInfo is null)
        {
            Show((int)FieldBattleInGameStatus.StartTitle);
            return;
        }
        m_missionType = m_ServiceInfo.InGameMissionType;
        Show((int)m_ServiceInfo.InGameStatus);
    }

    /// <summary>The player who defeated the performer becomes the MVP.</summary>
    [EventHandler(Player.Event.OnSync)]
    void OnReceivedRealtimePlayer(FieldBattleSyncPlayerInfo info)
    {
        if (m_ResultMvpUserID != "" || info.CharacterType != (int)SyncMain.CharacterType.ActorPlayer)
            return;
        // The last Killed entry in the performer's scores names the player. A missing list or no
        // such entry gives an empty id, and the next sync tries again.
        m_ResultMvpUserID = info.PlayerScore?.LastOrDefault(score =>
            score?.ScoreType == (int)SyncMain.eScoreType.Killed
        )?.UserID
            ?? "";
        if (m_ResultMvpUserID == "" || !objectStatusInGameFinish.Active)
            return;
        // Putting -1 in place lets the same result pass the equality test in OnChangeStatusResult,
        // so the view is built again with the MVP. If no result has come, the value is -1 anyway
        // and the call returns at once.
        var result = m_CurrentResult;
        m_CurrentResult = -1;
        OnChangeStatusResult(result);
    }

    [EventHandler(SyncMain.Event.ChangeStatusResult)]
    void OnChangeStatusResult(int result)
    {
        if (result == m_CurrentResult)
            return;
        // Stored before the mission test, because the reward handler reads it in the other
        // missions too.
        m_CurrentResult = result;
        if (m_missionType != (int)SyncMain.InGameMissionType.Revellion || result <= 0)
            return;
        var side = (FieldBattleInGameResult)result switch
        {
            FieldBattleInGameResult.Failure => SyncMain.BattleSideType.Enemy,
            FieldBattleInGameResult.Clear => SyncMain.BattleSideType.Justice,
            _ => SyncMain.BattleSideType.None,
        };
        var isDraw = side == SyncMain.BattleSideType.None;
        // In a draw nobody is listed and nobody wins. Otherwise the entries on the winning side
        // are listed, and without a local player IsWinner is false.
        uiIngameResult.Set(
            new UIFieldBattle_InGame_Result.Param
            {
                BattleSide = side,
                IsWinner = !isDraw && m_localPlayer?.GetBattleSideType() == (int)side,
                UserTeamName = m_UserPlayerTeamName,
                ActorTeamName = ActorEntry.UserPofile is { } actor ? actor.Name + Team : "",
                UserInfos =
                [
                    .. m_uiHeaderPlayerStateList
                        .Where(entry => !isDraw && entry.PlayerInfo?.BattleSide == (int)side)
                        .Select(entry => new UIFieldBattle_InGame_Result.Param.UserInfo(
                            entry.UserPofile?.Name ?? "",
                            entry.GetUserProfileImageSprite(),
                            entry.UserID == m_ResultMvpUserID
                        )),
                ],
            }
        );
        m_CurrentResultWinnerName = uiIngameResult.GetWinnerName();
    }

    [EventHandler(SyncMain.Event.ChangeStatusResultReward)]
    void OnChangeStatusResultRewardGuest(RewardItemInfo? reward)
    {
        // The last condition holds for fighters only, who get the card at step Result; viewers
        // skip that test. Remembering the item id stops a repeated event from pushing the card
        // twice, until Reset sets it back to -1.
        if (
            reward is null
            || m_UIStacker is null
            || reward.ItemID == m_checkRewardShowTwice
            || m_CurrentResult == (int)FieldBattleInGameResult.None
            || m_isRealtime && m_currentInGameStatus != (int)FieldBattleInGameStatus.Result
        )
            return;
        m_checkRewardShowTwice = reward.ItemID;
        m_UIStacker.Push<RewardUI>(
            RewardUI.AssetPath,
            new RewardUI.Param
            {
                Type = (Net.CommonItemType)reward.ItemType,
                ID = reward.ItemID,
                Amount = reward.ItemAmount,
                // The card adds さん, which no team is called. Who fights together has no result that names his side.
                UserName =
                    (m_CurrentResultWinnerName is "" ? m_UserPlayerTeamName : m_CurrentResultWinnerName) + "のみな",
                IsMine = m_isRealtime,
                IsInPost = true,
            }
        );
        SoundManager.I.PlaySe(SoundId.SE.MapItemGet2);
    }
}
