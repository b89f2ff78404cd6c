/*
 * Draws each stage of the vote as the service announces it and tells the service when time is up.
 * The UserChoice event plays the round's intro, after which StartUserChoise fills the buttons and
 * starts the countdown. Its end dispatches EndCountDown, which makes the service send the vote and
 * the buttons refuse taps. The Result event hands over to MinorityResult, which calls back when
 * its animation is over.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A question with up to four answers, and how all have voted.</summary>
public class MinorityUI : LiveGameScreen<MinorityUI.Param>
{
    public const string AssetPath = "UI/Minority/UIMinority";
    const string RoundAssetName = "Minority/ui_minority_round";

    /// <summary>Colours of the answers, in their order.</summary>
    public static readonly string[] SelectedColor = ["ff6f18", "02aa31", "3b89ff", "ed4df3"];

    Text m_Question;
    MinoritySelectButton[] m_SelectButtons;

    /// <summary>Says that no more answers are taken.</summary>
    SceneObject m_AcceptanceEnd;
    MinorityResult m_Result;

    public class Param : LiveGameStackableUI.DefaultParam;

    public record UserChoiceParam(int Round, float RemainTime, string Question, string[] SelectNames, bool IsTutorial);

    /// <summary>
    /// SelectIndex counts from 0 and is negative if the player chose nothing. SelectNames and the
    /// shares in ResultAnimationParam use the same index.
    /// </summary>
    public record ResultParam(
        int SelectIndex,
        string[] SelectNames,
        LiveGameResultStatus Status,
        MinorityResult.AnimationParam? ResultAnimationParam,
        Action OnCompleteResultAnim
    );

    public enum Event
    {
        EndCountDown = 0,
    }

    public override LiveGameType GameType => LiveGameType.Minority;
    public override string LogoIcon => "Icon_Itan";
    public override MessageId.LiveData Description => MessageId.LiveData.MinorityDescription;
    protected override string[] EffectNames => [RoundAssetName];

    protected override IEnumerator OnOpenImpl(Param? param)
    {
        // Binds the buttons before the base opening runs, so that they can hear events from then
        // on.
        foreach (var button in m_SelectButtons)
            button.Init(Dispatcher!);
        yield return base.OnOpenImpl(param);
    }

    [EventHandler(MinorityService.Event.Prepared)]
    void StartPrepared() => ShowStatus((int)MinorityStatus.Prepared);

    [EventHandler(MinorityService.Event.UserChoice)]
    void SetUpUserChoice(UserChoiceParam param)
    {
        ShowPractice(param.IsTutorial);
        Unfold();
        // The full time is visible during the round's intro, but it only starts to run in
        // StartUserChoise.
        m_CountDown.SetTime(param.RemainTime);
        PlayRound(param.Round, param.IsTutorial, SoundId.SE.LiveGameStartBuzzer, () => StartUserChoise(param));
    }

    void StartUserChoise(UserChoiceParam param)
    {
        ShowStatus((int)MinorityStatus.UserChoice);
        m_AcceptanceEnd.ActiveSelf = false;
        m_Question.Value = param.Question;
        // With three answers and four buttons, the fourth is locked. Answers beyond the number of
        // buttons aren't shown.
        for (var i = 0; i < m_SelectButtons.Length; i++)
            if (i < param.SelectNames.Length)
                m_SelectButtons[i].SetUp(param.SelectNames[i], i);
            else
                m_SelectButtons[i].SetDeselected();
        // The closing notice is put up before the event, so it is already visible while the
        // service sends the vote.
        CountDown(param.RemainTime, SoundId.SE.LiveGameEndBuzzer, () =>
        {
            m_AcceptanceEnd.ActiveSelf = true;
            Dispatcher?.Dispatch(Event.EndCountDown);
        });
    }

    [EventHandler(MinorityService.Event.Totalization)]
    void StartTotalization(MinoritySelectButton.SelectParam? _)
    {
        Unfold();
        ShowStatus((int)MinorityStatus.Totalization);
    }

    /// <summary>Without a parameter the viewer saw no question.</summary>
    [EventHandler(MinorityService.Event.Result)]
    void StartResult(ResultParam? param)
    {
        // A null parameter also means that there is no callback to run, as the service paused
        // nothing for this viewer.
        if (param is null)
        {
            ShowStatus((int)MinorityStatus.None);
            return;
        }
        if (param.ResultAnimationParam is null)
        {
            // Even without a chart the callback must run, because it resumes the notifications
            // that ShowResult paused and reports the animation as complete.
            param.OnCompleteResultAnim();
            return;
        }
        Unfold();
        ShowStatus((int)MinorityStatus.Result);
        // The callback runs only after the last row and the win or lose banner, so notifications
        // don't cover them.
        m_Result.Play(param, param.OnCompleteResultAnim);
    }

    [EventHandler(MinorityService.Event.RankUp)]
    void StartRankUp() => ShowStatus((int)MinorityStatus.RankUp);
}
