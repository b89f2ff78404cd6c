using Brevant;

/// <summary>Something that charges the robot, and how many of it are in the bag.</summary>
public class UIMapQuickChargeItem : Component
{
    const float EMPTY_ALPHA = 0.4f;

    /// <summary>The item's id, which the template sets.</summary>
    int m_ConsumableItemId;
    CanvasGroup m_CanvasGroup;
    ImageBundleHelper m_IconHelper;
    Text m_AmountText;
    Button m_ItemButton;

    public int ConsumableItemId => m_ConsumableItemId;

    public void Init(int amount, Action<int> onClick)
    {
        m_IconHelper.Load($"ConsumableItemIcon/{m_ConsumableItemId}", "IconSmall");
        m_ItemButton.Clicked += () => onClick(m_ConsumableItemId);
        UpdateAmount(amount);
    }

    public void UpdateAmount(int amount)
    {
        m_AmountText.Value = amount.ToString();
        m_CanvasGroup.Alpha = amount > 0 ? 1 : EMPTY_ALPHA;
    }
}
