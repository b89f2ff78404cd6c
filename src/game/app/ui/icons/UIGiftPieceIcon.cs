using Brevant.Net;

namespace Brevant;

/// <summary>A piece of a yell, as large as the yell will be.</summary>
public class UIGiftPieceIcon : Component
{
    const string AssetPath = "UI/UIGiftPieceIcon";

    static readonly Vector3 BlackSizeIconScale = new(0.42f);
    static readonly Vector3 WhiteSizeIconScale = new(0.55f);

    /// <summary>Scales by size; the first one also for sizes that have none.</summary>
    float[] m_Scale = [1];
    Box m_Root;
    Image m_Icon;
    AtlasBundleHelper m_Size;
    bool m_IsMask;
    bool m_IsBlack;

    /// <summary>What arrives late must not replace what was asked for since.</summary>
    int m_Loads;

    public AtlasBundleHelper Size => m_Size;

    /// <summary>Without a mask, the nearest one above counts.</summary>
    public static UIGiftPieceIcon Create(
        Transform parent,
        int id,
        GiftItemObjectSize size,
        bool isBlack,
        Mask? mask = null
    )
    {
        var icon = ResourcesUtility.Instantiate(AssetPath, parent).Get<UIGiftPieceIcon>()!;
        icon.Initialize(id, size, isBlack, (mask ?? parent.Object.GetInParents<Mask>(inactiveToo: true)).Exists());
        return icon;
    }

    public void Initialize(int id, GiftItemObjectSize size, bool isMapBattle, bool isMask)
    {
        m_IsBlack = isMapBattle;
        m_IsMask = isMask;
        SetUp(id, size, true);
    }

    public void SetUp(int id, GiftItemObjectSize size, bool acceptResize)
    {
        Reset();
        m_Root.LocalScale = new Vector3((int)size < m_Scale.Length ? m_Scale[(int)size] : m_Scale[0]);
        var load = m_Loads;
        ResourceManager
            .I.Load<Sprite>(AssetPathUtility.GetGiftPath(id), "Icon")
            .ObserveSuccess(sprite =>
            {
                if (sprite is null || load != m_Loads || !this.Exists())
                    return;
                m_Icon.Sprite = sprite;
                m_Size.Load(AtlasType.CommonUI, GetSpriteName(size));
                if (acceptResize)
                    m_Size.Transform.LocalScale = m_IsBlack ? BlackSizeIconScale : WhiteSizeIconScale;
            });
    }

    public string GetSpriteName(GiftItemObjectSize size) => (m_IsBlack ? "Size_Icon_Black_" : "Size_Icon_") + (int)size;

    public void Reset()
    {
        m_Loads++;
        m_Icon.Sprite = null;
    }
}
