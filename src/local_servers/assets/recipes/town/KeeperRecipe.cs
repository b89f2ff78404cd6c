using System.Text;
using Figures;
using static Pictures.Kit;

namespace LocalServers.Assets.Recipes;

/// The keepers of the town's shops behind their counters, by the numbers of these. They hop when something is bought.
sealed class KeeperRecipe : IRecipe
{
    const string Folder = "Map/Facility/ShopClerk/";
    const uint Skin = 0xFFD9BD;

    static readonly (uint Hair, uint Apron, Part[] Sign)[] Keepers =
    [
        (Ink, Orange, [Ball(Orange, .1f, .3f, 1.62f)]),
        (Grey, Red, [Box(Cream, .16f, .1f, .02f, 0, .82f, .3f)]),
        (Dark, Blue, [Star(Yellow, .1f, .03f, 0, .84f, .3f)]),
        (Wood, Leaf, [Box(Yellow, .2f, .03f, .02f, 0, .84f, .3f)]),
        (Red, Blue, [Ring(Grey, .08f, .03f, 0, .84f, .3f)]),
        (Violet, Ink, [Ball(Red, .06f, 0, .98f, .26f), Rod(Red, .05f, -.12f, .98f, .26f, .12f, .98f, .26f)]),
        (White, Green, [Heart(Red, .1f, .03f, 0, .84f, .3f)]),
    ];

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            Model("Counter", () =>
                [Box(White, 1, .34f, .22f, 0, .34f, .25f, .06f), Box(Wood, 1.06f, .04f, .28f, 0, .7f, .25f, .03f)]
            ),
            .. Keepers.SelectMany(
                (keeper, i) =>
                    (ContentFile[])
                        [
                            Model($"Keeper{i + 1}", () => Keeper(keeper.Hair, keeper.Apron, keeper.Sign)),
                            Text($"{i + 1}", i + 1),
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
            mesh.Shade([.. parts.Select(part => part.Solid)]);
            return GlbWriter.Bytes(new Figures.Model(name, new()) { Shader = "Furniture" }.With("piece", mesh));
        });

    static Part[] Keeper(uint hair, uint apron, Part[] sign) =>
        [
            Cone(White, .3f, .2f, .34f, 0, .74f),
            Cone(apron, .31f, .23f, .24f, 0, .7f, .03f),
            Egg(Skin, .3f, .28f, .27f, 0, 1.3f),
            Egg(hair, .33f, .27f, .28f, 0, 1.38f, -.07f),
            .. Row(2, i => Egg(Ink, .03f, .045f, .02f, i * .2f - .1f, 1.29f, .26f)),
            .. Row(2, i => Egg(Pink, .045f, .025f, .02f, i * .32f - .16f, 1.21f, .235f)),
            Egg(Tomato, .04f, .018f, .02f, 0, 1.18f, .255f),
            .. Row(2, i => Rod(White, .07f, i * .52f - .26f, .96f, 0, i * .76f - .38f, .76f, .2f)),
            .. Row(2, i => Ball(Skin, .075f, i * .78f - .39f, .75f, .23f)),
            .. sign,
        ];

    const uint Tomato = 0xD93A2C;

    static ContentFile Text(string name, int keeper)
    {
        var text = $"""
            <Transform with="Animator">
              <Copy of="{Folder}Parts/Counter"/>
              <Transform object="Keeper" LocalPosition="0 0 -0.25"><Copy of="{Folder}Parts/Keeper{keeper}"/></Transform>
              <States>
                <State name="Idle" seconds="2.4" loops="true">
                  <Move what="Keeper/Transform.LocalScale" keys="0 1 1 1, 1.2 1.01 0.985 1.01, 2.4 1 1 1" ease="InOutSine"/>
                </State>
                <State name="Reaction" seconds="0.9" then="Idle">
                  <Move what="Keeper/Transform.LocalPosition" keys="0 0 0 -0.25, 0.15 0 0.22 -0.25, 0.3 0 0 -0.25, 0.45 0 0.16 -0.25, 0.6 0 0 -0.25" ease="OutQuad"/>
                  <Move what="Keeper/Transform.LocalAngles.Y" keys="0 0, 0.6 360, 0.9 360" ease="InOutSine"/>
                </State>
              </States>
            </Transform>
            """;
        return new($"{Folder}{name}.xml", text, () => Encoding.UTF8.GetBytes(text));
    }
}
