/*
 * Shows a toast for a set time and reports its end through OnClose. OnOpen takes over the
 * parameters and locks the button, then OnFrame counts the time and unlocks it. Timeout, tap and
 * back key meet in Close, which calls the callback and does not remove the screen itself.
 */
using System.Collections;
using Brevant;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

public class UIMapQuestToastMessageParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;

    /// <summary>Seconds.</summary>
    public float Duration;
    public Action? OnClose;
}

/// <summary>Tells that a quest has opened another one. It closes by itself, or by a tap after a moment.</summary>
public class UIMapQuestToastMessage : AppStackableUI<UIMapQuestToastMessageParam>
{
    public const string AssetPath = "UI/UIMapQuestToastMessage";

    public enum Event
    {
        Close = 0,
    }

    const float ReadTime = 2;

    Button m_OverrayButton;
    Action? m_OnClose;
    float m_Left,
        m_Shown;

    protected override IEnumerator OnOpen(UIMapQuestToastMessageParam? param)
    {
        m_OnClose = param!.OnClose;
        m_Left = param.Duration;
        m_OverrayButton.Interactable = false;
        m_OverrayButton.Clicked += Close;
        yield break;
    }

    protected override void OnFrame()
    {
        // Close empties the callback, so the count stops here and the button isn't unlocked again.
        if (m_OnClose is null)
            return;
        m_Shown += Clock.Delta;
        // With a Duration of 5, a tap counts from second 2 until the toast ends at 5.
        m_OverrayButton.Interactable = m_Shown >= ReadTime;
        if (m_Shown >= m_Left)
            Close();
    }

    void Close()
    {
        var onClose = m_OnClose;
        // Emptied before the call, so a second Close, even from inside the callback, does nothing.
        m_OnClose = null;
        m_OverrayButton.Interactable = false;
        onClose?.Invoke();
    }

    /// <summary>
    /// The back key doesn't wait for ReadTime.
    /// </summary>
    protected override void OnBackKey() => Close();
}
