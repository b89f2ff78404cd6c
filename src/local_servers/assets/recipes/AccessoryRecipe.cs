using System.Text;
using Brevant;
using Brevant.Net;
using Figures;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// <summary>What viewers put on performers, as it hangs on their joints.</summary>
sealed class AccessoryRecipe : IRecipe
{
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        content
            .Tables.Tables.OrnamentItemList.Where(ornament => ornament.OrnamentType == OrnamentType.Accessory)
            .SelectMany(Files);

    static IEnumerable<ContentFile> Files(OrnamentItem ornament)
    {
        var path = AvatarOrnament.GetAccessoryAssetPath($"{ornament.OrnamentItemId:D8}");
        var hides =
            Fitting.IsHood(ornament.OrnamentItemId) ? OrnamentSetting.eHairType.HideAll
            : Fitting.IsHat(ornament.OrnamentItemId) ? OrnamentSetting.eHairType.HideChild
            : OrnamentSetting.eHairType.None;
        if (hides == OrnamentSetting.eHairType.None)
            return [Model(path, ornament.OrnamentItemId)];
        var shape = $"{path}Shape";
        var text = $"""
            <Transform with="OrnamentSetting" OrnamentSetting.HideHairType="{hides}">
              <Copy of="{shape}"/>
            </Transform>
            """;
        return
        [
            Model(shape, ornament.OrnamentItemId),
            new ContentFile($"{path}.xml", text, () => Encoding.UTF8.GetBytes(text)),
        ];
    }

    static ContentFile Model(string path, int id) =>
        ContentFile.Made(
            $"{path}.glb",
            typeof(Photo),
            () => GlbWriter.Bytes(new Model(path, new()) { Shader = "Figure" }.With("accessory", Fitting.Build(id))),
            second: typeof(Solid),
            data: $"{Fitting.Of(id)}"
        );
}
