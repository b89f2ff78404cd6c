/*
 * Translates the penguin game's events into the steps of the common duel screen, and tells the
 * monitor what to show. Events of PenguinService and of PenguinMain end in the same
 * ChangeInGameStatus, after OneOnOneInfo.Of has converted the game's own info. TurnScreen calls
 * back into SwapCharacter when it announces a turn.
 */
using Brevant.Net;
using Brevant.Realtime.OneOnOne;
using Brevant.Realtime.Penguin;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The penguins' screen.</summary>
public class PenguinUI : TurnScreen<PenguinUI.Param>
{
    public const string AssetPath = "UI/Penguin/UIPenguin";

    public class Param : OneOnOneScreenParam;

    public record ChangeStatusParam(PenguinStatus Status, PenguinServiceInfo Info);

    public record ChangeInGameStatusParam(
        PenguinInGameStatus PrevStatus,
        PenguinInGameStatus Status,
        PenguinServiceInfo Info
    );

    public override LiveGameType GameType => LiveGameType.Penguin;
    public override string LogoIcon => "Icon_Penguin";
    public override MessageId.LiveData Description => MessageId.LiveData.PenguinDescription;

    [EventHandler(PenguinService.Event.ChangeStatus)]
    void ChangeStatus(ChangeStatusParam param) => ChangeStatus((int)param.Status);

    /// <summary>
    /// Of the two statuses only the previous one is passed by itself. TurnScreen reads the current
    /// one from the converted info, so the info must already hold it.
    /// </summary>
    [EventHandler(PenguinService.Event.ChangeInGameStatus)]
    void ChangeInGameStatus(ChangeInGameStatusParam param) =>
        ChangeInGameStatus((int)param.PrevStatus, OneOnOneInfo.Of(param.Info));

    [EventHandler(PenguinMain.Event.ChangeStatus)]
    void ChangeRealTimeInGameStatus(PenguinMain.ChangeStatusParam param) =>
        ChangeInGameStatus((int)param.PrevInGameStatus, OneOnOneInfo.Of(param.Info));

    protected override void OnStatus(bool isInGame)
    {
        base.OnStatus(isInGame);
        // Goes out on the player's own screen too, since only ShowVersus checks IsPlayer.
        if (!isInGame)
            Dispatcher?.Dispatch(GameMonitor.ReceiveEvent.DeactiveVsInfo);
    }

    /// <summary>The monitor fills the player's own screen, where the plates above tell the names.</summary>
    protected override void ShowVersus(string actorName, string playerName)
    {
        if (!IsPlayer)
            Dispatcher?.Dispatch(GameMonitor.ReceiveEvent.SetVsInfo, new GameMonitor.VsParam(actorName, playerName));
    }

    protected override void SwapCharacter(int turn) =>
        Dispatcher?.Dispatch(GameMonitor.ReceiveEvent.SwapCharacter, turn);
}
