/*
 * Listens to UserManager for its kinds of badge while enabled, keeps the last count of each, and
 * shows the badge root while one of them is above zero. The number on the badge is separate:
 * callers set it through SetBadgeText.
 */
namespace Brevant.UI;

/// <summary>A badge that shows while something of its kinds waits for the user.</summary>
public class UIBadge : Component, IBadgeListener
{
    BadgeType[] m_BadgeTypes = [];
    Text? m_Badge;
    SceneObject m_BadgeRoot;
    int m_LimitBadgeCount = 99;

    readonly Dictionary<BadgeType, int> m_BadgeCountList = [];

    protected override void OnEnabled()
    {
        if (!UserManager.IsValid())
            return;
        foreach (var type in m_BadgeTypes)
        {
            // The entry must exist before registering, because UpdateBadge drops counts of kinds
            // without one.
            m_BadgeCountList[type] = 0;
            UserManager.I.RegisterListener(this, type);
        }
    }

    protected override void OnDisabled()
    {
        // Cleared before the check, so old counts go even when the manager is already gone.
        m_BadgeCountList.Clear();
        if (!UserManager.IsValid())
            return;
        foreach (var type in m_BadgeTypes)
            UserManager.I.UnRegisterListener(this, type);
    }

    public void InitializeNotify(BadgeType type, int count) => UpdateBadge(type, count);

    public void Notify(BadgeType type, int count) => UpdateBadge(type, count);

    public void UpdateBadge(BadgeType type, int count)
    {
        if (m_BadgeCountList.ContainsKey(type))
            m_BadgeCountList[type] = count;
        // Looks at all kinds: if one falls to 0 while another has 3, the badge stays.
        ActivateBadge(m_BadgeCountList.Values.Any(waiting => waiting > 0));
    }

    public void ActivateBadge(bool isActive) => m_BadgeRoot.ActiveSelf = isActive;

    /// <summary>Shows the count, or "99+" when it is too long.</summary>
    public void SetBadgeText(int count)
    {
        if (m_Badge.Exists())
            m_Badge.Value = count > m_LimitBadgeCount ? $"{m_LimitBadgeCount}+" : count.ToString();
    }
}
