using Brevant.Net;

namespace Brevant;

public static class ItemIconExtension
{
    /// The picture of a thing, whatever kind it is of.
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
