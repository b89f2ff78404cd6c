namespace Brevant;

/// Gives the ground the colours of a part of the country. Each picture of the set is one colour, or a row of shades.
static class GroundColors
{
    public static void Apply(Material ground, MapGroundData data)
    {
        var values = ground.Values;
        values.Set("_ShadowColor", data.ShadowColor);
        values.Set("_ShadowIntensity", data.ShadowIntensity);
        values.Set("_ShadeColor", data.ShadeColor);
        values.Set("_HorizonRampRate", 1f);
        values.Set("_HorizonPow", data.WaterSpecularPower);
        values.Set("_WaterSpecularColor", data.WaterSpecularColor);
        values.Set("_WaterFarColor", data.WaterFarColor);
        if (data.TextureSet is not { } set)
            return;
        // lawn, park, wood and field
        foreach (var (place, name) in new[] { "_Lawn", "_Park", "_Forest", "_Field" }.Index())
            Paint(values, name, set.Main, (place + 0.5f) / 4);
        Paint(values, "_Pavement", set.Brick);
        Paint(values, "_Road", set.Road);
        Paint(values, "_Marking", set.Border01);
        Paint(values, "_Rail", set.Border02);
        Paint(values, "_Water", set.Water);
    }

    static void Paint(ShaderValues values, string name, Texture? picture, float at = 0.5f)
    {
        if (picture != null)
            values.Set(name, picture.PixelAt(at, 0.5f) with { A = 1 });
    }
}
