using System.Numerics;

namespace Engine;

/// <summary>Draws the text beside it into the world. Texts on objects without a box add it by themselves.</summary>
internal sealed class WorldText : Component, IDrawnInTurn
{
    /// <summary>So many units of a text are one of the world, as for sprites.</summary>
    public const float UnitsPerWorld = 100;

    Sheet? sheet;

    public int Layer => Object.Layer;
    public string SortingLayer => "";
    public int SortingOrder => 0;
    public Vector3 Position => Transform.Position;

    public void Draw(Camera camera) => sheet?.Draw(camera.View * camera.Projection);

    public void Update()
    {
        sheet ??= new Sheet(Object);
        sheet.PixelsPerUnit = Sharpness.InWorld(Transform, 1 / UnitsPerWorld, sheet.PixelsPerUnit);
        sheet.Update();
    }

    internal override void FallAsleep()
    {
        sheet?.Dispose();
        sheet = null;
    }
}
