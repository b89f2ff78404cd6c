/*
 * Fills the gift slots for one prefecture, then leaves the names, the animation, the closing and
 * the callback to the base class's banner.
 */
using Brevant;

/// <summary>Tells that the robot has reached a new prefecture, and shows the gifts that exist only there.</summary>
public class UIMapArrivalPrefecture : UIMapArrival
{
    public const string AssetPrefecturePath = "UI/UIMapArrivalPrefecture";
    const string IconName = "Icon";

    [Serializable]
    public class LocalYell
    {
        public SceneObject Root;
        public ImageBundleHelper IconImageHelper;
        public Text YellName;
    }

    LocalYell[] m_LocalYells;

    public void ShowMove(string? prefecture, string? english, Action? onComplete)
    {
        // A missing gift list counts as empty, which hides all slots. Gifts beyond the number of
        // slots are left out: with three slots, two gifts hide the third slot, and of five gifts
        // the first three appear.
        var gifts = (MasterDataManager.I.GiftList ?? [])
            .Where(gift => gift.AreaNameJapanese == prefecture)
            .Take(m_LocalYells.Length)
            .ToArray();
        for (var i = 0; i < m_LocalYells.Length; i++)
        {
            var slot = m_LocalYells[i];
            slot.Root.ActiveSelf = i < gifts.Length;
            if (i >= gifts.Length)
                continue;
            slot.IconImageHelper.Load(AssetPathUtility.GetGiftPath(gifts[i].Id), IconName);
            slot.YellName.Value = gifts[i].Name;
        }
        ShowMove(prefecture, english, null, onComplete);
    }
}
