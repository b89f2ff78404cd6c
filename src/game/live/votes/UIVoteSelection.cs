/*
 * Lets the player pick one answer while a countdown runs. Setup fills the screen, binds the
 * dispatcher and gives the buttons OnSelectButton, which marks the choice and dispatches it as
 * ChangeSelection. The countdown gets no callback, so the sign that time is up appears when CutOff
 * is called.
 */
using Brevant.Live.Service;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The answers to choose from.</summary>
public class UIVoteSelection : Component
{
    public const string AssetPath = "UI/Vote/UIVoteSelection";
    const int SingleChoice = 1;

    Box m_UIRoot;
    Text m_Question;
    SceneObject m_CutOff;
    UIVoteButton[] m_ButtonList;
    CountDownUI m_CountDown;
    Button m_CloseButton;

    [NonSerialized]
    IDispatcher m_Dispatcher;
    VoteQuestionTrackInfo m_Info;

    public enum Event
    {
        ChangeSelection = 0,
    }

    public void Setup(IDispatcher dispatcher, VoteQuestionTrackInfo info, long now)
    {
        m_Dispatcher = dispatcher;
        m_Info = info;
        dispatcher.Bind(this);
        m_CloseButton.Clicked += Close;
        m_Question.Value = info.Question;
        // Buttons beyond the last option get null and are locked; options beyond the last button
        // aren't shown.
        for (var i = 0; i < m_ButtonList.Length; i++)
            m_ButtonList[i].Setup(i < info.Options.Length ? info.Options[i] : null, OnSelectButton);
        m_CutOff.ActiveSelf = false;
        // The ticks are in milliseconds, Time in seconds: a question of 30 seconds that began
        // 12,500 ms ago has 30 - 12 = 18 left.
        var left = info.Time - (int)((now - info.StartTick) / 1000);
        m_CountDown.SetTime(left);
        m_CountDown.PlayCountDown(left, null);
        UILiveVoteBackButton.Create(Transform, m_UIRoot, dispatcher);
    }

    /// <summary>Shows that time is up.</summary>
    public void CutOff() => m_CutOff.ActiveSelf = true;

    /// <summary>A game's screen and this one take turns.</summary>
    [EventHandler(UILiveBackButton.ReceiveEvent.Resume)]
    public void Close() => m_Dispatcher.Dispatch(UILiveVoteBackButton.ReceiveEvent.SetActive, true);

    [EventHandler(UILiveVoteBackButton.ReceiveEvent.Resume)]
    void OnOpen() => m_Dispatcher.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, true);

    void OnSelectButton(UIVoteButton button)
    {
        // Other question types ignore the tap: no mark, no event.
        if (m_Info.QuestionType != SingleChoice)
            return;
        // Clears the rest; a second tap on the same button keeps its mark and dispatches again.
        foreach (var other in m_ButtonList)
            other.ChangeSelect(other == button);
        m_Dispatcher.Dispatch(
            Event.ChangeSelection,
            new VoteSelection(m_Info.QuestionType, m_Info.QuestionNumber, [new VoteSelection.Result(button.Id, 1)])
        );
    }
}
