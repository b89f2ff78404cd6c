using System.Numerics;

namespace Engine;

/// <summary>A flat ribbon along a path, which turns its broad side to each camera that sees it.</summary>
public abstract class RibbonRenderer : Renderer
{
    readonly QuadMesh quads = new();

    /// <summary>The colour along the ribbon.</summary>
    public ColorGradient Color { get; set; } = new();

    private protected void Draw(
        DrawList list,
        Camera camera,
        ReadOnlySpan<Vector3> way,
        bool isClosed,
        Curve width,
        ulong group
    )
    {
        if (Ribbon.Build(quads, way, isClosed, camera.Transform.Position, width, Color))
            list.Add(
                quads.Mesh,
                0,
                Material ?? StandardMaterials.Sprite,
                ValuesOf(0),
                Matrix4x4.Identity,
                Bounds.Center,
                SortingLayers.Find(SortingLayer),
                SortingOrder,
                group: group
            );
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        quads.Dispose();
    }
}
