using Quorix;

namespace Brevant;

/// A click on the button beside it is an event for the scenes.
public class ClickSceneEventTrigger : Component
{
    string m_EventName = "";
    object? m_Param;

    protected override void OnCreated()
    {
        if (Object.TryGet<Button>(out var button))
            button.Clicked += OnClick;
    }

    public void OnClick() => GameSceneManager.I?.Dispatch(m_EventName, m_Param);

    public void SetParam(object? param) => m_Param = param;

    public void OverwriteEventName(string name) => m_EventName = name;
}
