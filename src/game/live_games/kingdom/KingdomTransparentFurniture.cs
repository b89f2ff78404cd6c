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
