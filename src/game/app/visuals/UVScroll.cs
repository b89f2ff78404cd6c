namespace Brevant;

/// <summary>Scrolls the texture of its object.</summary>
public class UVScroll : Component
{
    [NonSerialized]
    Material? m_Material;

    /// <summary>Textures per second.</summary>
    Vector2 m_ScrollSpeed;

    protected override void OnCreated() => UpdateMaterial();

    /// <summary>Call it after its object got another material.</summary>
    public void UpdateMaterial() =>
        m_Material = Object.TryGet<Renderer>(out var renderer) ? renderer.Material : Object.Get<Image>()?.Material;

    protected override void OnFrame()
    {
        if (!m_Material.Exists())
            return;
        var (scale, offset) = m_Material.GetTiling("_MainTex");
        m_Material.SetTiling("_MainTex", scale, offset + m_ScrollSpeed * Clock.Delta);
    }
}
