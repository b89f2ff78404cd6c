using Brevant.Net;

namespace Brevant;

public static class ItemIconExtension
{
    /// <summary>Loads the icon of an item of any kind.</summary>
    public static void LoadItem(
        this ImageBundleHelper picture,
        CommonItem item,
        CommonItem.IconSizeType size = CommonItem.IconSizeType.Normal
    )
    {
        // Costumes have no small picture.
        if (item.Type is CommonItemType.OrnamentItem or CommonItemType.OrnamentItemSet)
            size = CommonItem.IconSizeType.Normal;
        picture.Load(item.GetItemIconExternalPath(), CommonItem.GetItemIconName(item.Type, item.Id, size));
    }
}
