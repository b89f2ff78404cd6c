namespace Brevant;

/// <summary>The bands in which canvases lie, from back to front.</summary>
public enum CanvasSortingOrder
{
    None = 0,
    SceneBack = 500,
    Scene = 1000,
    SceneTop = 1500,
    Dialog = 2000,
    LiveTop = 2200,
    System = 2500,
    Overlay = 3000,
}
