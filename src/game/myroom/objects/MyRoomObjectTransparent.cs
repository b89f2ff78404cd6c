namespace Brevant;

/// Lets one see through a piece of furniture while another one is moved.
public class MyRoomObjectTransparent : Component
{
    const string Keyword = "BREVANT_TRANSPARENCY";
    static readonly NameId Transparency = "_Transparency";

    readonly ShaderValues m_property = new();
    Renderer[] m_Renderers = [];

    protected override void OnCreated() => m_Renderers = [.. Object.GetAllInChildren<Renderer>(inactiveToo: true)];

    protected override void OnDestroyed() => SetKeyword(false);

    public void SetAlpha(float alpha) => SetTransparent(alpha < 1, alpha);

    /// The shader needs to know for all pieces of the kind, how much is up to each.
    public void SetTransparent(bool isTransparent, float alpha)
    {
        SetKeyword(isTransparent);
        m_property.Set(Transparency, alpha);
        foreach (var renderer in m_Renderers)
            renderer.SetValues(m_property);
    }

    void SetKeyword(bool isTransparent)
    {
        foreach (var renderer in m_Renderers)
        foreach (var material in renderer.Materials)
            if (material.Exists() && material.Has(Transparency))
                material.SetKeyword(Keyword, isTransparent);
    }
}
