/*
 * Makes a template for each kind of shopkeeper, numbered from 1 to Shopkeepers.Count, out of one
 * shared counter and a keeper model per kind. Files lists models and templates, Model joins the
 * counter's boxes into one mesh, and Text writes the markup that sets both together and animates
 * the keeper. The idle and waving motions are borrowed from the model under Moves.
 */
using Figures;
using Pictures.Things;
using static Pictures.Kit;

namespace LocalServers.Assets.Recipes;

/// <summary>The keepers of the town's shops behind their counters, by the numbers of these. They hop when something is bought.</summary>
sealed class KeeperRecipe : IRecipe
{
    const string Folder = "Map/Facility/ShopClerk/";

    /// <summary>The performer from whom the keepers have learnt to stand and to wave.</summary>
    const string Moves = "Character/Model/90001";

    /// <summary>
    /// The template's name is the bare number: kind 2 becomes 2.xml and copies Parts/Keeper2.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            Model("Counter", () =>
                [Box(White, 1, .34f, .22f, 0, .34f, .25f, .06f), Box(Wood, 1.06f, .04f, .28f, 0, .7f, .25f, .03f)]
            ),
            .. Enumerable
                .Range(1, Shopkeepers.Count)
                .SelectMany(kind =>
                    (ContentFile[])
                        [
                            ContentFile.Made($"{Folder}Parts/Keeper{kind}.glb", typeof(Shopkeepers), () =>
                                Shopkeepers.File($"Keeper{kind}", kind)
                            ),
                            Text($"{kind}", kind),
                        ]
                ),
        ];

    static ContentFile Model(string name, Func<Part[]> build) =>
        ContentFile.Made($"{Folder}Parts/{name}.glb", typeof(KeeperRecipe), () =>
        {
            var mesh = new Mesh();
            var parts = build();
            foreach (var part in parts)
                mesh.Append((part with { Fine = .4f }).Build());
            // Comes after the loop, since it takes the solids of all parts for the finished mesh.
            mesh.Shade([.. parts.Select(part => part.Solid)]);
            return GlbWriter.Bytes(new Figures.Model(name, new()) { Shader = "Furniture" }.With("piece", mesh));
        });

    static ContentFile Text(string name, int keeper)
    {
        // Face is a layer of its own, so blinking goes on while Idle and Reaction change. Blink is
        // 0 at both 0 and 7.4 seconds, so the loop closes without a jump; the eyes shut at 2.97
        // and 7.07. The Move paths begin with the object name Keeper, so the two have to agree.
        var text = $"""
            <Transform with="Animator">
              <Copy of="{Folder}Parts/Counter"/>
              <Copy of="{Folder}Parts/Keeper{keeper}" object="Keeper" LocalPosition="0 0 -0.3"/>
              <States>
                <State name="Idle" motion="{Moves}:idle"/>
                <State name="Reaction" motion="{Moves}:wave" loops="false" then="Idle"/>
                <Layer name="Face">
                  <State name="Face" seconds="7.4" loops="true">
                    <Move what="Keeper/mdl_face/SkinnedRenderer.Smile" keys="0 0.45"/>
                    <Move what="Keeper/mdl_face/SkinnedRenderer.Blink" keys="0 0, 2.9 0, 2.97 1, 3.06 0, 7 0, 7.07 1, 7.16 0, 7.4 0"/>
                  </State>
                </Layer>
              </States>
            </Transform>
            """;
        return ContentFile.Text($"{Folder}{name}.xml", text);
    }
}
