/*
 * Copies the settings of a `MapGroundData` into the shader values of the ground's material, then
 * samples one colour for each kind of surface from the pictures of its texture set, if it has one.
 */
namespace Brevant;

/// <summary>Gives the ground the colours of a part of the country. Each picture of the set is a row of colours.</summary>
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
        values.Set("_WaterGroundColor", data.WaterGroundColor);
        values.Set("_WaterFarColor", data.WaterFarColor);
        values.Set("_WaterFarDistMin", data.WaterFarDistMin);
        values.Set("_WaterFarDistMax", data.WaterFarDistMax);
        values.Set("_WaterShadowF0", data.WaterShadowWidth);
        values.Set("_WaterShadowPower", data.WaterShadowPower);
        values.Set("_WaterShadowColor", data.WaterShadowColor);
        // Without a set the surface colours keep the values they had.
        if (data.TextureSet is not { } set)
            return;
        PaintRow(values, set.Main, "_Lawn", "_Park", "_Forest", "_Field");
        PaintRow(values, set.Road, "_Pavement", "_Road", "_Marking", "_Rail");
        PaintRow(values, set.Water, "_Water");
    }

    static void PaintRow(ShaderValues values, Texture? picture, params ReadOnlySpan<string> names)
    {
        // Samples the middle of equal columns, so the names must stand in the picture's order from
        // left to right: four names read at 0.125, 0.375, 0.625 and 0.875, a single one at 0.5.
        // Alpha is forced to 1, and a missing picture sets nothing.
        for (var i = 0; i < names.Length && picture is not null; i++)
            values.Set(names[i], picture.PixelAt((i + 0.5f) / names.Length, 0.5f) with { A = 1 });
    }
}
