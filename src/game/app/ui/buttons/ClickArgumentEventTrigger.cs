namespace Brevant;

/// <summary>Lets a press of the button on its object call a handler with an argument that was set before.</summary>
public class ClickArgumentEventTrigger : Component
{
    object? m_Owner;
    Action? m_Method;

    /// <summary>Nothing is called once the owner is destroyed.</summary>
    public void SetParam<T>(object owner, Action<T> onEvent, T param)
    {
        m_Owner = owner;
        m_Method = () => onEvent(param);
    }

    protected override void OnCreated() => Object.Get<Button>()!.Clicked += OnClick;

    void OnClick()
    {
        if (m_Owner is not IDestroyable { IsDestroyed: true })
            m_Method?.Invoke();
    }
}
