namespace Engine;

/// <summary>The attributes of a `&lt;Scene>`: what it sets in `Drawing` when it becomes the active one.</summary>
internal sealed class SceneAir : Component
{
    public Light? m_Sun;
    public List<string> m_Names = [];
    public List<string> m_Values = [];

    public void Add(string name, string value)
    {
        var property = typeof(Drawing).GetProperty(name) ?? throw new FormatException($"a scene has no {name}");
        WrittenValue.Parse(property.PropertyType, value, Templates.LoadAsset);
        // The hour comes first, since the other attributes change what it sets.
        var at = name == nameof(Drawing.Daytime) ? 0 : m_Names.Count;
        m_Names.Insert(at, name);
        m_Values.Insert(at, value);
    }

    public void Apply()
    {
        Drawing.ResetAir();
        if (m_Sun is not null)
            Drawing.Sun = m_Sun;
        for (var i = 0; i < m_Names.Count; i++)
        {
            var property = typeof(Drawing).GetProperty(m_Names[i])!;
            property.SetValue(null, WrittenValue.Parse(property.PropertyType, m_Values[i], Templates.LoadAsset));
        }
    }
}
