/*
 * Handles one answer button of a vote. Init ties it to the dispatcher, then each question calls
 * SetUp, or SetDeselected if there is no such answer. A tap selects the button and dispatches
 * OnClick, on which the other buttons drop their selection and the service stores the choice.
 */
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>One answer to a vote. All buttons hear of each tap, so that only one is chosen.</summary>
public class MinoritySelectButton : Component
{
    const string NoChoice = "-";

    public Color NonSelectNameColor = new(.2f, .2f, .2f, 1),
        SelectedNameColor = Color.White;
    Button m_Button;
    Text m_SelectName;
    SceneObject m_SelectedObj,
        m_LockObj;
    SecureInt m_ButtonIndex;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    public enum Event
    {
        OnClick = 0,
    }

    public record SelectParam(string SelectName, SecureInt SelectIndex)
    {
        /// <summary>
        /// The negative index marks "nothing chosen": the result screen tests for it, and the
        /// service turns it into -998.
        /// </summary>
        public static readonly SelectParam None = new("", new SecureInt(-999));
    }

    /// <summary>
    /// Meant to run once for a button, since a second call would add the click handler again and
    /// dispatch each tap twice.
    /// </summary>
    public void Init(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_Button.Clicked += OnClickButton;
    }

    public void SetUp(string name, int index)
    {
        m_LockObj.ActiveSelf = false;
        m_ButtonIndex = new SecureInt(index);
        m_SelectName.Value = name;
        SetSelected(false);
        Object.ActiveSelf = true;
    }

    /// <summary>Locks the button of an answer that doesn't exist.</summary>
    public void SetDeselected()
    {
        m_LockObj.ActiveSelf = true;
        SetSelected(false);
        // Must follow SetSelected(false), which makes the button tappable.
        m_Button.Interactable = false;
        m_SelectName.Value = NoChoice;
    }

    void SetSelected(bool selected)
    {
        // The chosen button can't be tapped again, but the others can, so the player may change
        // the vote.
        m_Button.Interactable = !selected;
        m_SelectName.Color = selected ? SelectedNameColor : NonSelectNameColor;
        m_SelectedObj.ActiveSelf = selected;
    }

    void OnClickButton()
    {
        SetSelected(true);
        m_Dispatcher?.Dispatch(Event.OnClick, new SelectParam(m_SelectName.Value, m_ButtonIndex));
    }

    [EventHandler(Event.OnClick)]
    void OnClick(SelectParam param)
    {
        // Locked buttons are left out because SetSelected(false) would unlock their taps. The
        // index test keeps the tapped button selected when it hears its own event.
        if (!m_LockObj.ActiveSelf && param.SelectIndex.Value != m_ButtonIndex.Value)
            SetSelected(false);
    }

    /// <summary>
    /// Ends the voting on this button; SetUp makes it tappable again for the next question.
    /// </summary>
    [EventHandler(MinorityUI.Event.EndCountDown)]
    void SetEnableButton() => m_Button.Interactable = false;
}
