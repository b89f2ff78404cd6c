using Quorix;

namespace Brevant.UI;

/// <summary>A switch that is on or off. With a function to ask, it changes when that has answered.</summary>
public class SwitchButton : Component
{
    Button m_Button;
    SceneObject m_ToggleOn,
        m_ToggleOff;

    Func<bool, IFuture<bool>>? m_ProcessToggle;
    bool m_IsOn;

    public Action<bool>? OnToggleStateChange;

    protected override void OnCreated() => m_Button.Clicked += OnClick;

    /// <summary>The function gets the present state and answers with the new one.</summary>
    public void Setup(Func<bool, IFuture<bool>> toggle, bool isOn)
    {
        m_ProcessToggle = toggle;
        ChangeState(isOn);
    }

    public void Setup(bool isOn)
    {
        m_ProcessToggle = null;
        ChangeState(isOn);
    }

    public void ChangeState(bool isOn)
    {
        m_IsOn = isOn;
        m_ToggleOn.ActiveSelf = isOn;
        m_ToggleOff.ActiveSelf = !isOn;
    }

    void OnClick()
    {
        if (m_ProcessToggle is null)
        {
            ChangeState(!m_IsOn);
            OnToggleStateChange?.Invoke(m_IsOn);
            return;
        }
        m_ProcessToggle(m_IsOn)
            .Observe(
                (isOn, error) =>
                {
                    // A failed request leaves the switch unchanged.
                    if (error is not null || IsDestroyed)
                        return;
                    OnToggleStateChange?.Invoke(isOn);
                    ChangeState(isOn);
                }
            );
    }
}
