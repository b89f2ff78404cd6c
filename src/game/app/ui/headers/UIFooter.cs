using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A bar at the lower edge that slides in and out. While it is away it takes no touches.</summary>
public class UIFooter : Component
{
    public static readonly string AssetPath = "UI/UIFooter";

    CanvasGroup m_Raycaster;
    UITransitionBase m_Transition;

    public static UIFooter Create(Transform parent)
    {
        var footer = ResourcesUtility.Instantiate(AssetPath, parent).Get<UIFooter>()!;
        footer.Initialize();
        return footer;
    }

    public void Open()
    {
        if (!m_Transition.CanShow)
            return;
        m_Transition.Show(null);
        m_Raycaster.BlocksPointers = true;
    }

    public void Close()
    {
        if (!m_Transition.CanHide)
            return;
        m_Transition.Hide(null);
        m_Raycaster.BlocksPointers = false;
    }

    void Initialize() =>
        m_Raycaster.BlocksPointers = m_Transition.CurrentState is UITransitionState.Show or UITransitionState.Showing;
}
