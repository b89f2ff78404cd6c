using Quorix;

namespace Brevant;

/// <summary>Sends an event to the scenes when the button beside it is clicked.</summary>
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
