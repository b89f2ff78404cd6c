namespace Brevant;

/// <summary>Turns a gift once a second.</summary>
public class PreviewGiftRotater : Component
{
    protected override void OnFrame() => Transform.Turn(new Vector3(0, 360 * Clock.Delta, 0));
}
