/*
 * Makes the signboards of the map: for each entry of Signs a model and a layout that copies it,
 * and besides these a picture for each piece of news in the content's tables. An entry's name ties
 * the two together, since Model writes to the path from which Template copies. The news sign
 * shares the model's build but has its own path, motion and trigger.
 */
using Figures;
using Pictures;
using static Pictures.Kit;

namespace LocalServers.Assets.Recipes;

/// <summary>The signs of quests by how hard these are, that of riddles, and that of news.</summary>
sealed class SignboardRecipe : IRecipe
{
    /// <summary>
    /// Template compares names with News to choose the other layout, so the entry in Signs must use
    /// this constant.
    /// </summary>
    const string Folder = "Map/Poi/",
        News = "News",
        NewsPath = "Map/MapEnemy/EventSign/Prefabs/PellGateEventSign";

    /// <summary>Whoever reads the news has their picture before him.</summary>
    const string Picture = """<SpriteRenderer Size="1.92 1.08" LocalPosition="0 3 0.14" LocalAngles="0 180 0"/>""";

    /// <summary>
    /// The marks are functions, so their parts are made only when a model is built.
    /// </summary>
    static readonly (string Name, uint Colour, Func<Part[]> Mark)[] Signs =
    [
        ("EASY", Green, () => Stars(1)),
        ("NORMAL", Blue, () => Stars(2)),
        ("HARD", Red, () => Stars(3)),
        ("Mystery", Violet, () =>
            [
                Line(
                    White,
                    .09f,
                    (-.25f, 3.25f, .2f),
                    (-.1f, 3.5f, .2f),
                    (.2f, 3.45f, .2f),
                    (.2f, 3.15f, .2f),
                    (0, 2.95f, .2f),
                    (0, 2.8f, .2f)
                ),
                Ball(White, .1f, 0, 2.5f, .2f),
            ]
        ),
        (News, Orange, () => []),
    ];

    /// <summary>
    /// Centres the row: three stars stand at -.6, 0 and .6, two at -.3 and .3. The 2f keeps the
    /// half that whole numbers would drop.
    /// </summary>
    static Part[] Stars(int count) => Row(count, i => Star(White, .28f, .08f, (i - (count - 1) / 2f) * .6f, 3, .16f));

    /// <summary>
    /// News keys get at least two digits, so key 3 becomes Event_Flip_03.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            .. Signs.SelectMany(sign => (ContentFile[])[Model(sign.Name, sign.Colour, sign.Mark), Template(sign.Name)]),
            .. content.Tables.NewsPictures.Select(news =>
                ContentFile.Drawn(
                    $"Textures/Map/Campaign/Event_Flip_{news.Key:D2}.png",
                    typeof(Photo),
                    news.Value,
                    () => Drawings.Photograph(news.Value)
                )
            ),
        ];

    static ContentFile Model(string name, uint colour, Func<Part[]> mark) =>
        ContentFile.Made($"{Folder}Parts/{name}.glb", typeof(SignboardRecipe), () =>
        {
            var mesh = new Mesh();
            // The coloured box is smaller than the white one but deeper, so it stands out within a
            // white border.
            Part[] parts =
            [
                Can(Wood, .13f, 1.2f, 0, 1.2f),
                Box(White, 1.2f, .8f, .08f, 0, 3, 0, .2f),
                Box(colour, 1.08f, .68f, .12f, 0, 3, 0, .15f),
                .. mark(),
            ];
            foreach (var part in parts)
                mesh.Append((part with { Fine = .3f }).Build());
            // Shading comes after all parts are appended, as it takes the whole mesh together with
            // the solids of all its parts.
            mesh.Shade([.. parts.Select(part => part.Solid)]);
            return GlbWriter.Bytes(new Figures.Model(name, new()) { Shader = "MatCap" }.With("piece", mesh));
        });

    /// <summary>A sign turns slowly, so that it is seen from everywhere. That of news looks at the player and only sways; he needn't touch it to read it. One that the folding map hides in its last motion ends it afterwards.</summary>
    static ContentFile Template(string name)
    {
        // Both turns end where they began, -9 at -9 and 360 at 0, so the loop shows no jump. The
        // events at 0.55 come just before Removing ends at 0.6.
        var (path, radius, picture, turns, leave, events) =
            name == News
                ? (NewsPath, 4, Picture, "0 -9, 3 9, 6 -9", "Disappear", """<Event at="0.55" name="OnHide"/>""")
                : (
                    $"{Folder}SignBoard_{name}",
                    1.6,
                    "",
                    "0 0, 6 360",
                    "Remove",
                    """<Event at="0" name="PlayHideSE"/><Event at="0.55" name="Hided"/>"""
                );
        // Only the inner Sign turns and shrinks, and the news picture with it; the collider on the
        // root keeps its size. Gone has no motion and no way back to Idle.
        var text = $"""
            <Transform with="Animator AnimEventReceiver SphereCollider" Animator.KeepsState="true" SphereCollider.Radius="{radius}" SphereCollider.Center="0 1 0" SphereCollider.IsTrigger="true">
              <Transform object="Sign"><Copy of="{Folder}Parts/{name}"/>{picture}</Transform>
              <States>
                <State name="Idle" seconds="6" loops="true"><Move what="Sign/Transform.LocalAngles.Y" keys="{turns}"/></State>
                <State name="Removing" seconds="0.6" then="Gone">
                  <Move what="Sign/Transform.LocalScale" keys="0 1 1 1, 0.15 1.1 1.1 1.1, 0.6 0 0 0" ease="InQuad"/>
                  {events}
                </State>
                <State name="Gone"/>
                <Go from="*" to="Removing" when="{leave}"/>
              </States>
            </Transform>
            """;
        return ContentFile.Text($"{path}.xml", text);
    }
}
