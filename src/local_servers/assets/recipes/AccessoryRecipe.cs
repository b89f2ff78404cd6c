/*
 * Turns each accessory in the ornament table into files at the path by which it is loaded. An
 * accessory that leaves the hair alone is one model at that path. One that hides hair gets a small
 * template there instead, which names the hair setting and copies in a still model and, where
 * there is one, a swaying part. The models go through the cache of `ContentFile.Made` and can
 * wait, while the template is plain text that the manifest reads for references.
 */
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
        // The id is padded to eight digits, so item 123 asks for the path of "00000123".
        var path = AvatarOrnament.GetAccessoryAssetPath($"{ornament.OrnamentItemId:D8}");
        // Hoods are asked first, so an item that counted as both would hide all hair.
        var hides =
            Fitting.IsHood(ornament.OrnamentItemId) ? OrnamentSetting.eHairType.HideAll
            : Fitting.IsHat(ornament.OrnamentItemId) ? OrnamentSetting.eHairType.HideChild
            : OrnamentSetting.eHairType.None;
        if (hides == OrnamentSetting.eHairType.None)
            return [Model(path, ornament.OrnamentItemId, Fitting.BuildStill)];
        // The template takes `path` itself, so the models need names of their own: files that
        // differ only in their ending would share its bundle.
        var (shape, plume) = ($"{path}Shape", $"{path}Plume");
        var foot = Fitting.FootOfSwaying(ornament.OrnamentItemId);
        var text = $"""
            <Transform with="OrnamentSetting" OrnamentSetting.HideHairType="{hides}">
              <Copy of="{shape}"/>
              {(foot is { } at ? Swaying(plume, at) : "")}
            </Transform>
            """;
        return
        [
            Model(shape, ornament.OrnamentItemId, Fitting.BuildStill),
            .. foot is null ? [] : new[] { Model(plume, ornament.OrnamentItemId, Fitting.BuildSwaying) },
            ContentFile.Text($"{path}.xml", text),
        ];
    }

    /// <summary>
    /// The transform stands at `foot`, so the model turns about that point. Each state ends at the
    /// angles it began with, so its loop doesn't jump. Invariant formatting keeps a decimal comma
    /// out of the position.
    /// </summary>
    static string Swaying(string model, Vector3 foot) =>
        FormattableString.Invariant(
            $"""
            <Transform with="Animator RandomAnim" LocalPosition="{foot.X} {foot.Y} {foot.Z}">
              <Copy of="{model}"/>
              <States>
                <State name="Nod" seconds="0.5" loops="true"><Move what="Transform.LocalAngles" keys="0 0 0 0, 0.12 16 0 0, 0.5 0 0 0" ease="InOutSine"/></State>
                <State name="Sway" seconds="1" loops="true"><Move what="Transform.LocalAngles" keys="0 0 0 0, 0.25 4 0 14, 0.75 4 0 -14, 1 0 0 0" ease="InOutSine"/></State>
                <State name="Rest" seconds="1" loops="true"><Move what="Transform.LocalAngles" keys="0 0 0 0, 0.5 5 0 0, 1 0 0 0" ease="InOutSine"/></State>
              </States>
            </Transform>
            """
        );

    /// <summary>
    /// `build` runs only when the cache has no such file. The fitting is part of the stamp and
    /// cache path, so changing one item's fitting remakes its model alone.
    /// </summary>
    static ContentFile Model(string path, int id, Func<int, Mesh> build) =>
        ContentFile.Made(
            $"{path}.glb",
            typeof(Photo),
            () => GlbWriter.Bytes(new Model(path, new()) { Shader = "Figure" }.With("accessory", build(id))),
            second: typeof(Solid),
            data: $"{Fitting.Of(id)}"
        );
}
