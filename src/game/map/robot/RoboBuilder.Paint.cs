using Brevant.Net;

namespace Brevant;

// The robot has six colours: four for its body and what hangs on it, one for the mark on its back, one for its legs.
public static partial class RoboBuilder
{
    public const int BODY_COLOR_MAX_NUM = 4;

    /// <summary>One of the robot's six colours, counted from 1. A gray one shows that it can't be chosen.</summary>
    public record ColorParam(int ColorEntryNum, ColorType ColorType, bool IsGray = false);

    public record MatCapParam(TextureType MatCapType);

    /// <summary>Indexes of the six colours.</summary>
    public const int PELL_COLOR_NO = 4,
        LEG_COLOR_NO = 5,
        BODY_COLOR0_NO = 0;
    public const int MAX_COLOR_NUM = 6;

    const string PaintedMaterial = "MultiColorParts",
        ParallaxLight = "BREVANT_PARALLAX_LIGHT",
        MatCap = "BREVANT_MATCAP",
        Specular = "BREVANT_SPECULAR";
    const float ShinyPower = 0.1f;

    static readonly NameId MulColorId = "_MulColor",
        MatCapPowerId = "_MatCapPower",
        ColorMaskId = "_ColorMaskTex";
    static readonly NameId[] BodyColorIds =
    [
        .. Enumerable.Range(1, BODY_COLOR_MAX_NUM).Select(number => (NameId)$"_Color{number}"),
    ];
    static readonly ShaderValues Values = new();

    /// <summary>Paints the whole robot. Without colours it gets those of its pattern and its legs. The colour number `gray`, counted from 1, is much darker.</summary>
    public static void SetPattern(
        PartsInfo[]? partsInfos,
        SceneObject mark,
        CustomColorData colorData,
        RoboCustomPattern pattern,
        ColorType[]? colorTypes,
        TextureType matCapType,
        RoboCustomLeg? customLeg,
        int gray = 0
    )
    {
        if (partsInfos is null)
            return;
        colorTypes ??= GetDefaultColorTypes(pattern, customLeg);
        Color ColorAt(int place)
        {
            colorData.TryGetValue(colorTypes[place], out var color, gray == place + 1);
            return color;
        }
        var body = GetPartsInfo(partsInfos, EquipmentType.Body).Renderers![0];
        // Each robot has a copy of the material, so that two with one pattern can have two colours.
        body.Material = pattern.GetPattern(colorTypes[BODY_COLOR0_NO]);
        for (var number = 0; number < BODY_COLOR_MAX_NUM; number++)
        {
            var color = ColorAt(number);
            body.OwnMaterial.Values.Set(BodyColorIds[number], color);
            foreach (
                var type in (EquipmentType[])
                    [EquipmentType.Accessory, EquipmentType.Eye, EquipmentType.Mouth, EquipmentType.Backpack]
            )
                SetRenderersColor(GetPartsInfo(partsInfos, type).Renderers, color, BodyColorIds[number]);
        }
        foreach (var gun in partsInfos[0].PartsModel!.Find(ROBO_GUN_ARM_PATH)?.GetAllInChildren<Renderer>() ?? [])
            gun.Material = body.OwnMaterial;
        foreach (var renderer in GetPartsInfo(partsInfos, EquipmentType.Accessory).Renderers ?? [])
            if (TakesColors(renderer.Material))
            {
                renderer.OwnMaterial.SetKeyword(ParallaxLight, pattern.IsHeadParallax);
                renderer.OwnMaterial.SetKeyword(MatCap, !pattern.IsHeadParallax);
                renderer.OwnMaterial.SetKeyword(Specular, pattern.IsHeadParallax);
                renderer.OwnMaterial.Values.SetTexture(ColorMaskId, body.OwnMaterial.Values.GetTexture(ColorMaskId));
            }
        Renderer[] markRenderers = [.. mark.GetAllInChildren<Renderer>(true).Take(1)];
        SetRenderersColor(markRenderers, ColorAt(PELL_COLOR_NO), MulColorId);
        foreach (var (name, place) in LegColors(customLeg))
            SetRenderersColor(GetPartsInfo(partsInfos, EquipmentType.Leg).Renderers, ColorAt(place), name);

        var power = matCapType == TextureType.Shiny ? ShinyPower : 0;
        body.OwnMaterial.Values.Set(MatCapPowerId, power);
        foreach (
            var renderers in (IEnumerable<Renderer>?[])
                [
                    markRenderers,
                    GetPartsInfo(partsInfos, EquipmentType.Leg).Renderers,
                    GetPartsInfo(partsInfos, EquipmentType.Accessory).Renderers,
                ]
        )
            ChangeValues(renderers, values => values.Set(MatCapPowerId, power));
    }

    public static ColorType[] GetDefaultColorTypes(RoboCustomPattern pattern, RoboCustomLeg? customLeg) =>
        [.. pattern.GetDefaultColorTypes(false), customLeg?.ColorType ?? ColorType.None];

    /// <summary>Legs have one colour, or a table of shader values that take any of the six.</summary>
    static IEnumerable<(NameId Name, int Place)> LegColors(RoboCustomLeg? leg)
    {
        string[] names = leg?.SetColorIds.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? [],
            places = leg?.ColorTableIdxs.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? [];
        return names.Length > 0 && names.Length == places.Length
            ? names.Zip(places, (name, place) => ((NameId)name, int.Parse(place)))
            : [(MulColorId, LEG_COLOR_NO)];
    }

    public static void SetRenderersColor(IEnumerable<Renderer>? renderers, Color color, NameId name) =>
        ChangeValues(renderers, values => values.Set(name, color));

    public static bool TakesColors(Material? material) => material?.AssetName.Contains(PaintedMaterial) == true;

    /// <summary>Changes the shader values of those parts that take the player's colours.</summary>
    static void ChangeValues(IEnumerable<Renderer>? renderers, Action<ShaderValues> change)
    {
        foreach (var renderer in renderers ?? [])
            for (var part = 0; part < renderer.Materials.Count; part++)
            {
                if (!TakesColors(renderer.Materials[part]))
                    continue;
                renderer.GetValues(Values, part);
                change(Values);
                renderer.SetValues(Values, part);
            }
    }
}
