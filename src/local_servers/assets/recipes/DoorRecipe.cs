/*
 * Writes small XML prefabs for the transition into shops and dungeons. Files goes through the
 * kinds of shop and dungeon, Doors fills one colour into both leaves of a gate, and Card makes a
 * title by copying a shared one and changing its place and, for dungeons, its colours. Both pass
 * through Text, which adds folder and ending.
 */
using Brevant.Net;

namespace LocalServers.Assets.Recipes;

/// <summary>The doors that close on the way into shops and dungeons, in the colour of what is behind them, and the cards on them.</summary>
sealed class DoorRecipe : IRecipe
{
    const string Folder = "Map/Transition/",
        Shop = "ui_storeTransition",
        Dungeon = "ui_dungeonTransition_";

    /// <summary>
    /// The format D writes a shop's number instead of its name, and X6 keeps leading zeros, so
    /// 0x00FF12 becomes #00FF12 and not a shorter, different colour.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            .. Enum.GetValues<FacilityType>()
                .Except([FacilityType.Heliport])
                .Select(shop => Doors($"{Shop}_{shop:D}", MapFacilityManager.GetColorCode(shop))),
            Doors(Shop, "Sky"),
            Card($"{Shop}_title"),
            Card($"{Shop}Out_title"),
            .. DungeonKind.All.SelectMany(kind =>
                (ContentFile[])
                    [
                        Doors($"{Dungeon}{kind.Type}", $"#{kind.Door:X6}"),
                        Card(
                            $"{Dungeon}title_{kind.Type}",
                            $"""PrefecturesWindow.Color="#{kind.Door:X6}" Prefectures.Color="#{kind.Door:X6}" """
                        ),
                    ]
            ),
        ];

    static ContentFile Doors(string name, string color) =>
        Text(
            name,
            $"""
            <Canvas layer="UI" with="CanvasController">
              <SceneGate Left.Color="{color}" Right.Color="{color}"/>
            </Canvas>
            """
        );

    static ContentFile Card(string name, string look = "") =>
        Text(name, $"""<Copy of="{Folder}ui_TransportationTransition_title" TitleRoot.at="75 290 600 220" {look}/>""");

    static ContentFile Text(string name, string text) => ContentFile.Text($"{Folder}{name}.xml", text);
}
