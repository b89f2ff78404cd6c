using Brevant.Share.UserRoom;

namespace Brevant.Live.Service;

/// <summary>Furniture behind which thieves hide from the lamp. It turns transparent while it covers the player's own thief.</summary>
public class KingdomTransparentFurniture : ObjectTransparentBase
{
    public bool IsOccluded { get; set; }
    public override float TransparentValue => .7f;

    protected override void OnCreated() => ChangeRenderer(Object.GetAllInChildren<Renderer>());

    protected override bool IsTransparent() => IsOccluded;
}

/// <summary>Furniture with materials of its own for when it is seen through. The field's scene decides when that is.</summary>
public class KingdomFurniture : Component
{
    Renderer[] m_ModelRenderers;
    Material[] m_DefaultMaterials,
        m_TransparentMaterials;

    public bool IsTransparent { get; private set; }

    public void ChangeMaterials(bool transparent)
    {
        if (transparent == IsTransparent)
            return;
        IsTransparent = transparent;
        foreach (var (i, renderer) in m_ModelRenderers.Index())
            renderer.Material = (transparent ? m_TransparentMaterials : m_DefaultMaterials)[i];
    }
}
