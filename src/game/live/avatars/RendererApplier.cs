/*
 * Collects the renderers under one or more roots and gives them all the same colour property and
 * enabled state. The last colour and switch are remembered: an equal value is skipped, and
 * renderers registered later can be brought into line with the others. One ShaderValues buffer
 * serves the renderers in turn, so SetColor must finish with one before it starts the next.
 */
namespace Brevant.Live;

/// <summary>One colour and one switch for everything that a performer consists of.</summary>
public sealed class RendererApplier : IDisposable
{
    readonly List<Renderer> m_renderers = [];
    readonly NameId m_propertyId;
    readonly ShaderValues m_values = new();
    bool m_currentIsEnable = true;
    Color m_currentColor = Color.White;

    /// <summary>
    /// Its defaults, white and active, equal the state in which a new RendererApplier starts.
    /// </summary>
    public class Info(Color color, bool isActive)
    {
        public Color color = color;
        public bool isActive = isActive;

        public Info()
            : this(Color.White, true) { }
    }

    public RendererApplier(SceneObject? root, string propertyName)
    {
        m_propertyId = propertyName;
        if (root is not null)
            Register(root, withApply: false);
    }

    /// <summary>With `withApply` the new renderers look at once like the others.</summary>
    public void Register(SceneObject root, bool withApply)
    {
        foreach (var renderer in root.GetAllInChildren<Renderer>(inactiveToo: true))
        {
            m_renderers.Add(renderer);
            // Such renderers keep their own look until a colour or switch arrives that differs
            // from the remembered one.
            if (!withApply)
                continue;
            renderer.Enabled = m_currentIsEnable;
            SetColor(renderer);
        }
    }

    public void Unregister(SceneObject root)
    {
        var gone = root.GetAllInChildren<Renderer>(inactiveToo: true);
        m_renderers.RemoveAll(gone.Contains);
    }

    /// <summary>Forgets the renderers of objects with this name.</summary>
    public void Unregister(string name) =>
        m_renderers.RemoveAll(renderer => !renderer.Exists() || renderer.Object.Name == name);

    public void ApplyColor(Color color)
    {
        if (color == m_currentColor)
            return;
        m_currentColor = color;
        // The list can outlive the objects it was filled from, so destroyed renderers are dropped
        // before the others are written to.
        m_renderers.RemoveAll(renderer => !renderer.Exists());
        m_renderers.ForEach(SetColor);
    }

    public void ApplyEnable(bool isEnable)
    {
        if (isEnable == m_currentIsEnable)
            return;
        m_currentIsEnable = isEnable;
        m_renderers.RemoveAll(renderer => !renderer.Exists());
        m_renderers.ForEach(renderer => renderer.Enabled = isEnable);
    }

    public void Dispose() => m_renderers.Clear();

    void SetColor(Renderer renderer)
    {
        // The renderer's present values are read first, so that writing the buffer back changes
        // only this property.
        renderer.GetValues(m_values);
        m_values.Set(m_propertyId, m_currentColor);
        renderer.SetValues(m_values);
    }
}
