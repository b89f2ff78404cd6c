/*
 * Draws each vertex's X and Y towards or away from the origin by its depth under the local
 * rotation, and asks for a redraw when rotation or field of view changes.
 */
namespace Brevant;

/// <summary>Makes a turned thing on a canvas look as if it stood in space.</summary>
public class Perspective : Component, IVertexEffect
{
    float m_fieldOfView = 60;

    /// <summary>Uses `m_height` instead of the canvas's.</summary>
    bool m_referenceHeight;
    float m_height = 1334;
    Quaternion m_cacheRotation;

    public float FieldOfView
    {
        get => m_fieldOfView;
        set
        {
            m_fieldOfView = value;
            Redraw();
        }
    }

    protected override void OnLateFrame()
    {
        if (m_cacheRotation == Transform.LocalRotation)
            return;
        m_cacheRotation = Transform.LocalRotation;
        Redraw();
    }

    public void Rewrite(VertexList vertices)
    {
        var distance = Distance();
        // Negated so that NaN is refused too; without a canvas the height is 0 and the vertices
        // stay flat.
        if (!(distance > 0))
            return;
        for (var i = 0; i < vertices.Count; i++)
        {
            ref var vertex = ref vertices[i];
            // At distance 1000, Z 250 gives 1000 / 1250 = 0.8 and Z -200 gives 1.25.
            var nearness = distance / (distance + Vector3.Transform(vertex.Position, Transform.LocalRotation).Z);
            vertex.Position *= new Vector3(nearness, nearness, 1);
        }
    }

    float Distance()
    {
        var height = m_referenceHeight ? m_height : Object.Get<Graphic>()?.Canvas?.Root.Box.Rect.Height ?? 0;
        // Height 1334 at 60 degrees gives 667 / 0.577, about 1155.
        return height * .5f / MathF.Tan(m_fieldOfView * .5f * MathF.PI / 180);
    }

    void Redraw() => Object.Get<Graphic>()?.Redraw();
}
