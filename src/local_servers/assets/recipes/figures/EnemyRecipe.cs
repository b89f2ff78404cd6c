/*
 * Makes what an enemy needs on the map and in battle: a small model of its gift, an SVG balloon
 * with its word, and an XML prefab that joins both to the body of its kind and lists the
 * animator's states. Files walks the tables of kinds, gifts and story; Enemy makes the two files
 * of a gift, while Waiting and Parade place idle bodies for the story. ModelOf and SizeOf are
 * shared by nearly all of it, so paths and scales agree. Balloon is called twice for a word, once
 * for the picture and once by Template for its measures.
 */
using System.Globalization;
using System.Net;
using Brevant.Net;
using Figures;
using LocalServers.Tables;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// <summary>The model of each gift as an enemy: the body of its kind with something of the gift on it, the word that it says when it is freed, and the animator's states for map and battle.</summary>
sealed class EnemyRecipe : IRecipe
{
    /// <summary>
    /// Both are sizes for a body of scale 1. They are divided by SizeOf before use, because the
    /// prefab scales the whole enemy: for kind 101 the gift is made at .15 / 2.2, about .068, and
    /// the scale of 2.2 brings it back to .15.
    /// </summary>
    const float GiftSize = .15f,
        WordSize = .0040f;

    /// <summary>The story tells that enemy 101 is larger than a town.</summary>
    static float SizeOf(int kind) => kind == 101 ? 2.2f : 1;

    /// <summary>
    /// The first kind's model serves as the source for every kind's BuiltIn call, and OfType leaves
    /// out nulls, so a kind for which that call gives no file adds nothing. Words are written once
    /// for each kind, but prefabs once for each gift, so gifts of one kind share a balloon.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            ContentFile.Text("Map/Enemy/Gifts/Gift.json", """{ "Shader": "Figure" }"""),
            .. ((string[])["1", "2", "3", "Purple"]).Select(spark =>
                ContentFile.Text($"Map/Enemy/Prefabs/WeakPoint_{spark}.xml", WeakPoint)
            ),
            // A kind that nobody has built yet looks like the first.
            .. content
                .Tables.EnemyKinds.Select(kind => content.BuiltIn(ModelOf(1) + ".glb", $"{ModelOf(kind.Number)}.glb"))
                .OfType<ContentFile>(),
            .. content.Tables.EnemyKinds.Select(kind =>
                ContentFile.Text($"Map/Enemy/Words/{kind.Number:D3}.svg", Balloon(kind.Word).Svg)
            ),
            .. content.Tables.Tables.GiftItemList.SelectMany(gift => Enemy(gift, content.Tables.KindOf(gift.Id))),
            .. content
                .Tables.Story.Where(part => part.Episode.DestinationGuideObjectType == GuideObjectType.Boss)
                .Select(part => Waiting(part.Episode.DestinationGuideObjectId)),
            .. content
                .Tables.Story.Where(part => part.Episode.IsClearBattleCount)
                .Select(part => Parade(part, content.Tables)),
        ];

    /// <summary>A BOSS that is seen from afar where the story's way ends.</summary>
    static ContentFile Waiting(int kind) =>
        ContentFile.Text(
            $"Map/Shooting/Prefabs/GyroEnemyRarity_Pell_Boss_{kind:D3}.xml",
            $"""
            <Transform LocalScale="4 4 4">
              <Copy of="{ModelOf(kind)}" with="Animator" LocalPosition="0 0.5 0">
                <States><State name="Idle" motion="{ModelOf(kind)}:Idle" loops="true"/></States>
              </Copy>
            </Transform>
            """
        );

    /// <summary>Those who walk through the streets to where the others wait.</summary>
    static ContentFile Parade(StoryPart part, MasterData tables) =>
        ContentFile.Text(
            $"Map/Episode/Parade/{part.Episode.MainEpisodeId}.xml",
            $"""
            <Transform>
            {string.Join(
                '\n',
                part.Row.Select(name => Walker(ModelOf(tables.EnemyKinds.First(kind => kind.Name == name).Number)))
            )}
            </Transform>
            """
        );

    /// <summary>
    /// Parade calls this for each name in a part's row, having looked up the kind by name with
    /// First, which throws if the table has no such kind. A name that stands twice in the row gives
    /// two walkers.
    /// </summary>
    static string Walker(string model) =>
        $"""
              <Copy of="{model}" with="Animator" LocalPosition="0 0.5 0">
                <States><State name="Idle" motion="{model}:Idle" loops="true"/></States>
              </Copy>
            """;

    /// <summary>
    /// The gift's mesh depends on the size of its kind and not only on the gift, so the data text
    /// differs between kinds of size 1 and larger ones.
    /// </summary>
    static IEnumerable<ContentFile> Enemy(GiftItem gift, EnemyKind kind) =>
        [
            ContentFile.Made(
                $"Map/Enemy/Gifts/{gift.Id}.glb",
                typeof(Photo),
                () => GlbWriter.Bytes(Small(gift, GiftSize / SizeOf(kind.Number))),
                second: typeof(Solid),
                data: SizeOf(kind.Number) == 1 ? "" : "of a giant"
            ),
            ContentFile.Text($"Map/Enemy/{gift.Id}/Enemy.xml", Template(gift, kind.Number, kind.Word)),
        ];

    /// <summary>
    /// A gift without a figure of its own gets the parcel from Signs, so there is always something
    /// to show. Fine is set on copies after the sizing.
    /// </summary>
    static Model Small(GiftItem gift, float size) =>
        new Model($"{gift.Id}", new()).With(
            "Gift",
            (Gifts.Of(gift.Id) ?? Signs.Parcel(gift.Id)).Sized(size).Select(part => part with { Fine = .5f })
        );

    /// <summary>
    /// The path has no extension, because prefabs refer to the model by it and add a clip after a
    /// colon, as in Map/Enemy/Kinds/007:Idle for kind 7. Only Files adds .glb, for the model file
    /// itself.
    /// </summary>
    static string ModelOf(int kind) => $"Map/Enemy/Kinds/{kind:D3}";

    /// <summary>A pressure point always glows yellow; which marble falls from it is told by its spark.</summary>
    const string WeakPoint = """
        <Copy of="Map/Enemy/PressurePoint" with="Animator">
          <States>
            <State name="Idle" motion="Map/Enemy/PressurePoint:Idle"/>
            <State name="BreakShort" motion="Map/Enemy/PressurePoint:BreakShort" loops="false"><Event at="0.12" name="BreakEffectOn"/></State>
            <State name="BreakLong" motion="Map/Enemy/PressurePoint:BreakLong" loops="false"><Event at="0.75" name="BreakEffectOn"/></State>
            <Go from="*" to="BreakShort" when="BreakShort"/>
            <Go from="*" to="BreakLong" when="BreakLong"/>
          </States>
        </Copy>
        """;

    /// <summary>White paper with a tail, as large as the word.</summary>
    static (string Svg, int Width, int Height) Balloon(string word)
    {
        // A bar in the word starts a new line. An empty word still gives one empty line, so Max
        // has something to look at and the width falls to 44.
        var lines = word.Split('|');
        // The width allows 30 units for each character of the longest line and 44 for the margins;
        // the height allows 38 for each line and 28 more. Two lines of at most 5 characters give
        // 194 by 104, with the middle at 97.
        int width = 30 * lines.Max(line => line.Length) + 44,
            height = 38 * lines.Length + 28,
            middle = width / 2;
        // The baselines lie 38 apart, at 44 and 82 for two lines, in step with the 38 in the
        // height. The word comes from a table, so it is encoded to keep a character such as & from
        // breaking the SVG.
        var text = string.Concat(
            lines.Select(
                (line, i) =>
                    $"""<text x="{middle}" y="{44 + 38 * i}" text-anchor="middle" font-family="M PLUS 1" font-weight="800" font-size="30" fill="#28264A">{WebUtility.HtmlEncode(line)}</text>"""
            )
        );
        // The tail runs from 4 above the paper's lower edge to 22 below it, so the view is 24
        // higher than the paper, and the returned height includes that. The picture has twice as
        // many pixels as units: a paper of 194 by 104 gives a view of 194 by 128 and an image of
        // 388 by 256.
        return (
            $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="{2 * width}" height="{2 * height
                + 48}" viewBox="0 0 {width} {height + 24}">
              <path d="M{middle - 14} {height - 4}h28L{middle} {height
                + 22}z" fill="#FFFFFF"/><rect width="{width}" height="{height}" rx="28" fill="#FFFFFF"/>{text}
            </svg>
            """,
            width,
            height + 24
        );
    }

    static string Template(GiftItem gift, int kind, string word)
    {
        // The measures come from the same method that draws the file, so the sprite keeps the
        // picture's proportions when the layout of Balloon changes.
        var (_, width, height) = Balloon(word);
        // The word hangs under the scaled enemy, so its size is divided by that scale. A balloon
        // of 194 by 128 becomes "0.78 0.51" for an ordinary kind and "0.35 0.23" for kind 101,
        // which the prefab then enlarges 2.2 times.
        var wordSize = WordSize / SizeOf(kind);
        // The invariant culture keeps the point as the decimal sign; on a machine that writes a
        // comma, these attributes would read differently.
        string paper = string.Create(CultureInfo.InvariantCulture, $"{wordSize * width:0.00} {wordSize * height:0.00}"),
            scale = string.Create(CultureInfo.InvariantCulture, $"{SizeOf(kind)}");
        var model = ModelOf(kind);
        // Medium and any value not listed here become M, so every gift gets a size letter.
        var size = gift.ObjectSize switch
        {
            GiftItemObjectSize.Small => "S",
            GiftItemObjectSize.Large => "L",
            GiftItemObjectSize.ExtraSmall => "XS",
            GiftItemObjectSize.ExtraLarge => "XL",
            _ => "M",
        };
        // The states named Map_ keep all five sizes, but those of body and damage know only S, M
        // and L. An extra large gift thus has Map_XL.Idle beside Damage_L. The battle name depends
        // on the kind instead: 7 gives Shooting_MW_007, and every kind from 101 on shares
        // Shooting_MW_Boss_101.
        string part = size switch
            {
                "XS" => "S",
                "XL" => "L",
                _ => size,
            },
            battle = kind < 101 ? $"Shooting_MW_00{kind}" : "Shooting_MW_Boss_101";
        // Writes one state that plays a clip of this enemy's model. Extra attributes go in as they
        // are, and without events the element closes itself.
        string State(string name, string clip, string more = "", string events = "") =>
            $"""<State name="{name}" motion="{model}:{clip}" {more}{(events == "" ? "/>" : $">{events}</State>")}""";
        // Times such as 1.85 need the point whatever the machine's culture, hence the invariant
        // format.
        static string Event(double at, string name) =>
            string.Create(CultureInfo.InvariantCulture, $"""<Event at="{at}" name="{name}"/>""");
        // The blank at the end lets callers put then= straight after it; without it the two
        // attributes would run together.
        const string once = "loops=\"false\" ";
        // Both deaths share the whitening at 1.5 seconds and the effect at 1.85, and add their own
        // sound. The charge and attack states exist for every kind, and only their clips differ.
        // ChargeValue drives them: above 0 leads from Idle to Charge, above 0.99 on to Attack,
        // which returns to Idle at its end, and 0 leads from Charge back to Idle. The signs are
        // written as &gt; because this text goes into XML as it stands.
        string white = Event(1.5, "ModelWhiteStart") + Event(1.85, "DeathEffectOn"),
            // an ordinary enemy has no clips of a BOSS: it shivers, and leaps at the player
            charge = kind < 101 ? "Encount" : "Charge",
            attack = kind < 101 ? "Opening" : "Attack",
            boss =
                $"""
                        {State($"{battle}.Charge", charge, once)}
                        {State(
                    $"{battle}.Attack",
                    attack,
                    $"{once}then=\"{battle}.Idle\"",
                    Event(.3, "FireBeam") + Event(.7, "HitDamage")
                )}
                        <Go from="{battle}.Idle" to="{battle}.Charge" when="ChargeValue &gt; 0" fade="0.2"/>
                        <Go from="{battle}.Charge" to="{battle}.Attack" when="ChargeValue &gt; 0.99" fade="0.1"/>
                        <Go from="{battle}.Charge" to="{battle}.Idle" when="ChargeValue = 0" fade="0.2"/>
                    """;
        // Many states borrow a clip: Shaking repeats Encount, and both openings on the map end in
        // the Map_ idle state of the gift's size. The two ways to death divide on IsBoss, and the
        // two to damage on IsOpening, so just one of each pair can hold. Damage starts only from
        // None, so that layer must come back there, on Idle, before another hit can show.
        return $"""
            <Copy of="{model}" object="Enemy" with="Animator" Scaler.LocalScale="{scale} {scale} {scale}" Gift.with="MeshRenderer" Gift.MeshRenderer.Mesh="Map/Enemy/Gifts/{gift.Id}" Gift.MeshRenderer.Material="Map/Enemy/Gifts/Gift"
                  Word.with="SpriteRenderer" Word.SpriteRenderer.Sprite="Map/Enemy/Words/{kind:D3}" Word.SpriteRenderer.FlipX="true" Word.SpriteRenderer.Size="{paper}">
              <States>
                <Parameter name="Speed" kind="Float" value="1"/><Parameter name="MotionScale" kind="Float" value="1"/><Parameter name="ChargeValue" kind="Float"/><Parameter name="WhiteInterval" kind="Float" value="0.35"/>
                <Parameter name="IsBoss" kind="Bool"/><Parameter name="IsOpening" kind="Bool"/><Parameter name="Run" kind="Bool"/><Parameter name="Opening" kind="Bool"/><Parameter name="Swaying" kind="Bool"/>
                {State("Idle", "Idle")}
                {State("Encount", "Encount", $"{once}then=\"Shaking\"", Event(0, "Shake"))}
                {State("Shaking", "Encount")}
                {State("Encount_End", "Encount_End", once)}
                {State("Disappear", "Disappear", once, Event(.46, "Disappear"))}
                {State($"Map_{size}.Opening", "Opening", $"{once}then=\"Map_{size}.Idle\"")}
                {State($"Map_{size}.Idle", "Idle")}
                {State("Map_Boss.Opening", "Opening", $"{once}then=\"Map_{size}.Idle\"")}
                {State($"{battle}.Idle", "Shooting")}
                {State("Escape", "Escape", once, Event(.25, "MapEnemyEscape"))}
                {State("Death", "Death", once, white + Event(1.85, "PlayDeathSound"))}
                {State(
                "Death_Boss",
                "Death",
                once,
                Event(.3, "PreDeathEffectOn") + white + Event(1.85, "PlayBossDeathSound")
            )}
                <Go from="*" to="Disappear" when="Disappear" fade="0.1"/>
                <Go from="*" to="Death_Boss" when="Death, IsBoss = true" fade="0.1"/>
                <Go from="*" to="Death" when="Death, IsBoss = false" fade="0.1"/>
            {boss}
                <Layer name="BaseBody">
                  <State name="EnemyBody_idle_{part}"/><State name="EnemyBody_idle_Opening"/>
                  {State($"EyeHitReaction_{part}", "EyeHitReaction", once)}
                  {State("EyeHitReaction_XL", "EyeHitReaction", once)}
                  <Go from="*" to="EnemyBody_idle_{part}" when="EndEyeHitReaction" fade="0.1"/>
                </Layer>
                <Layer name="Damage">
                  <State name="None"/>
                  {State($"Damage_{part}", "Damage", once, Event(0, "StartDamage"))}
                  {State("Damage_Opening", "Damage", once, Event(0, "StartDamage"))}
                  <Go from="None" to="Damage_Opening" when="Damage, IsOpening = true"/>
                  <Go from="None" to="Damage_{part}" when="Damage, IsOpening = false"/>
                  <Go from="*" to="None" when="Idle" fade="0.1"/>
                </Layer>
              </States>
            </Copy>
            """;
    }
}
