namespace Brevant.UI;

/// <summary>One of several buttons is chosen, and can't be pressed then.</summary>
public class RadioButton : Component
{
    List<Button> m_Buttons = [];

    /// <summary>Lies over the chosen one.</summary>
    Box m_SelectIcon;
    Vector3 m_SelectIconOffset;

    Action<int>? m_OnClick;
    int m_SelectedId,
        m_MinId;

    /// <summary>Sets the buttons up, with ids from `minId` on. The callback is called for each press, before the choice changes.</summary>
    public void Setup(Action<int>? onClick, int defaultId, int minId = 0)
    {
        // A button that is set up again still reports each press once.
        if (m_OnClick is null)
            for (var i = 0; i < m_Buttons.Count; i++)
            {
                var place = i;
                m_Buttons[i].Clicked += () => OnClick(place + m_MinId);
            }
        m_OnClick = onClick ?? (_ => { });
        m_MinId = minId;
        m_SelectedId = defaultId;
        SetupButtons();
    }

    public void OnClick(int id)
    {
        m_OnClick?.Invoke(id);
        m_SelectedId = id;
        SetupButtons();
    }

    void SetupButtons()
    {
        var selected = m_Buttons[Math.Min(m_SelectedId - m_MinId, m_Buttons.Count - 1)];
        foreach (var button in m_Buttons)
            button.Interactable = button != selected;
        m_SelectIcon.LocalPosition = selected.Transform.LocalPosition + m_SelectIconOffset;
    }
}
