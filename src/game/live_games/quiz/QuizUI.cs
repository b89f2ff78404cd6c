/*
 * Shows the quiz and passes on the viewer's choice. QuizService's events drive it: UserChoice
 * prepares an empty, locked screen, plays the round's opening, and only then StartUserChoise shows
 * the question, frees the buttons and starts the clock. A click goes to the service as an event
 * and is marked in m_Answers. The result comes later as an event of its own.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>A question with a circle for yes and a cross for no.</summary>
public class QuizUI : LiveGameScreen<QuizUI.Param>
{
    public const string AssetPath = "UI/Quiz/UIQuiz";
    const string RoundAssetName = "Quiz/ui_quiz_round",
        PracticeHeader = "練習問題";

    public string QuestionHeaderFormat = "第{0}問";
    Text m_QuestionHeader,
        m_Question;
    Button m_MaruButton,
        m_BatsuButton;
    SceneObject m_MaruOnObject,
        m_BatsuOnObject;

    [NonSerialized]
    ChoiceButtons m_Answers;

    public class Param : LiveGameStackableUI.DefaultParam;

    public record UserChoiceParam(int Round, string Question, float RemainTime, bool IsTutorial);

    public enum Event
    {
        OnClickMaru = 0,
        OnClickBatsu = 1,
    }

    public override LiveGameType GameType => LiveGameType.Quiz;
    public override string LogoIcon => "Icon_Quiz";
    public override MessageId.LiveData Description => MessageId.LiveData.QuizDescription;
    protected override string[] EffectNames => [RoundAssetName];

    protected override IEnumerator OnOpenImpl(Param? param)
    {
        // Created before the base class opens the screen, because the click handlers and the
        // question's set-up both use it.
        m_Answers = new ChoiceButtons((m_MaruButton, m_MaruOnObject), (m_BatsuButton, m_BatsuOnObject));
        m_MaruButton.Clicked += () => Choose(m_MaruButton, Event.OnClickMaru);
        m_BatsuButton.Clicked += () => Choose(m_BatsuButton, Event.OnClickBatsu);
        yield return base.OnOpenImpl(param);
    }

    void Choose(Button answer, Event clicked)
    {
        Dispatcher?.Dispatch(clicked);
        m_Answers.Choose(answer);
    }

    [EventHandler(QuizService.Event.Prepared)]
    void StartPrepared() => ShowStatus((int)QuizStatus.Prepared);

    [EventHandler(QuizService.Event.UserChoice)]
    void SetUpUserChoice(UserChoiceParam param)
    {
        ShowPractice(param.IsTutorial);
        Unfold();
        ShowStatus((int)QuizStatus.UserChoice);
        m_CountDown.SetTime(param.RemainTime);
        // The buttons stay locked and the old question is cleared while the opening plays, so
        // nobody can answer before the new question is there.
        m_Answers.Reset(canChoose: false);
        m_QuestionHeader.Value = m_Question.Value = "";
        PlayRound(param.Round, param.IsTutorial, SoundId.SE.LiveGameStartWhistle, () => StartUserChoise(param));
    }

    void StartUserChoise(UserChoiceParam param)
    {
        m_Answers.Reset();
        m_QuestionHeader.Value = param.IsTutorial ? PracticeHeader : string.Format(QuestionHeaderFormat, param.Round);
        // The question holds a line break as two characters, a backslash and an n; they become one
        // real line break here.
        m_Question.Value = param.Question.Replace("\\n", "\n");
        // When the time is up only the buttons are locked; the answer is sent later, by
        // QuizService.ShowResult.
        CountDown(param.RemainTime, SoundId.SE.LiveGameEndWhistle, () => m_Answers.SetInteractable(false));
    }

    /// <summary>
    /// The status comes as a plain int and is cast back. Only Win plays the effect for a correct
    /// answer; any other value plays the one for a wrong answer.
    /// </summary>
    [EventHandler(QuizService.Event.Result)]
    void StartResult(int status)
    {
        Unfold();
        ShowStatus((int)QuizStatus.Result);
        UIEffectPlayer.PlayCorrectOrWrong((LiveGameResultStatus)status == LiveGameResultStatus.Win);
    }

    [EventHandler(QuizService.Event.RankUp)]
    void StartRankUp() => ShowStatus((int)QuizStatus.RankUp);
}
