using Brevant.Share.UserRoom;

namespace Brevant.Live.Service;

/// What hides the thieves from the lamp. While it stands before the player's own, one sees through it.
public class KingdomTransparentFurniture : ObjectTransparentBase
{
    public bool IsOccluded { get; set; }
    public override float TransparentValue => .7f;

    protected override void OnCreated() => ChangeRenderer(Object.GetAllInChildren<Renderer>());

    protected override bool IsTransparent() => IsOccluded;
}
