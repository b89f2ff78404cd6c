/*
 * Fills one cell of the catalogue dialog with an article's icon, its category and the mark for new
 * articles.
 */
using Brevant;
using Brevant.Net;

/// <summary>A piece of furniture in a catalogue.</summary>
public class UIMapGetMyRoomCatalogItem : Component
{
    const string CategoryPath = "Textures/MyRoom/Category/IconEdge/{0}";

    ImageBundleHelper m_IconHelper;
    ImageBundleHelper m_CategoryHelper;
    Color m_SilhouetteColor;
    SceneObject m_NewIcon;

    public void Setup(MyRoomShopItem article, bool isShadow, bool isNew)
    {
        m_IconHelper.Load(
            CommonItem.GetItemIconExternalPath(
                article.IsObject ? CommonItemType.MyRoomObject : CommonItemType.MyRoomDecoration,
                (int)article.ItemId,
                0
            )
        );
        // The colour is only set, never set back, so each article needs its own copy of the cell.
        if (isShadow)
            m_IconHelper.Image.Color = m_SilhouetteColor;
        // Objects have no category icon here, so its image is hidden and nothing is loaded for it.
        m_CategoryHelper.Object.ActiveSelf = !article.IsObject;
        if (!article.IsObject)
            m_CategoryHelper.Load(string.Format(CategoryPath, article.CategoryTop));
        m_NewIcon.ActiveSelf = isNew;
    }
}
