/*
 * Fills a banner with a sprite from an atlas or else a picture of a gift page, while the base
 * class runs its slide and its end.
 */
using Brevant;
using Brevant.Net;
using Quorix;

/// <summary>News with a picture: a town, a station, a page of the gift book.</summary>
public class UIMapNoticeCommon : UIMapNoticeBase
{
    SceneObject m_IconRoot;
    AtlasBundleHelper m_IconAtlasHelper;
    ImageBundleHelper m_YellImageHelper;

    public class Param : BaseParam
    {
        public AtlasType AtlasType;
        public string SpriteName = "";
        public GiftItemBook? GiftItemBook;
    }

    public static UIMapNoticeCommon Initialize(SceneObject banner, Param param, Future<bool>? future)
    {
        var view = banner.Get<UIMapNoticeCommon>()!;
        view.Setup(param, future);
        var hasSprite = !string.IsNullOrEmpty(param.SpriteName);
        // With neither a sprite name nor a page, the icon's root is hidden and nothing is loaded.
        view.m_IconRoot.ActiveSelf = hasSprite || param.GiftItemBook is not null;
        view.m_IconAtlasHelper.Object.ActiveSelf = hasSprite;
        view.m_YellImageHelper.Object.ActiveSelf = !hasSprite;
        // The sprite wins when both are given; the page is then ignored.
        if (hasSprite)
            view.m_IconAtlasHelper.Load(param.AtlasType, param.SpriteName);
        else if (param.GiftItemBook is { } page)
            view.m_YellImageHelper.Load(page.GetIconPath(), page.GetIconName());
        return view;
    }
}
