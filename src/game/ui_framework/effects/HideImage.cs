namespace Quorix.UGUIExtension;

/// Receives touches without drawing anything.
public sealed class HideImage : Graphic
{
    public HideImage() => TakesPointers = true;

    protected override void Build(VertexList into) { }
}
