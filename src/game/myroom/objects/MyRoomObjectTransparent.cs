using Quorix.Pelloma;

namespace Brevant;

/// <summary>Makes a piece of furniture transparent while another one is moved, and also the robot on his piece.</summary>
public class MyRoomObjectTransparent : Component
{
    readonly ShaderValues m_property = new();
    readonly List<Renderer> m_Renderers = [];

    protected override void OnDestroyed() => SetAlpha(1);

    public void SetAlpha(float alpha) => SetTransparent(alpha < 1, alpha);

    /// <summary>All pieces that share a material switch transparency on together; each has its own alpha.</summary>
    public void SetTransparent(bool isTransparent, float alpha)
    {
        foreach (var renderer in Object.GetAllInChildren(inactiveToo: true, m_Renderers))
            for (var part = 0; part < renderer.Materials.Count; part++)
            {
                var material = renderer.Materials[part];
                if (!material.Exists() || !material.Has(AlphaApplyer.Transparency))
                    continue;
                material.SetKeyword(AlphaApplyer.Keyword, isTransparent);
                // A part of the robot keeps its colours.
                renderer.GetValues(m_property, part);
                m_property.Set(AlphaApplyer.Transparency, alpha);
                renderer.SetValues(m_property, part);
            }
    }
}
