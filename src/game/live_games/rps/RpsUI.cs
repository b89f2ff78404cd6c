/*
 * Shows the three hands and the result, and leaves all judging to the service. A click goes out as
 * an event and marks the chosen hand; the service's own events come back in and switch the screen
 * from one status to the next. The hands open with each choice and are locked when the countdown
 * ends, so the service needs no check of its own for late clicks.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The screen with the three hands and the result.</summary>
public class RpsUI : LiveGameScreen<RpsUI.Param>
{
    public const string AssetPath = "UI/Rps/UIRps";
    const string RoundAssetName = "Rps/ui_rps_round",
        WinAssetName = "Rps/ui_rps_win",
        LoseAssetName = "Rps/ui_rps_lose",
        DrawAssetName = "Rps/ui_rps_draw";

    Button m_RockButton,
        m_ScissorsButton,
        m_PaperButton;
    SceneObject m_RockOnObject,
        m_ScissorsOnObject,
        m_PaperOnObject;

    /// <summary>
    /// Pairs each button with the object that goes with it; created in OnOpenImpl, so the handlers
    /// below need the screen to be opened first.
    /// </summary>
    [NonSerialized]
    ChoiceButtons m_Hands;

    public class Param : LiveGameStackableUI.DefaultParam;

    public record UserChoiceParam(int Round, float RemainTime, bool IsTutorial);

    public enum Event
    {
        OnClickRock = 0,
        OnClickScissors = 1,
        OnClickPaper = 2,
    }

    public override LiveGameType GameType => LiveGameType.Rps;
    public override string LogoIcon => "Icon_Janken";
    public override MessageId.LiveData Description => MessageId.LiveData.RpsDescription;
    protected override string[] EffectNames => [RoundAssetName, WinAssetName, LoseAssetName, DrawAssetName];

    protected override IEnumerator OnOpenImpl(Param? param)
    {
        m_Hands = new ChoiceButtons(
            (m_RockButton, m_RockOnObject),
            (m_ScissorsButton, m_ScissorsOnObject),
            (m_PaperButton, m_PaperOnObject)
        );
        m_RockButton.Clicked += () => Choose(m_RockButton, Event.OnClickRock);
        m_ScissorsButton.Clicked += () => Choose(m_ScissorsButton, Event.OnClickScissors);
        m_PaperButton.Clicked += () => Choose(m_PaperButton, Event.OnClickPaper);
        yield return base.OnOpenImpl(param);
    }

    void Choose(Button hand, Event clicked)
    {
        SoundManager.I.PlaySe(SoundId.SE.RpsChoice);
        // The service stores the hand before the screen marks it.
        Dispatcher?.Dispatch(clicked);
        m_Hands.Choose(hand);
    }

    [EventHandler(RpsService.Event.Prepared)]
    void StartPrepared() => ShowStatus((int)RpsStatus.Prepared);

    [EventHandler(RpsService.Event.UserChoice)]
    void StartUserChoice(UserChoiceParam param)
    {
        ShowPractice(param.IsTutorial);
        Unfold();
        ShowStatus((int)RpsStatus.UserChoice);
        // Clears the mark of the round before, in step with the service, which has just set its
        // hand to None.
        m_Hands.Reset();
        // Shows the full time while the round title still plays; the clock itself starts only in
        // the callback after it.
        m_CountDown.SetTime(param.RemainTime);
        PlayRound(param.Round, param.IsTutorial, SoundId.SE.LiveGameStartGong, () =>
            CountDown(param.RemainTime, SoundId.SE.LiveGameEndGong, () => m_Hands.SetInteractable(false))
        );
    }

    [EventHandler(RpsService.Event.Result)]
    void StartResult(int result)
    {
        Unfold();
        ShowStatus((int)RpsStatus.Result);
        // The result travels through the event as an int, so it is cast back here.
        switch ((LiveGameResultStatus)result)
        {
            case LiveGameResultStatus.Win:
                UIEffectPlayer.Play(WinAssetName, SoundId.SE.RpsWin);
                break;
            // None comes from a viewer who chose no hand, and it is shown as a loss.
            case LiveGameResultStatus.Lose or LiveGameResultStatus.None:
                UIEffectPlayer.Play(LoseAssetName, SoundId.SE.LiveGameLose);
                break;
            case LiveGameResultStatus.Draw:
                UIEffectPlayer.Play(DrawAssetName, SoundId.SE.RpsDraw);
                break;
        }
    }

    [EventHandler(RpsService.Event.RankUp)]
    void StartRankUp() => ShowStatus((int)RpsStatus.RankUp);
}
