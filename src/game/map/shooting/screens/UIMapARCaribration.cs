/*
 * Shows a screen whose button and back key do the same thing: each sends `Event.Back` through the
 * dispatcher given in the param. The screen doesn't close itself here; whoever listens to that
 * dispatcher has to act on the event.
 */
using System.Collections;
using Brevant;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

public class UIMapARCaribrationParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
}

/// <summary>The camera looks for a floor on which the battle has room.</summary>
public class UIMapARCaribration : AppStackableUI<UIMapARCaribrationParam>
{
    public enum Event
    {
        Back = 0,
    }

    public const string AssetPath = "UI/UIMapARCaribration";

    Button m_BackButton;

    [NonSerialized]
    IDispatcher m_Dispatcher;

    protected override IEnumerator OnOpen(UIMapARCaribrationParam? param)
    {
        m_Dispatcher = param!.Dispatcher;
        m_BackButton.Clicked += OnPushBack;
        yield break;
    }

    void OnPushBack() => m_Dispatcher.Dispatch(Event.Back);

    protected override void OnBackKey() => OnPushBack();
}
