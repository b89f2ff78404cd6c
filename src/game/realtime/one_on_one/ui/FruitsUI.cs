/*
 * Connects the fruit duel's events to the shared turn screen and supplies the sounds, panels and
 * monitor messages that are special to this game. Steps reach it from two senders, the live's
 * service and FruitsMain; both handlers convert the data to the common record and end in the same
 * ChangeInGameStatus, so a step looks alike in either place.
 */
using System.Collections;
using Brevant.Net;
using Brevant.Realtime.Fruits;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

public class CommonFruitsUIParam : OneOnOneScreenParam;

/// <summary>The screen of the fruit game. It praises each throw, and comforts the loser.</summary>
public class FruitsUI : TurnScreen<CommonFruitsUIParam>
{
    public const string AssetPath = "UI/Fruits/FruitsUI";

    public record ChangeInGameStatusParam(
        FruitsInGameStatus PrevStatus,
        FruitsInGameStatus Status,
        FruitsServiceInfo Info
    );

    public override LiveGameType GameType => LiveGameType.Fruits;
    public override string LogoIcon => "Icon_Dovodiva2";
    public override MessageId.LiveData Description => MessageId.LiveData.FruitsDescription;

    protected override bool IsWinnerMe(OneOnOneInfo info) => IsPlayer;

    [EventHandler(FruitsService.Event.ChangeStatus)]
    void ChangeStatus(FruitsStatus status) => ChangeStatus((int)status);

    [EventHandler(FruitsService.Event.ChangeInGameStatus)]
    void ChangeINGameStatus(ChangeInGameStatusParam param) =>
        ChangeInGameStatus((int)param.PrevStatus, OneOnOneInfo.Of(param.Info));

    /// <summary>
    /// Does the same as the handler above for FruitsMain's event, whose parameter names the
    /// previous step differently.
    /// </summary>
    [EventHandler(FruitsMain.Event.ChangeStatus)]
    void ChangeRealTimeInGameStatus(FruitsMain.ChangeStatusParam param) =>
        ChangeInGameStatus((int)param.PrevInGameStatus, OneOnOneInfo.Of(param.Info));

    protected override void ShowVersus(string actorName, string playerName) =>
        Dispatcher?.Dispatch(GameMonitor.ReceiveEvent.SetVsInfo, new GameMonitor.VsParam(actorName, playerName));

    protected override void SwapCharacter(int turn) =>
        Dispatcher?.Dispatch(GameMonitor.ReceiveEvent.SwapCharacter, turn);

    protected override void PlayStep(OneOnOneInfo info)
    {
        // The monitor hears of a throw at Stability only, together with the number of the turn.
        if (info.InGameStatus == (int)FruitsInGameStatus.Stability)
            Dispatcher?.Dispatch(GameMonitor.ReceiveEvent.ThrowFruit, info.TurnCount);
    }

    /// <summary>
    /// Not an iterator itself: the voice sounds as soon as this is called, and the caller gets the
    /// panel's animation to wait for. A yield in here would delay the sound until the first step of
    /// the iteration.
    /// </summary>
    protected override IEnumerator PraiseTurn(Sprite? icon)
    {
        SoundManager.I.PlaySe(SoundId.SE.FruitGorillaHappyVoice);
        return m_SuccessUI.Play(icon);
    }

    /// <summary>
    /// Works like PraiseTurn: first the voice, then the panel with the loser's picture, which may
    /// be null.
    /// </summary>
    protected override IEnumerator Mourn(Sprite? loser)
    {
        SoundManager.I.PlaySe(SoundId.SE.FruitGorillaSadVoice);
        return m_FaildUI.Play(loser);
    }

    protected override void Celebrate() => SoundManager.I.PlaySe(SoundId.SE.MapItemGet2);
}
