/*
 * Makes the content files for things lying on the map and for treasure boxes. Files lists them
 * all: Model wraps a mesh builder into a .glb, Text wraps markup into an .xml, and the markup
 * refers to the models by the same path without its extension. Template writes the animated box
 * around a body and a lid, and Carrier writes the animated holder of a single thing. Meshes are
 * passed on as delegates, so this code doesn't build them itself while it lists the files.
 */
using System.Globalization;
using Brevant;
using Brevant.Net;
using Figures;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// <summary>What the player finds on the map: things to pick up, and boxes with what comes out of them.</summary>
sealed class FindsRecipe : IRecipe
{
    const string Folder = MapResourceEntity.TreasureBoxDownloadPath;

    /// <summary>Width of a thing, in quarters of a metre.</summary>
    const int Cells = 4;

    /// <summary>
    /// Name is both the file name of the box and the start of its Body and Lid models; Effect
    /// becomes the name of an object inside the box. The suffixes don't tell the colours: _white is
    /// gold with white trim, _black is blue with yellow trim.
    /// </summary>
    static readonly (string Name, string Effect, uint Colour, uint Trim)[] Boxes =
    [
        ("MapTreasureBox", "TreasureBoxEffect", Kit.Red, Kit.Yellow),
        ("MapTreasureBox_white", "WhiteTreasureBoxEffect", Kit.Gold, Kit.White),
        ("MapTreasureBox_black", "QuestTreasureBoxEffect", Kit.Blue, Kit.Yellow),
    ];

    /// <summary>
    /// An item for which Items.Of returns null is drawn as a parcel, so each row of the table gets
    /// a model. The coin has no such fallback, so Items.Of has to know COIN_ITEM_ID.
    /// MapTreasureBox_special01 has no body or lid of its own: it takes those of MapTreasureBox and
    /// adds the board. MapTreasureBox_Item is a Carrier whose Offset stays empty.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            .. content.Tables.Items.Select(item =>
                Model($"{CommonItem.GetItemObjectExternalPath(CommonItemType.Item, item.Id)}.bundle/Model", () =>
                    new RoomModel(Items.Of(item.Id) ?? Signs.Parcel(item.Id), Cells, Cells).Build()
                )
            ),
            // anything else is its picture
            Text(
                "ItemObjects.bundle/Model",
                """<Transform><SpriteRenderer Size="1.1 1.1" FlipX="true"/></Transform>"""
            ),
            .. Boxes.SelectMany(box =>
                (ContentFile[])
                    [
                        Model($"{Folder}Parts/{box.Name}Body", () => Join(Chests.Body(box.Colour, box.Trim))),
                        Model($"{Folder}Parts/{box.Name}Lid", () => Join(Chests.Lid(box.Colour, box.Trim))),
                        Text(Folder + box.Name, Template(box.Name, box.Effect)),
                    ]
            ),
            Model($"{Folder}Parts/Board", () => Join(Chests.Board())),
            Text(
                $"{Folder}MapTreasureBox_special01",
                Template(
                    "MapTreasureBox",
                    "TreasureBoxEffect",
                    $"""<Copy of="{Folder}Parts/Board" LocalPosition="-1.8 0 -0.3" LocalAngles="0 20 0"/>"""
                )
            ),
            Model($"{Folder}Parts/Coin", () => new RoomModel(Items.Of(CommonItem.COIN_ITEM_ID)!, Cells, Cells).Build()),
            Text($"{Folder}MapTreasureBox_Coin", Carrier($"""<Copy of="{Folder}Parts/Coin" LocalAngles="0 45 0"/>""")),
            Text($"{Folder}MapTreasureBox_Item", Carrier("")),
        ];

    /// <summary>
    /// The path comes without extension and also names the model inside. Figures.Model is written
    /// out because the bare name means this method here.
    /// </summary>
    static ContentFile Model(string path, Func<Mesh> build) =>
        ContentFile.Made(
            path + ".glb",
            typeof(Photo),
            () => GlbWriter.Bytes(new Figures.Model(path, new()) { Shader = "Furniture" }.With("piece", build())),
            second: typeof(Solid)
        );

    static ContentFile Text(string path, string text) => ContentFile.Text($"{path}.xml", text);

    static Mesh Join(Part[] parts)
    {
        var mesh = new Mesh();
        // The with expression copies the part, so the caller's parts keep their own Fine.
        foreach (var part in parts)
            mesh.Append((part with { Fine = .3f }).Build());
        // Shading takes the solids of all parts together, so it has to follow the loop; a part
        // appended later would be left out of it.
        mesh.Shade([.. parts.Select(part => part.Solid)]);
        return mesh;
    }

    /// <summary>The robot lifts the lid after a second. What was in it rises side by side before the camera, which looks from the right in front.</summary>
    static string Template(string box, string effect, string beside = "")
    {
        // Five places, the middle first and then alternately to either side: i from 0 to 4 gives
        // side 0, 0.85, -0.85, 1.7 and -1.7. For 1.7 the place is at about -1.19, 2.045, 1.19, so
        // the row runs diagonally and sinks a little outwards. The invariant culture keeps a
        // decimal point in the numbers whatever the machine's language.
        var places = string.Concat(
            Enumerable
                .Range(0, 5)
                .Select(i => (i + 1) / 2 * (i % 2 * 2 - 1) * .85f)
                .Select(side =>
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"""<Transform LocalPosition="{-.7f * side:0.##} {2.3f - MathF.Abs(side) * .15f:0.##} {.7f * side:0.##}"/>"""
                    )
                )
        );
        // The times in Open belong together: the lid rests until 0.95, when OnOpen fires,
        // overshoots to -112 degrees at 1.2 with OnReward, swings back to -98 and settles at -104.
        // The path _null/Hinge names objects of this same markup, so both have to be renamed
        // together. Closed keeps the scale at 0, where Closing ended.
        return $"""
            <Transform with="Animator AnimEventReceiver SphereCollider" SphereCollider.Radius="2.6" SphereCollider.IsTrigger="true">
              <Transform object="_null">
                <Copy of="{Folder}Parts/{box}Body"/>
                <Transform object="Hinge" LocalPosition="0 0.86 -0.6"><Copy of="{Folder}Parts/{box}Lid"/></Transform>
                {beside}
                <Transform object="Locator">{places}</Transform>
              </Transform>
              <Transform object="{effect}" with="Animator AnimEventReceiver">
                <Particles Material="Map/Player/MoveEffects/Puff" Recipe.Loops="true" Recipe.Rate="3" Recipe.Maximum="8" Recipe.From="Sphere" Recipe.FromSize="1.1 0.6 0.9"
                  Recipe.Lifetime="0.8 1.4" Recipe.StartSpeed="0.2 0.5" Recipe.StartSize="0.12 0.26" Recipe.StartColorA="Sun" Recipe.StartColorB="White" Recipe.SizeOverLife="0 0, 0.3 1, 1 0" Transform.LocalPosition="0 1 0"/>
                <States>
                  <State name="Idle"/>
                  <State name="IN" seconds="0.3" then="Idle"><Event at="0" name="ShowStart"/><Event at="0.25" name="Showed"/></State>
                  <State name="OUT" seconds="0.6" then="Idle"><Event at="0" name="HideStart"/><Event at="0.4" name="Hided"/></State>
                </States>
              </Transform>
              <States>
                <State name="Idle"/>
                <State name="Open" seconds="3" then="Opened">
                  <Move what="_null/Hinge/Transform.LocalAngles.X" keys="0 0, 0.95 0, 1.2 -112, 1.35 -98, 1.5 -104" ease="InOutSine"/>
                  <Event at="0.95" name="OnOpen"/><Event at="1.2" name="OnReward"/><Event at="2.6" name="OnComplete"/>
                </State>
                <State name="Opened"/>
                <State name="Closing" seconds="0.5" then="Closed"><Move what="Transform.LocalScale" keys="0 1 1 1, 0.12 1.08 1.08 1.08, 0.5 0 0 0" ease="InQuad"/></State>
                <State name="Closed"><Move what="Transform.LocalScale" keys="0 0 0 0"/></State>
                <Go from="*" to="Open" when="Open"/>
                <Go from="*" to="Closing" when="Destroy"/>
              </States>
            </Transform>
            """;
    }

    /// <summary>The thing hops up to its place and floats there.</summary>
    static string Carrier(string thing) =>
        $"""
            <Transform with="Animator">
              <Transform object="Material"><Transform object="Item"><Transform object="Offset">{thing}</Transform></Transform></Transform>
              <States>
                <State name="Appear" seconds="0.6" then="Float">
                  <Move what="Material/Transform.LocalPosition" keys="0 0 -1.6 0, 0.35 0 0.25 0, 0.6 0 0 0" ease="OutQuad"/>
                  <Move what="Material/Transform.LocalScale" keys="0 0.1 0.1 0.1, 0.35 0.75 0.75 0.75, 0.6 0.7 0.7 0.7" ease="OutQuad"/>
                </State>
                <State name="Float" seconds="2.4" loops="true">
                  <Move what="Material/Transform.LocalScale" keys="0 0.7 0.7 0.7"/>
                  <Move what="Material/Transform.LocalPosition" keys="0 0 0 0, 1.2 0 0.08 0, 2.4 0 0 0" ease="InOutSine"/>
                </State>
              </States>
            </Transform>
            """;
}
