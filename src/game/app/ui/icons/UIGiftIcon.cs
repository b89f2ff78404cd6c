using Brevant.Net;

namespace Brevant;

/// <summary>A yell with the mark of its size and its stars.</summary>
public class UIGiftIcon : Component
{
    [Serializable]
    public class RaritySlot
    {
        public SceneObject? EmptySlot;
        public SceneObject FillSlot;

        public void Fill(bool isFilled)
        {
            FillSlot.ActiveSelf = isFilled;
            if (EmptySlot.Exists())
                EmptySlot.ActiveSelf = !isFilled;
        }
    }

    const string AssetPath = "UI/UIGiftIcon";

    /// <summary>Alpha of the black shape, where no material draws it.</summary>
    public const float SILHOUETTE_ALPHA = 0.25f;

    static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

#pragma warning disable CS0169 // content fills it, and the code needs it nowhere
    Box m_Root;
#pragma warning restore CS0169
    ImageBundleHelper m_Icon;
    AtlasBundleHelper? m_SizeIcon;
    Material? m_SilhouetteMaterial;
    SceneObject? m_RarityRoot;
    RaritySlot[] m_RaritySlot = [];

    /// <summary>Uses dark marks, for light backgrounds.</summary>
    bool m_IsBlack;

    public static UIGiftIcon Create(Transform parent, GiftItem gift, bool isBlack)
    {
        var icon = ResourcesUtility.Instantiate(AssetPath, parent).Get<UIGiftIcon>()!;
        icon.Setup(gift, isBlack);
        return icon;
    }

    public void Setup(GiftItem? gift, bool isMapBattle)
    {
        m_IsBlack = isMapBattle;
        Setup(gift);
    }

    public void Setup(int id)
    {
        if (MasterDataManager.IsValid())
            Setup(MasterDataManager.I.FindGiftItem(id));
    }

    /// <summary>Without a gift the icon stays as it is.</summary>
    public void Setup(GiftItem? gift)
    {
        if (gift is null)
            return;
        m_Icon.Load(AssetPathUtility.GetGiftPath(gift.Id), "Icon");
        if (m_SizeIcon.Exists())
            m_SizeIcon.Load(AtlasType.CommonUI, GetSizeSpriteName((int)gift.ObjectUISize));
        SetRarity(gift.Rarity);
    }

    /// <summary>Returns an empty name for no size: then the mark is hidden.</summary>
    public string GetSizeSpriteName(int size) =>
        size == 0 ? "" : (m_IsBlack ? "Size_Icon_Black_" : "Size_Icon_") + size;

    public void SetRarity(int rarity)
    {
        if (!m_RarityRoot.Exists())
            return;
        m_RarityRoot.ActiveSelf = rarity >= 1;
        for (var i = 0; i < m_RaritySlot.Length; i++)
            m_RaritySlot[i].Fill(i < rarity);
    }

    /// <summary>Shows a gift as a shape that the user doesn't have yet.</summary>
    public void SetSilhouette(bool isSilhouette, float alpha = SILHOUETTE_ALPHA)
    {
        var image = m_Icon.Image;
        image.Material = isSilhouette ? m_SilhouetteMaterial : null;
        if (!isSilhouette)
            image.Color = Color.White;
        else
            image.Color = m_SilhouetteMaterial is not null ? Grey : Color.Black.WithAlpha(alpha);
    }
}
