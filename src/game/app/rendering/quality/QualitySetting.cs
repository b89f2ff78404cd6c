namespace Rendering;

/// <summary>The levels at which each effect may run.</summary>
[Serializable]
public sealed class QualitySetting
{
    public const int DefaultValue = 15;

    public List<Effect> effects =
    [
        .. new[]
        {
            "LUTCC",
            "BLOOM",
            "VIGNETTE",
            "CONSTANT_COLOR",
            "BLUR",
            "COLOR_SHIFT",
            "SCREEN_SPACE_BAKED_SHADOW",
            "SSAO",
            "QUAD_COLOR",
        }.Select(key => new Effect { Key = key }),
    ];

    /// <summary>`Value` has a bit for each level.</summary>
    [Serializable]
    public sealed class Effect
    {
        public string Key = "";
        public int Value = DefaultValue;
    }

    public Effect? Find(string key)
    {
        foreach (var effect in effects)
            if (effect.Key == key)
                return effect;
        return null;
    }

    public void Set(string key, int value)
    {
        if (Find(key) is { } effect)
            effect.Value = value;
    }

    /// <summary>An effect that isn't named may run at every level.</summary>
    public bool CanEnable(string key, GraphicsSettings.Quality quality) =>
        ((Find(key)?.Value ?? DefaultValue) & (int)quality) != 0;
}
