using System.Collections;
using Brevant;

/// A part of the robot: the player's own shows how it looks. Arrows lead to the other parts of the shop.
public class UIMapFacilityShopGarageItemConfirm : UIMapFacilityShopItemConfirm
{
    public new const string AssetPath = "UI/UIMapFacilityShopGarageItemConfirm";

    public class Param : UIMapFacilityShopItemConfirmParam
    {
        /// All that can be bought here, in the order of the shelf.
        public UIMapFacilityShopItem[] Parts = [];
    }

    Picture m_CharaImage;
    Button m_LeftArrow;
    Button m_RightArrow;

    [NonSerialized]
    UIMapFacilityShopItem[] m_Parts = [];

    [NonSerialized]
    MapFacilityRenderCustomCharaCreator? m_Creator;
    int m_Index;

    protected override IEnumerator OnOpen(UIMapFacilityShopItemConfirmParam? param)
    {
        m_Parts = ((Param)param!).Parts;
        m_Creator = MapFacilityRenderCustomCharaCreator.Create(m_CharaImage);
        m_LeftArrow.Clicked += () => Show(m_Parts[m_Index - 1]);
        m_RightArrow.Clicked += () => Show(m_Parts[m_Index + 1]);
        return base.OnOpen(param);
    }

    protected override void Show(UIMapFacilityShopItem article)
    {
        base.Show(article);
        m_Index = Array.IndexOf(m_Parts, article);
        m_LeftArrow.Object.ActiveSelf = m_Index > 0;
        m_RightArrow.Object.ActiveSelf = m_Index < m_Parts.Length - 1;
        if (Offer.Equipment is { } part)
            m_Creator!.CreateRenderChara(part);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (m_Creator.Exists())
            m_Creator.Object.Destroy();
    }
}
