/*
 * Presents the waves that UFOService announces by events. WaitOnePlay blanks the question,
 * GameStartAnim shows the animals and closes the saucers over them, StartUserSelect unlocks the
 * buttons, and Result opens the picked and the missed saucers. The start and result animations are
 * coroutines that end by calling back into the service, which continues from there. After Hide,
 * selection and result are passed over until the next GameStartAnim.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The screen with the UFOs and the animal to look for.</summary>
public class UFOUI : LiveGameScreen<LiveGameStackableUI.DefaultParam>
{
    public const string AssetPath = "UI/UFO/UIUFO";
    const float GROW_DURATION = 3,
        WaveSeconds = 1.5f;

    UFOButtonController m_UFOController;
    SceneObject m_WaveView,
        m_Alien_Wait,
        m_Alien_Question;
    Text m_WaveViewNumbers,
        m_WaveNumbersInQuest,
        m_QuestCount;
    UFOAnimals m_QuestionIcons;

    /// <summary>
    /// The start or result animation begun last, kept so that Hide can stop it.
    /// </summary>
    [NonSerialized]
    RunningTask? m_Animation;

    [NonSerialized]
    bool m_IsHidden,
        m_HasPlayed;

    public record GameStartAnimParam(
        int Wave,
        bool IsTutorial,
        float AnswerLimitSec,
        float ShowSec,
        UFOQuest Quest,
        Action OnComplete
    );

    public record ResultParam(bool Success, List<int> SelectList, List<int> MissList, Action OnCompleteAnimation);

    public enum ReceiveEvent
    {
        Hide = 0,
    }

    public override LiveGameType GameType => LiveGameType.UFO;
    public override string LogoIcon => "Icon_UFO";
    public override MessageId.LiveData Description => MessageId.LiveData.UFODescription;

    protected override IEnumerator OnOpenImpl(LiveGameStackableUI.DefaultParam? param)
    {
        // Binds the controller's handlers and puts the saucers in their places before the base
        // class goes on with the opening.
        m_UFOController.SetDispatcher(Dispatcher!);
        yield return base.OnOpenImpl(param);
    }

    [EventHandler(UFOService.Event.WaitOnePlay)]
    void StartWaitOnePlay(bool isTutorial)
    {
        Unfold();
        ShowPractice(isTutorial);
        ShowStatus((int)UfoStatus.WaitOnePlay);
        // The alien hasn't said yet whom he looks for.
        ChangeQuestionAlien(false);
        m_QuestionIcons.Show(UfoInnerType.None);
        m_QuestCount.Value = "？";
        m_WaveNumbersInQuest.Value = "";
        // For the first wave the saucers already stand closed in their places, so only later waves
        // let them fly out and in.
        if (m_HasPlayed)
            m_UFOController.Refresh();
        m_HasPlayed = true;
    }

    [EventHandler(UFOService.Event.GameStartAnim)]
    void PlayGameStartAnim(GameStartAnimParam param)
    {
        m_IsHidden = false;
        Unfold();
        ShowStatus((int)UfoStatus.WaitOnePlay);
        // A quest needs at least one target here. Only the first is pictured, while the count
        // covers all: "2,2" shows a cow and ×2.
        m_QuestionIcons.Show(param.Quest.Targets[0]);
        m_QuestCount.Value = $"×{param.Quest.Targets.Length}";
        m_WaveNumbersInQuest.Value = param.IsTutorial ? "" : $"{param.Wave}回め";
        // Undoes the swaps of the last wave and fills the saucers, which must happen before
        // PlayStart opens them by place.
        m_UFOController.SetUp(param.Quest.StartUFOArray);
        m_CountDown.SetTime(param.AnswerLimitSec);
        m_Animation = Run(PlayStart(param));
    }

    IEnumerator PlayStart(GameStartAnimParam param)
    {
        if (!param.IsTutorial)
        {
            m_WaveViewNumbers.Value = $"{param.Wave}";
            m_WaveView.ActiveSelf = true;
            SoundManager.I.PlaySe(SoundId.SE.UFOWave);
            yield return WaitFor.Seconds(WaveSeconds);
            m_WaveView.ActiveSelf = false;
        }
        ChangeQuestionAlien(true);
        m_UFOController.UfoListAction(param.Quest.TargetsAtStart, ufo => ufo.OpenUFO(growSeconds: param.ShowSec));
        yield return WaitFor.Seconds(param.ShowSec);
        var counting = UIEffectPlayer.PlayCount(
            param.IsTutorial,
            SoundId.SE.LiveGameStartSynthe,
            SoundId.SE.LiveCardNext
        );
        // The saucers stay open during the count too, so the animals are visible for longer than
        // ShowSec.
        yield return WaitFor.Until(() => counting.Completed);
        m_UFOController.CloseAllUFO();
        // Outlasts the closing movement, .2 s by default, so that the first swap begins with
        // closed saucers.
        yield return WaitFor.Seconds(.3f);
        param.OnComplete();
    }

    void ChangeQuestionAlien(bool isAsking)
    {
        m_Alien_Wait.ActiveSelf = !isAsking;
        m_Alien_Question.ActiveSelf = isAsking;
    }

    [EventHandler(UFOService.Event.StartUserSelect)]
    void StartUserSelect(float seconds)
    {
        if (m_IsHidden)
            return;
        m_UFOController.ChangeSelectable(true);
        // When time runs out the buttons lock, but the picks remain with the service until it
        // sends them.
        CountDown(seconds, SoundId.SE.LiveGameEndSynthe, () => m_UFOController.ChangeSelectable(false));
    }

    [EventHandler(UFOService.Event.Result)]
    void Result(ResultParam result)
    {
        if (m_IsHidden)
        {
            // Must be called even though nothing is shown, because the service resumes its
            // notifications in it.
            result.OnCompleteAnimation();
            return;
        }
        Unfold();
        m_Animation = Run(PlayResult(result));
    }

    IEnumerator PlayResult(ResultParam result)
    {
        m_UFOController.UfoListAction(result.SelectList, ufo => ufo.OpenUFO(result.Success));
        yield return WaitFor.Seconds(1);
        UIEffectPlayer.PlayCorrectOrWrong(result.Success);
        yield return WaitFor.Seconds(1.5f);
        // If the targets end in places 1 and 3 and the picks were 1 and 4, only 3 opens here. The
        // wait matches the blinking of its outline.
        if (result.MissList.Count > 0)
        {
            m_UFOController.UfoListAction(result.MissList, ufo => ufo.OpenUFO(growSeconds: GROW_DURATION));
            yield return WaitFor.Seconds(GROW_DURATION);
        }
        result.OnCompleteAnimation();
    }

    [EventHandler(UFOService.Event.RankUp)]
    void OnRunkUp()
    {
        Unfold();
        ShowStatus((int)UfoStatus.RankUp);
    }

    [EventHandler(ReceiveEvent.Hide)]
    void Hide()
    {
        m_IsHidden = true;
        m_Animation?.Stop();
        // The stopped animation can no longer remove the wave number itself.
        m_WaveView.ActiveSelf = false;
        ShowStatus((int)UfoStatus.None);
    }
}
