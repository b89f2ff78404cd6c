namespace Quorix.UGUIExtension;

/// <summary>Receives touches without drawing anything.</summary>
public sealed class HideImage : Graphic
{
    public HideImage() => TakesPointers = true;

    protected override void Build(VertexList into) { }
}
