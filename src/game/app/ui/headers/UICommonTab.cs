using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>One tab of several. It tells its dispatcher when it is pressed; whoever hears that chooses it with `ActivateTab`.</summary>
public class UICommonTab : Component
{
    /// <summary>With the tab's id.</summary>
    public enum Event
    {
        Tab = 0,
    }

    /// <summary>Without one, the button on the same object counts.</summary>
    Button? m_TabButton;
    IDispatcher? m_Dispatcher;
    int m_TargetId;

    public int TargetId => m_TargetId;
    protected Button TabButton => m_TabButton ??= Object.Get<Button>()!;

    public void Initialize(int targetId, IDispatcher Dispatcher)
    {
        m_TargetId = targetId;
        m_Dispatcher = Dispatcher;
        SetupTab(targetId);
        // A tab that is set up again still reports each press once.
        TabButton.Clicked -= OnClickTab;
        TabButton.Clicked += OnClickTab;
    }

    /// <summary>The chosen one can't be pressed.</summary>
    public void ActivateTab(bool isEnable)
    {
        TabButton.Interactable = !isEnable;
        OnActivateTab(isEnable);
    }

    public void OnClickTab() => m_Dispatcher?.Dispatch(Event.Tab, m_TargetId);

    protected virtual void SetupTab(int targetId) { }

    protected virtual void OnActivateTab(bool isEnable) { }
}

/// <summary>Tints some of its parts when it is chosen.</summary>
public class UICommonTabColorSwitch : UICommonTab
{
    Color m_EnableColor = Color.White;
    Color m_DisableColor = Color.White;
    Graphic[] m_ColorChangeTargets = [];

    protected override void SetupTab(int targetId) => ActivateTab(false);

    protected override void OnActivateTab(bool isEnable)
    {
        foreach (var target in m_ColorChangeTargets)
            target.Color = isEnable ? m_EnableColor : m_DisableColor;
    }
}

/// <summary>Shows one thing while it is chosen and another while it isn't; with a name and a badge.</summary>
public class UICommonTabEnableSwitch : UICommonTab
{
    protected SceneObject? m_BadgeObj;
    protected SceneObject? m_EnableRoot;
    protected SceneObject? m_DisableRoot;
    protected Text[] m_TabNames = [];

    public void ActivateBadge(bool isShow)
    {
        if (m_BadgeObj.Exists())
            m_BadgeObj.ActiveSelf = isShow;
    }

    public void SetTabNames(string tabName)
    {
        foreach (var name in m_TabNames)
            name.Value = tabName;
    }

    protected override void SetupTab(int targetId)
    {
        ActivateTab(false);
        ActivateBadge(false);
    }

    protected override void OnActivateTab(bool isEnable)
    {
        if (m_EnableRoot.Exists())
            m_EnableRoot.ActiveSelf = isEnable;
        if (m_DisableRoot.Exists())
            m_DisableRoot.ActiveSelf = !isEnable;
    }
}
