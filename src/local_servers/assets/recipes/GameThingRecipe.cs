/*
 * Lists a PNG sign or a GLB model for each entry that the games' and stage's drawing tables hold.
 * Files joins those tables, whose entries pair a name with a function that returns parts, and
 * hands each entry to Picture or Model. Both only wrap that function, so the parts are built when
 * a file is read and not while the list is made.
 */
using Figures;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// <summary>The things that performers play with, as models for the stage, the games' signs, and what the hand does in them.</summary>
sealed class GameThingRecipe : IRecipe
{
    /// <summary>Begins the names of models that templates put into hands.</summary>
    public const string Held = "Held";

    const string Folder = "Live/Track/Objects/",
        Signs = "Textures/Live/GameIcon/",
        Rules = "Textures/Live/GameRules/",
        Players = "Textures/Live/Duels/";
    const int SignSize = 220;

    /// <summary>
    /// Models for hands carry the Held prefix, so a thing that also stands on the stage under the
    /// same name keeps a path of its own.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            .. Games.Signs.Concat(Duels.Signs).Concat(SnowFight.Signs).Select(sign => Picture(Signs, sign)),
            .. GameRules.Pictures.Select(picture => Picture(Rules, picture)),
            .. Duels.Pictures.Concat(SnowFight.Pictures).Select(picture => Picture(Players, picture)),
            .. Games.Models.Concat(Duels.Models).Concat(SnowFight.Models).Concat(StageThings.Models).Select(Model),
            .. HandThings.Models.Select(thing => Model(new($"{Held}{thing.Key}", thing.Value))),
        ];

    static ContentFile Picture(string folder, KeyValuePair<string, Func<Part[]>> thing) =>
        ContentFile.Made($"{folder}{thing.Key}.png", typeof(Photo), () => Photo.Png(thing.Value(), SignSize));

    /// <summary>
    /// The model is named by the file's path without its ending, and its parts are merged into one
    /// mesh.
    /// </summary>
    static ContentFile Model(KeyValuePair<string, Func<Part[]>> thing) =>
        ContentFile.Made(
            $"{Folder}{thing.Key}.glb",
            typeof(Photo),
            () =>
                GlbWriter.Bytes(
                    new Figures.Model(Folder + thing.Key, new()) { Shader = "Furniture" }.With(
                        "thing",
                        Part.Build(thing.Value())
                    )
                ),
            second: typeof(Solid)
        );
}
