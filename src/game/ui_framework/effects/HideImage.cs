namespace Quorix.UGUIExtension;

/// Takes fingers where nothing is drawn.
public sealed class HideImage : Graphic
{
    public HideImage() => TakesPointers = true;

    protected override void Build(VertexList into) { }
}
